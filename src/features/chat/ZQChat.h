#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQChat final : public Singleton<ZQChat> {
 public:
  void reset();
  // The text with stars in place of markup and forbidden words; the player is told when there were any.
  std::string maskWord(const std::string& text);
  void update(double delta);
  // A line of the system's own.
  // A quiet one stays off the strip of the main screen.
  void addChatData(const std::string& text, int channel, bool quiet = false);
  void onVoiceEvent(int result, const std::string& value1, const std::string& value2);

  void onSayAckG2C(const SayAckG2C& msg);
  void onRecSayNtfG2C(const RecSayNtfG2C& msg);
  void onSystemChatAckM2C(const SystemChatAckM2C& msg);
  void onScrollbarAckM2C(const ScrollbarAckM2C& msg);
  void onSystemMsgNtfM2C(const SystemMsgNtfM2C& msg);
  void onChatExhibitionNtfG2C(const ChatExhibitionNtfG2C& msg);
  void onUnlockChatExhibitionNtfG2C(const UnlockChatExhibitionNtfG2C& msg);
  void onChatExhibitionExpireNtfG2C(const ChatExhibitionExpireNtfG2C& msg);
  void onChooseChatExhibitionAckG2C(const ChooseChatExhibitionAckG2C& msg);
  void onShowHeadBubbleEndNtfG2C(const ShowHeadBubbleEndNtfG2C& msg);
  void onShowHeadBubbleBeginG2C(const ShowHeadBubbleBeginG2C& msg);
  void onStoreExpressionBagAckG2C(const StoreExpressionBagAckG2C& msg);
  void onExpressionBagDataAckG2C(const ExpressionBagDataAckG2C& msg);
  void onOperateExpressionBagAckG2C(const OperateExpressionBagAckG2C& msg);
};
