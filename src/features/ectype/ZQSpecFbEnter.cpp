/*
 * Carries requests and answers between the server and the two screens of a challenge in loops.
 * reqShowSpeEnter sets bSpeFbEnter, and while that is set, the enter screen waits for the loading
 * screen to finish after a map change. Otherwise the arriving info opens it at once. Reward
 * answers then update the total money on that screen, and the end of the dungeon opens the other
 * one.
 */
#include "ectype/ZQSpecFbEnter.h"

#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvSpecialectype.h"
#include "ectype/uispecfbending.h"
#include "ectype/uispecfbenter.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/arena_protocol.h"
#include "ui/notify.h"

namespace zq {

void ZQSpecFbEnter::onMapChangeStart() {
  if (bSpeFbEnter)
    ZQEventManager::Instance().addEventListener(ZQEventConstants::UILoadingFinish, _loadingFinish);
}

void ZQSpecFbEnter::onEvent(const ZQEvent&) {
  if (!bSpeFbEnter) return;
  uispecfbenter::Instance().show();
  // Heard once for each map change; onMapChangeStart adds it again.
  _loadingFinish.remove();
}

std::vector<const ZQCsvSpecialectype*> ZQSpecFbEnter::getCsvDataList() {
  const ZQCsvSpecialectypeManager& table = ZQCsvSpecialectypeManager::Instance();
  std::vector<const ZQCsvSpecialectype*> rows;
  // Rows count from 1 up to and including the total, and a number without a row is skipped.
  for (int loop = 1; loop <= table.getDatasCount(); ++loop)
    if (const auto* row = table.getDataByNum(loop)) rows.push_back(row);
  return rows;
}

void ZQSpecFbEnter::reqGetLoopReward(int loop) {
  MaterialGetRewardReqC2G req;
  req.set_loop(loop);
  send(req);
}

void ZQSpecFbEnter::reqExitSpFb() { ZQActorEctype::Instance().reqLeaveEctype(); }

void ZQSpecFbEnter::reqShowSpeEnter() {
  bSpeFbEnter = true;
  send(ShowMMaterialReqC2G());
}

void ZQSpecFbEnter::onMaterialInfoNtfG2C(const MaterialInfoNtfG2C& msg) {
  const auto teams = msg.teamdata();
  listChallengeInfo.assign(teams.begin(), teams.end());
  iCurLoop = msg.currentloop();
  iTotalMoney = msg.gainmoney().value();
  if (!bSpeFbEnter) uispecfbenter::Instance().show();
}

void ZQSpecFbEnter::onMaterialGetRewardAckG2C(const MaterialGetRewardAckG2C& msg) {
  if (refused(msg.result())) return;
  uispecfbenter& screen = uispecfbenter::Instance();
  screen.refreshChallengeGetState(msg.loop());
  iTotalMoney = msg.gainmoney().value();
  screen.refreshGainMoney();
}

void ZQSpecFbEnter::specFbEnterInfo(const EctypeEndNtfG2C& msg) {
  read(msg, msg.result() == EEctypeResult::eEctypeResult_Success);
  uispecfbending::Instance().show();
}

}  // namespace zq
