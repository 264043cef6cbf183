/*
 * Draws a small strip of the newest chat lines, an experience bar, hold-to-talk buttons and
 * markers for messages and mail. Showing it rebuilds the lines from the chat history; later ones
 * arrive through addChatData and push out the oldest. Level and experience events run refreshExp,
 * which sets the bar at once or starts an animation that feeds setProgress until it reaches
 * _expTarget. A press on a voice button waits in _startPending, and recording starts only if it
 * outlasts the timer. The refresh methods do nothing while the strip is hidden, so onShow has to
 * call them.
 */
#include "chat/uichat.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/uichatmain.h"
#include "chat/uichatsetting.h"
#include "chat/uiheadexpressionchoose.h"
#include "chat/uiscreenchat.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvLevel.h"
#include "relation/ZQFriend.h"
#include "relation/ZQMail.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "team/ZQTeam.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/uiphoto.h"

namespace zq {
namespace {

constexpr double kLineGap = 10;
constexpr double kHoldToTalk = 0.2;
constexpr double kLevelsASecond = 0.5;

bool belongsInStrip(const ZQChatData& line) {
  if (line.bHiddenuichat || line.expressionbag || line.iChannel == EChatChannel::EChatChannel_Whisper)
    return false;
  if (line.iChannel == EChatChannel::EChatChannel_MakeTeam && ZQTeam::Instance().inTeam()) return false;
  return ZQChat::Instance().isChannelShow(line.iChannel) && !line.isFromBlackList();
}

const ZQCsvLevel* levelRow(int level) { return ZQCsvLevelManager::Instance().getDataByPlayerLevel(level); }

// How full the store is that takes the experience beyond a level's need.
double storedShare(double ratio) {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // A rate of 1 or less leaves no room above the need and would make the divisor below zero or
  // negative, so the store counts as full.
  if (!shared || shared->fExpStorageRate <= 1) return 1;
  // With a rate of 3 the store spans the ratios 1 to 3, so a ratio of 2 gives (2 - 1) / (3 - 1) =
  // 0.5.
  return std::clamp((ratio - 1) / (shared->fExpStorageRate - 1), 0.0, 1.0);
}

std::string whiteToRed(double share) {
  // Green and blue fade together: share 0 gives FFFFFFFF, 0.5 rounds to 128 and gives FF8080FF, 1
  // gives FF0000FF.
  const long rest = std::lround((1 - share) * 255);
  return formatText("FF%02X%02XFF", rest, rest);
}

}  // namespace

void uichat::onInit() {
  ZQEventManager& events = ZQEventManager::Instance();
  events.addEventListener(ZQEventConstants::MapChangeFinish, _onMapChange);
  events.addEventListener(ZQEventConstants::MainLevelUp, _onExpChange);
  events.addEventListener(ZQEventConstants::MainExped, _onExpChange);
  regVoiceButton(_button_stage, EChatChannel::EChatChannel_Stage);
  regVoiceButton(_button_league, EChatChannel::EChatChannel_League);
  regVoiceButton(_button_team, EChatChannel::EChatChannel_Team);
}

void uichat::onDestroy() {
  _onMapChange.remove();
  _onExpChange.remove();
  UIManager::Instance().stopAnimeProgressByFunc(_onProgress);
}

void uichat::onShow() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  uiscreenchat::Instance().SetShow(map && map->bEnableScreenChat);
  // Set for this one call, so that the bar jumps to its value instead of animating what was gained
  // while the strip was hidden.
  _onshow = true;
  refreshExp();
  _onshow = false;
  refreshVoiceButton();
  _uilist_content->IdleAllListItem();
  const auto& history = ZQChat::Instance().getChatHistory();
  auto first = history.end();
  // Walks back until enough lines that belong here are found, then the loop below adds them oldest
  // first. With A B C D E and D not belonging, it stops at B, and addLine skips D again on the way
  // forward.
  for (int found = 0; first != history.begin() && found < SHOWCHATCOUNT;) {
    --first;
    if (belongsInStrip(**first)) ++found;
  }
  for (; first != history.end(); ++first) addLine(**first);
  refreshRedpoint();
}

