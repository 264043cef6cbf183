/*
 * Announces one gain twice from the same text key: a notification with the plain item name, and a
 * chat line in the personal channel whose name is coloured by quality.
 */
#include "item/announceGain.h"

#include "chat/ZQChat.h"
#include "core/ZQCommon.h"
#include "item/ZQCsvItem.h"
#include "network/protocol.enums.h"
#include "ui/notify.h"

namespace zq {

void announceGain(const ZQCsvItem& item, int count, bool hideInStrip) {
  constexpr std::string_view kKey = "ZQPackageMain_ObtainNewItems";
  uinotification::Instance().addText(gameText(kKey, count, item.strName), item.iItemID);
  ZQChat::Instance().addChatData(
      gameText(kKey, count, ZQCommon::getQualityColoredText(item.iQuality, item.strName, true)),
      EChatChannel::EChatChannel_Person, hideInStrip);
}

}  // namespace zq
