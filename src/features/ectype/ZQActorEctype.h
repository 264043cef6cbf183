// The player's dungeons as the server knows them: records and chapters, the begin and the end of a
// client-run dungeon with the drops that it grants, and the notices of the dungeons that the server runs.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "common/Singleton.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/item_define_fwd.h"

namespace zq {

struct ZQCsvEctypechapterui;

// As the servers tell it to whoever enters the world.
struct ToldDungeons {
  // The last of each; empty before the first.
  BeginSingleEctypeAckG2C msgBeginSingleEctype = noRecord;
  SectWarBattleAckG2C msgSectWarBattle = noRecord;

 protected:
  std::unordered_map<int, int> _dicEctypeRecord, _dicAwardTimes;
  int _nEquipAwardTime = 0, _iRewardMonsterNum = 0;
};

class ZQActorEctype final : public Singleton<ZQActorEctype>, public ToldDungeons {
 public:
  using EctypeList = std::vector<const ZQCsvEctypechapterui*>;

  void reset();
  void forgetRole() { msgEctypeEnd = noRecord; }

  // The last one; empty before the first. It is told once, and a result may stay open over a lost connection.
  EctypeEndNtfG2C msgEctypeEnd = noRecord;

  // ---- chapters; a mode is a difficulty
  void init();
  // Null when the chapter has no dungeon in the mode.
  const EctypeList* getEctypeList(int chapter, int mode) const;
  bool getChapterOpen(int chapter, int mode) const;
  bool getModeOpen(int mode) const { return getChapterOpen(1, mode); }
  // The chapter that the player has come to.
  int getChapterCurFlag(int mode) const;
  // The finished dungeons, and all.
  std::pair<int, int> getChapterFinishCount(int chapter, int mode) const;
  int nChapterMaxCount = 0;

  // ---- records. Dungeon 0 stands for no precondition, and is always finished.
  bool isFinish(int ectype) const { return ectype == 0 || _dicEctypeRecord.contains(ectype); }
  // Never lowers a record.
  void setFinish(int ectype, int stars);
  bool isLocked(int ectype) const;
  void onAllEctypeRecordAckG2C(const AllEctypeRecordAckG2C& msg);
  void onUpdateEctypeRecordAckG2C(const UpdateEctypeRecordAckG2C& msg);

  // ---- runs with an award: those allowed in the equipment dungeons, and those used in one
  int getEctypeAwardTime() const { return _nEquipAwardTime; }
  int getEctypeAwardTimes(int ectype) const;
  void reqEctypeAwardTimes(int ectype);
  void onEctypeTimesAckG2C(const EctypeTimesAckG2C& msg);

  // ---- a client-run dungeon. One request to begin goes out a second at most.
  void reqBeginSingleEctype(int ectype);
  void reqEndSingleEctype(int ectypeid, int star, bool finish);
  void reqSingleEctypeOfflinePoint(int point, int dungeon);
  void onBeginSingleEctypeAckG2C(const BeginSingleEctypeAckG2C& msg);
  void onEndSingleEctypeAckG2C(const EndSingleEctypeAckG2C& msg);
  // What its monsters leave, 0 or nothing without a word of the server.
  int getBossDropCoinNum() const;
  int getBossDropCoinSplitNum() const;
  std::vector<DropItemData> getBossDropItem() const;
  std::vector<DropItemData> getBossExtraDropItem() const;
  int getMonsterDropCoinNum() const;
  std::vector<DropItemData> getMonsterDropItem() const;
  // How many of them have died.
  int getRewardMonster() const { return _iRewardMonsterNum; }
  void addRewardMonster() { ++_iRewardMonsterNum; }

  // ---- a dungeon of the server
  // Seconds; negative once they have run out.
  double getServerLeftCountTime() const;
  bool reqLeaveEctype();
  void reqSectWarBattle();
  // Carries out a RUN_* of EEctypeConstants, on any map.
  void onEctypeResultRun(int kind, const std::string& parameter);
  void onShowTextNtfS2C(const ShowTextNtfS2C& msg);
  void onEctypeBeginNtfG2C(const EctypeBeginNtfG2C& msg);
  void onEctypeEndNtfG2C(const EctypeEndNtfG2C& msg);
  void onBeginSingleEctypeNtfG2C(const BeginSingleEctypeNtfG2C& msg);
  void onSingleEctypeRobberyAckG2C(const SingleEctypeRobberyAckG2C& msg);
  void onEctypeSeekPosNtfG2C(const EctypeSeekPosNtfG2C& msg);
  void onEctypeCountDownNtfG2C(const EctypeCountDownNtfG2C& msg);
  void onEctypeRaceResultNtfG2C(const EctypeRaceResultNtfG2C&) {}
  void onEctypeFlowInfoNtfG2C(const EctypeFlowInfoNtfG2C& msg);
  void onSingleEctypeStatusNtfG2C(const SingleEctypeStatusNtfG2C& msg);
  void onSectWarBattleAckG2C(const SectWarBattleAckG2C& msg);

 private:
  std::map<int, std::map<int, EctypeList>> _dicChapter;  // by chapter, then by mode
  // It goes on for who returns into the dungeon after a lost connection.
  double _fServerEctypeEndTime = 0;
};
extern template class Singleton<ZQActorEctype>;

}  // namespace zq
