// Owns every bullet and grid: those that skills create in single mode, and those that a server announces.
// They may be created and destroyed at any moment, and leave only at the start of an update: keep an id
// beyond that.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQVector2.h"
#include "protocol/skill_protocol_fwd.h"

namespace zq {

class ZQActor;
class ZQBullet;
struct ZQCsvGridlist;
struct ZQCsvSkill;

class ZQBulletManager final : public Singleton<ZQBulletManager> {
 public:
  ZQBulletManager();
  ~ZQBulletManager();
  void preUpdate();
  void update();

  // What a cast leaves; `parent` is the bullet that cast it, null for the shooter's own cast.
  void addBullet(int bullet, int level, ZQActor& shooter, const ZQBullet* parent, const ZQCsvSkill& skill,
                 const ZQActor* target, const std::optional<ZQVector2>& targetPos);
  // False when the cast has no centre to lay it around.
  bool addGridList(int list, int level, ZQActor& shooter, const ZQBullet* parent, const ZQCsvSkill& skill,
                   const ZQActor* target, const std::optional<ZQVector2>& targetPos);
  ZQBullet* findBulletByID(std::int64_t id) const;
  int getBulletCount() const { return static_cast<int>(_dicBullets.size()); }

  // It goes with the next update; one that was still alive has no dead effect and no dead skill.
  void destroyBullet(std::int64_t id);
  void onRemoveActor(std::int64_t actor);
  void removeAllBullet();
  void onMapChangeStart() { removeAllBullet(); }

  void onBulletEnterViewNtfG2C(const BulletEnterViewNtfG2C& msg);
  void onBulletExitViewNtfG2C(const BulletExitViewNtfG2C& msg);
  void onBulletChangeTargetPosNtfG2C(const BulletChangeTargetPosNtfG2C&) {}

  // In place of the direction between two equal points, and of a shooter that faces nowhere.
  static ZQVector2 getOverlapDir() { return {1, 0}; }
  static ZQVector2 getExceptionDir() { return {1, 0}; }
  static ZQVector2 getDirection(const ZQVector2& from, const ZQVector2& to) {
    return from == to ? getOverlapDir() : to - from;
  }

 private:
  // The client's own ids lie beyond every id that a server may send.
  static constexpr std::int64_t kClientIDs = std::int64_t{1} << 32;
  // Far more than any fight needs: beyond it, skills shoot bullets that shoot the same skills.
  static constexpr int kMostBullets = 2000;

  std::int64_t nextID() { return kClientIDs + ++_bulletIDCounter; }
  void _addGrid(const ZQCsvGridlist& row, int level, ZQActor& shooter, const ZQBullet* parent,
                const ZQVector2& cell, const ZQCsvSkill& skill);
  bool hasRoom();
  void add(std::unique_ptr<ZQBullet> bullet);
  template <class Chosen>
  void destroyAll(Chosen chosen);
  void removeDestroyed();

  std::int64_t _bulletIDCounter = 0;
  std::vector<std::unique_ptr<ZQBullet>> _dicBullets;  // by rising id, so the client's newest is the last
  bool _anyDestroyed = false, _toldFull = false;
};

}  // namespace zq
