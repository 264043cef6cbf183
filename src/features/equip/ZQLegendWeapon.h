// The weapon of the role's profession that is put together from four pieces. A piece is ready when its level
// is reached and its task is done, and is then claimed from the server. With the last one, the main screen's
// button goes.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/common_protocol_fwd.h"

namespace zq {

struct ZQCsvLegendweaponvalue;

// As the servers tell it to whoever enters the world.
struct ToldLegendWeapon {
  std::vector<int> listPieceIsDone;  // ready and not claimed
  bool bFirstOpen = true;            // the screen still opens with its showcase

 protected:
  std::vector<int> _listActiveId;
  std::set<int> _dicFinishTaskId;
  bool _bShowLegendWeapon = false;
};

class ZQLegendWeapon final : public Singleton<ZQLegendWeapon>, public ToldLegendWeapon {
 public:
  void reset() { static_cast<ToldLegendWeapon&>(*this) = {}; }

  bool getShowLegendWeapon() const { return _bShowLegendWeapon; }
  bool isUnLock() const;
  bool isShowRedPoint() const;
  void checkRedpoint();

  // ---- pieces, of ELegendWeaponType
  const std::vector<int>& getListActiveId() const { return _listActiveId; }
  int getListActiveIdCount() const { return static_cast<int>(_listActiveId.size()); }
  bool getPieceIsReceiveById(int id) const;
  bool getPieceIsDoneById(int id) const;
  bool isTaskDone(int task) const { return _dicFinishTaskId.contains(task); }
  int getPartStateById(int id) const;  // ELegendWeaponPartState
  // Makes listPieceIsDone anew.
  void addListPieceDoneId();
  void removeListPieceDoneId(int id);

  // ---- the weapon; null or empty for a profession without one
  const ZQCsvLegendweaponvalue* getProfessionCsv() const;
  std::string getLeagueWeaponModel() const;
  std::string getLeagueWeaponName() const;
  std::string getStrLeagueWeaponNameIcon() const;

  void refreshLegendWeaponAfterTaskDone(int task);
  void refreshLegendWeaponAfterLvUp();

  void reqLegendWeaponInfo();
  void reqLegendWeaponActive(int id);
  void onLeagueWeaponInfoNtfG2C(const LeagueWeaponInfoNtfG2C& msg);
  void onLeagueWeaponActiveAckG2C(const LeagueWeaponActiveAckG2C& msg);

 private:
  bool _isClaimable(int id) const { return !getPieceIsReceiveById(id) && getPieceIsDoneById(id); }
};

}  // namespace zq
