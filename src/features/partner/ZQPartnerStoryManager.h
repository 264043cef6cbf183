// The stories of the table, and which of their sub-stories the player has unlocked.
#pragma once

#include <map>
#include <set>

#include "common/Singleton.h"
#include "partner/ZQPartnerStoryData.h"
#include "protocol/partner_protocol_fwd.h"

namespace zq {

class ZQPartnerStoryManager final : public Singleton<ZQPartnerStoryManager> {
 public:
  // What is unlocked stays until the next answer.
  void reset();
  // Each once for a role.
  void init();
  void initReq();
  void reqPartnerStory();
  void reqPartnerUnlockStory(int storyid, int subid);

  const ZQPartnerStoryData* getStoryByID(int storyid) const;
  bool getHadStory(int storyid, int subid) const { return unlockstorylist.contains({storyid, subid}); }
  bool isShowRedTip() const;
  void refreshRedpoint();

  void onPartnerUnlockStoryAckG2C(const PartnerUnlockStoryAckG2C& msg);
  void onPartnerStoryAckG2C(const PartnerStoryAckG2C& msg);

  std::map<int, ZQPartnerStoryData> dicStory;

 private:
  void onUnlockedChange();

  std::set<std::pair<int, int>> unlockstorylist;
  bool _bInit = false, _bInitReq = false;
};

}  // namespace zq
