// The player's marriage. Every change of it comes from the server.
#pragma once

#include <cstdint>
#include <string>

#include "common/Singleton.h"
#include "protocol/relation_define.h"
#include "protocol/relation_protocol_fwd.h"

namespace zq {

// Keeps the player's marriage record and declares the requests and message handlers that belong to
// it. The record is the one source for the question of being married: isMarried tests the record
// itself, so no separate flag can fall out of step with it. The req methods propose, divorce and
// answer either, and the on methods take the server's answers, notices and broadcasts.
class ZQMarriage final : public Singleton<ZQMarriage> {
 public:
  static constexpr int GiftShopType = 25;
  static constexpr int MarryEffect = 10300, MarryEffectPosX = 31, MarryEffectPosZ = 81;
  static constexpr int MarryNpc = 582;
  static constexpr int GroomHair = 2030, GroomCloth = 1031, BrideHair = 2127, BrideCloth = 1127;

  // Puts back the same value the field starts with, so isMarried is false again at once.
  void reset() { marriageData = noRecord; }

  // Public and writable, so whoever assigns it also changes what isMarried reports.
  MarriageData marriageData = noRecord;  // empty while unmarried
  bool isMarried() const { return static_cast<bool>(marriageData); }
  // These are 0 while unmarried.
  int getMarriageLevel() const;
  int getMarriagePastDay() const;
  // The position, from 1, of the last milestone reached.
  int getCurMarriageAwardIndex() const;

  void reqPropose(std::int64_t spouse, int gift, const std::string& vows);
  // Results are of EMarriageReplyType.
  bool reqAnswerPropose(std::int64_t proposer, int result);
  void reqDivorce();
  void reqAnswerDivorce(int result);

  void onMarriageProposeStartNtfG2C(const MarriageProposeStartNtfG2C& msg);
  void onMarriageProposeAckG2C(const MarriageProposeAckG2C& msg);
  void onMarriageRejectAckG2C(const MarriageRejectAckG2C& msg);
  void onMarriageDoneNtfG2C(const MarriageDoneNtfG2C& msg);
  void onMarriageBroadcastNtfG2C(const MarriageBroadcastNtfG2C& msg);
  void onMarriageDivorceApplyAckG2C(const MarriageDivorceApplyAckG2C& msg);
  void onMarriageDivorceReplyAckG2C(const MarriageDivorceReplyAckG2C& msg);
  void onMarriageDivorceDoneNtfG2C(const MarriageDivorceDoneNtfG2C& msg);
  void onMarriageDivorceBroadcastNtfG2C(const MarriageDivorceBroadcastNtfG2C& msg);
};

}  // namespace zq
