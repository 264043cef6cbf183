// Whom the player selected, hugs and kisses, and the smaller duties of the player's own actor.
#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQCsvAreatrigger.h"
#include "arena/ZQArena.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Platform.h"
#include "login/ZQLogin.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/praytask_protocol.h"
#include "skill/ActorBuff.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uirevive.h"
#include "task/ZQCsvPraytask.h"
#include "task/ZQPrayTask.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskDataFulfil.h"
#include "task/task.enums.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"

namespace zq {

// Returns before changing anything while an arena fight runs, for the player's own ID and for the
// actor already selected, so choosing the same target twice sends no second request.
void ZQActorMain::setSelectActorID(std::int64_t id) {
  if (ZQArena::Instance().isRunning() || id == getID() || id == _nSelectActorID) return;
  // Moving from one target to another ends the automatic normal attack. With nothing selected
  // before (ID 0) it is left as it was.
  if (_nSelectActorID) ZQPlayerSkill::Instance().setAutoNormalAttack(false);
  _nSelectActorID = id;
  CS_SelectActor(id, isFriend(findActor(id)));
  ZQAutoCombat::Instance().setTargetActorID(id);
  if (!isSingleMode()) ZQPlayerSkill::Instance().reqSelectActor(id);
}

void ZQActorMain::checkSelectActorDist() {
  const ZQActor* selected = _nSelectActorID ? findActor(_nSelectActorID) : nullptr;
  const double range = ZQConfig::Instance().fClearSelRange;
  // Squared lengths are compared, which spares a square root: with a range of 10, a squared
  // distance of 100 keeps the selection and 101 clears it. A selected ID whose actor cannot be
  // found is left alone here; ZQActorManager::removeActor clears it when the actor goes.
  if (selected && (selected->getPos() - getPos()).lengthSqr() > range * range) clearSelectActorID();
}

void ZQActorMain::stopSkillAction() {
  getActorSkill().cutAllSkill();
  // Cutting the running skills alone would leave the automatic normal attack switched on.
  ZQPlayerSkill::Instance().setAutoNormalAttack(false);
}

void ZQActorMain::onMapChangeStart() {
  CS_ActorMainStopAllAction();
  leaveObject();
  getActorSkill().onMapChangeStart();
  getActorBuff().onMapChangeStart();
  clearSelectActorID();
  clearPosArrow();
  // Empty from here until onMapChangeFinish fills it for the new map, so the old map's triggers
  // are not kept during the change.
  _listAreatrigger.clear();
  _iSyncServerMapID = 0;
  // With nExpTransActorID at 0, updateExpTransmit returns at its first test until a new partner is
  // set.
  nKissActorID = nExpTransActorID = 0;
}

void ZQActorMain::onMapChangeFinish() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  restorePathFind();
  getActorPassiveSkill().onMapChangeFinish();
  getActorBuff().onMapChangeFinish();
  _listAreatrigger = ZQCsvAreatriggerManager::Instance().getDataListByMapCsvID(scene.getMapID());
  _dicAreatrigger.clear();
  if (isHugged()) setHugged(getHuggedActorID());
  // Dead on arrival, or since before: the change has closed the offer to rise.
  if (isDead() && !ZQEctypeManager::Instance().isSingle()) onStartDead();
  // Raised while the connection was away, the player has no use for the offer.
  if (uirevive& offer = uirevive::Instance(); !isDead() && offer.IsShow()) offer.SetShow(false);

  // Until the player answers, bGotPlataccid stays set, so a later map change that meets the same
  // conditions shows the box again. Inside a dungeon csvEctypeBaseInfo is set and the question
  // waits.
  if (bGotPlataccid && scene.csvWorldMap && !scene.csvEctypeBaseInfo &&
      getLevel() >= ZQConfig::Instance().nTWR4BindLevel &&
      CS_GetPlatformId() == EPlatformType::EPlatformType_Velmara &&
      ZQLogin::Instance().iSdkAccountType == ER4SdkAccountType::Guest)
    uimessagebox::Instance().show(gameText("login_r4_userbind"),
                                  [this](int answer) { onCallbackBind(answer); });
}

void ZQActorMain::onCallbackBind(int answer) {
  if (answer == UIConstants::Answer_OK) ZQGameManager::Instance().doSdkCommand(ESdkCommand::SetUserBind);
  // Cleared on a refusal as well as on OK, so that onMapChangeFinish does not ask again for the
  // same flag.
  bGotPlataccid = false;
}

void ZQActorMain::setFocusPos(double x, double y) {
  // The flag is true just while the stops and syncPos run, and whatever they call sees it so. A
  // return added in between would leave it set.
  isFlyPos = true;
  stopMove();
  stopSpecialMove();
  syncPos({x, y}, true);
  isFlyPos = false;
  ZQSceneManager::Instance().setCamRefreshInstant();
}

