// The frame of the window, and the lists of its Friends tab.
#include "relation/uifriends.h"

#include "chat/ZQChat.h"
#include "chat/maskInput.h"
#include "chat/uichatexpression.h"
#include "chat/uichathistoricalinput.h"
#include "core/ZQGameString.h"
#include "relation/ZQFriend.h"
#include "relation/ZQMail.h"
#include "relation/ZQTeacher.h"
#include "relation/uicheckfriend.h"
#include "relation/uiteacher.h"
#include "ui/PlayerHead.h"
#include "ui/ask.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQFriend& friends() { return ZQFriend::Instance(); }

// Where the window opens when several pages have news: recent chats come before friend requests,
// and those before contacts. Without news it is the recent page.
int pageWithNews() {
  if (friends().getRedpointRecent()) return EFriendsToggle::Recent;
  if (friends().getRedpointFirendRequest()) return EFriendsToggle::Addnew;
  return friends().getRedpointContacts() ? EFriendsToggle::Contacts : EFriendsToggle::Recent;
}

// Each dot carries the id of its row's player, put there by fillContact. With ofFriendsToo false a
// friend's row gets no dot here, whatever he has written; the contacts list is called with true
// and shows it.
void showUnreadDots(const UIObject& list, bool ofFriendsToo) {
  for (int i = 0, count = list->GetListItemCount(); i < count; ++i) {
    const UIObject dot = list->GetListItemByIndex(i)->FindChild("image_redpoint_r_chat");
    const auto player = static_cast<std::int64_t>(dot->GetUserDataUInt64());
    dot->SetActive(friends().getHadMsg(player) && (ofFriendsToo || !friends().isFriend(player)));
  }
}

}  // namespace

void uifriends::show(std::optional<int> tab) {
  // A number that names no tab is ignored, and the window keeps the last one.
  if (tab && EFriends::members().name(*tab)) efriends = *tab;
  showOrRedraw([this] { refresh(); });
}

void uifriends::onInit() {
  _marriageSkill = 1;
  initChat();
}

void uifriends::onShow() {
  ZQMail::Instance().checkMailGlobal();
  if (_strLastInputContent) _inputfield_type->SetPureText(*_strLastInputContent);
  // A partner chosen while the window was hidden goes before any page with news. The exchange
  // empties the slot, so the next showing doesn't return to him.
  if (_chatFriendData) {
    _partner = *std::exchange(_chatFriendData, std::nullopt);
  } else if (efriends == EFriends::Friends) {
    // The partner is kept only if the page stays the same. Coming from Contacts with nothing new
    // but a friend request, the page turns to Addnew and the partner is dropped.
    if (const int page = pageWithNews(); std::exchange(efriendstoggle, page) != page) _partner = {};
  }
  refresh();
  _toggle_teacher->SetActive(ZQTeacher::isOffered());
}

void uifriends::onHide() {
  ZQChat::Instance().voiceCancel();
  // The draft is kept for onShow to put back. The windows hidden below are separate ones and would
  // otherwise stay on the screen without this one.
  _strLastInputContent = _input.getText();
  uichatexpression::Instance().SetShow(false);
  uichathistoricalinput::Instance().SetShow(false);
  uiteacher::Instance().hide();
}

void uifriends::refresh() {
  if (!IsShow()) return;
  const std::array tabs = {_toggle_friends, _toggle_mail, _toggle_marriage, _toggle_teacher};
  const std::array pages = {_toggle_recent, _toggle_contacts, _toggle_addnew};
  // The enumerators count from 1, so both arrays must keep their order. efriends and
  // efriendstoggle already hold the new values, so a handler set off by these calls finds no
  // change and doesn't refresh again.
  tabs[efriends - 1]->SetToggleOn(true);
  pages[efriendstoggle - 1]->SetToggleOn(true);
  (efriendslist == EFriendsList::My ? _toggle_myfriends : _toggle_blocklist)->SetToggleOn(true);
  _group_friends->SetActive(efriends == EFriends::Friends);
  _group_mail->SetActive(efriends == EFriends::Mail);
  _group_marriage->SetActive(efriends == EFriends::Marriage);
  _group_bg->SetActive(efriends == EFriends::Friends || efriends == EFriends::Mail);
  refreshRedpoint();
  refreshFriend();
  // A full refresh forgets the chosen mail, and does so before the mail is drawn.
  _chosenMailID.reset();
  refreshMail();
  refreshMarriage();
  refreshMaster();
}

void uifriends::chooseTab(const UIObject& toggle, int tab) {
  // A toggle that goes off is ignored. The exchange stores the new tab and gives back the old one,
  // so a repeated choice costs no redraw.
  if (toggle->GetToggleOn() && std::exchange(efriends, tab) != tab) refresh();
}

void uifriends::choosePage(const UIObject& toggle, int page) {
  if (!toggle->GetToggleOn() || std::exchange(efriendstoggle, page) == page) return;
  // The conversation belongs to the page it was opened from, so turning the page ends it before
  // the redraw.
  _partner = {};
  refreshFriend();
}

void uifriends::chooseList(const UIObject& toggle, int list) {
  if (!toggle->GetToggleOn() || std::exchange(efriendslist, list) == list) return;
  clearFriendChat();
  refreshFriendList();
}

