// The rules of casting, for every actor and bullet. Online they decide only what the client sends and shows;
// in single mode they also work out what a cast does. Within one cast no actor leaves, so pointers to actors
// are good for that long, and no longer.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "ai/FormulaSkill.h"
#include "common/Singleton.h"
#include "core/Random.h"
#include "skill/SkillOrigin.h"
#include "skill/SkillRules.h"
#include "skill/ZQSkillParams.h"

namespace zq {

// Casts cause casts, and tables can make that a loop. Whoever starts one keeps this alive meanwhile, and
// gives up when it says so.
class [[nodiscard]] NestedCast {
 public:
  NestedCast();
  ~NestedCast();
  NestedCast(const NestedCast&) = delete;
  bool isTooDeep() const { return _tooDeep; }

 private:
  bool _tooDeep;
};

class ZQSkillManager final : public Singleton<ZQSkillManager> {
 public:
  void reset();
  void load();

  // ---- the gate
  // Whether the cast was handed on; getLastSkillCode tells why not.
  bool doSkill(std::int64_t caster, int skill, int level, std::optional<std::int64_t> target = std::nullopt,
               const std::optional<ZQVector2>& pos = std::nullopt, bool ignoreStatus = false,
               bool passive = false);
  // Called by the host when a chase has arrived.
  void castSkill(std::int64_t caster, int skill, int level, std::int64_t target);

  // The target and the centre that the cast would have, where its kind has them.
  struct Aim {
    bool ok = false;
    ZQActor* target = nullptr;
    std::optional<ZQVector2> pos;
    explicit operator bool() const { return ok; }
  };
  // Only a refusal changes the last code. For the player's own actor it may start a chase.
  Aim canDoSkill(const ZQCsvSkill& skill, const SkillOrigin& origin, ZQActor* target = nullptr,
                 const std::optional<ZQVector2>& pos = std::nullopt);
  int getLastSkillCode() const { return _nLastSkillCode; }  // ESkillResultCode
  // For a refusal that never reaches these rules.
  void setLastSkillCode(int code) { _nLastSkillCode = code; }
  void tipErrorCode(const SkillOrigin& origin, const ZQCsvSkill& skill, int code);

  ZQActor* processDefaultTarget(const ZQCsvSkill& skill, const SkillOrigin& origin, ZQActor* target);
  bool hasTargetType(const ZQCsvSkill& skill, int targetType) const;
  bool meetTargetType(const ZQCsvSkill& skill, const ZQActor& caster, const ZQActor& target) const;
  bool meetHeightDiff(const ZQCsvSkill& skill, double difference) const;
  // True when the target is refused.
  bool checkNegativeOther(const ZQCsvSkill& skill, const ZQActor* target) const;
  ZQVector2 getRandomOffset(double radius) const;
  // What a cast takes from this caster.
  double getCostMP(const ZQActor& caster, const ZQCsvSkill& skill, int button) const;
  void updateCurNormalSkill(ZQActor& actor, const ZQCsvSkill& skill);

  void addMasterSkillListener(std::int64_t master, std::int64_t listener);
  void removeMasterSkillListener(std::int64_t master, std::int64_t listener);
  void onSkillEvent(std::int64_t caster, int skill);

  // ---- what a cast does in single mode
  struct Result {
    ZQActor* target = nullptr;  // the main one, else the first of the area
    bool kills = false;
  };
  Result processResult(const SkillOrigin& origin, const ZQCsvSkill& skill, int level, ZQActor* target,
                       const std::optional<ZQVector2>& pos);
  // Whose hit is being worked out; null outside processResult.
  const ZQCsvSkill* getResultSkillCsv() const { return _result._resultSkillCsv; }
  ZQActor* getResultCaster() const { return _result._resultCaster; }
  ZQActor* getResultTarget() const { return _result._resultTarget; }
  // Whether a skill's or a buff's hit is being worked out.
  bool isInResult() const;

  struct Dash {
    double seconds = 0;
    std::optional<ZQVector2> end;
  };
  Dash processMeMove(ZQActor& caster, const ZQCsvSkill& skill, ZQActor* target,
                     const std::optional<ZQVector2>& pos);
  // Where a straight move stops. With `drop` it crosses unwalkable ground, up to the first cell to fall from.
  ZQVector2 getCrashPoint(const ZQVector2& from, const ZQVector2& to, bool drop) const;
  void summonMonster(const ZQCsvSkill& skill, int level, const ZQVector2& centre, ZQActor& caster);
  void doCutEvent(ZQActor& caster, ZQActor& target, const ZQCsvSkill& skill);
  void tryDoLuckySkill(ZQActor& target, int changeHP, bool aside, double delay,
                       const FormulaSkill::Formula& formula, const ZQCsvSkill& skill, int level,
                       ZQActor& caster, const ZQSkillParams& params, double ratio);

