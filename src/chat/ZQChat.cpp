/*
 * Bodies for the chat singleton's entry points: word masking, a timed update, voice events, adding
 * a line of text, and a handler for each kind of chat message that arrives. Each one consists of
 * the NOT_BUILT macro.
 */
#include "chat/ZQChat.h"

#include "common/NotBuilt.h"

// Needs a string result on each path once it has a body of its own.
std::string ZQChat::maskWord(const std::string&) { NOT_BUILT; }
void ZQChat::reset() { NOT_BUILT; }
void ZQChat::update(double delta) { NOT_BUILT; }
void ZQChat::onVoiceEvent(int result, const std::string& value1, const std::string& value2) { NOT_BUILT; }
// The handlers from here on take their message by const reference, so anything needed after the
// call has to be copied out of it.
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