void uichat::onHide() {
  uiscreenchat::Instance().SetShow(false);
  // A press that is still waiting must not start a recording once the strip is gone; voiceCancel
  // deals with one that has already started.
  cancelPendingStart();
  ZQChat::Instance().voiceCancel();
}

void uichat::addChatData(const ChatLine& line) {
  if (IsShow()) addLine(*line);
}

void uichat::addLine(const ZQChatData& line) {
  if (!belongsInStrip(line)) return;
  if (_uilist_content->GetListItemCount() >= SHOWCHATCOUNT) _uilist_content->IdleListItemByIndex(0);
  const UIObject item = _uilist_content->AddListItem();
  const int channel = line.iChannel;
  item->FindChild("text_channel")->SetPureText(ZQCommon::getChatChannelText(channel));
  item->FindChild("image_channelplayers")->SetUIImage(ZQCommon::getChatChannelBg(channel));
  const UIObject text = item->FindChild("text_playerchat");
  text->SetText(
      gameText("uichat_indent") + (line.bSystem ? "" : line.strName + gameText("chat_separator")) +
      UIManager::getColorString(line.getContentSmall(), ZQCommon::getChatChannelTextColor(channel)));
  text->RegListener(UIConstants::EVENT_RichTextClick,
                    [channel](const UIEvent& event) { onRichTextClick(channel, event.text); });
  item->SetHeight(text->GetTextHeight() + kLineGap);
  _uilist_content->SetPos(_uilist_content->GetPosX(), 0);
}

void uichat::onRichTextClick(int channel, const std::string& url) {
  if (url.empty()) uichatmain::Instance().show(channel);
}

void uichat::refreshVoiceButton() {
  if (!IsShow()) return;
  _uilist_microphone->IdleAllListItem();
  _button_team->SetActive(ZQTeam::Instance().inTeam());
  _button_league->SetActive(ZQLeague::Instance().IsInLeague());
  _button_stage->SetActive(false);
  _uilist_microphone->SetListReposition(true);
}

void uichat::regVoiceButton(const UIObject& button, int channel) {
  button->SetEventRepeatAvoid(false);
  button->RegListener(UIConstants::EVENT_PointerDown,
                      [this, channel](const UIEvent&) { voiceButtonDown(channel); });
  button->RegListener(UIConstants::EVENT_PointerUp, [this](const UIEvent&) {
    // If the press was still waiting, ZQChat has heard nothing of it, so it must not be told of
    // the release either.
    if (!cancelPendingStart()) ZQChat::Instance().voiceButtonUp();
  });
  button->RegListener(UIConstants::EVENT_PointerExit, [this](const UIEvent&) {
    if (!cancelPendingStart()) ZQChat::Instance().voiceButtonExit();
  });
  button->RegListener(UIConstants::EVENT_PointerEnter, [this](const UIEvent&) {
    if (!_startPending) ZQChat::Instance().voiceButtonEnter();
  });
}

void uichat::voiceButtonDown(int channel) {
  _voiceChannel = channel;
  _startPending = true;
  _startVoiceTimer.once(kHoldToTalk, [this] { startVoice(); });
}

void uichat::startVoice() {
  _startPending = false;
  // Something has covered the button since, and the finger can't let go of it.
  if (IsFakeHidden()) return;
  // The channel is copied into the callback, because another press may change _voiceChannel before
  // the words come back.
  ZQChat::Instance().voiceButtonDown(
      *this, [this, channel = _voiceChannel](const std::string& path, const std::string& text) {
        callbackVoiceFinish(channel, path, text);
      });
}

bool uichat::cancelPendingStart() {
  _startVoiceTimer.stop();
  // Hands back the old flag while clearing it, so a second release or exit finds nothing pending.
  return std::exchange(_startPending, false);
}

void uichat::callbackVoiceFinish(int channel, const std::string& path, const std::string& text) {
  if (!IsShow()) return;
  ZQChat& chat = ZQChat::Instance();
  // The message goes out masked, while the send history keeps the words as they were spoken, and
  // only if the message was sent.
  if (!chat.sendMsgUserChat(channel, chat.maskWord(text), "", path)) return;
  chat.addSendHistory(text);
  notify("uichat_voicesent");
}

