/*
 * Turns result codes and changed counts into what the player sees: a text, a gain flying into the
 * bag or a refreshed red point.
 */
#include "partner/PartnerNotices.h"

#include "item/ZQCsvItem.h"
#include "item/ZQPackageMain.h"
#include "item/announceGain.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "ui/notify.h"

namespace zq {

void notifyMember(EnumMembers members, int code) {
  if (const auto name = members.name(code)) notify(*name);
}

void noteGain(int itemID, std::int64_t before, std::int64_t now, bool announced) {
  // A negative count before is taken as 0, so going from -1 to 3 is a gain of 3, not 4.
  const auto gain = static_cast<int>(now - std::max<std::int64_t>(before, 0));
  const auto* item = ZQCsvItemManager::Instance().getDataByItemID(itemID);
  if (now <= 0 || gain <= 0 || !item) return;
  if (announced) announceGain(*item, gain);
  ZQPackageMain::Instance().addFlyItemList(itemID, gain);
}

void refreshPartnerButton() { uimainsystembutton::Instance().addRefreshRedpoint(EMainSystemButton::Partner); }

}  // namespace zq
