/*
 * Owns the live bullets and grids in one list sorted by id, which both the lookups and the room
 * count rely on. Skills of the client's actors enter through addBullet() and addGridList(), a
 * server's bullets through the view messages, and both kinds are taken from a pool and reset
 * before use. Ending a bullet only marks it; the next update() starts by giving the marked ones
 * back to the pool, so no object disappears while its own code is running.
 */
#include "ai/ZQBulletManager.h"

#include "actor/ZQActor.h"
#include "ai/AITables.h"
#include "ai/ZQCsvBullet.h"
#include "ai/ZQCsvGridlist.h"
#include "ai/ZQGrid.h"
#include "common/Log.h"
#include "common/ZQObjectManager.h"
#include "host/Bullets.h"
#include "host/Scene.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

const ZQCsvBullet* bulletRow(int id) { return ZQCsvBulletManager::Instance().getDataByBulletID(id); }
std::int64_t idOf(const std::unique_ptr<ZQBullet>& bullet) { return bullet->getID(); }

template <class Kind>
std::unique_ptr<Kind> take(std::int64_t id, const ZQCsvBullet& row, int level, std::int64_t shooter) {
  auto bullet = ZQObjectManager::Instance().popObject<Kind>();
  bullet->reset(id, row, level, shooter);
  return bullet;
}

// The host's part goes back first, because release() needs the id that the next reset()
// overwrites. The type then picks the pool, so that a grid is handed on under its own class.
void giveBack(std::unique_ptr<ZQBullet> bullet) {
  bullet->release();
  ZQObjectManager& pool = ZQObjectManager::Instance();
  if (bullet->getType() == EZQBulletType::Grid)
    pool.pushObject(std::unique_ptr<ZQGrid>(static_cast<ZQGrid*>(bullet.release())));
  else
    pool.pushObject(std::move(bullet));
}

std::optional<ZQVector2> posOf(const ZQActor* actor) {
  return actor ? std::optional(actor->getPos()) : std::nullopt;
}

// Nothing for a kind of skill that shoots no bullets.
std::optional<ZQBullet::Launch> findLaunch(int bullet, const ZQActor& shooter, const ZQBullet* parent,
                                           const ZQCsvSkill& skill, const ZQActor* target,
                                           const std::optional<ZQVector2>& targetPos) {
  const ZQVector2 source = parent ? parent->getPos() : shooter.getPos();
  ZQBullet::Launch launch{source, parent ? parent->getPosY() : shooter.getPosY(), source,
                          parent ? parent->getDir() : shooter.getDir()};
  // Only the shooter's direction is checked for zero, and it is replaced so that the bullet has
  // some way to go. A parent's is taken as it is.
  if (!parent && launch._bornDir == ZQVector2{}) {
    print(formatText("bullet : %d. bulletmanager getshooter dir invalid!", bullet));
    launch._bornDir = ZQBulletManager::getExceptionDir();
  }
  if (skill.iSkillType == ESkillType::Target) {
    // Without a target the shot is not cancelled: it starts at the source and goes the way the
    // source faces.
    if (!target) return launch;
    if (target->getPos() == source) printInfo("bullet %d starts on its target", bullet);
    launch._bornDir = ZQBulletManager::getDirection(source, target->getPos());
    return launch;
  }
  const int centre = skill.iCenterPosChoseType;
  if (skill.iSkillType != ESkillType::Range) return std::nullopt;
  if (centre == ECenterPosChoseType::Self) return launch;
  if (centre != ECenterPosChoseType::Target && centre != ECenterPosChoseType::Point) return std::nullopt;
  // An aimed range skill starts its bullet at the aim itself, heading on from the source: from (2,
  // 3) with the aim at (5, 7) it is born at (5, 7). The height stays the source's, and without an
  // aim the launch is left at the source.
  if (const auto aim = centre == ECenterPosChoseType::Target ? posOf(target) : targetPos) {
    launch._bornPos = *aim;
    launch._bornDir = ZQBulletManager::getDirection(source, *aim);
  }
  return launch;
}

