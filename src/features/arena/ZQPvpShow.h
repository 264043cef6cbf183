// The opponent that the server has set against the player on the special dungeon's map.
#pragma once

#include "common/Singleton.h"
#include "core/ZQEventManager.h"
#include "protocol/common_define.h"
#include "protocol/gameworld_protocol_fwd.h"

namespace zq {

class ZQPvpShow final : public Singleton<ZQPvpShow> {
 public:
  void reset();
  void onMapChangeStart();
  void onMapChangeFinish();
  void onPvpTargetNtfG2C(const PvpTargetNtfG2C& msg);
  // Tells the server that the map has loaded.
  void reqStartPvpShow();

  SnapShotPlayerData enemyPlayerInfo = noRecord;
  bool bShowPvp = false;  // the show waits for the end of loading

 private:
  void onEvent(const ZQEvent& event);

  EventListener _onLoaded{this, &ZQPvpShow::onEvent};
};

}  // namespace zq
