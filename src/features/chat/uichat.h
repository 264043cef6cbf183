// The strip of the main screen: the newest lines, the experience bar, and buttons to hold and talk.
#pragma once

#include "chat/ZQChatData.h"
#include "chat/uichatauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "ui/UIManager.h"

namespace zq {

class uichat final : public uichatauto<uichat> {
 public:
  static constexpr int SHOWCHATCOUNT = 3;

  bool IsPersist() const override { return true; }
  void onShow() override;
  void onHide() override;
  void onDestroy() override;

  void addChatData(const ChatLine& line);
  void refreshRedpoint();
  void onNewMail();
  void onNewFriend();
  void refreshVoiceButton();
  void refreshExp();
  // The bar's value counts the levels that lie behind, and the fraction of the next.
  void setProgress(double value);

 private:
  void onInit() override;
  void onbutton_openchatmain(const UIObject&) override;
  void onbutton_setting(const UIObject&) override;
  void onbutton_photo(const UIObject&) override;
  void onbutton_mail(const UIObject&) override;
  void onbutton_headexpression(const UIObject&) override;
  void onbutton_stage(const UIObject&) override {}
  void onbutton_league(const UIObject&) override {}
  void onbutton_team(const UIObject&) override {}

  void addLine(const ZQChatData& line);
  static void onRichTextClick(int channel, const std::string& url);

  void regVoiceButton(const UIObject& button, int channel);
  void voiceButtonDown(int channel);
  void startVoice();
  // True when the press was too short to be meant.
  bool cancelPendingStart();
  void callbackVoiceFinish(int channel, const std::string& path, const std::string& text);

  void showExp(const ZQInt64& exp, const ZQInt64& need, double ratio);

  int _voiceChannel = 0;
  bool _startPending = false;
  Timer _startVoiceTimer;
  bool _onshow = false;
  double _expTarget = 0;
  AnimeListener _onProgress{[this](double value, std::int64_t) { setProgress(value); }};
  EventListener _onMapChange{[this](const ZQEvent&) { refreshVoiceButton(); }};
  EventListener _onExpChange{[this](const ZQEvent&) { refreshExp(); }};
};

}  // namespace zq
