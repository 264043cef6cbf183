#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQLegendWeapon final : public Singleton<ZQLegendWeapon> {
 public:
  void reset();
  bool isUnLock() const;
  bool isShowRedPoint() const;
  int getListActiveIdCount() const;

  void onLeagueWeaponInfoNtfG2C(const LeagueWeaponInfoNtfG2C& msg);
  void onLeagueWeaponActiveAckG2C(const LeagueWeaponActiveAckG2C& msg);
  void refreshLegendWeaponAfterLvUp();
  bool bFirstOpen = true;
};