// Stricter than findLaunch(): a missing target or point gives no centre, and with it no grid at
// all, instead of falling back to the source.
std::optional<ZQVector2> findGridCentre(const ZQActor& shooter, const ZQBullet* parent,
                                        const ZQCsvSkill& skill, const ZQActor* target,
                                        const std::optional<ZQVector2>& targetPos) {
  const auto require = [&](const std::optional<ZQVector2>& centre, const char* complaint) {
    if (!centre) print(formatText(complaint, skill.iSkillID));
    return centre;
  };
  if (skill.iSkillType == ESkillType::Target)
    return require(posOf(target), "skillID : %d ZQBulletManager.addGridList target null!");
  if (skill.iSkillType != ESkillType::Range) return std::nullopt;
  switch (skill.iCenterPosChoseType) {
    case ECenterPosChoseType::Self:
      return parent ? parent->getPos() : shooter.getPos();
    case ECenterPosChoseType::Target:
      return require(posOf(target), "skillID : %d ZQBulletManager.addGridList ECenterPosChoseType.Target!");
    case ECenterPosChoseType::Point:
      return require(targetPos, "skillID : %d ZQBulletManager.addGridList ECenterPosChoseType.Point!");
    default:
      return std::nullopt;
  }
}

// Turns the shooter to the nearest axis, and gives that axis. A diagonal belongs to +z where it can, then to
// -x, then to -z.
ZQVector2 faceNearestAxis(ZQActor& shooter) {
  // A facing made from a diagonal's angle misses it in the last digits.
  double angle = std::round(shooter.getDir().getAngle() * 1e6) / 1e6;
  // Brings the angle into the range that the next comparisons expect: -90 becomes 270, which gives
  // 3 quarters and the axis (0, -1).
  if (angle < 0) angle += 360;
  constexpr ZQVector2 kAxes[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}};
  const int quarters = angle < 45 || angle > 315 ? 0 : angle <= 135 ? 1 : angle <= 225 ? 2 : 3;
  shooter.setDir(90 * quarters);
  return kAxes[quarters];
}

}  // namespace

ZQBulletManager::ZQBulletManager() = default;
ZQBulletManager::~ZQBulletManager() = default;

void ZQBulletManager::addBullet(int bulletID, int level, ZQActor& shooter, const ZQBullet* parent,
                                const ZQCsvSkill& skill, const ZQActor* target,
                                const std::optional<ZQVector2>& targetPos) {
  if (!hasRoom()) return;
  const std::int64_t id = nextID();
  const auto launch = findLaunch(bulletID, shooter, parent, skill, target, targetPos);
  const ZQCsvBullet* row = bulletRow(bulletID);
  // The host is asked last, so that nothing fails while it holds an object.
  HostBullet* host = launch && row ? CS_AddBullet(id) : nullptr;
  if (!host) return;
  auto bullet = take<ZQBullet>(id, *row, level, shooter.getID());
  // Must come before init(), which reads the target id to choose whom a tracing bullet follows.
  if (target) bullet->setTargetID(target->getID());
  bullet->init(*host, *launch);
  add(std::move(bullet));
  shooter.getActorSkill().addSummonObject(ESummonObjectType::Bullet, id, skill);
}

// False means that no centre was found. True does not promise any grid, since _addGrid() may still
// refuse each cell.
bool ZQBulletManager::addGridList(int list, int level, ZQActor& shooter, const ZQBullet* parent,
                                  const ZQCsvSkill& skill, const ZQActor* target,
                                  const std::optional<ZQVector2>& targetPos) {
  const auto centre = findGridCentre(shooter, parent, skill, target, targetPos);
  if (!centre) return false;
  // Cells are whole numbers, and floor keeps negative ones consistent: (3.7, -1.2) belongs to cell
  // (3, -2).
  const ZQVector2 middle{std::floor(centre->fX), std::floor(centre->fY)};
  const auto batches = AITables::Instance().getGridList(list);
  // Patterns are drawn for a shooter who faces +z.
  const bool follows = !batches.empty() && batches.front().row->bIsFollowDir;
  // The first batch decides for the whole list, and following also turns the shooter. If it then
  // faces (1, 0), right is (0, -1), and a cell drawn at (1, 2) lands at (2, -1) from the middle.
  const ZQVector2 ahead = follows ? faceNearestAxis(shooter) : ZQVector2{0, 1}, right{ahead.fY, -ahead.fX};
  for (const GridBatch& batch : batches)
    for (const ZQVector2& offset : batch.cells)
      _addGrid(*batch.row, level, shooter, parent, middle + right * offset.fX + ahead * offset.fY, skill);
  return true;
}

