/*
 * Keeps which of the weapon's pieces are claimed and which tasks are finished, and derives from
 * these and the role's level what can be claimed and when the main screen's button and red point
 * need a refresh. The server's info notice sets the state, while finished tasks and level-ups add
 * to it or prompt a new check. A claim is sent with reqLegendWeaponActive, and the state changes
 * only when the answer or a notice comes back. The weapon's model, name and icon are looked up by
 * the role's profession.
 */
#include "equip/ZQLegendWeapon.h"

#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "core/ZQConstants.h"
#include "equip/ZQCsvLegendweapon.h"
#include "equip/ZQCsvLegendweaponvalue.h"
#include "equip/legend.enums.h"
#include "equip/uilegendweapon.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "shared/ZQGameModule.h"
#include "shared/shared.enums.h"
#include "ui/notify.h"

namespace zq {
namespace {
const auto& pieces() { return ZQCsvLegendweaponManager::Instance().getDatas(); }

// The column is passed as a member pointer, so one search serves both the tasks and the levels of
// the pieces.
bool anyPieceNeeds(int ZQCsvLegendweapon::*column, int value) {
  return std::ranges::any_of(pieces(), [&](const auto* row) { return row->*column == value; });
}

std::string textOf(const ZQCsvLegendweaponvalue* row, std::string ZQCsvLegendweaponvalue::*column) {
  return row ? row->*column : "";
}
}  // namespace

// Both must hold: the last notice or claim left the weapon on show, and the module is unlocked.
// Before the first notice the flag is false.
bool ZQLegendWeapon::isUnLock() const {
  return _bShowLegendWeapon && ZQGameModule::Instance().isUnlock(ZQGameModuleID::LegendWeapon);
}

bool ZQLegendWeapon::isShowRedPoint() const {
  for (int id = ELegendWeaponType::One; id <= ZQConstants::LegendWeaponMaxPieceNum; ++id)
    if (_isClaimable(id)) return true;
  return false;
}

void ZQLegendWeapon::checkRedpoint() {
  uimainsystembutton& hub = uimainsystembutton::Instance();
  hub.addRefreshRedpoint(EMainSystemButton::LegendWeapon);
  hub.refreshLegendWeaponButton();
}

bool ZQLegendWeapon::getPieceIsReceiveById(int id) const { return std::ranges::count(_listActiveId, id) > 0; }

bool ZQLegendWeapon::getPieceIsDoneById(int id) const {
  const auto* row = ZQCsvLegendweaponManager::Instance().getDataByCsvIndex(id);
  // An id without a row is never done. The level is compared afresh at each call, while the task
  // must have been recorded from a notice or through refreshLegendWeaponAfterTaskDone.
  return row && ZQActorMain::Instance().getLevel() >= row->iLevel && isTaskDone(row->iTaskID);
}

int ZQLegendWeapon::getPartStateById(int id) const {
  if (getPieceIsReceiveById(id)) return ELegendWeaponPartState::Active;
  // With pieces 1 and 2 claimed, 2 is Active, 3 is NextActive and 4 is UnActive. The first piece
  // has none before it, so it is at least NextActive. Level and task play no part in this state.
  return id <= ELegendWeaponType::One || getPieceIsReceiveById(id - 1) ? ELegendWeaponPartState::NextActive
                                                                       : ELegendWeaponPartState::UnActive;
}

void ZQLegendWeapon::addListPieceDoneId() {
  // Cleared first, so calling this again doesn't list a piece twice.
  listPieceIsDone.clear();
  for (const auto* row : pieces())
    if (_isClaimable(row->iID)) listPieceIsDone.push_back(row->iID);
}

void ZQLegendWeapon::removeListPieceDoneId(int id) {
  // An id that isn't listed is ignored, as when the list wasn't made before the claim was
  // answered.
  if (const auto at = std::ranges::find(listPieceIsDone, id); at != listPieceIsDone.end())
    listPieceIsDone.erase(at);
}

const ZQCsvLegendweaponvalue* ZQLegendWeapon::getProfessionCsv() const {
  return ZQCsvLegendweaponvalueManager::Instance().getDataByClassID(ZQActorMain::Instance().getProfession());
}

std::string ZQLegendWeapon::getLeagueWeaponModel() const {
  return textOf(getProfessionCsv(), &ZQCsvLegendweaponvalue::strAvater);
}

std::string ZQLegendWeapon::getLeagueWeaponName() const {
  return textOf(getProfessionCsv(), &ZQCsvLegendweaponvalue::strWeaponName);
}

std::string ZQLegendWeapon::getStrLeagueWeaponNameIcon() const {
  return textOf(getProfessionCsv(), &ZQCsvLegendweaponvalue::strWeaponNameIcon2);
}

void ZQLegendWeapon::refreshLegendWeaponAfterTaskDone(int task) {
  // Tasks that no piece asks for are dropped here, which keeps the set small and spares the main
  // screen a refresh.
  if (!anyPieceNeeds(&ZQCsvLegendweapon::iTaskID, task)) return;
  _dicFinishTaskId.insert(task);
  checkRedpoint();
}

// One level-up may bring several levels, and pass the piece's own.
void ZQLegendWeapon::refreshLegendWeaponAfterLvUp() {
  // Reaching a piece's exact level refreshes even if its task is still open; a level that was
  // jumped over is caught by the red point check.
  if (isShowRedPoint() || anyPieceNeeds(&ZQCsvLegendweapon::iLevel, ZQActorMain::Instance().getLevel()))
    checkRedpoint();
}

void ZQLegendWeapon::reqLegendWeaponInfo() { send(LeagueWeaponInfoReqC2G()); }

void ZQLegendWeapon::reqLegendWeaponActive(int id) {
  LeagueWeaponActiveReqC2G req;
  req.set_activeid(id);
  send(req);
}

void ZQLegendWeapon::onLeagueWeaponInfoNtfG2C(const LeagueWeaponInfoNtfG2C& msg) {
  // The claimed pieces are replaced as a whole, whereas finished tasks are only added to those
  // already known.
  _listActiveId.clear();
  for (const int id : msg.activeid()) _listActiveId.push_back(id);
  // Reads the list just filled, so it must come after it. The exchange keeps the former value for
  // the comparison below, and the button is laid out again only if it has to appear or go.
  const bool shown = std::exchange(_bShowLegendWeapon, !getPieceIsReceiveById(ELegendWeaponType::Four));
  for (const int task : msg.finishtaskid()) _dicFinishTaskId.insert(task);
  uilegendweapon::Instance().refresh();
  // The main screen may have laid out its buttons before the notice came.
  if (shown != _bShowLegendWeapon)
    uimainsystembutton::Instance().refreshButton(EMainSystemButton::LegendWeapon);
  checkRedpoint();
}

void ZQLegendWeapon::onLeagueWeaponActiveAckG2C(const LeagueWeaponActiveAckG2C& msg) {
  uilegendweapon& screen = uilegendweapon::Instance();
  // The screen is told of the refusal so that it can end the claim. No state has changed yet.
  if (refused(msg.result())) return screen.onClaimRefused();
  const int id = msg.activeid();
  // The state notice may have come first.
  if (!getPieceIsReceiveById(id)) _listActiveId.push_back(id);
  _bShowLegendWeapon = id != ELegendWeaponType::Four;
  // The first successful claim ends the showcase. The flag is cleared here at once and also
  // reported to the server, so later claims skip this.
  if (bFirstOpen) {
    screen.hideAllFirstAnimator();
    bFirstOpen = false;
    ZQActorHandler::Instance().reqSetFirstTimeFlag(ERoleSettings::eRoleSettings_LengedWeaponCartoon);
  }
  // The lists are brought up to date before the screen redraws the piece.
  removeListPieceDoneId(id);
  screen.updateActiveUiById(id);
  // With the last piece the button itself goes, so the whole main screen block is refreshed and
  // there is no next piece to update. Otherwise the claim has turned piece id + 1 from UnActive to
  // NextActive, and it is redrawn too.
  if (id >= ELegendWeaponType::Four) return uimainsystembutton::Instance().refresh();
  screen.updateActiveUiById(id + 1);
  checkRedpoint();
}

}  // namespace zq
