#include "ectype/ZQActorEctype.h"

#include "common/NotBuilt.h"
#include "protocol/item_define.h"

void ZQActorEctype::reset() { NOT_BUILT; }
void ZQActorEctype::onShowTextNtfS2C(const ShowTextNtfS2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeBeginNtfG2C(const EctypeBeginNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeEndNtfG2C(const EctypeEndNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onBeginSingleEctypeAckG2C(const BeginSingleEctypeAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onEndSingleEctypeAckG2C(const EndSingleEctypeAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onAllEctypeRecordAckG2C(const AllEctypeRecordAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onUpdateEctypeRecordAckG2C(const UpdateEctypeRecordAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onBeginSingleEctypeNtfG2C(const BeginSingleEctypeNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onSingleEctypeRobberyAckG2C(const SingleEctypeRobberyAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeTimesAckG2C(const EctypeTimesAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeSeekPosNtfG2C(const EctypeSeekPosNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeCountDownNtfG2C(const EctypeCountDownNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeRaceResultNtfG2C(const EctypeRaceResultNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeFlowInfoNtfG2C(const EctypeFlowInfoNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onSingleEctypeStatusNtfG2C(const SingleEctypeStatusNtfG2C&) { NOT_BUILT; }
void ZQActorEctype::onSectWarBattleAckG2C(const SectWarBattleAckG2C&) { NOT_BUILT; }
void ZQActorEctype::onEctypeResultRun(int kind, const std::string& parameter) { NOT_BUILT; }
void ZQActorEctype::reqEndSingleEctype(int, int, bool) { NOT_BUILT; }
int ZQActorEctype::getBossDropCoinNum() { NOT_BUILT; }
int ZQActorEctype::getBossDropCoinSplitNum() { NOT_BUILT; }
std::vector<DropItemData> ZQActorEctype::getBossDropItem() { NOT_BUILT; }
int ZQActorEctype::getMonsterDropCoinNum() { NOT_BUILT; }
std::vector<DropItemData> ZQActorEctype::getMonsterDropItem() { NOT_BUILT; }
int ZQActorEctype::getRewardMonster() { NOT_BUILT; }
void ZQActorEctype::addRewardMonster() { NOT_BUILT; }
bool ZQActorEctype::isLocked(int ectype) { NOT_BUILT; }
