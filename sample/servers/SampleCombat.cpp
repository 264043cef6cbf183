/*
 * Decides fights: what a cast costs, whom it strikes, which statuses it leaves and who dies or
 * revives. A request goes from onCast() to collect() or to begin(), and from there to resolve(),
 * at once or after the singing. A monster struck this way answers through strikeBack(), whose
 * casts take the same way by begin() and resolve(). Positions, mana and rage are read from the
 * client's actors, while hit points taken from monsters are noted here. Timers compare a visit
 * count or a serial, so that those overtaken by events do nothing.
 */
#include "sample/servers/SampleCombat.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQCsvCollection.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "csvtable/Columns.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/skill_protocol.h"
#include "sample/servers/SampleSkills.h"
#include "sample/servers/SampleTasks.h"
#include "sample/servers/SampleWorld.h"
#include "skill/ZQCsvReviveCost.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQCsvStatus.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// The bite is for common monsters. Bosses take turns with the two others.
constexpr int kBite = 9001, kBossSkills[] = {9002, 9003};
constexpr double kStrikeInterval = 2, kCorpseTime = 3, kReviveGrace = 3;
constexpr int kNormalDamage = 15, kSkillDamage = 25, kDamagePerLevel = 5, kBossFactor = 2;
constexpr int kMaxRage = 100, kRagePerHit = 10, kAttackSpeed = 100;

const SampleFeature::Entry entry = SampleFeature::enter<SampleCombat>("skill fights");

ZQActor* find(std::int64_t id) { return ZQActorManager::Instance().findActorByID(id); }
const ZQCsvSkill* skillRow(int skill) { return ZQCsvSkillManager::Instance().getDataBySkillID(skill); }
// Statuses are looked up at level 1 throughout, so each of them needs a row for that level.
const ZQCsvStatus* statusRow(int status) {
  return ZQCsvStatusManager::Instance().getDataByStatusID_Lv(status, 1);
}
double distance(const ZQActor& actor, const ZQVector2& point) { return (actor.getPos() - point).length(); }
// Effects are numbered from 1: effect 1 is bit 0, effect 3 gives the mask 4.
std::uint32_t bitOf(int effect) { return 1u << (effect - 1); }
void tell(const Record& message) { HeadlessServer::Instance().send(message); }

// Decides whether resolve() strikes anybody. A skill without enemies among its targets still gets
// its reply and its buffs.
bool harms(const ZQCsvSkill& skill) {
  return std::ranges::count(skill.listITargetType, ESkillTargetType::Enemy) > 0;
}

void sendError(int error) {
  SkillErrorAckG2C ack;
  ack.set_errorinf(error);
  tell(ack);
}

void sendMP(double mp) {
  MPChangeNtfG2C ntf;
  ntf.set_charid(Int64(player().getID()));
  ntf.set_curmp(static_cast<int>(mp));
  tell(ntf);
}

void sendRage(double rage) {
  RageChangeNtfG2C ntf;
  // Capped here, so callers may simply add: 95 + 10 goes out as 100.
  ntf.set_currage(std::min(static_cast<int>(rage), kMaxRage));
  tell(ntf);
}

void sendExit(std::int64_t actor) {
  ExitSightNtfG2C ntf;
  ntf.add_charid(Int64(actor));
  tell(ntf);
}

// Of the revive with this number.
int revivePrice(int number) {
  // Takes the first row whose count reaches the number, so the rows have to be sorted by count.
  // With rows for 1, 3 and 5, the fourth revive costs what the row for 5 says. Beyond the last row
  // its price stays, and an empty table gives 0.
  const auto& prices = ZQCsvReviveCostManager::Instance();
  int price = 0;
  for (int i = 1; i <= prices.getDatasCount(); ++i) {
    price = prices.getDataByCsvIndex(i)->iCostBindGold;
    if (prices.getDataByCsvIndex(i)->iReviveCount >= number) break;
  }
  return price;
}

}  // namespace

