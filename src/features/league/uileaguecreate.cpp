/*
 * Runs a window of three pages: applying to a league, founding one, and seconding one. _showType
 * holds the page that is wanted, while the tab toggles decide which list currentList() returns, so
 * the toggle has to be on before a page is filled. ask() requests a list and onList() shows the
 * page when it has come. The pages for applying and seconding share one list and one detail panel,
 * and their buttons act on _selectLeagueID.
 */
#include "league/uileaguecreate.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "chat/maskInput.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "item/ZQPackageMain.h"
#include "league/ZQLeague.h"
#include "league/leagueRules.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// Only leagues of the player's own faction are offered.
int faction() { return ZQActorMain::Instance().getFactionID(); }

}  // namespace

void uileaguecreate::onInit() {
  onFillRow(_uilist_apply, [this](const UIObject& row, int index) { onLoopSetData(row, index); });
}

void uileaguecreate::show(std::optional<int> page) {
  _showType = page.value_or(Apply);
  showOrRedraw([this] { refresh(); });
}

void uileaguecreate::ask(int page) {
  _showType = page;
  ZQLeague& league = ZQLeague::Instance();
  // A false result means that the list at hand is still fresh, so the page is shown now instead of
  // from onList().
  if (!(page == Reply ? league.reqCanRelpyList() : league.reqCanApplyList())) show(page);
}

void uileaguecreate::onList(int page) {
  // Closing the window empties _showType, which then equals no page, so a late list does not open
  // it again.
  if (_showType == page) show(page);
}

void uileaguecreate::onShow() {
  _inputname->SetPureText("");
  _inputannounce->SetPureText("");
  refresh();
}

void uileaguecreate::refresh() {
  if (!IsShow()) return;
  if (_showType == Apply) {
    // On before refreshJoin(), because fillList() reads the list of the tab that is on. The reply
    // page below needs the same order.
    _toggle_join->SetToggleOn(true);
    refreshJoin();
  } else if (_showType == Create) {
    _toggle_create->SetToggleOn(true);
    refreshCreate();
  } else if (_showType == Reply) {
    _toggle_reply->SetToggleOn(true);
    refreshReply();
  }
  const bool join = _toggle_join->GetToggleOn(), reply = _toggle_reply->GetToggleOn();
  _group_join->SetActive(join);
  _group_create->SetActive(_toggle_create->GetToggleOn());
  _group_reply->SetActive(reply);
  _group_joinandreply->SetActive(join || reply);
  _group_kuang->SetActive(join && currentList().empty());
}

const std::vector<league::Listing>& uileaguecreate::currentList() const {
  // Static, because a reference to it is returned.
  static const std::vector<league::Listing> none;
  const ZQLeague& league = ZQLeague::Instance();
  return _toggle_join->GetToggleOn()    ? league.listCanApply
         : _toggle_reply->GetToggleOn() ? league.listCanReply
                                        : none;
}

// Points into ZQLeague's list, so it must not be kept beyond the next change of that list. Null if
// the selected id is not on the current tab, and the join and reply buttons then do nothing.
const league::Listing* uileaguecreate::selectedLeague() const {
  const auto& list = currentList();
  const auto found = std::ranges::find_if(
      list, [this](const league::Listing& one) { return one.leagueid == _selectLeagueID; });
  return found != list.end() ? &*found : nullptr;
}

void uileaguecreate::fillList() {
  const auto& list = currentList();
  _group_nothinghide->SetActive(!list.empty());
  // Selects the first league before the rows are filled, so that onLoopSetData() finds the id and
  // marks its row. An empty list leaves the old id standing, but selectedLeague() no longer finds
  // it.
  if (!list.empty()) ontoggle_list(list.front().leagueid);
  _uilist_apply->RemoveListLoopMode();
  _uilist_apply->SetListLoopModeCount(static_cast<int>(list.size()));
}

void uileaguecreate::onLoopSetData(const UIObject& row, int index) {
  const auto& list = currentList();
  // std::ssize is signed, so the comparison with a signed index is sound. A row without a listing
  // is left as it is.
  if (index < 0 || index >= std::ssize(list)) return;
  const league::Listing& listing = list[index];
  row->FindChild("text_name")->SetPureText(defuse(listing.name));
  const UIObject count = row->FindChild("text_count");
  // The same text has two meanings: members out of places when applying, supporters out of those
  // needed when seconding. With 3 supporters and 10 needed, the second passes 3 and 10.
  if (_toggle_join->GetToggleOn())
    count->SetPureText(gameText("uileaguecreate_count", listing.memnum, listing.memtotal));
  else if (const auto* rules = leagueRules())
    count->SetPureText(gameText("uileaguecreate_count", listing.convokernum, rules->iReplyPlayerNeed));
  row->FindChild("text_mastername")->SetPureText(defuse(listing.leadername));
  row->FindChild("text_leagueid")->SetPureText(gameText("uileaguecreate_leagueid", listing.leagueid));
  row->FindChild("image_faction")->SetUIImage(ZQCommon::getFactionIcon(faction()));
  const UIObject toggle = row->FindChild("toggle_chosen");
  // Takes the id by value, since the listing may be gone by the time the row is tapped.
  onToggleOn(toggle, [this, id = listing.leagueid] { ontoggle_list(id); });
  // Set to off as well as on, so that a row filled again for another league does not keep the old
  // mark.
  toggle->SetToggleOn(listing.leagueid == _selectLeagueID);
}