void ZQBulletManager::_addGrid(const ZQCsvGridlist& batch, int level, ZQActor& shooter,
                               const ZQBullet* parent, const ZQVector2& cell, const ZQCsvSkill& skill) {
  // Room is checked for each cell, so a pattern may be placed in part when the list fills up.
  if (!hasRoom()) return;
  // The height check compares the ground under the parent bullet with the ground of the cell. A
  // grid cast by the shooter directly skips it.
  if (parent && !ZQSkillManager::Instance().meetHeightDiff(
                    skill, parent->getTerrainY() - CS_GetTerrainY(cell.fX, cell.fY)))
    return;
  const std::int64_t id = nextID();
  const ZQCsvBullet* row = bulletRow(batch.iBulletID);
  if (!row) return;
  auto grid = take<ZQGrid>(id, *row, level, shooter.getID());
  grid->setGrid(cell.fX, cell.fY);
  grid->setShowDelay(batch.iDelay);
  grid->init();
  add(std::move(grid));
  shooter.getActorSkill().addSummonObject(ESummonObjectType::Bullet, id, skill);
}

bool ZQBulletManager::hasRoom() {
  // The client's ids start at kClientIDs, so in the sorted list they form the tail, and its length
  // is their count. A server's bullets lie before it and use up no room; those marked as ended
  // still count until they are removed.
  const auto own = std::ranges::lower_bound(_dicBullets, kClientIDs, {}, idOf);
  if (_dicBullets.end() - own < kMostBullets) return true;
  // The flag keeps a full list from logging again at each refused bullet.
  if (!std::exchange(_toldFull, true)) printError("no room for more than %d bullets", kMostBullets);
  return false;
}

void ZQBulletManager::add(std::unique_ptr<ZQBullet> bullet) {
  const auto place = std::ranges::lower_bound(_dicBullets, bullet->getID(), {}, idOf);
  _dicBullets.insert(place, std::move(bullet));
}

ZQBullet* ZQBulletManager::findBulletByID(std::int64_t id) const {
  const auto at = std::ranges::lower_bound(_dicBullets, id, {}, idOf);
  // The search gives the first id that is not smaller, which may be another bullet's, hence the
  // comparison.
  return at != _dicBullets.end() && idOf(*at) == id ? at->get() : nullptr;
}

void ZQBulletManager::preUpdate() {
  for (const auto& bullet : _dicBullets) bullet->preUpdate();
}

void ZQBulletManager::update() {
  // Done before the walk, so nothing is erased during it. The walk goes by index because a skill
  // cast in it can insert into the list, which would break iterators.
  removeDestroyed();
  // Those born meanwhile come behind the count, and wait for the next pass.
  for (std::size_t i = 0, count = _dicBullets.size(); i < count; ++i) _dicBullets[i]->update();
}

void ZQBulletManager::destroyBullet(std::int64_t id) {
  ZQBullet* bullet = findBulletByID(id);
  if (!bullet) return;
  // Marking is enough here, as destroy() has already played the end when it calls this. The bullet
  // stays in the list, and findBulletByID() still finds it until the next removal.
  bullet->drop();
  _anyDestroyed = true;
}