void SampleCombat::serve() {
  on([this](const DoSkillReqC2G& req) { onCast(req); });
  on([this](const ReliveReqC2G& req) { revive(req.relivetype()); });
}

void SampleCombat::addLines(Terminal& terminal) {
  terminal.add("status STATUS", "the server puts that buff on you", [this](int status) {
    return addStatus(role().id, status) || refuse("there is no such status");
  });
}

void SampleCombat::fillRole(RoleData& data) {
  for (const auto& [type, value] : {std::pair(ECharAttr::CharAttr_MaxRage, kMaxRage),
                                    std::pair(ECharAttr::CharAttr_AttackSpeed, kAttackSpeed)}) {
    AttributeData attribute = data.mutable_battleinfo().add_attrdata();
    attribute.set_attrtype(type);
    attribute.set_attrvalue(value);
  }
  // A short break revives nobody.
  if (player().isDead() && !ZQGameClient::Instance().isSingleMode()) data.mutable_battleinfo().set_curhp(0);
}

void SampleCombat::onEnterWorld() { tellRevivePrice(); }

void SampleCombat::onEnterMap(int) {
  // Raised before onPlayerKilled() below, whose timer has to carry the new count. Whatever later()
  // still holds from the previous map is dropped by this.
  ++_visit;
  // The notes about monsters belong to the map that was left. Statuses are kept, as they go along.
  _hp.clear();
  _angry.clear();
  _sings.clear();
  // Who has come here dead waits anew.
  if (player().isDead()) onPlayerKilled();
}

void SampleCombat::later(double seconds, std::function<void()> call) {
  // Remembers the visit at the time of the call, for steps that make sense only on the same map.
  HeadlessHost::Instance().later(seconds, [this, call, visit = _visit] {
    if (visit == _visit) call();
  });
}

// Prefers the value noted here, since the client's actor may not have taken in the last blow yet.
// An actor nobody has hit has no note.
int SampleCombat::hpOf(const ZQActor& actor) const {
  const auto known = _hp.find(actor.getID());
  return known == _hp.end() ? actor.getHP() : known->second;
}

void SampleCombat::onCast(const DoSkillReqC2G& req) {
  const ZQCsvSkill* skill = skillRow(req.skillid());
  if (!skill) return sendError(ESkillErrorInf::eSkillEr_Not_Exist);
  const ZQActor* target = find(req.dstid().value());
  // An id of 0 means a cast without a target, which is allowed. Only an id that leads to nobody is
  // an error.
  if (req.dstid().value() != 0 && !target) return sendError(ESkillErrorInf::eSkillEr_Target_Not_Exist);
  if (target && hpOf(*target) <= 0) return sendError(ESkillErrorInf::eSkillEr_Target_Dead);
  if (player().getMP() < skill->iMPUse) return sendError(ESkillErrorInf::eSkillEr_Not_Enough_MP);

  const int level = SampleSkills::Instance().levelOf(skill->iSkillID);
  // A normal attack at level 2 does 15 + 10 = 25, another skill at level 3 does 25 + 15 = 40.
  const int damage = (skill->bNormalAttack ? kNormalDamage : kSkillDamage) + level * kDamagePerLevel;
  const Cast cast{role().id, skill, level, req.dstid().value(), {req.targetx(), req.targety()}, damage};
  // Leaves before the costs, so gathering takes no mana or rage and starts no cooldown.
  if (skill->iSkillType == ESkillType::Collection) return collect(cast);

  // Costs and cooldown are due when the cast begins. If the singing is cut, cutSing() gives
  // nothing back.
  if (skill->iMPUse > 0) sendMP(player().getMP() - skill->iMPUse);
  if (skill->bCostRage) sendRage(0);
  if (skill->iCD > 0 && !skill->bNormalAttack) {
    SkillCDNtfG2C ntf;
    ntf.set_skillid(skill->iSkillID);
    ntf.set_lasttime(skill->iCD);
    send(ntf);
  }
  begin(cast);
}

