/*
 * Plays a drop plan against the server's clock. init() notes the start time and fetches the plan's
 * rows; update() then handles the rows whose time has come and remembers their steps so that they
 * aren't repeated. While the room isn't loaded the clock runs on, and the steps missed are made up
 * for in the first update inside it.
 */
#include "activity/ZQActivityDropFloor.h"

#include "activity/ZQActivityDance.h"
#include "activity/ZQCsvChannellist.h"
#include "core/ZQGameClient.h"
#include "protocol/activity_protocol.h"
#include "protocol/common_define.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {

void ZQActivityDropFloor::reset() {
  _fStartDropTime = 0;
  _listChannelList.clear();
  _listPlayedStep.clear();
}

void ZQActivityDropFloor::init(const DoDropPlanNtfG2C& plan) {
  reset();
  ZQGameClient& client = ZQGameClient::Instance();
  // The clock is set before the start is read from it, so both rest on the same server time.
  if (plan.has_servertime()) client.setServerTime(plan.servertime());
  _fStartDropTime = client.getServerTime();
  _listChannelList = ZQCsvChannellistManager::Instance().getDataListByProcessID(plan.planid());
}

bool ZQActivityDropFloor::update() {
  // Other maps have channels of the same numbers.
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (scene.getMapID() != ZQActivityDance::kRoomMap || !scene.bLoadFinished) return true;
  const double passed = serverTime() - _fStartDropTime;
  // Stays true in the call that plays the last step; the next call finds nothing left and returns
  // false.
  bool running = false;
  for (const ZQCsvChannellist* row : _listChannelList) {
    if (_listPlayedStep.contains(row->iStep)) continue;
    running = true;
    // Row times are in milliseconds: 2500 is due once 2.5 seconds have passed. A negative time is
    // due at once.
    if (passed < row->iTime * 0.001) continue;
    _listPlayedStep.insert(row->iStep);
    // What lies before the start is set, not played.
    for (const int channel : row->listIDesignID)
      row->iTime < 0 ? ZQVoxelManager::Instance().setChannelOpen(channel, true)
                     : ZQVoxelManager::Instance().playChannelOpen(channel, false);
  }
  return running;
}

}  // namespace zq
