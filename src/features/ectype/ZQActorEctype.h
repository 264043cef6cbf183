#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/messages.h"

class DropItemData;

class ZQActorEctype final : public Singleton<ZQActorEctype> {
 public:
  void reset();
  void reqEndSingleEctype(int ectypeid, int star, bool finish);

  void onShowTextNtfS2C(const ShowTextNtfS2C& msg);
  void onEctypeBeginNtfG2C(const EctypeBeginNtfG2C& msg);
  void onEctypeEndNtfG2C(const EctypeEndNtfG2C& msg);
  void onBeginSingleEctypeAckG2C(const BeginSingleEctypeAckG2C& msg);
  void onEndSingleEctypeAckG2C(const EndSingleEctypeAckG2C& msg);
  void onAllEctypeRecordAckG2C(const AllEctypeRecordAckG2C& msg);
  void onUpdateEctypeRecordAckG2C(const UpdateEctypeRecordAckG2C& msg);
  void onBeginSingleEctypeNtfG2C(const BeginSingleEctypeNtfG2C& msg);
  void onSingleEctypeRobberyAckG2C(const SingleEctypeRobberyAckG2C& msg);
  void onEctypeTimesAckG2C(const EctypeTimesAckG2C& msg);
  void onEctypeSeekPosNtfG2C(const EctypeSeekPosNtfG2C& msg);
  void onEctypeCountDownNtfG2C(const EctypeCountDownNtfG2C& msg);
  void onEctypeRaceResultNtfG2C(const EctypeRaceResultNtfG2C& msg);
  void onEctypeFlowInfoNtfG2C(const EctypeFlowInfoNtfG2C& msg);
  void onSingleEctypeStatusNtfG2C(const SingleEctypeStatusNtfG2C& msg);
  void onSectWarBattleAckG2C(const SectWarBattleAckG2C& msg);
  void onEctypeResultRun(int kind, const std::string& parameter);

  // What the monsters of the running dungeon leave, 0 or nothing without a word of the server.
  int getBossDropCoinNum();
  int getBossDropCoinSplitNum();
  std::vector<DropItemData> getBossDropItem();
  int getMonsterDropCoinNum();
  std::vector<DropItemData> getMonsterDropItem();
  // How many of them have died.
  int getRewardMonster();
  void addRewardMonster();
  bool isLocked(int ectype);
};