void uifriends::refreshRedpoint() {
  if (!IsShow()) return;
  _image_redpoint_m->SetActive(ZQMail::Instance().getRedpoint());
  _image_redpoint_f->SetActive(friends().getRedpoint());
  _image_redpoint_a->SetActive(friends().getRedpointFirendRequest());
  _image_redpoint_c->SetActive(friends().getRedpointContacts());
  _image_redpoint_r->SetActive(friends().getRedpointRecent());
  showUnreadDots(_uilist_friends_recent, false);
  showUnreadDots(_uilist_friends_contacts, true);
}

void uifriends::refreshFriend() {
  // Decides which parts of the page are visible; the refreshes at the end then fill them, and
  // those for a page that isn't showing return by themselves.
  if (!showsTab(EFriends::Friends)) return;
  _uilist_friends_recent->SetActive(efriendstoggle == EFriendsToggle::Recent);
  for (const UIObject& part : {_uilist_friends_contacts, _toggle_myfriends, _toggle_blocklist})
    part->SetActive(efriendstoggle == EFriendsToggle::Contacts);
  for (const UIObject& part : {_uilist_friends_addnew, _button_clearlist, _group_search})
    part->SetActive(efriendstoggle == EFriendsToggle::Addnew);
  refreshFriendList();
  refreshFriendChat();
  refreshFriendSearch();
  refreshFriendRecent();
}

void uifriends::fillContact(const UIObject& row, const PlayerCard& player, bool online, int place) {
  showPlayer(row, player, online);
  const UIObject dot = row->FindChild("image_redpoint_r_chat"), toggle = row->FindChild("toggle_chosen");
  dot->SetUserDataUInt64(player.id);
  dot->SetActive(friends().getHadMsg(player.id));
  onToggleOn(toggle, [this, player, place] {
    // Besides calls made while the rows are being filled, this turns away a black-listed player in
    // the contacts list, so choosing his row opens no chat.
    if (_filling || (place == ECheckFriendType::FriendsList && friends().isBlackList(player.id))) return;
    setChatByFriendData(player);
  });
  // Marking the present partner's row can set off the handler above. The flag keeps that from
  // counting as a choice, which would set the chat again in the middle of the fill.
  _filling = true;
  toggle->SetToggleOn(player.id == _partner.id);
  _filling = false;
  onClick(row->FindChild("button_more"), [toggle, player, place] {
    // Choosing the row first makes this player the chat partner as well, before the popup opens on
    // him.
    toggle->SetToggleOn(true);
    uicheckfriend::Instance().show(place, player);
  });
}

void uifriends::refreshFriendList() {
  // Stands before the check of the page, because a conversation can show its friendliness on other
  // pages than Contacts.
  if (showsConversation()) showFriendliness();
  if (!showsPage(EFriendsToggle::Contacts)) return;
  for (const Relation& one :
       efriendslist == EFriendsList::My ? friends().getFriendList() : friends().getBlackList())
    fillContact(_uilist_friends_contacts->TryAddListItem(), one.card(), one.online,
                ECheckFriendType::FriendsList);
  _uilist_friends_contacts->EndTryAddListItem();
}

void uifriends::refreshFriendRecent() {
  if (!showsPage(EFriendsToggle::Recent)) return;
  // This list holds bare cards with no word on who is online, so each row is drawn as online.
  for (const PlayerCard& player : friends().getRecentList())
    fillContact(_uilist_friends_recent->TryAddListItem(), player, true, ECheckFriendType::RecentList);
  _uilist_friends_recent->EndTryAddListItem();
}

void uifriends::refreshFriendSearch() {
  if (!showsPage(EFriendsToggle::Addnew)) return;
  for (const PlayerCard& asker : friends().getFriendRequestList()) {
    const UIObject row = _uilist_friends_addnew->TryAddListItem();
    showPlayer(row, asker);
    // Both buttons share one handler, which differs only in the answer. The id is copied, as the
    // row's card may be gone by the time of the tap.
    for (const bool agree : {true, false})
      onClick(row->FindChild(agree ? "button_confirm" : "button_reject"), [this, id = asker.id, agree] {
        friends().reqAnswerAddFriend(id, agree);
        refreshFriendSearch();
      });
  }
  _uilist_friends_addnew->EndTryAddListItem();

  for (const PlayerCard& found : friends().getFindFriendList()) {
    const UIObject row = _uilist_search->TryAddListItem();
    showPlayer(row, found);
    onClick(row->FindChild("button_add"), [this, id = found.id] {
      friends().reqAddFriend(id);
      // Taken off the found list at once, without waiting for an answer, so the redraw no longer
      // offers him.
      friends().removeFindFriendList(id);
      refreshFriendSearch();
    });
  }
  _uilist_search->EndTryAddListItem();
}

void uifriends::onbutton_clearlist(const UIObject&) {
  if (!friends().getRedpointFirendRequest()) return;
  // The askers are copied when the question opens. Whoever asks while it is still open isn't among
  // those answered by it.
  ask(gameText("uifriends_clearlist_confirm"), [this, askers = friends().getFriendRequestList()] {
    friends().reqAnswerAddFriendClear(askers);
    refreshFriendSearch();
  });
}

void uifriends::onbutton_find(const UIObject&) {
  // An empty name sends no search.
  if (const std::string name = maskInput(_inputfield_find); !name.empty()) friends().reqFindFriend(name);
}

void uifriends::refreshMaster() {
  if (!IsShow()) return;
  // The master's page is a window of its own, so it has to be hidden here whenever another tab is
  // chosen.
  if (efriends == EFriends::Master)
    uiteacher::Instance().show();
  else
    uiteacher::Instance().hide();
}

}  // namespace zq
