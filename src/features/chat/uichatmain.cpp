/*
 * Runs the chat window: a tab for each channel in kTabs, a scrolling list of lines, and input by
 * text, voice and emoticon. The list starts with the newest line at index 0. refreshChatList fills
 * a little more than the viewport, onRectChanged loads older lines as the player scrolls, and
 * addChatData puts new ones in front. curChannel decides which lines are accepted and where typed
 * text goes, so show sets it before opening. Each thing sent waits in _unanswered, and onSayAnswer
 * matches the answers to them in order.
 */
#include "chat/uichatmain.h"

#include "actor/ZQActorMain.h"
#include "chat/ChatRows.h"
#include "chat/ZQChat.h"
#include "chat/uichatexpression.h"
#include "chat/uichathistoricalinput.h"
#include "core/Throttle.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "league/ZQCsvPositionright.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"
#include "protocol/league_define.h"
#include "relation/ZQFriend.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "team/ZQTeam.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kWorld = EChatChannel::EChatChannel_World, kCamp = EChatChannel::EChatChannel_Camp,
              kLeague = EChatChannel::EChatChannel_League, kTeam = EChatChannel::EChatChannel_Team,
              kStage = EChatChannel::EChatChannel_Stage, kSys = EChatChannel::EChatChannel_Sys,
              kPerson = EChatChannel::EChatChannel_Person;
// The tabs are created in this order and tabOf finds them by their index here, so the two must
// agree.
constexpr int kTabs[] = {kWorld, kCamp, kLeague, kTeam, kStage, kSys, kPerson};
constexpr double kLineGap = 10;

// Some channels have no tab of their own and appear under another; the rest stand for themselves.
int tabShowing(int channel) {
  switch (channel) {
    case EChatChannel::EChatChannel_Horn:
      return kWorld;
    case EChatChannel::EChatChannel_MakeTeam:
      return kTeam;
    case EChatChannel::EChatChannel_BulletScreen:
      return kStage;
    case EChatChannel::EChatChannel_Broadcast:
      return kSys;
  }
  return channel;
}

double fillSystemLine(const UIObject& item, const ZQChatData& line) {
  item->FindChild("image_channelsystem")->SetUIImage(ZQCommon::getChatChannelBg(kSys));
  item->FindChild("text_channelsystem")->SetPureText(ZQCommon::getChatChannelText(line.iChannel));
  const UIObject text = item->FindChild("text_chatsystem");
  text->SetText(line.getContent());
  // Adds the text's offset from the top of the item: at a PosY of -8 and a text height of 40 the
  // line is 40 + 8 + 10 = 58 high.
  return text->GetTextHeight() - text->GetPosY() + kLineGap;
}

std::string leaguePositionOf(std::int64_t player) {
  const auto member = ZQLeague::Instance().getMemberInfo(player);
  const auto* row = member ? ZQCsvPositionrightManager::Instance().getDataByID(member->position) : nullptr;
  // Empty for a player who isn't a known member or whose position has no row.
  return row ? row->strIsChatMainShow : "";
}

}  // namespace

uichatmain::uichatmain() : curChannel(kWorld) {}

void uichatmain::show(std::optional<int> channel) {
  // An open window keeps its tab, whatever channel is asked for.
  if (IsShow()) return SetShow(true);
  if (channel == EChatChannel::EChatChannel_MakeTeam || channel == EChatChannel::EChatChannel_BulletScreen)
    channel = tabShowing(*channel);
  // A channel without a tab, such as the horn, is ignored and the last tab stays, since tabOf
  // would have no item for it.
  if (channel && std::ranges::count(kTabs, *channel)) curChannel = *channel;
  SetShow(true);
}

void uichatmain::onInit() {
  _nMaskHeight = _viewport->GetHeight();
  _scrollview_chatrecord->RegListener(UIConstants::EVENT_ScrollRectValueChanged,
                                      [this](const UIEvent&) { onRectChanged(); });
  for (const int channel : kTabs) {
    const UIObject tab = _uilist_channel->TryAddListItem();
    for (const char* label : {"text_channela", "text_channelb"})
      tab->FindChild(label)->SetPureText(ZQCommon::getChatChannelText(channel));
    tab->FindChild("image_redpoint")->SetActive(false);
    const UIObject toggle = tab->FindChild("toggle_channel");
    // Set before the handler is attached, so that building the tabs doesn't count as a change of
    // channel.
    toggle->SetToggleOn(channel == curChannel);
    onToggleOn(toggle, [this, channel] { onChannelChanged(channel); });
  }
  _uilist_channel->EndTryAddListItem();

  ZQChat::Instance().regButton(_button_voice);
  // The words go where they were spoken, whichever tab is open when they have been recognised.
  _button_voice->RegListener(UIConstants::EVENT_PointerDown, [this](const UIEvent&) {
    ZQChat::Instance().voiceButtonDown(
        *this, [this, channel = curChannel](const std::string& path, const std::string& text) {
          onVoiceFinish(channel, path, text);
        });
  });
  // The input has to be bound to its field before clearInput uses it.
  _input.bind(_inputfield_type);
  clearInput();
}

