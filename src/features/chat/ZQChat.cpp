#include "chat/ZQChat.h"

#include "chat/ZQCsvUndueWord.h"
#include "common/NotBuilt.h"
#include "common/Text.h"
#include "core/ZQGameString.h"
#include "ui/uinotification.h"

std::string ZQChat::maskWord(const std::string& text) {
  std::string masked = text;
  for (char& letter : masked)
    if (std::string_view("<>/=\r\n").find(letter) != std::string_view::npos) letter = '*';
  const auto& words = ZQCsvUndueWordManager::Instance();
  for (int i = 1; i <= words.getDatasCount(); ++i)
    if (const auto* row = words.getDataByCsvIndex(i); row && !row->strWord.empty())
      masked = replace(masked, row->strWord, "**");
  if (masked != text) uinotification::Instance().addText(gameText("uichat_maskword"));
  return masked;
}
void ZQChat::reset() { NOT_BUILT; }
void ZQChat::update(double delta) { NOT_BUILT; }
void ZQChat::onVoiceEvent(int result, const std::string& value1, const std::string& value2) { NOT_BUILT; }
void ZQChat::onSayAckG2C(const SayAckG2C&) { NOT_BUILT; }
void ZQChat::onRecSayNtfG2C(const RecSayNtfG2C&) { NOT_BUILT; }
void ZQChat::onSystemChatAckM2C(const SystemChatAckM2C&) { NOT_BUILT; }
void ZQChat::onScrollbarAckM2C(const ScrollbarAckM2C&) { NOT_BUILT; }
void ZQChat::onSystemMsgNtfM2C(const SystemMsgNtfM2C&) { NOT_BUILT; }
void ZQChat::onChatExhibitionNtfG2C(const ChatExhibitionNtfG2C&) { NOT_BUILT; }
void ZQChat::onUnlockChatExhibitionNtfG2C(const UnlockChatExhibitionNtfG2C&) { NOT_BUILT; }
void ZQChat::onChatExhibitionExpireNtfG2C(const ChatExhibitionExpireNtfG2C&) { NOT_BUILT; }
void ZQChat::onChooseChatExhibitionAckG2C(const ChooseChatExhibitionAckG2C&) { NOT_BUILT; }
void ZQChat::onShowHeadBubbleEndNtfG2C(const ShowHeadBubbleEndNtfG2C&) { NOT_BUILT; }
void ZQChat::onShowHeadBubbleBeginG2C(const ShowHeadBubbleBeginG2C&) { NOT_BUILT; }
void ZQChat::onStoreExpressionBagAckG2C(const StoreExpressionBagAckG2C&) { NOT_BUILT; }
void ZQChat::onExpressionBagDataAckG2C(const ExpressionBagDataAckG2C&) { NOT_BUILT; }
void ZQChat::onOperateExpressionBagAckG2C(const OperateExpressionBagAckG2C&) { NOT_BUILT; }
void ZQChat::addChatData(const std::string& text, int channel, bool quiet) { NOT_BUILT; }
