// Records, chapters, and the begin and end of a client-run dungeon.
#include "ectype/ZQActorEctype.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/uiectypeequip.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {

// The one instantiation that the extern template in the header refers to.
template class Singleton<ZQActorEctype>;

namespace {

// Copies the records out, so that the caller's list does not change with the next message.
std::vector<DropItemData> drops(const RecordList<DropItemData>& list) { return {list.begin(), list.end()}; }

}  // namespace

// Only the ToldDungeons part is emptied. The chapters, the last end message and the end time of a
// server dungeon stay, so init usually has nothing left to do here.
void ZQActorEctype::reset() {
  static_cast<ToldDungeons&>(*this) = {};
  init();
}

void ZQActorEctype::init() {
  // Filling twice would list every dungeon double and spoil the counts, so a filled table is left
  // alone.
  if (!_dicChapter.empty()) return;
  for (const ZQCsvEctypechapterui* row : ZQCsvEctypechapteruiManager::Instance().getDatas()) {
    _dicChapter[row->iChapterID][row->iMode].push_back(row);
    // The highest chapter number, not how many there are: chapters 1, 2 and 5 give 5.
    nChapterMaxCount = std::max(nChapterMaxCount, row->iChapterID);
  }
}

// The pointer leads into _dicChapter itself, so it must not be kept beyond a change of that table.
const ZQActorEctype::EctypeList* ZQActorEctype::getEctypeList(int chapter, int mode) const {
  const auto modes = _dicChapter.find(chapter);
  if (modes == _dicChapter.end()) return nullptr;
  const auto list = modes->second.find(mode);
  return list == modes->second.end() ? nullptr : &list->second;
}

// One dungeon whose precondition is met is enough. A row with precondition 0 therefore opens its
// chapter from the start.
bool ZQActorEctype::getChapterOpen(int chapter, int mode) const {
  const EctypeList* list = getEctypeList(chapter, mode);
  return list &&
         std::ranges::any_of(*list, [this](const auto* row) { return isFinish(row->iPreConditionEctypeID); });
}

// The map runs in ascending order, so this finds the lowest chapter with a dungeon that is
// unlocked by another and not yet finished. If the last dungeon of chapter 1 is done and the first
// of chapter 2 depends on it, the answer is 2.
int ZQActorEctype::getChapterCurFlag(int mode) const {
  const auto isNext = [this](const ZQCsvEctypechapterui* row) {
    // Rows without a precondition are left out, as isFinish(0) would make each of them count as
    // unlocked.
    return row->iPreConditionEctypeID != 0 && isFinish(row->iPreConditionEctypeID) &&
           !isFinish(row->iEnterID);
  };
  for (const auto& [chapter, modes] : _dicChapter)
    if (const auto list = modes.find(mode); list != modes.end() && std::ranges::any_of(list->second, isNext))
      return chapter;
  // Reached by a new player, and also by one who has finished everything in the mode.
  return 1;
}

std::pair<int, int> ZQActorEctype::getChapterFinishCount(int chapter, int mode) const {
  const EctypeList* list = getEctypeList(chapter, mode);
  if (!list) return {0, 0};
  const auto finished =
      std::ranges::count_if(*list, [this](const auto* row) { return isFinish(row->iEnterID); });
  return {static_cast<int>(finished), static_cast<int>(list->size())};
}

void ZQActorEctype::setFinish(int ectype, int stars) {
  // try_emplace stores the stars only when there is no record yet, and otherwise yields the old
  // one. With a record of 2, 3 stars raise it to 3 and 1 star leaves it.
  int& best = _dicEctypeRecord.try_emplace(ectype, stars).first->second;
  best = std::max(best, stars);
}

// Two separate gates: the precondition from the chapter table, then the level from the base table.
// A dungeon outside the chapter table skips the first, and one without a base row counts as
// locked.
bool ZQActorEctype::isLocked(int ectype) const {
  const auto* place = ZQCsvEctypechapteruiManager::Instance().getDataByEnterID(ectype);
  if (place && place->iPreConditionEctypeID > 0 && !isFinish(place->iPreConditionEctypeID)) return true;
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(ectype);
  return !row || ZQActorMain::Instance().getLevel() < row->iEnterLevel;
}

