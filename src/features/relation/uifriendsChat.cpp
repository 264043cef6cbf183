// The private chat beside the lists. It stores no lines: they are the whispers of the chat's history.
#include "chat/ChatRows.h"
#include "chat/ZQChat.h"
#include "chat/uichatexpression.h"
#include "chat/uichathistoricalinput.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "relation/ZQFriend.h"
#include "relation/ZQPresent.h"
#include "relation/uifriends.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// The channel this chat reads, sends on and labels its rows with; a line of another channel never
// becomes a row here.
constexpr int kWhisper = EChatChannel::EChatChannel_Whisper;

ZQFriend& friends() { return ZQFriend::Instance(); }

// Names tell only where there is no id: somebody else may bear an old one by now.
bool isWith(const ZQChatData& line, const PlayerCard& partner) {
  // Ids decide when both sides have one; otherwise the names do. With a partner of id 7, a line
  // from id 9 under the same name is no match, while a line with id 0 under that name is. Testing
  // sender and receiver alike lets the player's own whispers to the partner through.
  const auto is = [&partner](std::int64_t id, const std::string& name) {
    return id != 0 && partner.id != 0 ? id == partner.id : ZQFriend::isSameName(name, partner.name);
  };
  return is(line.iSenderID, line.strName) || is(line.iRecerID, line.strRecerName);
}

}  // namespace

void uifriends::initChat() {
  _input.bind(_inputfield_type);
  ZQChat::Instance().regButton(_button_voice);
  _button_voice->RegListener(UIConstants::EVENT_PointerDown, [this](const UIEvent&) {
    // The partner's id is copied when the button goes down, so onVoiceFinish can tell whom the
    // words were meant for.
    ZQChat::Instance().voiceButtonDown(
        *this, [this, partner = _partner.id](const std::string& path, const std::string& text) {
          onVoiceFinish(partner, path, text);
        });
  });
}

// With the panel open the partner changes at once; otherwise the player waits in _chatFriendData
// for the opening. Toggle, partner and recent entry are all set before show runs.
void uifriends::showFriendChat(const PlayerCard& player) {
  efriendstoggle = EFriendsToggle::Recent;
  if (IsShow())
    _partner = player;
  else
    _chatFriendData = player;
  friends().addRecent(player);
  show(EFriends::Friends);
  // Showing can be refused, and the next opening is for something else.
  _chatFriendData.reset();
}

void uifriends::showFriendChatByID(std::int64_t player) {
  if (const Relation* known = friends().getFriendData(player)) showFriendChat(known->card());
}

// The partner is kept even when the Friends tab isn't showing; refreshFriendChat then returns
// without drawing.
void uifriends::setChatByFriendData(const PlayerCard& player) {
  _partner = player;
  refreshFriendChat();
}

// An empty card has an empty name, and that is what showsConversation takes as nobody being
// chosen.
void uifriends::clearFriendChat() { setChatByFriendData({}); }

// Whispers are addressed by name, so a partner who was renamed must get the new one here or later
// sends would go to the old.
void uifriends::takePartnerName(std::int64_t player, const std::string& name) {
  if (_partner.id != player || ZQFriend::isSameName(_partner.name, name)) return;
  _partner.name = name;
  showPartnerName();
}

void uifriends::showPartnerName() {
  _text_friendname->SetText(gameText("uifriends_chating", defuse(_partner.name)));
}

void uifriends::forgetConversation() {
  clearInput();
  clearFriendChat();
}

// The name decides and not the id, since a partner may be known by name alone.
bool uifriends::showsConversation() {
  return showsTab(EFriends::Friends) && efriendstoggle != EFriendsToggle::Addnew &&
         !isNullorEmpty(_partner.name);
}

// On the Addnew toggle both groups are hidden; otherwise exactly one of them shows. Unread
// messages are cleared only once the conversation is really on display.
void uifriends::refreshFriendChat() {
  if (!showsTab(EFriends::Friends)) return;
  const bool talking = showsConversation();
  _group_nochat->SetActive(!talking && efriendstoggle != EFriendsToggle::Addnew);
  _group_sendchat->SetActive(talking);
  if (!talking) return;
  friends().setMsgRead(_partner.id);
  showPartnerName();
  showFriendliness();

  _uilist_chatrecord->IdleAllListItem();
  const auto& history = ZQChat::Instance().getChatHistory();
  int shown = 0;
  for (auto line = history.rbegin(); line != history.rend() && shown < SHOWCHATCOUNT; ++line)
    shown += addChatDataEX(**line, false);
  _uilist_chatrecord->SetListReposition(true);
  _uilist_chatrecord->ScrollListToTop();
}