void uichatmain::onShow() {
  if (_strLastInputContent) _inputfield_type->SetPureText(*_strLastInputContent);
  // curChannel already has this value, so onChannelChanged returns at once, and the refreshes
  // below do the drawing.
  tabOf(curChannel)->FindChild("toggle_channel")->SetToggleOn(true);
  refreshInput();
  refreshChatList();
  refreshRedpoint();
  refreshFriendRedpoint();
}

void uichatmain::onHide() {
  uichatexpression::Instance().SetShow(false);
  uichathistoricalinput::Instance().SetShow(false);
  ZQChat::Instance().voiceCancel();
  // Keeps the unsent text, which onShow puts back into the field.
  _strLastInputContent = _input.getText();
}

UIObject uichatmain::tabOf(int channel) {
  return _uilist_channel->GetListItemByIndex(static_cast<int>(std::ranges::find(kTabs, channel) - kTabs));
}

void uichatmain::onChannelChanged(int channel) {
  // Stores the new channel and compares the old one in a single step, so choosing the open tab
  // again redraws nothing.
  if (std::exchange(curChannel, channel) == channel) return;
  refreshInput();
  refreshChatList();
  refreshRedpoint();
}

void uichatmain::refreshInput() {
  if (!IsShow()) return;
  const bool readOnly = curChannel == kSys || curChannel == kPerson;
  _group_chat->SetActive(!readOnly);
  _group_systeminput->SetActive(readOnly);
  if (readOnly) return;
  const bool noTeam = curChannel == kTeam && !ZQTeam::Instance().inTeam();
  const bool noCamp =
      curChannel == kCamp && ZQActorMain::Instance().getFactionID() == EFactionID::EFaction_PlayerNone;
  const bool noLeague = curChannel == kLeague && !ZQLeague::Instance().IsInLeague();
  _group_teaminput->SetActive(noTeam);
  _group_campinput->SetActive(noCamp);
  _group_leagueinput->SetActive(noLeague);
  // Each condition asks for a different channel, so at most one of the hints is up, and the normal
  // input appears when none is.
  _group_normalinput->SetActive(!noTeam && !noCamp && !noLeague);
}

bool uichatmain::accepts(const ZQChatData& line) {
  if (!IsShow() || line.bHiddenuichatmain || tabShowing(line.iChannel) != curChannel) return false;
  // Invitations to a team are left out once the player is in one, as in the small strip.
  if (line.iChannel == EChatChannel::EChatChannel_MakeTeam && ZQTeam::Instance().inTeam()) return false;
  return !line.isFromBlackList();
}

std::optional<double> uichatmain::addChatDataEX(const ZQChatData& line, bool atFront) {
  if (!accepts(line)) return std::nullopt;
  double removed = 0;
  if (const int count = _uilist_chatrecord->GetListItemCount(); count >= SHOWCHATCOUNT) {
    // Room is made at the end opposite to where the line goes in: a new line drops the oldest, an
    // older line would drop the newest.
    const int farthest = atFront ? count - 1 : 0;
    removed = _uilist_chatrecord->GetListItemByIndex(farthest)->GetHeight();
    _uilist_chatrecord->IdleListItemByIndex(farthest);
  }
  const std::string kind = line.bSystem ? "template_system" : playerLineTemplate(line);
  const UIObject item =
      atFront ? _uilist_chatrecord->AddMultiItemFront(kind) : _uilist_chatrecord->AddMultiItem(kind);
  if (!line.bSystem) fillSender(item, line);
  const double height =
      line.bSystem ? fillSystemLine(item, line) : fillPlayerLine(item, line, ECheckFriendType::ChatMain);
  // loadOlderLine reads this number back to know where in the history to go on.
  item->SetUserDataNumber(line.nChatUID);
  item->SetHeight(height);
  // The change in the list's height: a line of 60 that pushes out one of 45 gives 15. An
  // unaccepted line gives no value at all, which differs from 0.
  return height - removed;
}