void ZQBulletManager::removeDestroyed() {
  // The flag spares the scan when nothing has ended.
  if (!std::exchange(_anyDestroyed, false)) return;
  // Moving a bullet out leaves a null in its place. The nulls are erased together afterwards,
  // which keeps the others in order.
  for (auto& bullet : _dicBullets)
    if (bullet->hasDestroyed()) giveBack(std::move(bullet));
  std::erase(_dicBullets, nullptr);
}

// What their dead skills shoot would outlive the shooter or the map: it ends too, and shoots no more.
template <class Chosen>
void ZQBulletManager::destroyAll(Chosen chosen) {
  // With three bullets at the start, one shot by a dead skill lands at index 3. The loop reads the
  // size anew, so it gets there too, but 3 is not below 3 and its own dead skill is not cast.
  const std::size_t before = _dicBullets.size();
  for (std::size_t i = 0; i < _dicBullets.size(); ++i)
    if (chosen(*_dicBullets[i])) _dicBullets[i]->destroy(i < before);
}

void ZQBulletManager::onRemoveActor(std::int64_t actor) {
  // A server's bullets have 0 as their shooter, so without this check an actor id of 0 would end
  // all of them.
  if (actor != 0) destroyAll([actor](const ZQBullet& bullet) { return bullet.getShooterID() == actor; });
}

void ZQBulletManager::removeAllBullet() {
  destroyAll([](const ZQBullet&) { return true; });
}

void ZQBulletManager::onBulletEnterViewNtfG2C(const BulletEnterViewNtfG2C& msg) {
  const std::int64_t id = msg.id();
  const ZQCsvBullet* row = bulletRow(msg.csvid());
  const ZQVector2 pos{msg.posx(), msg.posy()}, aim{msg.targetx(), msg.targety()};
  // One sum tests all five numbers, since a NaN or an infinity in any of them makes it non-finite.
  if (!row || !std::isfinite(pos.lengthSqr() + aim.lengthSqr() + msg.height())) return;
  if (const ZQBullet* known = findBulletByID(id)) {
    // A bullet that is still alive is left as it is, and the repeated message has no effect.
    if (!known->hasDestroyed()) return;
    // It left the view and came back within one frame.
    const auto at = std::ranges::lower_bound(_dicBullets, id, {}, idOf);
    // It can't wait for removeDestroyed(): the newcomer has the same id, and a later release()
    // would remove the newcomer's host object by that id.
    giveBack(std::move(*at));
    _dicBullets.erase(at);
  }

  if (row->iBulletType == EZQBulletType::Grid) {
    // Level 1 and shooter 0 mark it as a server's, so it casts no skills here.
    auto grid = take<ZQGrid>(id, *row, 1, 0);
    grid->setServerPos(pos);
    grid->init();
    return add(std::move(grid));
  }
  HostBullet* host = row->iBulletType == EZQBulletType::Bullet ? CS_AddBullet(id) : nullptr;
  if (!host) return;
  auto bullet = take<ZQBullet>(id, *row, 1, 0);
  // Must come before setPos() and setDir(), which do nothing while there is no host object.
  bullet->init(*host);
  bullet->setPos(pos.fX, msg.height(), pos.fY);
  // For these the server names a point, for the others the direction itself.
  const bool traces =
      row->iMoveType == EBulletMoveType::TraceSelect || row->iMoveType == EBulletMoveType::TraceRandom;
  // With the bullet at (2, 3) and the named point at (5, 7) the direction is (3, 4).
  bullet->setDir(traces ? aim - pos : aim);
  bullet->setTargetID(msg.targetid().value());
  // Replaces the table's full life time, set by the reset in take(), with what is left of it: 1500
  // becomes 1.5 seconds.
  bullet->setLifeTime(msg.lefttime() * 0.001);
  add(std::move(bullet));
}

void ZQBulletManager::onBulletExitViewNtfG2C(const BulletExitViewNtfG2C& msg) {
  // Having no shooter, the bullet plays its dead effect but casts no dead skill. An unknown id is
  // ignored.
  if (ZQBullet* bullet = findBulletByID(msg.id())) bullet->destroy();
}

}  // namespace zq
