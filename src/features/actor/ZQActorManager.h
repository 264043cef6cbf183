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

#include "common/Scratch.h"
#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "common/ZQVector2.h"
#include "core/Throttle.h"
#include "skill/SkillOrigin.h"

namespace zq {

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
  // And forgets those far away, of whom only the position is known.
  void removeAllExceptMain();
  // In single mode, at the start of the next update.
  void destroyActor(std::int64_t id);

  ZQActor* findActorByID(std::int64_t id) const;
  ZQActorNpc* findNpcByCsvID(int npc) const;
  // A living one.
  ZQActorMonster* findMonsterByCsvID(int monster) const;
  int getActorCount() const { return static_cast<int>(_dicActors.size()); }
  // Every actor in the order of arrival. Those added meanwhile are not visited, those removed no longer.
  void forEach(const std::function<void(ZQActor&)>& visit) const;
  // Seconds that gathering the actor takes; 0 unless it is a collection.
  double getCollectDuration(std::int64_t id) const;

  // ---- who shows a full model
  // `visible` others show one already.
  bool isShield(const ZQActor& actor, int visible) const;
  void setShieldPlayer(bool shield) { _bShieldPlayer = shield; }
  void setShieldPet(bool shield) { _bShieldPet = shield; }
  void setShieldNpc(bool shield);
  void setShieldMonster(bool shield);
  void addDontShieldActor(std::int64_t id) { _dicDontShieldID.insert(id); }
  void setHiddenPlayer(bool hidden);
  bool getHiddenPlayer() const { return _bHiddenPlayer; }

  // ---- searches, nearest first where nothing else orders them. `enemies` chooses between enemies and
  // friends.
  Scratch<ZQActor*> findActorsByRange(const ZQActor& actor, const ZQVector2& centre, double radius,
                                      bool enemies);
  // Whether that search would find anybody.
  bool isAnyActorInRange(const ZQActor& actor, const ZQVector2& centre, double radius, bool enemies);
  ZQActor* findNearestActor(const ZQActor& actor, const ZQVector2& centre, double range, bool enemies,
                            bool walkable = false);
  // By ESkillTargetType.
  ZQActor* findNearestActorBySkillTargetType(const SkillOrigin& origin, double range, int targetType,
                                             const ZQCsvSkill& skill);
  // A sector that opens away from the caster, or a rectangle along that direction.
  Scratch<ZQActor*> findActorsBySkillCircle(const SkillOrigin& origin, const ZQVector2& centre, double radius,
                                            const ZQCsvSkill& skill);
  Scratch<ZQActor*> findActorsBySkillRect(const SkillOrigin& origin, const ZQVector2& centre, double length,
                                          double width, const ZQCsvSkill& skill);
  ZQActor* tabFindTarget();
  // `prefer` is of EAutoSkillPreferTarget; `attackers` are those who attacked the player, in that order.
  ZQActor* findActorByAutoCombat(const ZQVector2& centre, double radius, int prefer,
                                 const std::vector<std::int64_t>& attackers = {});
  ZQActor* findActorByAutoCombatWithTaskMonsterFilter(const ZQVector2& centre, double radius, int monster);

  // The searches' grid keeps each actor's position, side and owner: whoever changes one of them calls this.
  void dropGrid() { _gridReady = false; }

 private:
  // Without a server: those whom the tables place on a map.
  void addInhabitants(int map);
  struct Entry {
    std::unique_ptr<ZQActor> owned;  // null for the player's own, which is no pooled one
    ZQActor* actor = nullptr;        // null once removed
    bool light = false;
  };
  struct Near {
    ZQActor* actor;
    std::size_t order;  // of arrival
    double distance;
  };
  template <class Visit>
  void walk(Visit visit) const {
    ++_walking;
    const std::size_t count = _entries.size();
    for (std::size_t i = 0; i < count; ++i)
      if (_entries[i].actor) visit(*_entries[i].actor, i);
    --_walking;
  }
  template <class Chosen>
  void removeEvery(Chosen chosen);
  void recycle();
  void closeGaps();
  static std::unique_ptr<ZQActor> take(int type);

  bool isInSight(const ZQActor& actor) const;
  void updateShield();
  void updateLightActors();
  void updateFullActors();
  void switchHost(Entry& entry, bool light);

  // The actors within a radius, each with its distance, in no order. The friends of `enemiesOf` may be left
  // out.
  const std::vector<Near>& nearTo(const ZQVector2& centre, double radius, const ZQActor* enemiesOf = nullptr);
  template <class Test>
  bool anyNear(const ZQVector2& centre, double radius, const ZQActor* enemiesOf, Test test);
  void buildGrid();
  Scratch<ZQActor*> chooseTargets(const std::vector<Near>& found, const ZQCsvSkill& skill) const;
  template <class Accept>
  ZQActor* nearest(const ZQVector2& centre, double range, Accept accept);
  bool matchAutoCombat(const ZQActor& candidate, const ZQVector2& pos) const;

  // In the order of arrival. A removed actor leaves its place empty until the frame's end.
  std::vector<Entry> _entries;
  std::unordered_map<std::int64_t, std::size_t> _dicActors;
  std::vector<std::unique_ptr<ZQActor>> _removed;
  mutable int _walking = 0;
  bool _gaps = false;
  std::vector<std::int64_t> _listDestroyActors;
  std::int64_t _nID = std::int64_t{1} << 32;

  bool _bHiddenPlayer = false, _bShieldPlayer = false, _bShieldPet = false;
  std::unordered_set<std::int64_t> _dicDontShieldID;
  Throttle _lastUpdateLightActorTime, _lastUpdateActorTime;

  // Where everybody stands, for the searches of one frame.
  struct Stand {
    ZQActor* actor;
    std::size_t order;
    ZQVector2 pos;
    int column, row;
    int next;  // in its bucket
  };
  struct Layer {
    void clear();
    void add(ZQActor& actor, std::size_t order);
    template <class Test>
    bool any(const ZQVector2& centre, double radius, Test test) const;

    std::vector<Stand> stands;
    std::vector<int> buckets;  // the first stand of each
  };
  // Monsters without an owner stand apart, so that they and their bullets needn't wade through their own
  // crowd to find an enemy. Nothing but faction and PvP side makes them friends, so two samples of each such
  // kind speak for all: two, since one of them may be who asks.
  Layer _wild, _others;
  std::vector<const ZQActor*> _wildSamples;
  bool _gridReady = false;
  std::vector<Near> _near;
};
extern template class Singleton<ZQActorManager>;

// Null for one that isn't in sight.
inline ZQActor* findActor(std::int64_t id) { return ZQActorManager::Instance().findActorByID(id); }
inline ZQActor* findActor(const Int64& id) { return findActor(id.value()); }

}  // namespace zq
