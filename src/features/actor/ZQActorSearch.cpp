// Which actors are near a point, for a given purpose. Whatever the order asks for, arrival decides between
// equals, so that a search answers the same twice.
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "core/ZQConfig.h"
#include "core/ZQGlobals.h"
#include "skill/SkillConstants.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQSkillManager.h"

namespace zq {
namespace {

constexpr double kCell = 2;     // world units; bullets search little more than a step around them, each frame
// A fixed number, so a bucket can hold actors from cells far apart. Searches therefore compare
// column and row as well.
constexpr int kBuckets = 1024;  // cells share them
constexpr int kNobody = -1;
// Bounds coordinates before they become an int: 1e9 divided by the cell size still fits, where a
// larger value could overflow.
constexpr double kAnywhere = 1e9;

int cellOf(double value) {
  // Floor and not truncation, which would merge the cells on both sides of zero: -0.5 belongs to
  // cell -1 and 0.5 to cell 0.
  return static_cast<int>(std::floor(std::max(-kAnywhere, std::min(kAnywhere, value)) / kCell));
}
std::size_t bucketOf(int column, int row) {
  // Unsigned arithmetic lets the products wrap and keeps the remainder from being negative, also
  // for cells left of or below zero.
  return (static_cast<unsigned>(column) * 73856093u ^ static_cast<unsigned>(row) * 19349663u) % kBuckets;
}

double angleBetween(double a, double b) {
  const double difference = std::abs(a - b);
  // Takes the shorter way round: 350 and 10 differ by 340, which gives 20.
  return difference > 180 ? std::abs(360 - difference) : difference;
}

bool isWild(const ZQActor& actor) { return actor.isMonster() && actor.getOwnerID() == 0; }

// The caster, when the skill is for its enemies only.
const ZQActor* enemiesOf(const SkillOrigin& origin, const ZQCsvSkill& skill) {
  // A skill that lists a second target type gets null, since leaving out friends could then lose
  // valid targets.
  const auto& types = skill.listITargetType;
  return types.size() == 1 && types[0] == ESkillTargetType::Enemy ? &origin.caster : nullptr;
}

bool isCollection(const ZQActor& actor) {
  // The cast is valid for monsters only, so the type is tested first.
  return actor.isMonster() && static_cast<const ZQActorMonster&>(actor).isCollection();
}

double hpShare(const ZQActor& actor) {
  const int most = actor.getHPMax();
  // Without a maximum an actor counts as unhurt, which also avoids a division by zero.
  return most > 0 ? static_cast<double>(actor.getHP()) / most : 1;
}

// Whom a healer sees to first.
int needRank(const ZQActor& actor) {
  if (actor.isMain() || actor.isPlayer()) return 0;
  return actor.isPet() ? 1 : actor.isPartner() ? 2 : 3;
}

// The direction in which an area opens.
ZQVector2 areaAxis(const SkillOrigin& origin, const ZQVector2& centre) {
  ZQVector2 axis = centre - origin.pos;
  // With the centre on the caster itself there is no direction between them, so the facing
  // decides, and failing that the x axis. This way a zero vector is never normalized.
  if (axis == ZQVector2{}) axis = origin.dir;
  if (axis == ZQVector2{}) axis = {1, 0};
  return axis.normalized();
}

bool isInAngle(const ZQActor& target, const ZQVector2& centre, double axisAngle, double opening) {
  if (opening > 360) return true;
  const ZQVector2 way = target.getCachedPos() - centre;
  // The opening is split evenly about the axis: 90 admits targets less than 45 degrees to either
  // side.
  return angleBetween(axisAngle, way == ZQVector2{} ? 0 : way.getAngle()) < opening / 2;
}

bool isSkillTarget(const SkillOrigin& origin, const ZQActor& target, const ZQCsvSkill& skill) {
  ZQSkillManager& rules = ZQSkillManager::Instance();
  return rules.meetTargetType(skill, origin.caster, target) && target.canBeAttacked(&origin.caster) &&
         rules.meetHeightDiff(skill, origin.terrainY - target.getTerrainY());
}

}  // namespace

void ZQActorManager::Layer::clear() {
  stands.clear();
  // Also gives the table its size, so a layer has to be cleared before the first add or search.
  buckets.assign(kBuckets, kNobody);
}

void ZQActorManager::Layer::add(ZQActor& actor, std::size_t order) {
  const ZQVector2& pos = actor.getCachedPos();
  const int column = cellOf(pos.fX), row = cellOf(pos.fY);
  // Puts the new stand at the head of its bucket's chain. If stand 0 is there and stand 1 arrives,
  // the bucket holds 1 and stand 1 points on to 0. The size is read before the push, so it is the
  // index the new stand will get.
  const int next = std::exchange(buckets[bucketOf(column, row)], static_cast<int>(stands.size()));
  stands.push_back({&actor, order, pos, column, row, next});
}

// True as soon as one actor within the radius passes the test, which ends the search. A test that
// returns false throughout thus visits everybody in range, in no useful order. It works on
// positions copied when the grid was built.
template <class Test>
bool ZQActorManager::Layer::any(const ZQVector2& centre, double radius, Test test) const {
  const auto passes = [&](const Stand& stand) {
    const ZQVector2 way = stand.pos - centre;
    // A cheap check against the enclosing square spares most distant actors the square root.
    if (std::abs(way.fX) > radius || std::abs(way.fY) > radius) return false;
    const double distance = way.length();
    return distance <= radius && test(Near{stand.actor, stand.order, distance});
  };
  const int firstColumn = cellOf(centre.fX - radius), lastColumn = cellOf(centre.fX + radius);
  const int firstRow = cellOf(centre.fY - radius), lastRow = cellOf(centre.fY + radius);
  // Counted as a double, because a huge radius would overflow an int. Around (1, 1) a radius of 4
  // spans cells -2 to 2 both ways, so 25 cells; with fewer than 25 actors it is quicker to go
  // through them all.
  const double cells = (lastColumn - firstColumn + 1.0) * (lastRow - firstRow + 1.0);
  if (cells > static_cast<double>(stands.size())) return std::ranges::any_of(stands, passes);
  for (int row = firstRow; row <= lastRow; ++row)
    for (int column = firstColumn; column <= lastColumn; ++column)
      for (int at = buckets[bucketOf(column, row)]; at != kNobody; at = stands[at].next)
        if (stands[at].column == column && stands[at].row == row && passes(stands[at])) return true;
  return false;
}

// Sorts the actors into ownerless monsters and everybody else, so that a search can leave out the
// first group as a whole. Both layers and the samples are rebuilt from nothing.
void ZQActorManager::buildGrid() {
  _wild.clear();
  _others.clear();
  _wildSamples.clear();
  walk([this](ZQActor& actor, std::size_t order) {
    if (!isWild(actor)) return _others.add(actor, order);
    _wild.add(actor, order);
    const auto alike = [&](const ZQActor* other) {
      return other->getFactionID() == actor.getFactionID() && other->getPvpFaction() == actor.getPvpFaction();
    };
    // Two samples for each pair of factions are enough to judge the whole group. With two, at
    // least one is somebody else even when the searching monster is a sample itself.
    if (std::ranges::count_if(_wildSamples, alike) < 2) _wildSamples.push_back(&actor);
  });
  _gridReady = true;
}

// Searches the others first, then the ownerless monsters. These are skipped when enemiesOf is one
// of them and a friend of all samples, so a pack of one faction doesn't go through its own
// members. This only narrows the search: callers still have to check who is an enemy. Null
// searches everybody.
template <class Test>
bool ZQActorManager::anyNear(const ZQVector2& centre, double radius, const ZQActor* enemiesOf, Test test) {
  if (!_gridReady) buildGrid();
  if (_others.any(centre, radius, test)) return true;
  const bool amongFriends = enemiesOf && isWild(*enemiesOf) &&
                            std::ranges::all_of(_wildSamples, std::bind_front(&ZQActor::isFriend, enemiesOf));
  return !amongFriends && _wild.any(centre, radius, test);
}

// The result lives in _near and is overwritten by the next call, so a caller whose checks might
// search again must copy it first.
const std::vector<ZQActorManager::Near>& ZQActorManager::nearTo(const ZQVector2& centre, double radius,
                                                                const ZQActor* enemiesOf) {
  _near.clear();
  anyNear(centre, radius, enemiesOf, [this](const Near& one) {
    _near.push_back(one);
    // Never satisfied, so that the search goes on to the last actor in range.
    return false;
  });
  return _near;
}

// Nearest first, with the arrival order between equals. With `enemies` false it returns everybody
// who isn't an enemy, not just friends.
Scratch<ZQActor*> ZQActorManager::findActorsByRange(const ZQActor& actor, const ZQVector2& centre,
                                                    double radius, bool enemies) {
  Scratch<Near> found;
  for (const Near& one : nearTo(centre, radius, enemies ? &actor : nullptr))
    if (one.actor != &actor && one.actor->canBeAttacked() && actor.isEnemy(one.actor) == enemies)
      found.push_back(one);
  std::sort(found.begin(), found.end(), [](const Near& a, const Near& b) {
    return std::pair(a.distance, a.order) < std::pair(b.distance, b.order);
  });
  Scratch<ZQActor*> actors;
  for (const Near& one : found) actors.push_back(one.actor);
  return actors;
}

// Stops at the first match, so it is cheaper than asking findActorsByRange for a list.
bool ZQActorManager::isAnyActorInRange(const ZQActor& actor, const ZQVector2& centre, double radius,
                                       bool enemies) {
  return anyNear(centre, radius, enemies ? &actor : nullptr, [&](const Near& one) {
    return one.actor != &actor && actor.isEnemy(one.actor) == enemies && one.actor->canBeAttacked();
  });
}

// The one that `accept` takes with the least distance below the range. It is asked only about actors that
// would be the nearest.
template <class Accept>
ZQActor* ZQActorManager::nearest(const ZQVector2& centre, double range, Accept accept) {
  ZQActor* best = nullptr;
  // Paired with order 0, the range itself is excluded: an actor at exactly that distance doesn't
  // compare as less. Between two at distance 3, order 4 wins over order 7, whichever is met first.
  std::pair<double, std::size_t> least{range, 0};
  // A copy: accepting asks the host and the rules, which may search too.
  for (const Near& one : Scratch<Near>(nearTo(centre, range))) {
    if (std::pair(one.distance, one.order) >= least || !accept(*one.actor)) continue;
    least = {one.distance, one.order};
    best = one.actor;
  }
  return best;
}

ZQActor* ZQActorManager::findNearestActor(const ZQActor& actor, const ZQVector2& centre, double range,
                                          bool enemies, bool walkable) {
  return nearest(centre, range, [&](const ZQActor& target) {
    // The host is asked for a walkable line last, after the cheaper checks have passed.
    return &target != &actor && target.canBeAttacked() && actor.isEnemy(&target) == enemies &&
           (!walkable || CS_TryGetWalkableLine(centre, target.getCachedPos()).found);
  });
}

// Runs up to two searches with the same rules, one without pets and one among pets only. A target
// type outside the switch matches nobody, so the answer is null.
ZQActor* ZQActorManager::findNearestActorBySkillTargetType(const SkillOrigin& origin, double range,
                                                           int targetType, const ZQCsvSkill& skill) {
  const ZQActor& caster = origin.caster;
  const auto matches = [&](const ZQActor& target) {
    switch (targetType) {
      case ESkillTargetType::Teammate:
        return caster.isTeammate(&target);
      case ESkillTargetType::FriendFaction:
        return caster.isFriend(&target);
      case ESkillTargetType::SameFaction:
        return caster.getFactionID() == target.getFactionID();
      case ESkillTargetType::Enemy:
        return caster.isEnemy(&target);
      default:
        return false;
    }
  };
  const auto find = [&](bool pets) {
    return nearest(origin.pos, range, [&](const ZQActor& target) {
      return target.isPet() == pets && &target != &caster && target.canBeAttacked() &&
             !isCollection(target) && matches(target) &&
             ZQSkillManager::Instance().meetHeightDiff(skill, origin.terrainY - target.getTerrainY());
    });
  };
  // A pet is taken only when nobody else is in range.
  ZQActor* target = find(false);
  return target ? target : find(true);
}

Scratch<ZQActor*> ZQActorManager::chooseTargets(const std::vector<Near>& found,
                                                const ZQCsvSkill& skill) const {
  // The smallest key is chosen first, and the order closes each key to settle ties. For a healer,
  // a player at half health has (0, 0.5) and comes before a pet at a tenth with (1, 0.1).
  const auto key = [&](const Near& one) {
    switch (skill.iAOETargetOrderType) {
      case EAoeChooseType::HPPercent:
        return std::tuple(0, hpShare(*one.actor), one.order);
      case EAoeChooseType::Distance:
        return std::tuple(0, one.distance, one.order);
      case EAoeChooseType::Doctor:
        return std::tuple(needRank(*one.actor), hpShare(*one.actor), one.order);
      default:
        return std::tuple(0, 0.0, one.order);
    }
  };
  Scratch<std::pair<std::tuple<int, double, std::size_t>, ZQActor*>> ranked;
  for (const Near& one : found) ranked.emplace_back(key(one), one.actor);
  // Keeps the count within what was found: 5 wanted out of 3 gives 3, and 0 or a negative number
  // gives none. Only this front part gets sorted.
  const auto last = ranked.begin() + std::clamp<std::ptrdiff_t>(skill.iAOETargetNum, 0, std::ssize(ranked));
  std::partial_sort(ranked.begin(), last, ranked.end());
  Scratch<ZQActor*> actors;
  for (auto one = ranked.begin(); one != last; ++one) actors.push_back(one->second);
  return actors;
}

Scratch<ZQActor*> ZQActorManager::findActorsBySkillCircle(const SkillOrigin& origin, const ZQVector2& centre,
                                                          double radius, const ZQCsvSkill& skill) {
  const double axis = areaAxis(origin, centre).getAngle();
  // Copied, because the rules asked below might search and overwrite the shared list.
  Scratch<Near> found(nearTo(centre, radius, enemiesOf(origin, skill)));
  std::erase_if(found, [&](const Near& one) {
    return !isInAngle(*one.actor, centre, axis, skill.iAOEAngle) || !isSkillTarget(origin, *one.actor, skill);
  });
  return chooseTargets(found, skill);
}

// The rectangle is centred on `centre`, with its length along the line from the caster. Candidates
// come from the circle around it and are then cut down to the rectangle, the angle and the skill's
// rules.
Scratch<ZQActor*> ZQActorManager::findActorsBySkillRect(const SkillOrigin& origin, const ZQVector2& centre,
                                                        double length, double width,
                                                        const ZQCsvSkill& skill) {
  const ZQVector2 axis = areaAxis(origin, centre);
  const ZQVector2 ahead = axis * (length / 2), aside = ZQVector2{-axis.fY, axis.fX} * (width / 2);
  // Half the diagonal reaches the corners: a length of 6 and a width of 8 give 3 and 4, so a
  // radius of 5.
  Scratch<Near> found(nearTo(centre, (ahead + aside).length(), enemiesOf(origin, skill)));
  std::erase_if(found, [&](const Near& one) {
    // The corners are passed in turn around the rectangle.
    return !ZQGlobals::isIntersectPointSquare(one.actor->getCachedPos(), centre + ahead - aside,
                                              centre + ahead + aside, centre - ahead + aside,
                                              centre - ahead - aside) ||
           !isInAngle(*one.actor, centre, axis.getAngle(), skill.iAOEAngle) ||
           !isSkillTarget(origin, *one.actor, skill);
  });
  return chooseTargets(found, skill);
}

ZQActor* ZQActorManager::tabFindTarget() {
  const ZQActorMain& main = ZQActorMain::Instance();
  const ZQVector2 pos = main.getCachedPos();
  return nearest(pos, SkillConstants::FindRange, [&](const ZQActor& target) {
    // The current selection is left out, so repeated calls switch between the two nearest enemies.
    // If it is the only one in range, the answer is null.
    return !target.isPet() && !target.isMain() && target.getID() != main.getSelectActorID() &&
           !isCollection(target) && target.canBeAttacked() && main.isEnemy(&target) &&
           CS_TryGetWalkableLine(pos, target.getCachedPos()).found;
  });
}

// Whether auto combat may take this candidate from `pos`. The host's line check comes last because
// the other conditions can rule a candidate out without it.
bool ZQActorManager::matchAutoCombat(const ZQActor& candidate, const ZQVector2& pos) const {
  const ZQActorMain& main = ZQActorMain::Instance();
  if (candidate.isMain() || isCollection(candidate) || !candidate.canBeAttacked() ||
      !main.isEnemy(&candidate))
    return false;
  if (std::abs(candidate.getPosY() - main.getPosY()) >= ZQConfig::Instance().fAutoCombatH) return false;
  // The way to a task's monster ends on its very spot, from where the host finds no line to it.
  if (candidate.getCachedPos() == pos) return true;
  const WalkableAnswer way = CS_TryGetWalkableLineSameHeight(pos, candidate.getCachedPos());
  // A line that was found but ends short of the candidate isn't enough; it has to end on its exact
  // position.
  return way.found && way.pos == candidate.getCachedPos();
}

// `centre` and `radius` bound the area in which targets are taken, while distances for ranking are
// measured from the player. The attackers are tried first, and the area is searched only if none
// of them qualifies.
ZQActor* ZQActorManager::findActorByAutoCombat(const ZQVector2& centre, double radius, int prefer,
                                               const std::vector<std::int64_t>& attackers) {
  const ZQVector2 pos = ZQActorMain::Instance().getCachedPos();
  const auto isPreferred = [prefer](const ZQActor& actor) {
    return (prefer == EAutoSkillPreferTarget::Player && actor.isPlayer()) ||
           (prefer == EAutoSkillPreferTarget::Monster && actor.isMonster());
  };
  const auto choose = [&](auto key, const auto& candidates) {
    ZQActor* best = nullptr;
    for (ZQActor* actor : candidates) {
      // An attacker that is gone by now comes as null and is passed over.
      if (!actor || (actor->getCachedPos() - centre).length() > radius) continue;
      // Only a candidate that would beat the best so far goes on to matchAutoCombat, which may ask
      // the host.
      if (best && key(*actor) >= key(*best)) continue;
      if (matchAutoCombat(*actor, pos)) best = actor;
    }
    return best;
  };
  const auto distance = [&](const ZQActor& actor) { return (actor.getCachedPos() - pos).length(); };

  // Who attacked comes first: of the preferred kind, then the weakest.
  Scratch<ZQActor*> candidates;
  for (const std::int64_t id : attackers) candidates.push_back(findActorByID(id));
  if (ZQActor* attacker = choose(
          [&](const ZQActor& actor) {
            // False sorts before true, hence the negation. A preferred attacker with 900 HP comes
            // before another with 10, as HP counts only within the same group.
            return std::tuple(!isPreferred(actor), actor.getHP(), distance(actor));
          },
          candidates))
    return attacker;
  // A player who left the area isn't called back to it for just anybody.
  candidates.clear();
  for (const Near& one : nearTo(centre, radius))
    if (isPreferred(*one.actor) || distance(*one.actor) < radius * 2) candidates.push_back(one.actor);
  return choose([&](const ZQActor& actor) { return std::pair(!isPreferred(actor), distance(actor)); },
                candidates);
}

// The nearest to the player among monsters of one table ID inside the area. The search circle lies
// around the player with twice the radius, so with a radius of 10 a player 30 or more units from
// the centre finds nothing.
ZQActor* ZQActorManager::findActorByAutoCombatWithTaskMonsterFilter(const ZQVector2& centre, double radius,
                                                                    int monster) {
  const ZQVector2 pos = ZQActorMain::Instance().getCachedPos();
  return nearest(pos, radius * 2, [&](const ZQActor& target) {
    return target.getCsvID() == monster && (target.getCachedPos() - centre).length() <= radius &&
           matchAutoCombat(target, pos);
  });
}

}  // namespace zq