void uileaguecreate::ontoggle_list(int league) {
  _selectLeagueID = league;
  const league::Listing* listing = selectedLeague();
  // The panel keeps its former texts if the id is not in the list.
  if (!listing) return;
  _text_name->SetPureText(defuse(listing->name));
  _text_mastername->SetPureText(defuse(listing->leadername));
  _text_leagueid->SetPureText(std::to_string(listing->leagueid));
  _text_factionname->SetPureText(ZQCommon::getFactionText(faction()));
  _text_announce->SetText(defuse(listing->declaration, LineBreaks::Keep));
  _image_faction->SetUIImage(ZQCommon::getFactionIcon(faction()));
}

void uileaguecreate::refreshCreate() {
  _image_faction_create->SetUIImage(ZQCommon::getFactionIcon(faction()));
  _text_factionname_create->SetPureText(ZQCommon::getFactionText(faction()));
  _text_matername_create->SetPureText(defuse(ZQActorMain::Instance().getName()));
  if (const auto* rules = leagueRules()) _text_goldtake1->SetPureText(std::to_string(rules->iCreateGoldNeed));
}

// Tests and sets in one step. Turning from Apply to Create, the exchange returns 1, which is not
// 2, so the result is true; a second call finds 2 and returns false. So when refresh() itself
// switches on the toggle of the page already in _showType, nothing is requested again. A tab being
// switched off stops at the first test and leaves _showType alone.
bool uileaguecreate::turnTo(int page, const UIObject& tab) {
  return tab->GetToggleOn() && std::exchange(_showType, page) != page;
}

void uileaguecreate::ontoggle_join(const UIObject& tab) {
  if (turnTo(Apply, tab)) ask(Apply);
}

void uileaguecreate::ontoggle_reply(const UIObject& tab) {
  if (turnTo(Reply, tab)) ask(Reply);
}

void uileaguecreate::ontoggle_create(const UIObject& tab) {
  // This page needs no list, so it is drawn without asking for one.
  if (turnTo(Create, tab)) refresh();
}

void uileaguecreate::onbutton_join(const UIObject&) {
  if (const league::Listing* listing = selectedLeague()) ZQLeague::Instance().reqApply(listing->leagueid);
}

// 0 stands in place of a league's id: the player has named none.
void uileaguecreate::onbutton_autojoin(const UIObject&) { ZQLeague::Instance().reqApply(0); }

void uileaguecreate::onbutton_replay(const UIObject&) {
  if (const league::Listing* listing = selectedLeague()) ZQLeague::Instance().reqReply(listing->leagueid);
}

void uileaguecreate::onbutton_autoreplay(const UIObject&) { ZQLeague::Instance().reqReply(0); }

void uileaguecreate::onbutton_create(const UIObject&) {
  const std::string name = maskInput(_inputname), declaration = maskInput(_inputannounce);
  // An asterisk in the name is taken for a masked word, so one that the player typed is refused
  // too. The declaration is not refused but sent as masked.
  if (name.find('*') != std::string::npos) return notify("name_forbidden");
  // Kept for callbackLockGold(), whose answer comes later, when the input fields may hold
  // something else.
  _callbackname = name;
  _callbackdeclaration = declaration;
  const auto* rules = leagueRules();
  // True means that the player is being asked about an exchange first, and callbackLockGold() then
  // sends the request. Without rules there is no price to check and the request goes out directly.
  if (rules && ZQPackageMain::Instance().checkExchangeLockGold(
                   rules->iCreateGoldNeed, [](int answer) { Instance().callbackLockGold(answer); }))
    return;
  ZQLeague::Instance().reqCreate(name, declaration);
}

void uileaguecreate::callbackLockGold(int answer) {
  // An answer that comes after the window was closed founds nothing.
  if (IsShow() && answer == UIConstants::Answer_OK)
    ZQLeague::Instance().reqCreate(_callbackname, _callbackdeclaration);
}

void uileaguecreate::oninputname(const UIObject& input) { maskInput(input); }

void uileaguecreate::oninputannounce(const UIObject& input) { maskInput(input); }

}  // namespace zq
