/*
 * Groups the rows of the story table into stories by their id, and keeps the set of story and
 * sub-story pairs that the server has unlocked. Requests go out through send; the answers change
 * the set, after which onUnlockedChange redraws the pages and red points. Two flags hold init and
 * initReq to a single run until reset clears them.
 */
#include "partner/ZQPartnerStoryManager.h"

#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnerstory.h"
#include "partner/uipartnerstoryattr.h"
#include "protocol/partner_protocol.h"
#include "shared/ZQRPManager.h"

namespace zq {

void ZQPartnerStoryManager::reset() {
  _bInit = _bInitReq = false;
  dicStory.clear();
  // Runs only because _bInit has just been cleared; otherwise it would return at once and dicStory
  // would stay empty.
  init();
  ZQRPManager::Instance().updateCondition(
      RPSystem::PartnerStory, 0, {.check = [this](const RPCondition&, bool) { return isShowRedTip(); }});
}

void ZQPartnerStoryManager::init() {
  if (std::exchange(_bInit, true)) return;
  for (const ZQCsvPartnerStory* row : ZQCsvPartnerStoryManager::Instance().getDatas())
    dicStory[row->iID].addCsv(row);
  // A second pass, since a story can be put in order only when all its rows have been added.
  for (auto& [id, story] : dicStory) {
    story.iStoryID = id;
    story.init();
  }
}

void ZQPartnerStoryManager::initReq() {
  if (!std::exchange(_bInitReq, true)) reqPartnerStory();
}

void ZQPartnerStoryManager::reqPartnerStory() { send(PartnerStoryReqC2G()); }

void ZQPartnerStoryManager::reqPartnerUnlockStory(int storyid, int subid) {
  PartnerUnlockStoryReqC2G req;
  req.set_storyid(storyid);
  req.set_subid(subid);
  send(req);
}

const ZQPartnerStoryData* ZQPartnerStoryManager::getStoryByID(int storyid) const {
  const auto at = dicStory.find(storyid);
  return at == dicStory.end() ? nullptr : &at->second;
}

bool ZQPartnerStoryManager::isShowRedTip() const {
  return std::ranges::any_of(dicStory, [](const auto& entry) { return entry.second.getIsShowRedpoint(); });
}

void ZQPartnerStoryManager::refreshRedpoint() {
  ZQRPManager::Instance().onPartnerStory();
  uipartnermain::Instance().refreshRedpoint();
}

void ZQPartnerStoryManager::onUnlockedChange() {
  uipartnerstory::Instance().refresh();
  uipartnerstoryattr::Instance().refresh();
  refreshRedpoint();
}

void ZQPartnerStoryManager::onPartnerStoryAckG2C(const PartnerStoryAckG2C& msg) {
  // The list in the answer replaces the old set, so a pair that it doesn't name counts as locked.
  unlockstorylist.clear();
  for (const PartnerStoryData& story : msg.unlockstorylist())
    unlockstorylist.emplace(story.storyid(), story.subid());
  onUnlockedChange();
}

void ZQPartnerStoryManager::onPartnerUnlockStoryAckG2C(const PartnerUnlockStoryAckG2C& msg) {
  // Runs for success and failure alike; only success goes on to change the set.
  notifyMember(EPartnerTaskStoryUnlockResult::members(), msg.result());
  if (msg.result() != EPartnerTaskStoryUnlockResult::ePartnerTaskStoryUnlock_Success) return;
  unlockstorylist.emplace(msg.unlockstory().storyid(), msg.unlockstory().subid());
  onUnlockedChange();
}

}  // namespace zq
