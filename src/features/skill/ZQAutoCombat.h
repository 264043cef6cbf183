// Fights for the player: each frame it chooses a target near its centre and takes the next step through the
// profession's cycle of skills. Without a target it walks back to the centre, or on along the map's route.
// The server sees only ordinary casts and moves.
#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

namespace zq {

class ZQActor;
struct ZQCsvAutoCombat;
struct ZQCsvSkill;

// Of one stay in the world.
struct AutoCombatState {
  enum class ERecoverWhenTeamFollowStop { None, Start, Stop };
  enum class EAutoFindPathReason { None, Skill, Path };
  enum class EAutoSkillState { Normal, PreBehavior, PostBehavior, WaitServerAck };
  // Where the last step ended.
  enum class EErrorCode {
    None,
    WaitServerAck,
    CsvNil,
    SkillDataNil,
    SkillCsvNil,
    TargetNil,
    PostBehavior,
    CanntDoSkill,
    PlayingSkillAction,
    InCommonCD,
    PreBehavior,
    Distance
  };
  static constexpr int NormalAttackOrder = 1;

  bool _bRunning = false, _bResumed = false, _bShowLog = false;
  ERecoverWhenTeamFollowStop _eRecoverWhenTeamFollowStop = ERecoverWhenTeamFollowStop::None;

  ZQVector2 _autoCenterPos;
  bool _bArriving = false;  // on a new map, where the player has no final place yet
  std::int64_t _nTargetActorID = 0;
  // Where a strike was too far, and since when none has started there.
  ZQVector2 _tooFarPos;
  std::optional<double> _fTooFarTime;
  int _iTaskMonsterCsvID = 0;
  std::vector<std::int64_t> _listAttackerID;

  EAutoFindPathReason _eFindPathReason = EAutoFindPathReason::None;
  std::optional<ZQVector2> _vFindPathPos;
  std::optional<ZQVector2> _curPos, _curSeekPos;  // the route point walked to, and the last one reported
  std::optional<double> _fStopAutoPathTime;       // when the player last steered

  std::optional<std::vector<const ZQCsvAutoCombat*>> _listAutoCombatCsv;
  int _iCurSkillOrder = NormalAttackOrder;
  bool _bHasDoPreBehavior = false;
  EAutoSkillState _eAutoSkillState = EAutoSkillState::Normal;
  int _iWaitSkillID = 0;
  double _fWaitSkillStartTime = 0, _fIdleStartTime = 0, _fIdleDuration = 0;
  EErrorCode _eErrorCode = EErrorCode::None;
};

class ZQAutoCombat final : public Singleton<ZQAutoCombat>, AutoCombatState {
 public:
  enum class EStartMode { None, Button, TeamFollow };
  enum class EStopMode { None, Button };

  void reset();
  void update();
  void start(EStartMode mode = EStartMode::None);
  void stop(EStopMode mode = EStopMode::None);
  bool isRunning() const { return _bRunning; }
  // It goes on after a lost connection, on the same map.
  bool isResumed() const { return _bResumed; }
  // Back to what it did before team follow began.
  void tryRecoverWhenTeamFollowStop();

  // ---- the player's settings
  void excludeSkillIndex(int button, bool include);
  bool isExcludedSkillIndex(int button) const { return _dicExcludeSkillIndex.contains(button); }
  // Of EAutoSkillPreferTarget.
  void setPreferTargetType(int type) { _nPreferredTargetType = type; }
  int getPreferTargetType() const { return _nPreferredTargetType; }

  // ---- whom to fight
  void setTargetActorID(std::int64_t id);
  // Only monsters of this row, until it stops.
  void setTaskMonsterCsvID(int monster) { _iTaskMonsterCsvID = monster; }
  void addAttackerID(std::int64_t id);
  // Also one that the player himself or the end of the host's chase began.
  void onStrike() { _fTooFarTime.reset(); }

  // ---- what moves the centre, or holds up the route
  void cut(int reason);  // ECutAutoReason
  void onJoystickPointerUp();
  void onJumpEnd(double heightChange);
  void onEndClimb();
  void onMapChangeStart();

  // ---- the cycle
  void setSkillOrder(int order);
  void moveToNextOrder() { setSkillOrder(_iCurSkillOrder + 1); }
  // The server has started the player's sing.
  void replySkill(int skill);

  void showDebug(bool on) { _bShowLog = on; }

 private:
  void announce();
  void _refreshCenterPos();
  ZQActor* _findTarget();
  // Whether no way leads to the target.
  bool isCutOff() const;
  // Whether a new walk started.
  bool _findPathPos(const ZQVector2& pos, EAutoFindPathReason reason);
  void forgetStep();
  void _autoPath();

  EErrorCode _autoSkill(ZQActor* target);
  EErrorCode cast(const ZQCsvAutoCombat& row, const ZQCsvSkill& skill, ZQActor& target);
  EErrorCode skipOrder(std::string_view why, EErrorCode code);
  const ZQCsvAutoCombat* _getCurAutoCombatCsv();
  const ZQCsvAutoCombat* _getCurAutoCombatCsvByOrder(int order) const;
  bool _meetCondition(const ZQCsvAutoCombat& row, const ZQCsvSkill& skill) const;
  // Each answers whether its walk is under way.
  bool _doPreBehavior(const ZQCsvAutoCombat& row, const ZQActor& target);
  bool _doPostBehavior(const ZQCsvAutoCombat& row, const ZQActor& target);
  static void _correctDir(const ZQCsvSkill& skill, const ZQActor& target);
  template <class... Args>
  void _showlog(std::string_view format, const Args&... args) const;

  std::optional<int> _interruptedOn;  // the map on which a lost connection has ended it
  // ZQGameSetting's, which also forgets them.
  int _nPreferredTargetType = 0;
  std::set<int> _dicExcludeSkillIndex;
};
extern template class Singleton<ZQAutoCombat>;

}  // namespace zq
