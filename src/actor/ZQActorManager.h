// Owns every actor of the scene by id: takes them from their pools, gives each a host object, updates and
// removes them. Actors may come and go while they are walked.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"

class ZQActor;
class ZQActorMonster;
class ZQActorNpc;
class ZQActorPartner;
class ZQActorPet;
struct ZQCsvSkill;

class ZQActorManager final : public Singleton<ZQActorManager> {
 public:
  ZQActorManager();
  ~ZQActorManager();

  void prewarm();
  void preUpdate();
  void update();
  void onMapChangeStart();
  void onMapChangeFinish();

  // The actor of the id: a new one, or the one that is there. An actor of another kind under the id goes
  // first. `type` is of EActorType, `state` of EActorState.
  ZQActor* addActor(std::int64_t id, int type, int state = 0);
  ZQActor* createMain(std::int64_t id);
  // The offline start's.
  ZQActor* createActorMain(std::int64_t id);
  // Actors that the client creates itself; null when the table has no such row.
  ZQActorMonster* addLevelMonster(int monster, int level, int rate, const ZQVector2& pos);
  ZQActorMonster* addEctypeMonster(int monster, const ZQVector2& pos);
  ZQActorNpc* addNpc(int npc);
  ZQActorPartner* addPartner(int partner);
  ZQActorPet* addPet(int pet);
  std::int64_t getIDCount();

  void removeActor(std::int64_t id);
  void removeAll();
  void removeAllExceptMain();
  // In single mode, at the start of the next update.
  void destroyActor(std::int64_t id);

  ZQActor* findActorByID(std::int64_t id) const;
  ZQActorNpc* findNpcByCsvID(int npc) const;
  // A living one.
  ZQActorMonster* findMonsterByCsvID(int monster) const;
  int getActorCount() const;
  // Every actor in the order of arrival. Those added meanwhile are not visited, those removed no longer.
  void forEach(const std::function<void(ZQActor&)>& visit) const;
  // Seconds that gathering the actor takes; 0 unless it is a collection.
  double getCollectDuration(std::int64_t id) const;

  // ---- who shows a full model
  bool isShield(const ZQActor& actor, int rank) const;
  void setShieldPlayer(bool shield);
  void setShieldPet(bool shield);
  void setShieldNpc(bool shield);
  void setShieldMonster(bool shield);
  void addDontShieldActor(std::int64_t id);
  void setHiddenPlayer(bool hidden);
  bool getHiddenPlayer() const;

  // ---- searches. `enemies` chooses between the actor's enemies and its friends.
  std::vector<ZQActor*> findActorsByRange(const ZQActor& actor, const ZQVector2& centre, double radius,
                                          bool enemies);
  ZQActor* findNearestActor(const ZQActor& actor, const ZQVector2& centre, double range, bool enemies,
                            bool walkable = false);
  ZQActor* findNearestActorBySkillTargetType(const ZQActor& caster, double range, int targetType,
                                             const ZQCsvSkill& skill);
  std::vector<ZQActor*> findActorsBySkillCircle(const ZQActor& caster, const ZQVector2& centre, double radius,
                                                const ZQCsvSkill& skill);
  std::vector<ZQActor*> findActorsBySkillRect(const ZQActor& caster, const ZQVector2& centre, double length,
                                              double width, const ZQCsvSkill& skill);
  ZQActor* tabFindTarget();
  // `prefer` is of EAutoSkillPreferTarget; `attackers` are those who attacked the player, in that order.
  ZQActor* findActorByAutoCombat(const ZQVector2& centre, double radius, int prefer,
                                 const std::vector<std::int64_t>& attackers = {});
  ZQActor* findActorByAutoCombatWithTaskMonsterFilter(const ZQVector2& centre, double radius, int monster);

 private:
  struct Registry;
  std::unique_ptr<Registry> _registry;
};