void SampleCombat::collect(const Cast& cast) {
  const ZQActor* source = find(cast.target);
  // What can be gathered is an actor whose table id has a row in the collection table.
  const auto* row =
      source ? ZQCsvCollectionManager::Instance().getDataByMonsterID(source->getCsvID()) : nullptr;
  if (!row) return sendError(ESkillErrorInf::eSkillEr_Target_Error_Type);
  // Both messages have the same three fields, so one generic function fills either.
  const auto name = [cast](auto ntf) {
    ntf.set_srcid(Int64(cast.caster));
    ntf.set_dstid(Int64(cast.target));
    ntf.set_skillid(cast.skill->iSkillID);
    return ntf;
  };
  send(name(CollectStartNtfG2C()));
  CollectFinishNtfG2C finish = name(CollectFinishNtfG2C());
  // The hit points of a source count how often it can be gathered: with 3 left, this time reports
  // 2. It is noted at once, though the messages about the end wait for the duration.
  const int left = hpOf(*source) - 1;
  _hp[cast.target] = left;
  finish.set_leftcollecttimes(left);
  // The table id is taken now, because the actor may be gone when the step runs.
  later(row->fDuration, [finish, monster = source->getCsvID()] {
    send(finish);
    SampleTasks::Instance().onSpent(monster);
  });
  if (left == 0) later(row->fDuration + kCorpseTime, [cast] { sendExit(cast.target); });
}

void SampleCombat::begin(const Cast& cast) {
  if (cast.skill->iIntonateType == EIntonateType::None) return resolve(cast);
  SkillCallActionAckG2C ack;
  ack.set_skillid(cast.skill->iSkillID);
  ack.set_skilllevel(cast.level);
  ack.set_srcid(Int64(cast.caster));
  ack.set_dstid(Int64(cast.target));
  ack.set_posx(cast.pos.fX);
  ack.set_posy(cast.pos.fY);
  send(ack);
  // A new singing replaces the caster's earlier one. The timer of that one then finds another
  // serial and doesn't strike.
  _sings[cast.caster] = {cast.skill->iSkillID, ++_serial};
  // The table gives milliseconds, later() takes seconds.
  later(cast.skill->iSkillTimeAll * 0.001, [this, cast, serial = _serial] {
    const auto sing = _sings.find(cast.caster);
    if (sing == _sings.end() || sing->second.serial != serial) return;
    _sings.erase(sing);
    resolve(cast);
  });
}

void SampleCombat::cutSing(std::int64_t caster) {
  // Taking the entry out is what stops the blow, as the timer in begin() then finds nothing. If
  // the caster wasn't singing, the client hears nothing.
  const auto sing = _sings.extract(caster);
  if (!sing) return;
  SkillCallCutAckG2C ack;
  ack.set_skillid(sing.mapped().skill);
  ack.set_attacker(Int64(caster));
  send(ack);
}

