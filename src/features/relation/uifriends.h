// The window of the player's relations: friends with their private chat, mail, marriage and the master.
// Every refresh returns at once while its part doesn't show, so the managers call them at any time.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "chat/ChatInput.h"
#include "chat/ZQChatData.h"
#include "common/ZQInt64.h"
#include "relation/relation.enums.h"
#include "relation/uifriendsauto.h"
#include "ui/PlayerCard.h"

namespace zq {

class ZQMailData;

class uifriends final : public uifriendsauto<uifriends> {
 public:
  static constexpr int SHOWCHATCOUNT = 100;

  // On a tab of EFriends; on the last one when that names none.
  void show(std::optional<int> tab = std::nullopt);
  void onShow() override;
  void onHide() override;

  void refresh();
  void refreshRedpoint();
  void refreshFriend();
  void refreshFriendList();
  void refreshFriendRecent();
  void refreshFriendSearch();

  // ---- private chat
  void showFriendChat(const PlayerCard& player);
  // Only for a player of the relation list.
  void showFriendChatByID(std::int64_t player);
  void addChatData(const ChatLine& line);
  void setChatByFriendData(const PlayerCard& player);
  void clearFriendChat();
  void takePartnerName(std::int64_t player, const std::string& name);
  void refreshFriendChat();
  // The partner and the draft, which belong to one role.
  void forgetConversation();
  bool addInputLink(const ChatPick& pick) { return _input.add(pick); }
  bool addEmoticon(int id, const std::string& word);
  void setInputContent(const std::string& content, const std::vector<ChatLink>& links) {
    _input.setContent(content, links);
  }
  void clearInput();

  // ---- mail
  void refreshMail();
  void refreshMailList();
  void refreshMailDetail();

  void refreshMarriage();
  void refreshMaster();

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_friends(const UIObject& toggle) override { chooseTab(toggle, EFriends::Friends); }
  void ontoggle_mail(const UIObject& toggle) override { chooseTab(toggle, EFriends::Mail); }
  void ontoggle_marriage(const UIObject& toggle) override { chooseTab(toggle, EFriends::Marriage); }
  void ontoggle_teacher(const UIObject& toggle) override { chooseTab(toggle, EFriends::Master); }
  void ontoggle_recent(const UIObject& toggle) override { choosePage(toggle, EFriendsToggle::Recent); }
  void ontoggle_contacts(const UIObject& toggle) override { choosePage(toggle, EFriendsToggle::Contacts); }
  void ontoggle_addnew(const UIObject& toggle) override { choosePage(toggle, EFriendsToggle::Addnew); }
  void ontoggle_myfriends(const UIObject& toggle) override { chooseList(toggle, EFriendsList::My); }
  void ontoggle_blocklist(const UIObject& toggle) override { chooseList(toggle, EFriendsList::Black); }
  void onbutton_clearlist(const UIObject&) override;
  void onbutton_find(const UIObject&) override;

  void chooseTab(const UIObject& toggle, int tab);
  void choosePage(const UIObject& toggle, int page);
  void chooseList(const UIObject& toggle, int list);
  bool showsTab(int tab) { return IsShow() && efriends == tab; }
  bool showsPage(int page) { return showsTab(EFriends::Friends) && efriendstoggle == page; }
  // `place` is of ECheckFriendType.
  void fillContact(const UIObject& row, const PlayerCard& player, bool online, int place);

  void onbutton_send(const UIObject&) override { send(); }
  void oninputfield_type(const UIObject&) override { _input.mask(); }
  void onbutton_voice(const UIObject&) override {}
  void onbutton_expression(const UIObject&) override;
  void onbutton_historicalinput(const UIObject&) override;
  void initChat();
  bool showsConversation();
  void showPartnerName();
  void showFriendliness();
  bool addChatDataEX(const ZQChatData& line, bool atFront);
  bool mayWhisper() const;
  bool send();
  void onVoiceFinish(std::int64_t spokenTo, const std::string& path, const std::string& text);

  void onbutton_getattach(const UIObject&) override;
  void onbutton_delete(const UIObject&) override;
  static bool sortMail(const ZQMailData* a, const ZQMailData* b);
  void fillAttachments(const ZQMailData& mail);

  void onbutton_go(const UIObject&) override;
  void onbutton_useskill(const UIObject&) override;
  void onbutton_share(const UIObject&) override {}
  void onbutton_skill1(const UIObject&) override { _refreshMarriageSkill(1); }
  void onbutton_skill2(const UIObject&) override { _refreshMarriageSkill(2); }
  void onbutton_skill3(const UIObject&) override { _refreshMarriageSkill(3); }
  void ontoggle_chosen1(const UIObject& toggle) override { chooseSkill(toggle, 1); }
  void ontoggle_chosen2(const UIObject& toggle) override { chooseSkill(toggle, 2); }
  void ontoggle_chosen3(const UIObject& toggle) override { chooseSkill(toggle, 3); }
  void chooseSkill(const UIObject& toggle, int kind);
  // 1 is the active skill, 2 and 3 are the passive ones.
  void _refreshMarriageSkill(int kind);
  void showCouple();
  int _marriageSkill = 1;  // the one whose details show

  int efriends = EFriends::Friends;
  int efriendstoggle = EFriendsToggle::Recent;
  int efriendslist = EFriendsList::My;
  bool _filling = false;  // the rows' toggles are being set, not touched

  PlayerCard _partner;                        // without a name for none
  std::optional<PlayerCard> _chatFriendData;  // waits for the window to show
  ChatInput _input;
  std::optional<std::string> _strLastInputContent;

  std::optional<UInt64> _chosenMailID;
};

}  // namespace zq
