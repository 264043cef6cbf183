#include "equip/ZQLegendWeapon.h"

#include "common/NotBuilt.h"

void ZQLegendWeapon::reset() { NOT_BUILT; }
void ZQLegendWeapon::onLeagueWeaponInfoNtfG2C(const LeagueWeaponInfoNtfG2C&) { NOT_BUILT; }
void ZQLegendWeapon::onLeagueWeaponActiveAckG2C(const LeagueWeaponActiveAckG2C&) { NOT_BUILT; }
void ZQLegendWeapon::refreshLegendWeaponAfterLvUp() { NOT_BUILT; }
bool ZQLegendWeapon::isUnLock() const { NOT_BUILT; }
bool ZQLegendWeapon::isShowRedPoint() const { NOT_BUILT; }
int ZQLegendWeapon::getListActiveIdCount() const { NOT_BUILT; }