// Picks the targets when the blow lands, not when it was begun, so who has left the range or died
// during the singing is spared. All hits are put into one reply, and the second loop draws the
// consequences from that reply.
void SampleCombat::resolve(const Cast& cast) {
  const ZQCsvSkill& skill = *cast.skill;
  const bool byPlayer = cast.caster == role().id;
  std::vector<const ZQActor*> struck;
  ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
    // A range skill strikes around the chosen point and ignores the target, other skills reach
    // only the target.
    const bool reached = skill.iSkillType == ESkillType::Range
                             ? distance(actor, cast.pos) <= entryOf(skill.listFAOERange, 1)
                             : actor.getID() == cast.target;
    // The player strikes monsters, and monsters strike only the player.
    if (harms(skill) && reached && (byPlayer ? actor.isMonster() : actor.isMain()) && actor.canBeAttacked() &&
        hpOf(actor) > 0)
      struck.push_back(&actor);
  });

  SkillReplyAckG2C reply;
  reply.set_skillid(skill.iSkillID);
  reply.set_skilllevel(cast.level);
  reply.set_attacker(Int64(cast.caster));
  reply.set_targetid(Int64(cast.target));
  reply.set_skillposx(cast.pos.fX);
  reply.set_skillposy(cast.pos.fY);
  for (const ZQActor* actor : struck) {
    SkillHitData hit = reply.add_targetfighter();
    hit.set_targetid(Int64(actor->getID()));
    hit.set_showflag(EShowFlagType::NormalHurt);
    hit.set_changehp(-cast.damage);
    // The rest stops at 0 while the change shows the full damage: 40 against 30 hit points gives
    // -40 and 0.
    hit.set_hp(std::max(0, hpOf(*actor) - cast.damage));
  }
  send(reply);
  // Granted once for a cast, however many it strikes. A skill that spends rage earns none, or the
  // reset in onCast() would be undone.
  if (byPlayer && !struck.empty() && !skill.bCostRage) sendRage(player().getRage() + kRagePerHit);
  addStatus(cast.caster, skill.iAddBuffIDForMe);

  for (const SkillHitData& hit : reply.targetfighter()) {
    const std::int64_t id = hit.targetid().value();
    if (hit.hp() > 0)
      addStatus(id, skill.iTargetBuffID);
    else
      cutSing(id);
    // The player's hit points aren't noted, as his actor keeps them. A monster's blow has nothing
    // further to do here.
    if (!byPlayer) {
      if (hit.hp() == 0) onPlayerKilled();
      continue;
    }
    // Noted before anything else asks hpOf(), so a second cast can't hit a monster that is already
    // dead.
    _hp[id] = hit.hp();
    if (hit.hp() == 0) SampleTasks::Instance().onSpent(find(id)->getCsvID());
    if (hit.hp() == 0)
      later(kCorpseTime, [id] { sendExit(id); });
    else if (_angry.try_emplace(id, ++_serial).second)
      later(kStrikeInterval, [this, id, serial = _serial] { strikeBack(id, serial, 0); });
  }
}

void SampleCombat::strikeBack(std::int64_t id, int serial, int turn) {
  const auto fight = _angry.find(id);
  // The entry is gone or belongs to a newer fight, so this chain ends here.
  if (fight == _angry.end() || fight->second != serial) return;
  const auto* monster = static_cast<const ZQActorMonster*>(find(id));
  const ZQCsvMonster* row = monster ? monster->getDataCsv() : nullptr;
  // A monster that is gone, dead or farther away than it can see gives up. Removing the entry lets
  // the next blow make it angry again.
  if (!row || hpOf(*monster) <= 0 || distance(*monster, player().getPos()) > row->iRangeOnSight) {
    _angry.erase(fight);
    return;
  }
  const bool boss = monster->isBoss();
  // For a boss, even turns give the first skill of the pair and odd turns the second.
  const ZQCsvSkill* skill = skillRow(boss ? kBossSkills[turn % std::size(kBossSkills)] : kBite);
  // A stunned monster loses this turn, but the chain goes on below.
  if (skill && !isStunned(id))
    begin({id, skill, 1, role().id, player().getPos(), row->iPhyAtk * (boss ? kBossFactor : 1)});
  later(kStrikeInterval, [this, id, serial, turn] { strikeBack(id, serial, turn + 1); });
}

