/*
 * Answers for one story what is locked, unlocked or ready to be activated, and what its rows
 * demand. The rows are in _csvList, which init puts in order; the state comes from the story,
 * partner and task managers at each call, so nothing here needs refreshing.
 */
#include "partner/ZQPartnerStoryData.h"

#include "core/ZQCommon.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerStoryManager.h"
#include "task/ZQTask.h"

namespace zq {
namespace {

bool isUnlocked(const ZQCsvPartnerStory* row) {
  return ZQPartnerStoryManager::Instance().getHadStory(row->iID, row->iSubID);
}

// Owning is checked apart, as the roster also knows partners by their souls alone.
bool meets(int partnerID, const ZQCsvPartnerStory& row) {
  const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(partnerID);
  return partner && partner->getIsEnable() && partner->getStar() >= row.iStar &&
         partner->getAdvanced() >= row.iAdvance;
}

std::string requiredName(int partnerID, int star) {
  const auto* partner = ZQCsvPartnerManager::Instance().getDataByPartnerID(partnerID);
  if (!partner) return {};
  if (star <= 0) return partner->strPartnerName;
  // The colour follows the star that is required, not the one the partner has.
  const int quality = ZQPartnerManager::Instance().getQuality(star, partner->iPartnerProfession);
  return ZQCommon::getHtmlTextByColor(ZQCommon::getQulityColor(quality), partner->strPartnerName);
}

}  // namespace

void ZQPartnerStoryData::init() { std::ranges::stable_sort(_csvList, {}, &ZQCsvPartnerStory::iSubID); }

// Without a row or an unlocking task, the story is open.
bool ZQPartnerStoryData::isLocked() const {
  const int task = getCsv() ? getCsv()->iTaskUnlock : 0;
  return task > 0 && !ZQTask::Instance().isTaskDone(task);
}

int ZQPartnerStoryData::getStoryProgress() const {
  return static_cast<int>(std::ranges::count_if(_csvList, isUnlocked));
}

bool ZQPartnerStoryData::getIsShowRedpoint() const {
  return std::ranges::any_of(_csvList, [](const auto* row) { return getCanActive(*row); }) && !isLocked();
}

bool ZQPartnerStoryData::getCanActive(const ZQCsvPartnerStory& row) {
  // A row that names no partners passes as soon as it isn't unlocked.
  return !isUnlocked(&row) && std::ranges::all_of(row.listIPartnerID, [&](int id) { return meets(id, row); });
}

std::vector<ZQPartnerStoryData::Requirement> ZQPartnerStoryData::getCsvRequirements(
    const ZQCsvPartnerStory& row) {
  std::string text = row.iStar > 0 ? row.strStarDes : "";
  // The line break is added only when a star text stands before it.
  if (row.iAdvance > 0) text += (text.empty() ? "" : "\n") + row.strAdvanceDes;
  std::vector<Requirement> requirements;
  for (const int id : row.listIPartnerID)
    requirements.push_back({requiredName(id, row.iStar), text, meets(id, row)});
  return requirements;
}

}  // namespace zq
