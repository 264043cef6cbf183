/*
 * Lets the player rearrange the formation and then challenge the opponent given to show(). Taps
 * swap fighters in _tempArenaPosition, a working copy, and _bHasChangePos records that a swap was
 * made. _sendChanges passes the copy on when the challenge starts, before either editor opens and
 * when the screen hides. Each redraw rebuilds the rows from the copy and drops the selection.
 */
#include "arena/uiarenaenter.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "arena/ArenaViews.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnerteam.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/pet.enums.h"
#include "pet/uipetchose.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {
constexpr int kMostPartners = 3;
}

void uiarenaenter::show(std::int64_t playerid) {
  _challengePlayerID = playerid;
  SetShow(true);
}

void uiarenaenter::onShow() {
  _bHasChangePos = false;
  refreshSquare();
}

void uiarenaenter::refreshSquare() {
  if (!IsShow()) return;
  _tempArenaPosition = ZQArena::Instance().copyFightPos();
  _drawPositions();
}

// The pointer leads into the working copy, so it must not be kept beyond the next refreshSquare,
// which replaces that copy. With five entries, position 3 reads index 2, while 0 and 6 give null.
ArenaFighter* uiarenaenter::_fighterAt(int position) {
  return position >= 1 && position <= std::ssize(_tempArenaPosition) ? &_tempArenaPosition[position - 1]
                                                                     : nullptr;
}

void uiarenaenter::_drawPositions() {
  const ZQActorMain& me = ZQActorMain::Instance();
  int partners = 0;
  bool hasPet = false;
  for (int position = 1; position <= ZQArenaConstants::MaxPositionCount; ++position) {
    const UIObject row = _uilist_actor->TryAddListItem();
    const ArenaFighter* fighter = _fighterAt(position);
    // Shows the named cell only if a fighter of this kind stands here, and returns it in that
    // case. Otherwise the result is empty, so the blocks below are skipped for the kinds that do
    // not match.
    const auto cellFor = [&](int kind, const char* name) {
      const UIObject cell = row->FindChild(name);
      const bool stands = fighter && fighter->chartype == kind;
      cell->SetActive(stands);
      return stands ? cell : UIObject();
    };
    cellFor(eServerCharType::eCharType_Character, "group_defaulthead");
    if (const UIObject cell = cellFor(eServerCharType::eCharType_Player, "group_head"))
      cell->FindChild("image_icon")->SetUIImage(ZQCommon::getPlayerHeadIcon(me.getProfession(), me.getSex()));
    if (const UIObject cell = cellFor(eServerCharType::eCharType_Partner, "group_partnerhead")) {
      UIManager::Instance().quickSetPartner(cell, fighter->avatarid.value_or(0));
      ++partners;
    }
    if (const UIObject cell = cellFor(eServerCharType::eCharType_Pet, "group_pet")) {
      const ZQPetData* pet = ZQPetManager::Instance().getPetByDBID(fighter->dbid);
      showPetCell(cell, pet ? pet->petCsv : nullptr);
      // A pet that cannot be found does not count as present, so the pet frame below can still
      // appear.
      if (pet)
        hasPet = true;
      else
        printError("uiarenaenter: the formation's pet %s is not the player's",
                   fighter->dbid.value_or(UInt64::zero));
    }
    // The guide finds a row by it.
    const UIObject button = row->FindChild("button_chosen");
    for (const UIObject& control : {row, button}) control->SetUserDataNumber(position);
    onClick(button, [this, position] { _onPosition(position); });
  }
  _uilist_actor->EndTryAddListItem();
  _choose(0);

  auto& roster = ZQPartnerManager::Instance();
  _group_kuangpet->SetActive(!hasPet && ZQPetManager::Instance().getPetCount() > 0);
  // The frame shows while another partner could be placed. With a battle limit of 2 and five
  // partners available the smallest bound is 2, so one standing partner shows it and two hide it.
  _group_kuangpartner->SetActive(partners <
                                 std::min({kMostPartners, roster.getMaxBattleCount(),
                                           static_cast<int>(roster.getEnablePartnerList().size())}));
}

void uiarenaenter::_onPosition(int position) {
  ArenaFighter* tapped = _fighterAt(position);
  // The first tap selects, the second swaps: 2 and then 4 exchanges the entries at indexes 1 and
  // 3. A fighter of the Character kind cannot be selected first but can be the second. Tapping the
  // selected position again changes nothing, and a second tap on a position the formation lacks
  // only clears the selection.
  if (_selectPosIndex == 0) {
    if (tapped && tapped->chartype != eServerCharType::eCharType_Character) _choose(position);
  } else if (position != _selectPosIndex) {
    if (ArenaFighter* chosen = _fighterAt(_selectPosIndex); chosen && tapped) {
      std::swap(*chosen, *tapped);
      _bHasChangePos = true;
    }
    _drawPositions();
  }
}

void uiarenaenter::_choose(int position) {
  _selectPosIndex = position;
  // _drawPositions must have added a row for each position before this loop fetches them by index.
  for (int other = 1; other <= ZQArenaConstants::MaxPositionCount; ++other) {
    const UIObject row = _uilist_actor->GetListItemByIndex(other - 1);
    row->FindChild("group_chosen")->SetActive(other == position);
    row->FindChild("group_change")->SetActive(position != 0 && other != position);
  }
  _button_gray->SetActive(position != 0);
}

void uiarenaenter::_sendChanges() {
  if (_bHasChangePos) ZQArena::Instance().reqSetFightPosition(_tempArenaPosition);
}

void uiarenaenter::onbutton_start(const UIObject&) {
  // The new order goes out ahead of the challenge that is to use it, and also when the count below
  // forbids a challenge.
  _sendChanges();
  if (ZQArena::Instance().nArenaChallengeCount <= 0) return notify("uiarenaenter_notenoughchallengecount");
  if (!ZQTeam::Instance().inTeam()) return ZQArena::Instance().reqChallenge(_challengePlayerID);
  // The opponent is copied into the callback, so a later show() with another id does not alter the
  // challenge being confirmed. Quitting the team is requested before the challenge.
  ask(gameText("uiectypebattleenter_inteam"), [opponent = _challengePlayerID] {
    ZQTeam::Instance().reqQuitTeam();
    ZQArena::Instance().reqChallenge(opponent);
  });
}

// What these editors change comes back with the server's formation, which has to know of the swaps.
void uiarenaenter::onbutton_change(const UIObject&) {
  _sendChanges();
  uipartnerteam::Instance().show(EPartnerTeamType::Arena);
}

void uiarenaenter::onbutton_pet(const UIObject&) {
  _sendChanges();
  uipetchose::Instance().show(EPetTeamType::Arena);
}

}  // namespace zq