bool SampleCombat::addStatus(std::int64_t actor, int status) {
  const ZQCsvStatus* row = statusRow(status);
  if (!row) return false;
  // The number of ticks times their length: 5 ticks of 2000 give 10000 milliseconds.
  const int milliseconds = row->iKeepCounts * row->iInterTime;
  AddStatusAckG2C ack;
  ack.set_charid(Int64(actor));
  StatusData data = ack.mutable_statusinfo();
  data.set_statusid(status);
  data.set_level(row->iLv);
  data.set_count(1);
  data.set_remaintime(milliseconds);
  send(ack);
  // Adding a running status again puts a new serial here, so the earlier timer leaves the renewed
  // one alone.
  _statuses[actor][status] = ++_serial;
  sendEffects(actor);
  // Has to follow the entry in _statuses, from which isStunned() reads.
  if (isStunned(actor)) cutSing(actor);

  // The player takes buffs along to the next map.
  HeadlessHost::Instance().later(milliseconds * 0.001, [this, actor, status, serial = _serial] {
    auto& statuses = _statuses[actor];
    if (const auto on = statuses.find(status); on == statuses.end() || on->second != serial) return;
    statuses.erase(status);
    RemoveStatusAckG2C removal;
    removal.set_charid(Int64(actor));
    removal.set_statusid(status);
    send(removal);
    // The mask is worked out anew after the removal, so an effect that another status also gives
    // stays on.
    sendEffects(actor);
  });
  return true;
}

// Joins the effects of all running statuses. The rows needn't be checked, because addStatus()
// enters only statuses that have one.
std::uint32_t SampleCombat::effectsOn(std::int64_t actor) const {
  std::uint32_t mask = 0;
  if (const auto statuses = _statuses.find(actor); statuses != _statuses.end())
    for (const auto& [status, serial] : statuses->second)
      for (const int effect : statusRow(status)->listIEffectType) mask |= bitOf(effect);
  return mask;
}

bool SampleCombat::isStunned(std::int64_t actor) const {
  return effectsOn(actor) & bitOf(EStatusEffectType::Dizzy);
}

void SampleCombat::sendEffects(std::int64_t actor) {
  CharEffectFlagNtfG2C ntf;
  ntf.set_charid(Int64(actor));
  ntf.set_effectmask(effectsOn(actor));
  send(ntf);
}

void SampleCombat::onPlayerKilled() {
  // Without their entries the monsters' chains end at their next turn.
  _angry.clear();
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().csvWorldMap;
  if (!map) return;
  // The revive dialog closes without asking for anything: one who let it would lie there for good.
  later(map->fReviveTime + kReviveGrace, [this, death = ++_deaths] {
    if (death == _deaths) revive(EReliveType::EReliveType_Common);
  });
}

void SampleCombat::tellRevivePrice() {
  ReliveCostNtfG2C cost;
  cost.set_relivecost(revivePrice(role().revivals + 1));
  send(cost);
}

void SampleCombat::revive(int type) {
  const bool inPlace = type == EReliveType::EReliveType_Perfect;
  // Covers a repeated request as well as the timer, so nobody pays while alive.
  if (!player().isDead()) return;
  if (inPlace) {
    // Gold makes up for bound gold: the player has agreed to it.
    const std::int64_t price = revivePrice(role().revivals + 1), bound = std::min(price, role().lockGold);
    // At least 1, as it is divided by below. The gold is rounded up: with a price of 50, 20 bound
    // gold and a rate of 10, the missing 30 cost (30 + 9) / 10 = 3 gold.
    const std::int64_t rate = std::max(1, ZQConfig::Instance().nGoldToLockGold);
    if (!role().pay({{ZQConstants::LockGoldItemID, bound},
                     {ZQConstants::GoldItemID, (price - bound + rate - 1) / rate}}))
      return;
    ChangeReliveTimesNtfG2C times;
    // Counted before the price is told again, which is that of the next revive. Only revives in
    // place are counted.
    times.set_relivetimes(++role().revivals);
    send(times);
    tellRevivePrice();
  }
  CharReliveNtfG2C ntf;
  ntf.set_charid(Int64(role().id));
  send(ntf);
  sendMP(player().getMPMax());
  // Comes after the revive message, because onEnterMap() would start a new wait for a player who
  // arrives dead.
  if (!inPlace) SampleWorld::Instance().changeMap(SampleWorld::kTown);
}

}  // namespace zq
