// The player's side of skills: what the role has learnt, how its own actor casts, and everything that the
// game server says of casts, buffs and growth, for every actor in sight.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/character_protocol_fwd.h"
#include "protocol/skill_protocol_fwd.h"

namespace zq {

class ZQActor;
struct HostHurtEvent;
struct RPCondition;
struct ZQCsvSkill;

// As the servers tell it to whoever enters the world, and what he casts there.
struct ToldSkills {
  // Set by the battle controls for the cast of a tapped button.
  bool bDoSkillByButton = false;
  bool bFirstOpenSkillUI = false;   // the skill screens have been opened before
  bool bShowUIBattleArrow = false;  // the hint at the auto button has done its work

 protected:
  std::map<int, int> _dicMartialart, _listUninstalledSkill, _dicTalent, _dicAdvanceTimes;
  bool _bCanAutoNormalAttack = false;
  std::optional<int> _nLastTrySkillIndex;  // a button pressed during the common cool-down
  std::unordered_map<int, double> _fDoSkillTime;
};

class ZQPlayerSkill final : public Singleton<ZQPlayerSkill>, public ToldSkills {
 public:
  void reset();

  // ---- what the role has learnt
  // 0 for one that it doesn't have.
  int getMartialartLevel(int martialart) const;
  int getSkillLevel(int skill) const;
  // One of its skills is installed.
  bool hasMartialart(int martialart) const;
  // 0 for an empty button.
  int getSkillIDByButton(int button) const;
  // The row of that skill; null for an empty button.
  const ZQCsvSkill* getSkillCsvByButton(int button) const;
  // By button: the variant that is learnt but not installed.
  const std::map<int, int>& getUninstalledSkillList() const { return _listUninstalledSkill; }
  int getUninstallSkillID(int button) const;
  bool hasUninstallSkill(int skill) const;
  int getTalentLevel(int talent) const;
  int getAdvanceTime(int advance) const;
  double getFightPower() const;
  // The fixed skills of the offline client.
  void initSkillData();

  // ---- badges
  bool getRedPoint();
  void refreshRPSkillLevelup();
  void refreshRPAdvance();
  void refreshRPSet();
  // Checks of a condition whose id is a martial art.
  static bool checkSkillLevelupCond(const RPCondition& condition, bool first);
  static bool checkSkillLevelupCondWithoutServerLevel(const RPCondition& condition, bool first);

  // ---- marks on buttons with a new variant, kept on the device for every role played there
  bool hasSkillSetUserConfig(int button) const;
  void addSkillSetUserConfig(int button);
  void removeSkillSetUserConfig(int button);
  void loadSkillSetUserConfig();
  void saveSkillSetUserConfig() const;

  // ---- casting. Each answers whether the cast started; ZQSkillManager's last code tells why not. Without a
  // target the selected actor is meant, with 0 nobody.
  bool doSkillByButton(int button, std::optional<std::int64_t> target = std::nullopt,
                       std::optional<ZQVector2> pos = std::nullopt, bool noRetry = false);
  bool doSkill(int skill, std::optional<std::int64_t> target = std::nullopt,
               std::optional<ZQVector2> pos = std::nullopt, bool noRetry = false);
  bool doCollection(std::int64_t target);
  void setAutoNormalAttack(bool on) { _bCanAutoNormalAttack = on; }
  bool isAutoNormalAttack() const { return _bCanAutoNormalAttack; }
  void autoNormalAttack();
  void onActorMainCutPath() { _nLastTrySkillIndex.reset(); }

  // Automatic casts are tried every frame, so their refusals show no notice: nothing does while one of these
  // lives.
  class Automatic {
   public:
    Automatic() { ++Instance()._automatic; }
    ~Automatic() { --Instance()._automatic; }
    Automatic(const Automatic&) = delete;
    Automatic& operator=(const Automatic&) = delete;
  };
  bool isCastingAutomatically() const { return _automatic > 0; }

  // ---- requests
  void reqDoSkill(int skill) { reqDoSkill_TargetPos(skill, {}); }
  void reqDoSkill_TargetID(int skill, std::int64_t target) { reqDoSkill_TargetPos(skill, {}, target); }
  void reqDoSkill_TargetPos(int skill, const ZQVector2& pos, std::int64_t target = 0);
  void reqSelectActor(std::int64_t id);
  void reqStopEmotionSkill();
  void reqLevelupMartialart(int martialart, bool oneKey = false);
  void reqAdvanceSkill(int skill);
  void reqResetSkill(int skill);
  void reqLevelupTalent(int talent);
  void reqSelectSkill(int skill, int oldSkill);
  // Goes out once for a role.
  void reqSkillUIOpen();

  // ---- casts, as the server reports them
  void onSkillCDNtfG2C(const SkillCDNtfG2C& msg);
  void onSkillErrorAckG2C(const SkillErrorAckG2C& msg);
  void onSkillCallActionAckG2C(const SkillCallActionAckG2C& msg);
  void onSkillReplyAckG2C(const SkillReplyAckG2C& msg);
  void onSimplifySkillReplyAckG2C(const SimplifySkillReplyAckG2C& msg);
  void onSkillCallCutAckG2C(const SkillCallCutAckG2C& msg);
  void onCollectStartNtfG2C(const CollectStartNtfG2C& msg);
  void onCollectFinishNtfG2C(const CollectFinishNtfG2C& msg);

  // ---- buffs and passive skills
  void onStatusDataNtfG2C(const StatusDataNtfG2C& msg);
  void onAddStatusAckG2C(const AddStatusAckG2C& msg);
  void onRemoveStatusAckG2C(const RemoveStatusAckG2C& msg);
  void onUpdateStatusNtfG2C(const UpdateStatusNtfG2C& msg);
  void onCharEffectFlagNtfG2C(const CharEffectFlagNtfG2C& msg);
  void onUpdatePassiveSkillNtfG2C(const UpdatePassiveSkillNtfG2C& msg);

  // ---- growth
  void onSkillDataNtfG2C(const SkillDataNtfG2C& msg);
  void onForgetSkillAckG2C(const ForgetSkillAckG2C& msg);
  void onLevelupMartialartAckG2C(const LevelupMartialartAckG2C& msg);
  void onAdvanceSkillAckG2C(const AdvanceSkillAckG2C& msg);
  void onLevelUpTalentAckG2C(const LevelUpTalentAckG2C& msg);
  void onSelectSkillAckG2C(const SelectSkillAckG2C& msg);
  void onResetSkillAckG2C(const ResetSkillAckG2C& msg);

 private:
  bool _checkMALevel(int advance, int advanceLevel) const;
  bool _checkSetCond() const;
  // `hit` holds what the record says; the rest is filled in here.
  void _postProcessSkillReply(ZQActor& caster, const ZQCsvSkill& row, ZQActor& target, HostHurtEvent hit);
  bool installSkill(const InstallSkillData& skill, std::string_view handler);
  void learnSkill(int skill);
  void storeAdvanceTime(const AdvanceTimeData& tries);

  std::map<std::int64_t, std::set<int>> _dicSkillSetUserConfig;
  int _automatic = 0;
  std::vector<ZQActor*> _hitActors;  // of the reply being played; kept for its storage
};
extern template class Singleton<ZQPlayerSkill>;

}  // namespace zq