void uichatmain::fillSender(const UIObject& item, const ZQChatData& line) const {
  item->FindChild("text_level")->SetPureText(std::to_string(line.iLevel));
  // Own lines use just the level from here; the fields below are for other senders.
  if (isOwnLine(line)) return;
  item->FindChild("text_channel")->SetPureText(ZQCommon::getChatChannelText(line.iChannel));
  const bool league = curChannel == kLeague;
  const auto* title = league ? nullptr : ZQCsvHonorarytitleManager::Instance().getDataByID(line.iHonor);
  // Exactly one of three forms applies: the league tab's name with position, a title, or the plain
  // name. Items are reused, so the fields of the other two must be emptied or hidden each time.
  const bool plain = !league && !title;
  showImageIfAny(item->FindChild("image_channel"), league ? "" : ZQCommon::getChatChannelBg(line.iChannel));
  item->FindChild("group_title")->SetActive(title != nullptr);
  showImageIfAny(item->FindChild("image_title"), title ? title->strTitleEffect : "");
  item->FindChild("text_title_name")->SetPureText(title ? line.strName : "");
  item->FindChild("group_notitle")->SetActive(plain);
  item->FindChild("text_name")->SetPureText(plain ? line.strName : "");
  const UIObject leagueName = item->FindChild("text_leaguename");
  leagueName->SetActive(league);
  if (league)
    leagueName->SetText(gameText("uichat_leaguenameformat", line.strName, leaguePositionOf(line.iSenderID)));
}

void uichatmain::refreshChatList() {
  if (!IsShow()) return;
  _nUnreadcount = 0;
  _bLock = false;
  _uilist_chatrecord->IdleAllListItem();
  _uilist_chatrecord->SetPos(_uilist_chatrecord->GetPosX(), 0);
  const auto& history = ZQChat::Instance().getChatHistory();
  int shown = 0;
  double height = 0;
  // Goes from the newest line back and appends each, so older lines follow in the list.
  for (auto line = history.rbegin(); line != history.rend(); ++line) {
    const auto added = addChatDataEX(**line, false);
    if (!added) continue;
    height += *added;
    // Stops with the line that passes the viewport's edge: at a height of 600 and lines of 100
    // that is the seventh, as 600 isn't yet more than 600. The surplus gives the player something
    // to scroll.
    if (++shown == SHOWCHATCOUNT || height > _nMaskHeight) break;
  }
  _uilist_chatrecord->SetListReposition(true);
  refreshUnread();
}

void uichatmain::onRectChanged() {
  const double offset = _uilist_chatrecord->GetPosY();
  // A position beyond 1 means the player has scrolled away from the newest line, and from then on
  // new lines count as unread.
  _bLock = offset > 1;
  if (!_bLock) {
    _nUnreadcount = 0;
    refreshUnread();
  } else if (_uilist_chatrecord->GetHeight() - offset <= _nMaskHeight) {
    loadOlderLine();
  }
}

void uichatmain::loadOlderLine() {
  const int count = _uilist_chatrecord->GetListItemCount();
  // A full list stops here, because another old line would push out the newest.
  if (count == 0 || count >= SHOWCHATCOUNT) return;
  int uid = numberOf(_uilist_chatrecord->GetListItemByIndex(count - 1));
  // Counts down through the ids, passing over lines that this tab doesn't accept, and ends at the
  // first id without a line. One line is added for each call.
  while (const ChatLine line = ZQChat::Instance().getChatDataByID(--uid))
    if (addChatDataEX(*line, false)) return _uilist_chatrecord->SetListReposition(true);
}

void uichatmain::addChatData(const ChatLine& line) {
  if (const auto grown = addChatDataEX(*line, true)) {
    _uilist_chatrecord->SetListReposition(true);
    // The player's own line isn't counted as unread and doesn't shift the position.
    if (_bLock && !line->isFromPlayerRole()) {
      ++_nUnreadcount;
      // Moves along with the growth of the list, so a new line doesn't draw the player away from
      // what he is reading.
      _uilist_chatrecord->SetPos(_uilist_chatrecord->GetPosX(), _uilist_chatrecord->GetPosY() + *grown);
      refreshUnread();
    }
  }
  if (line->iChannel == curChannel) return;
  // Reached even while the window is hidden: the flag is then kept and drawn by the next onShow.
  // The exchange limits the redraw to the first line that sets it.
  if (line->iChannel == kTeam && !std::exchange(bRedpointTeam, true)) refreshRedpoint();
  if (line->iChannel == kLeague && !line->bSystem && !std::exchange(bRedpointLeague, true)) refreshRedpoint();
}