  const ZQSkillParams* getSkillParams(int formulaID) const;
  // What runs for a row of the formula table; null for nothing.
  void setFormula(int formulaID, const FormulaSkill::Formula* formula);

  // Called by the host when it plays a hit, in both modes: only now the HP falls and the target is moved.
  void postProcessHurtEvent(std::int64_t actor, int changeHP, int currentHP, int hpIndex, std::int64_t caster,
                            int skill);
  void pushTargetMoveEvent(std::int64_t caster, std::int64_t target, int skill, int moveType, double x,
                           double y);

  // ---- follow skills; `time` is of EFollowSkillTime
  const SkillRules& getRules(const ZQCsvSkill& skill);
  // Null when the row's text is empty.
  const std::vector<FollowSkill>* getNextSkill(const ZQCsvSkill& skill);
  const std::vector<FollowSkill>* getExtraNextSkill(const ZQCsvSkill& skill);
  bool meetCondition(const ZQActor* caster, const ZQCsvSkill& skill, const ZQActor* target, bool targetDead);
  // Rolls each follow skill of the moment and gives its id to `cast`, until that answers false.
  enum class Follow { NoList, Done, Refused };
  template <class Cast>
  Follow walkFollowSkills(const ZQActor* caster, const ZQCsvSkill& skill, const ZQActor* target, int time,
                          bool targetDead, Cast cast) {
    const auto* list =
        meetCondition(caster, skill, target, targetDead) ? getExtraNextSkill(skill) : getNextSkill(skill);
    if (!list) return Follow::NoList;
    for (const FollowSkill& follow : *list)
      if (follow.time == time && randomInt(1, 100) <= follow.chance && !cast(follow.skill))
        return Follow::Refused;
    return Follow::Done;
  }
  // An actor's walk; false when a follow skill was refused.
  bool triggerFollowSkill(ZQActor& caster, const ZQCsvSkill& skill, int level, const ZQActor* target,
                          const std::optional<ZQVector2>& pos, int time, bool targetDead = false);

  // ---- what the host shows; `eventKind` is of EEventType
  void refreshCSSkillCsv(const ZQActor& actor, int eventKind, int skill, bool intonate = false);
  void pushSkillNormalEvent(ZQActor& actor, const ZQCsvSkill& skill, const ZQActor* target,
                            const std::optional<ZQVector2>& pos = std::nullopt);
  void pushSkillSingingStartEvent(ZQActor& actor, const ZQCsvSkill& skill, std::int64_t target,
                                  const ZQVector2& pos);
  void pushSkillSingingCutEvent(ZQActor& actor, const ZQCsvSkill& skill);
  void pushSkillSingingEndEvent(ZQActor& actor, const ZQCsvSkill& skill);
  void castChainEffect(const SkillOrigin& origin, std::span<ZQActor* const> targets, const ZQCsvSkill& skill);

 private:
  friend class NestedCast;
  class Resolution;
  struct FormulaRow {
    ZQSkillParams params;
    const FormulaSkill::Formula* formula = nullptr;
  };
  struct Context {
    ZQActor* _resultCaster = nullptr;
    const ZQCsvSkill* _resultSkillCsv = nullptr;
    ZQActor* _resultTarget = nullptr;
  };

  static bool isMonument(const ZQActor& actor);
  // Whose attributes a formula reads: a monument lends its skills to its owner, who may be gone.
  static ZQActor* getFormulaCaster(ZQActor& caster);
  Aim refuse(const SkillOrigin& origin, const ZQCsvSkill& skill, int code);
  Aim aimAtTarget(const ZQCsvSkill& skill, const SkillOrigin& origin, ZQActor* target);
  Aim aimAroundSelf(const ZQCsvSkill& skill, const SkillOrigin& origin);
  Aim aimAtPoint(const ZQCsvSkill& skill, const SkillOrigin& origin, const std::optional<ZQVector2>& pos);
  void chase(const ZQActor& caster, const ZQCsvSkill& skill, const ZQActor& target);

  int _nLastSkillCode = 0;
  int _nErrorTipIndex = 0;
  int _castDepth = 0, _nestedCasts = 0;
  bool _toldFull = false;  // of summoned monsters
  std::map<std::int64_t, std::vector<std::int64_t>> _listMasterSkillListeners;
  std::unordered_map<int, FormulaRow> _skillParams;
  std::unordered_map<const ZQCsvSkill*, SkillRules> _rules;
  Context _result;
};
extern template class Singleton<ZQSkillManager>;

}  // namespace zq