void ZQActorEctype::onAllEctypeRecordAckG2C(const AllEctypeRecordAckG2C& msg) {
  // The message is the whole list, so dungeons that it lacks must stop counting as finished.
  _dicEctypeRecord.clear();
  for (const EctypeRecord& record : msg.record()) _dicEctypeRecord[record.ectypeid()] = record.maxstar();
}

// Takes the server's value as it is, even a lower one, unlike setFinish.
void ZQActorEctype::onUpdateEctypeRecordAckG2C(const UpdateEctypeRecordAckG2C& msg) {
  if (msg.has_record()) _dicEctypeRecord[msg.record().ectypeid()] = msg.record().maxstar();
}

int ZQActorEctype::getEctypeAwardTimes(int ectype) const {
  const auto at = _dicAwardTimes.find(ectype);
  return at == _dicAwardTimes.end() ? 0 : at->second;
}

void ZQActorEctype::reqEctypeAwardTimes(int ectype) {
  EctypeTimesReqC2G req;
  req.set_ectypeid(ectype);
  req.set_ectypetimetype(EEctypeTimeType::eEctypeAwardTime);
  send(req);
}

void ZQActorEctype::onEctypeTimesAckG2C(const EctypeTimesAckG2C& msg) {
  if (msg.ectypetimetype() == EEctypeTimeType::eEctypeAwardTime) _dicAwardTimes[msg.ectypeid()] = msg.times();
  // Optional in the message: without it the earlier allowance stays in force.
  if (msg.has_equipawardtime()) _nEquipAwardTime = msg.equipawardtime();
  uiectypeequip::Instance().refresh();
}

void ZQActorEctype::reqBeginSingleEctype(int ectype) {
  BeginSingleEctypeReqC2G req;
  req.set_ectypeid(ectype);
  send(req);
}

// Keeps the message, from which the drop getters below read, and sets the count of dead monsters
// to 0 before the map changes. Any other result leaves the previous dungeon's data untouched.
void ZQActorEctype::onBeginSingleEctypeAckG2C(const BeginSingleEctypeAckG2C& msg) {
  // Who lacks the power may still try, and loses whatever they do.
  if (msg.result() != EBeginSingleEctype::eBeginSingleEctype_Success &&
      msg.result() != EBeginSingleEctype::eBeginSingleEctype_LackPower)
    return;
  msgBeginSingleEctype = msg;
  _iRewardMonsterNum = 0;
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(msg.ectypeid());
  if (!row) return;
  // The path was laid for the map that is about to be left.
  player().cutPathFind();
  ZQSceneManager::Instance().changeMap(row->iMapID);
}

void ZQActorEctype::reqEndSingleEctype(int ectypeid, int star, bool finish) {
  EndSingleEctypeReqC2G req;
  req.set_ectypeid(ectypeid);
  req.set_star(star);
  req.set_finish(finish);
  // The position goes along only if the dungeon's row asks for it. The row is that of the current
  // scene, not one looked up by ectypeid, so this has to be called before the scene changes.
  if (const auto* row = ZQSceneManager::Instance().csvEctypeBaseInfo; row && row->bCopyCoordinate) {
    const ZQVector2 pos = ZQActorMain::Instance().getPos();
    req.set_posx(pos.fX);
    req.set_posy(pos.fY);
  }
  send(req);
}

// Only the answer to quitting has an effect here; other results pass silently.
void ZQActorEctype::onEndSingleEctypeAckG2C(const EndSingleEctypeAckG2C& msg) {
  if (msg.result() == EEndSingleEctype::eEndSingleEctype_Quit) ZQEctypeManager::Instance().revive();
}

// These getters read the last accepted begin message, so their values hold until the next one or a
// reset.
int ZQActorEctype::getBossDropCoinNum() const { return msgBeginSingleEctype.bossdropcoinnum(); }
int ZQActorEctype::getBossDropCoinSplitNum() const { return msgBeginSingleEctype.bossdropcoinsplitnum(); }
int ZQActorEctype::getMonsterDropCoinNum() const { return msgBeginSingleEctype.monsterdropcoinnum(); }

std::vector<DropItemData> ZQActorEctype::getBossDropItem() const {
  return drops(msgBeginSingleEctype.bossdropitem());
}

std::vector<DropItemData> ZQActorEctype::getBossExtraDropItem() const {
  return drops(msgBeginSingleEctype.bossextradropitem());
}

std::vector<DropItemData> ZQActorEctype::getMonsterDropItem() const {
  return drops(msgBeginSingleEctype.monsterdropitem());
}

}  // namespace zq
