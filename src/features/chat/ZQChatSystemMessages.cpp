/*
 * Shows the server's system messages to the player. A scrollbar message carries just text and goes
 * straight to the scrolling notice, while a general one holds a set of bits and goes to whichever
 * displays they name, several at once if need be. Its activity fields are then passed to
 * ZQActivity regardless of those bits, so a message that shows nothing still arrives there.
 */
#include "activity/ZQActivity.h"
#include "chat/ZQChat.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol.h"
#include "ui/uiboardleft.h"
#include "ui/uimessageboxconfirm.h"
#include "ui/uinotification.h"
#include "ui/uinotificationboard.h"
#include "ui/uinotificationhuge.h"
#include "ui/uinotificationscroll.h"
#include "ui/uinotificationtop.h"

namespace zq {

void ZQChat::onScrollbarAckM2C(const ScrollbarAckM2C& msg) {
  uinotificationscroll::Instance().addText(msg.text());
}

void ZQChat::onSystemMsgNtfM2C(const SystemMsgNtfM2C& msg) {
  const auto goesTo = [type = msg.type()](int place) { return (type & place) != 0; };
  // Keeps a field that was sent as 0 apart from one that was not sent at all.
  const auto ifSent = [](bool sent, int value) { return sent ? std::optional(value) : std::nullopt; };
  const std::string text = msg.text();
  const std::optional<double> time = ifSent(msg.has_time(), msg.time());

  const bool inWindow = goesTo(ESystemMsgType::EMsgType_OnlyChatMain);
  const bool inStrip = goesTo(ESystemMsgType::EMsgType_OnlyChat);
  // One call serves both chat places, and each flag shuts out the other place: a strip-only
  // message passes false and true, one with both bits passes false twice.
  if (inWindow || inStrip)
    addChatData(text, msg.has_channel() ? msg.channel() : EChatChannel::EChatChannel_Sys, !inStrip,
                !inWindow);
  if (goesTo(ESystemMsgType::EMsgType_Screen)) uinotification::Instance().addText(text);
  if (goesTo(ESystemMsgType::EMsgType_Scrollbar)) uinotificationscroll::Instance().addText(text);
  if (goesTo(ESystemMsgType::EMsgType_BigScreen)) {
    if (time)
      uinotificationhuge::Instance().show(text, *time);
    else
      uinotificationhuge::Instance().show(text);
  }
  if (goesTo(ESystemMsgType::EMsgType_Board)) uinotificationboard::Instance().show(text, time);
  if (goesTo(ESystemMsgType::EMsgType_Messagebox)) uimessageboxconfirm::Instance().show(text, time);
  if (goesTo(ESystemMsgType::EMsgType_BoardLeft)) uiboardleft::Instance().show(text);
  if (goesTo(ESystemMsgType::EMsgType_Top)) uinotificationtop::Instance().addText(text);

  ZQActivity::Instance().onSystemMsgNtf(ifSent(msg.has_activeid(), msg.activeid()),
                                        ifSent(msg.has_activestate(), msg.activestate()));
}

}  // namespace zq
