// The chat window: one channel at a time, the newest line first, and the input.
#pragma once

#include <deque>
#include <optional>

#include "chat/ChatInput.h"
#include "chat/ZQChatData.h"
#include "chat/uichatmainauto.h"

namespace zq {

class uichatmain final : public uichatmainauto<uichatmain> {
 public:
  static constexpr int SHOWCHATCOUNT = 50;

  uichatmain();
  // On the tab that shows this channel; on the last one when none does. An open window stays as it is.
  void show(std::optional<int> channel = std::nullopt);
  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override;

  void addChatData(const ChatLine& line);
  void refreshInput();
  void refreshChatList();
  void refreshRedpoint();
  void refreshFriendRedpoint();
  void refreshUnread();

  bool addInputLink(const ChatPick& pick) { return _input.add(pick); }
  bool addEmoticon(int id, const std::string& word);
  void setInputContent(const std::string& content, const std::vector<ChatLink>& links) {
    _input.setContent(content, links);
  }
  void clearInput();
  void forgetRole();
  // About the oldest line without an answer. One that is refused comes back into the input, if that is free.
  void onSayAnswer(bool refused);

  int curChannel;
  bool bRedpointTeam = false, bRedpointLeague = false;

 private:
  void onInit() override;
  void onbutton_returnchatmain(const UIObject&) override { SetShow(false); }
  void onbutton_shrink(const UIObject&) override { SetShow(false); }
  void onbutton_team(const UIObject&) override;
  void onbutton_voice(const UIObject&) override {}
  void onbutton_historicalinput(const UIObject&) override;
  void onbutton_expression(const UIObject&) override;
  void onbutton_send(const UIObject&) override { send(curChannel); }
  void oninputfield_type(const UIObject&) override { _input.mask(); }
  void onbutton_unread(const UIObject&) override;
  void onbutton_friend(const UIObject&) override;

  UIObject tabOf(int channel);
  void onChannelChanged(int channel);
  void onRectChanged();
  void loadOlderLine();
  bool accepts(const ZQChatData& line);
  // By how much the list has grown; nothing when the line isn't one for this tab.
  std::optional<double> addChatDataEX(const ZQChatData& line, bool atFront);
  void fillSender(const UIObject& item, const ZQChatData& line) const;

  bool send(int channel);
  void onVoiceFinish(int channel, const std::string& path, const std::string& text);

  double _nMaskHeight = 0;
  bool _bLock = true;  // the reader has scrolled away from the newest lines
  int _nUnreadcount = 0;
  ChatInput _input;
  std::optional<std::string> _strLastInputContent;
  struct Unanswered {
    double time;
    std::string content = {};  // none of an emoticon
    std::vector<ChatLink> links = {};
  };
  std::deque<Unanswered> _unanswered;
};

}  // namespace zq