void uichatmain::refreshUnread() {
  const bool unread = _bLock && _nUnreadcount > 0;
  _button_unread->SetActive(unread);
  if (unread) _text_unread->SetPureText(gameText("uichatmain_unread", _nUnreadcount));
}

void uichatmain::onbutton_unread(const UIObject&) {
  _uilist_chatrecord->SetListReposition(true);
  if (!_bLock) return;
  _uilist_chatrecord->SetPos(_uilist_chatrecord->GetPosX(), 0);
  // Called directly to release the lock and clear the count after the jump to the newest line.
  onRectChanged();
}

void uichatmain::refreshRedpoint() {
  if (!IsShow()) return;
  // The open tab counts as read, but only while the window is visible, because of the return
  // above.
  if (curChannel == kTeam) bRedpointTeam = false;
  if (curChannel == kLeague) bRedpointLeague = false;
  tabOf(kTeam)->FindChild("image_redpoint")->SetActive(bRedpointTeam);
  tabOf(kLeague)->FindChild("image_redpoint")->SetActive(bRedpointLeague);
}

void uichatmain::refreshFriendRedpoint() {
  if (IsShow()) _image_redpoint->SetActive(ZQFriend::Instance().getRedpoint());
}

void uichatmain::clearInput() {
  _input.clear();
  _strLastInputContent.reset();
  // Forgotten as well, so that a late refusal can't put an old text into the cleared field.
  _unanswered.clear();
}

void uichatmain::onSayAnswer(bool refused) {
  // Some answers never come, and others are to what was said elsewhere.
  std::erase_if(_unanswered,
                [](const Unanswered& line) { return playTime() > line.time + Throttle::kAnswerWait; });
  if (_unanswered.empty()) return;
  // Answers carry no mark of what they belong to, so the oldest one waiting is taken, whether it
  // was accepted or refused.
  const Unanswered line = std::move(_unanswered.front());
  _unanswered.pop_front();
  // Only a refused text comes back, and not over something typed since. An emoticon has no content
  // and just uses up its answer.
  if (!refused || line.content.empty() || !_input.getText().empty()) return;
  _input.setContent(line.content, line.links);
  // A hidden window needs this too, because onShow would otherwise overwrite the text with what
  // onHide had saved.
  _strLastInputContent = line.content;
}

void uichatmain::forgetRole() {
  clearInput();
  curChannel = kWorld;
  bRedpointTeam = bRedpointLeague = false;
}

bool uichatmain::send(int channel) {
  if (_input.getText().empty()) return false;
  const char* refusal = nullptr;
  if (channel == kLeague && !ZQLeague::Instance().IsInLeague()) refusal = "uichatmain_noleague";
  if (channel == kTeam && !ZQTeam::Instance().inTeam()) refusal = "uichatmain_noteam";
  if (refusal) notify(refusal);
  if (refusal || !_input.send({channel})) return false;
  // Relies on a successful send having put the line at the end of the send history, from where its
  // text and links are kept for a refusal.
  const auto& line = ZQChat::Instance().getSendHistory().back();
  _unanswered.push_back({playTime(), line.content, line.links});
  return true;
}

void uichatmain::onVoiceFinish(int channel, const std::string& path, const std::string& text) {
  if (!IsShow()) return;
  _input.setSpoken(path, text, {channel});
  if (send(channel)) notify("uichat_voicesent");
}

bool uichatmain::addEmoticon(int id, const std::string& word) {
  if (!ZQChat::Instance().sendMsgEmoticon(curChannel, word, "", id)) return false;
  // An entry without content holds the emoticon's place, or its answer would be taken for that of
  // a later text.
  _unanswered.push_back({playTime()});
  return true;
}

void uichatmain::onbutton_expression(const UIObject&) {
  uichatexpression::Instance().show(
      [this](const ChatPick& pick) { return addInputLink(pick); }, false,
      [this](int id, const std::string& word) { return addEmoticon(id, word); });
}

void uichatmain::onbutton_historicalinput(const UIObject&) {
  uichathistoricalinput::Instance().show(
      [this](const std::string& content, const std::vector<ChatLink>& links) {
        setInputContent(content, links);
      });
}

void uichatmain::onbutton_team(const UIObject&) {
  ZQTeam::Instance().show();
  SetShow(false);
}

void uichatmain::onbutton_friend(const UIObject&) { uifriends::Instance().show(EFriends::Friends); }

}  // namespace zq