// Shared by reqHug and reqKiss, which differ only in the action sent. It changes no local state.
void ZQActorMain::reqInteract(std::int64_t target, int action) {
  InteractReqC2G req;
  req.set_targetid(Int64(target));
  req.set_action(action);
  send(req);
}

void ZQActorMain::reqHug(std::int64_t target) {
  reqInteract(target, EPlayerInteractType::EPlayerInteractType_Hug);
}
void ZQActorMain::reqKiss(std::int64_t target) {
  reqInteract(target, EPlayerInteractType::EPlayerInteractType_Kiss);
}
void ZQActorMain::reqQuitInteract() { send(QuitInteractC2G()); }

void ZQActorMain::reqInteractRes(std::int64_t inviter, int result, int action) {
  InteractResC2G res;
  res.set_inviterid(Int64(inviter));
  res.set_result(result);
  res.set_action(action);
  send(res);
}

void ZQActorMain::reqRenameCost() { send(ChangeNameCostReqC2G()); }

// Asks before sending; an empty name is dropped without a message. The lambda holds its own copy
// of the name, because the answer may come after the caller's string is gone.
void ZQActorMain::reqRename(const std::string& name) {
  if (name.empty()) return;
  uimessagebox::Instance().show(gameText("actormain_rename", iRenameCost, name),
                                [this, name](int answer) { renameCallback(answer, name); });
}

void ZQActorMain::renameCallback(int answer, const std::string& name) {
  if (answer != UIConstants::Answer_OK) return;
  // Checked after the player has agreed: a name of exactly MaxNameLength passes, a longer one ends
  // in a notification and nothing is sent.
  if (utf8len(name) > ZQConstants::MaxNameLength)
    return uinotification::Instance().addText(gameText("changename_errorlength"));
  ChangeNameReqC2G req;
  req.set_name(name);
  send(req);
}

void ZQActorMain::reqGetOfflineExp(int type) {
  GetOfflineExpReqC2G req;
  req.set_type(type);
  send(req);
}

void ZQActorMain::reqAPBuy() { send(APBuyReqC2G()); }

// Rebuilds from nothing the IDs of items the player still lacks, first for accepted tasks, then
// for pray tasks. It records which items are needed, not how many.
void ZQActorMain::calcNeedInfo() {
  _dicNeedItem.clear();
  for (const ZQTaskData* task :
       ZQTask::Instance().getTaskDatas(TaskConstant::eTaskMax, TaskConstant::STATE_ACCEPTED)) {
    const ZQTaskDataFulfil& fulfil = task->getFulfil();
    // A task wanting 5 with 3 in the pack adds its item; with 5 of 5 it adds nothing.
    if (fulfil.getPackItemCount() > fulfil.getCurPackItemCount()) _dicNeedItem.insert(fulfil.getPackItemID());
  }
  // Returning here keeps the items the accepted tasks have already put in.
  if (!ZQPrayTask::Instance().getMyPrayTaskInProgress()) return;
  for (const PrayTaskEntry& entry : ZQPrayTask::Instance().getMyPrayTaskList()) {
    // Entries with either full status need no more items.
    if (entry.praytaskstatus() == PrayTaskStatusType::PrayTaskStatus_Full ||
        entry.praytaskstatus() == PrayTaskStatusType::PrayTaskStatus_HelpFull)
      continue;
    const auto* row = ZQCsvPraytaskManager::Instance().getDataByID(entry.praytaskid());
    if (row && row->iItemNum > 0) _dicNeedItem.insert(row->iItemID);
  }
}

// The local copy is not touched: getPlayerVariable goes on returning the old value until
// setPlayerVariable is called.
void ZQActorMain::reqSaveVar(int index, int value) {
  PlayerVariableSaveReqC2G req;
  req.set_index(index);
  req.set_value(value);
  send(req);
}

void ZQActorMain::reqGetVar(int index) {
  PlayerVariableValueReqC2G req;
  req.set_index(index);
  send(req);
}

// An index never stored reads as 0, the same as a stored 0. Using find keeps the lookup from
// adding an entry.
int ZQActorMain::getPlayerVariable(int index) const {
  const auto found = _listMyPlayerVariable.find(index);
  return found == _listMyPlayerVariable.end() ? 0 : found->second;
}

void ZQActorMain::onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C& msg) {
  // A message lacking either field changes nothing, so a field's default never overwrites a stored
  // value.
  if (msg.has_index() && msg.has_value()) setPlayerVariable(msg.index(), msg.value());
}

void ZQActorMain::updateExpTransmit() {
  if (!nExpTransActorID || !ZQActivity::Instance().isExptransmiting()) return;
  ZQActor* partner = findActor(nExpTransActorID);
  // The partner's ID is kept when its actor cannot be found, so the two face each other again once
  // it can.
  if (!partner) return;
  syncLookAt(partner->getPos());
  partner->syncLookAt(getPos());
}

}  // namespace zq