void uichat::refreshExp() {
  if (!IsShow()) return;
  UIManager& manager = UIManager::Instance();
  const ZQActorMain& player = ZQActorMain::Instance();
  const ZQCsvLevel* row = levelRow(player.getLevel());
  if (!row) {
    manager.stopAnimeProgressByFunc(_onProgress);
    _slider_expbar->SetSliderValue(0);
    return _text_exp->SetPureText("");
  }
  const double ratio = row->i64LevelUpExp.getPercent(player.getExp());
  const bool stored = row->i64LevelUpExp < player.getExp();
  // Level 5 with 30% of its need gives 4.3, and level 6 with 10% gives 5.1, so one number can run
  // across a level-up. The clamp keeps stored experience from counting as further levels.
  const double from = std::exchange(_expTarget, player.getLevel() - 1 + std::clamp(ratio, 0.0, 1.0));
  _fill_exp->SetColor(whiteToRed(stored ? storedShare(ratio) : 0));
  // Animates only a real change seen while the strip is open. Stored experience is left out
  // because its bar measures the store and not the level.
  if (!stored && !_onshow && from != _expTarget) {
    manager.startAnimeProgress(from, _expTarget, _onProgress, kLevelsASecond);
    return;
  }
  manager.stopAnimeProgressByFunc(_onProgress);
  showExp(player.getExp(), row->i64LevelUpExp, ratio);
  // Must follow showExp, which has just set the slider to full. With a rate of 3 and a ratio of 2
  // the bar ends at half, while the text still tells the whole 200%.
  if (stored) _slider_expbar->SetSliderValue(storedShare(ratio));
}

void uichat::setProgress(double value) {
  const ZQActorMain& player = ZQActorMain::Instance();
  // The target needs its own case: a full bar at level 5 is 5.0, whose floor would pick the row of
  // level 6. On arrival the player's real level and experience are used instead.
  const bool arrived = value == _expTarget;
  const double behind = std::floor(value);
  // On the way, 4.95 has 4 levels behind it and shows 95% of level 5's need; 5.1 shows 10% of
  // level 6's.
  const ZQCsvLevel* row = levelRow(arrived ? player.getLevel() : static_cast<int>(behind) + 1);
  if (!row) return;
  const Int64& need = row->i64LevelUpExp;
  if (arrived)
    showExp(player.getExp(), need, need.getPercent(player.getExp()));
  else
    showExp(need * (value - behind), need, value - behind);
}

void uichat::showExp(const ZQInt64& exp, const ZQInt64& need, double ratio) {
  _slider_expbar->SetSliderValue(std::min(ratio, 1.0));
  _text_exp->SetPureText(gameText("uichat_expformat", exp.toString(), need.toString(), ratio * 100));
}

void uichat::refreshRedpoint() {
  if (!IsShow()) return;
  const bool message = ZQFriend::Instance().getRedpoint();
  _group_newmessage->SetActive(message);
  // A waiting message takes precedence, so the two markers are never lit together.
  _group_newmail->SetActive(!message && ZQMail::Instance().getRedpoint());
}

void uichat::onNewMail() {
  if (IsShow()) _fx_ui_common_tip->PlayAnimator("fx_ui_common_tip");
}

void uichat::onNewFriend() {
  if (IsShow()) _fx_ui_newmessage->PlayAnimator("fx_ui_newmessage");
}

void uichat::onbutton_openchatmain(const UIObject&) { uichatmain::Instance().SetShow(true); }
void uichat::onbutton_setting(const UIObject&) { uichatsetting::Instance().SetShow(true); }
void uichat::onbutton_photo(const UIObject&) { uiphoto::Instance().enterPhotoMode(); }
void uichat::onbutton_headexpression(const UIObject&) { uiheadexpressionchoose::Instance().SetShow(true); }

void uichat::onbutton_mail(const UIObject&) {
  uifriends::Instance().show(ZQMail::Instance().getRedpoint() ? EFriends::Mail : EFriends::Friends);
}

}  // namespace zq
