// The layout of a task's data file, section by section. Its fields follow each other without gaps.
#include "task/ZQTaskData.h"

#include "item/ZQPackageMain.h"
#include "task/taskFile.h"

namespace zq {

using taskFile::read;
using taskFile::readItems;

// The length is checked once, up front, because the section loads return nothing and make no
// checks of their own. A file shorter than kLength leaves the object as it was.
bool ZQTaskData::load(ZQStreamFile& stream) {
  constexpr std::size_t kLength = 299;
  if (stream.getLength() < kLength) return false;
  // The value is dropped; the call is there to move past these four bytes, or the base section
  // would start in the wrong place.
  stream.unpackUint32();
  _base.load(stream);
  _take.load(stream);
  _failed.load(stream);
  _fulfil.load(stream);
  _award.load(stream);
  return true;
}

const ZQTaskDataDialog& ZQTaskData::getDialog() const {
  // The object is made before its file is read and load's result is dropped, so a task without a
  // text file is looked up once and then keeps its empty texts. The id comes from the base
  // section, which must be loaded first.
  if (!_dialog) _dialog.emplace().load(getID());
  return *_dialog;
}

bool ZQTaskData::hasDialog(int kind) const {
  return getDialog().getLines(kind, 1).state != TaskConstant::eDlgStateError;
}

void ZQTaskDataBase::load(ZQStreamFile& stream) {
  read(stream, _nID, _iType, _bCanBeCancel);
  // readItems takes ids and counts together, so the counts need a place although nothing keeps
  // them.
  std::array<int, TaskConstant::MaxItemNum> unusedCounts;
  readItems(stream, _listTakenItemId, unusedCounts);
  read(stream, _bTalkTask, _bAutoPathFind, _bPathFindAfterAccept, _bPathFindAfterComplete, _bRunScript,
       _bPlayCompleteEffect, _nTaskPlayIDAfterTake, _nTaskPlayIDAfterComplete, _bAutoTakeTask);
  read(stream, _nPlotDialogIDTake, _nPlotDialogIDCanFulfil, _nPlotDialogIDFulfil, _nOpenUIID, _nOpenUIParam,
       _nNoviceHelpID, _nNoviceHelpIDCanDone);
}

int ZQTaskDataBase::getTakenItemID() const { return taskFile::firstID(_listTakenItemId); }

void ZQTaskDataTake::load(ZQStreamFile& stream) {
  read(stream, _nMode, _nNpcId, _nLevelMin, _nLevelMax);
  loadArea(stream);
}

void ZQTaskDataFailed::load(ZQStreamFile& stream) { read(stream, _nTimeLimit); }

void ZQTaskDataFulfil::load(ZQStreamFile& stream) {
  read(stream, _iMode, _nNpcId, _nDropMonsterId, _nDropItemId, _nDropItemCount, _listPackItemId,
       _nPackItemCount);
  read(stream, _iMonsterId, _nMonsterCount, _nMonsterLevelMin, _nMonsterLevelMax, _nMonsterMapType,
       _nMonsterMapID, _nMonsterMapPointX, _nMonsterMapPointY);
  read(stream, _nRoleLevel, _nRightNum, _listRightAnswerIndices, _nAutoCompleteTime);
  loadArea(stream);
  read(stream, _nInteractID, _nEctypeID);
}

int ZQTaskDataFulfil::getPackItemID() const { return taskFile::firstID(_listPackItemId); }

// The counts are not added up. In a list that starts 0, 501, 502, with none of 501 and three of
// 502 in the bag, the 0 is passed over, 501 gives 0 and the result is 3.
int ZQTaskDataFulfil::getCurPackItemCount() const {
  for (const int item : _listPackItemId)
    if (const int count = item > 0 ? ZQPackageMain::Instance().getItemNumber(item) : 0) return count;
  return 0;
}

void ZQTaskDataAward::load(ZQStreamFile& stream) {
  read(stream, _nMoney, _nBandGold, _nExp);
  readItems(stream, _listItemIDs, _listItemCounts);
  read(stream, _nSkillPoint, _nOptionalType);
  readItems(stream, _listOptionalRewardIDs, _listOptionalRewardCounts);
  read(stream, _nShowRewardItem);
}

void TaskArea::loadArea(ZQStreamFile& stream) {
  read(stream, _bArea, _nAreaMapId, _nAreaLeft, _nAreaBottom, _nAreaRight, _nAreaTop);
}

ZQVector2 TaskArea::getAreaCenter() const {
  // As doubles the halves survive: edges 3 and 6 give 4.5.
  return {std::midpoint<double>(_nAreaLeft, _nAreaRight), std::midpoint<double>(_nAreaTop, _nAreaBottom)};
}

// The edges themselves are outside, and top is the smaller y. A margin shrinks the area from each
// side: with left 10, right 20 and margin 2, x must lie between 12 and 18, and a margin of 5
// leaves no room at all.
bool TaskArea::isInArea(int map, const ZQVector2& pos, double margin) const {
  return _bArea && map == _nAreaMapId && pos.fX > _nAreaLeft + margin && pos.fX < _nAreaRight - margin &&
         pos.fY > _nAreaTop + margin && pos.fY < _nAreaBottom - margin;
}

}  // namespace zq