// Someone who isn't a real friend has no degree to show, so the whole group goes.
void uifriends::showFriendliness() {
  const Relation* known = friends().getReallyFriendData(_partner.id);
  _group_friendliness->SetActive(known != nullptr);
  if (known) ZQPresent::showFriendliness(_text_lv, _text_currentvalue, known->frienddegree);
}

// Tells whether a row was added, which refreshFriendChat sums up and addChatData uses to decide on
// a reposition.
bool uifriends::addChatDataEX(const ZQChatData& line, bool atFront) {
  if (line.iChannel != kWhisper || !isWith(line, _partner) || line.isFromBlackList()) return false;
  // A full list gives up the row at the end opposite the new one: a line arriving at the front
  // pushes out the last row, which is the oldest.
  if (const int count = _uilist_chatrecord->GetListItemCount(); count >= SHOWCHATCOUNT)
    _uilist_chatrecord->IdleListItemByIndex(atFront ? count - 1 : 0);
  const char* kind = playerLineTemplate(line);
  const UIObject item =
      atFront ? _uilist_chatrecord->AddMultiItemFront(kind) : _uilist_chatrecord->AddMultiItem(kind);
  if (!isOwnLine(line)) {
    item->FindChild("text_name")->SetPureText(line.strName);
    item->FindChild("text_channel")->SetPureText(ZQCommon::getChatChannelText(kWhisper));
    item->FindChild("image_channel")->SetUIImage(ZQCommon::getChatChannelBg(kWhisper));
  }
  // Rows differ in height with their text, and the height is known only once the line has been
  // filled in.
  item->SetHeight(fillPlayerLine(item, line, ECheckFriendType::FriendChat));
  return true;
}

// Names are learnt from lines of every channel, hence before the whisper test; system lines are
// left out.
void uifriends::addChatData(const ChatLine& line) {
  if (!line->bSystem) friends().takeName(line->iSenderID, line->strName);
  if (line->iChannel != kWhisper || line->isFromBlackList()) return;
  // Only what others say makes a recent entry and an unread count here. A whisper counts as unread
  // unless its sender's conversation is on display.
  if (!isOwnLine(*line)) {
    friends().addRecent(senderOf(*line));
    if (!showsConversation() || line->iSenderID != _partner.id) friends().addMsgCount(line->iSenderID);
  }
  if (showsConversation() && addChatDataEX(*line, true)) _uilist_chatrecord->SetListReposition(true);
}

// No partner is refused silently, a blacklisted one with a notice.
bool uifriends::mayWhisper() const {
  if (isNullorEmpty(_partner.name)) return false;
  const bool blackListed = friends().isBlackList(_partner.id);
  if (blackListed) notify("uifriends_chat_black");
  return !blackListed;
}

bool uifriends::send() {
  // The order matters: an empty input stops before mayWhisper, so it brings up no blacklist
  // notice. The remembered input is dropped and the partner made recent only after a send that
  // succeeded.
  if (_input.getText().empty() || !mayWhisper() || !_input.send({kWhisper, _partner.name})) return false;
  _strLastInputContent.reset();
  friends().addRecent(_partner);
  return true;
}

bool uifriends::addEmoticon(int id, const std::string& word) {
  return mayWhisper() && ZQChat::Instance().sendMsgEmoticon(kWhisper, word, _partner.name, id);
}

void uifriends::clearInput() {
  _input.clear();
  _strLastInputContent.reset();
}

// Recognising takes a moment: words for one player must not reach the one who has been chosen since.
void uifriends::onVoiceFinish(std::int64_t spokenTo, const std::string& path, const std::string& text) {
  // The ids are compared before the input is touched, so late words don't overwrite what is being
  // typed to someone else. The notice depends on send, which can still refuse.
  if (!IsShow() || spokenTo != _partner.id) return;
  _input.setSpoken(path, text, {kWhisper, _partner.name});
  if (send()) notify("uichat_voicesent");
}

void uifriends::onbutton_expression(const UIObject&) {
  // A pick goes into the input and waits for sending, while an emoticon is sent to the partner at
  // once.
  uichatexpression::Instance().show(
      [this](const ChatPick& pick) { return addInputLink(pick); }, false,
      [this](int id, const std::string& word) { return addEmoticon(id, word); });
}

void uifriends::onbutton_historicalinput(const UIObject&) {
  uichathistoricalinput::Instance().show(std::bind_front(&uifriends::setInputContent, this));
}

}  // namespace zq
