// The blind date: two players are matched, walk to an area of a map, and compose a song there. The server
// alone changes the status; the client watches who stands in the area, and leads the player to it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

class ZQActor;
struct ZQCsvBlinddatemap;

// As the servers tell it to whoever enters the world, and what follows from it.
struct ToldDate {
  enum Role { Inviter = 1, Invited };

  int nBlindDateStatus = 0;             // of EBlindDateStatus
  std::optional<int> nBlindDateAction;  // of EBlindDateAction
  std::int64_t nPartnerID = 0;
  std::string strPartnerName;  // as the server sent it
  int iAreaID = 0;
  int iInviter = 0;  // a Role; 0 when not told
  int iLineID = -1;  // below 0 when any line will do
  bool bNeedContinuePathing = false;

 protected:
  double _fStartMatchTime = 0;  // of the match or the last reminder
  bool _bInArea = false, _bPartnerInArea = false;
  int _loggedArea = 0;  // the last whose row was missed
};

class ZQActivityBlindDate final : public Singleton<ZQActivityBlindDate>, public ToldDate {
 public:
  void reset();
  void update();
  void onMapChangeFinish();

  // The player can't leave the map or its line now.
  bool isMatched() const;
  // An area is assigned, and the date hasn't begun.
  bool isMeeting() const;
  bool isInArea();
  bool isPartnerInArea();
  // Whether the area lies on another map or line. Nothing, after an error, for an area without a row.
  std::optional<bool> isAreaElsewhere(const char* asker) const;
  static bool canMatchOnThisMap();
  static int getActivityLv();

  // Without a target, for a random partner.
  void reqInvite(std::optional<std::int64_t> target = std::nullopt);
  void reqCancelMatch();
  void reqReply(bool accept);
  void reqCompose();
  void reqSeekPos();
  void reqStop();
  void gotoTargetPos();
  void showPartnerChat(std::int64_t player);

  void onBlindDateStatusNtfG2C(const BlindDateStatusNtfG2C& msg);
  void onPartnerInfoAckM2C(const PartnerInfoAckM2C& msg);

 private:
  const ZQCsvBlinddatemap* area() const;
  bool standsInArea(const ZQActor* actor);
  void onDateEnded(int action, int oldStatus);
  static void onCallbackAddFriend(std::int64_t partner);
  void remind();
  void reqPartnerInfo(std::int64_t player);
  void stopEffects();
  void _tryPlayPathEffect();

  std::vector<int> _listEffectInstanceID;
};

}  // namespace zq
