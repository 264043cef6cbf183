/*
 * Keeps the conditions behind the badges and decides when to evaluate them. Features register
 * through updateCondition, which evaluates at once and stores the result; later questions read
 * that result unless they ask for a recheck. Changes arrive as reported reasons and item counts,
 * or are found by comparing snapshots. updateRP turns them into due systems, evaluates those that
 * are open and hands the lit buttons to the main screen. init starts the timer and must run before
 * the cycles; reset stops it and forgets the rest.
 */
#include "shared/ZQRPManager.h"

#include "activity/ZQActivity.h"
#include "actor/ZQActorMain.h"
#include "common/Scratch.h"
#include "core/ZQGameClient.h"
#include "fashion/ZQHonararyTitle.h"
#include "item/ZQPackageMain.h"
#include "league/ZQLeague.h"
#include "league/uileaguemain.h"
#include "mainscreen/mainscreen.enums.h"
#include "mainscreen/uimainsystembutton.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "protocol/item_define.h"
#include "relation/ZQRedPacket.h"
#include "shared/ZQGameModule.h"
#include "trade/ZQAuction.h"

namespace zq {

template class Singleton<ZQRPManager>;

namespace {

constexpr double kCycleTime = 5;

// kFightPower can take the lowest bit as long as no RPReason has the value 0. updateRP sets it
// from the snapshot.
constexpr unsigned kMoney = 1u << RPReason::Money, kLevel = 1u << RPReason::Level,
                   kItem = 1u << RPReason::Item, kTime = 1u << RPReason::Time,
                   kEnergy = 1u << RPReason::ActivityEnergy,
                   kPartners = 1u << RPReason::PartnerChange | 1u << RPReason::PartnerItem |
                               1u << RPReason::PartnerStory,
                   kNotice = 1u << RPReason::MsgNotify, kFashion = 1u << RPReason::FashionChange,
                   kFightPower = 1u;  // which no feature reports

// The button of the main screen that a system lights, in the hub's own badge too, the module that must be
// open for it, and the changes after which a cycle looks at it again; 0 for none. What no cycle looks at is
// evaluated when its feature asks.
struct System {
  int id, button, module;
  unsigned reasons;
};
using Button = EMainSystemButton;
using Module = ZQGameModuleID;
// An id has to lie below 64, since updateRP keeps a bit for each system in the 64 bits of _due.
constexpr System kSystems[] = {
    {RPSystem::EquipOn, Button::Equip, Module::Equip, kLevel | kItem},
    {RPSystem::EquipStrengthen, Button::Equip, Module::Equip_Strengthen, kMoney | kLevel | kItem},
    {RPSystem::EquipGem, Button::Equip, Module::Equip_Gem, kMoney | kLevel | kItem},
    {RPSystem::SkillLevelup, Button::Skill, Module::Skill, kMoney | kLevel},
    {RPSystem::SkillAdvance, 0, Module::Skill, kMoney | kItem},
    {RPSystem::TalentLevelup, Button::Skill, Module::Skill, kMoney},
    {RPSystem::PetStrength, Button::Pet, Module::Pet_Strengthen, kItem},
    {RPSystem::PetSkillLevelup, 0, Module::Pet, kMoney | kItem},
    {RPSystem::PetAddExp, Button::Pet, Module::Pet, kItem},
    {RPSystem::PetSetFree, Button::Pet, Module::Pet, kMoney | kItem},
    {RPSystem::PartnerSystem, Button::Partner, Module::Partner, kLevel | kPartners},
    {RPSystem::PartnerInfo, Button::Partner, Module::Partner, 0},
    {RPSystem::PartnerLottery, Button::Partner, Module::Partner_Lottery, kTime},
    {RPSystem::PartnerStory, Button::Partner, Module::Partner, 0},
    {RPSystem::PartnerTask, Button::Partner, Module::Partner_Task, 0},
    {RPSystem::HonoraryTitle, Button::HonorTitle, Module::HonorTitle, kItem | kFightPower},
    {RPSystem::HonoraryEffect, Button::HonorTitle, Module::HonorTitle, kItem},
    {RPSystem::Recycle, 0, Module::Recycle, kTime},
    {RPSystem::Produce, 0, Module::Produce, kEnergy},
    {RPSystem::LeagueApply, Button::League, Module::League, kNotice},
    {RPSystem::EquipRecast, Button::SubPackage, Module::Equip_Recast, kMoney | kItem},
    {RPSystem::NewEvent, Button::NewEvent, Module::NewEvent, kLevel},
    {RPSystem::Fashion, Button::Fashion, Module::Fashion, kFashion},
    {RPSystem::EquipGemCompose, Button::Equip, 0, kMoney | kLevel | kItem},
    {RPSystem::LeagueSign, Button::League, Module::League, 0},
    {RPSystem::LeagueRedPacket, Button::League, Module::League, 0},
    {RPSystem::ManorAward, 0, Module::House, 0},
    {RPSystem::LeagueShop, Button::League, Module::League, 0},
    {RPSystem::LeagueSalary, Button::League, Module::League, 0},
    {RPSystem::LeagueDonate, Button::League, Module::League, 0},
    {RPSystem::Journey, Button::Journey, Module::Journey, 0},
    {RPSystem::JourneyPoint, 0, Module::Journey, 0},
    {RPSystem::EquipCheckup, Button::SubPackage, Module::Equip_Recast, 0},
    {RPSystem::LeagueAchievement, Button::League, Module::League, 0},
    {RPSystem::SkillSet, Button::Skill, Module::Skill, 0},
    {RPSystem::Award, Button::Award, Module::Award, kLevel},
};

const System* findSystem(int id) {
  const auto at =
      std::find_if(std::begin(kSystems), std::end(kSystems), [&](const System& s) { return s.id == id; });
  return at == std::end(kSystems) ? nullptr : at;
}

// Systems on the league button need membership besides their module. Module 0 asks for no
// unlocking.
bool isOpen(const System& system) {
  if (system.button == Button::League && !ZQLeague::Instance().IsInLeague()) return false;
  return !system.module || ZQGameModule::Instance().isUnlock(system.module);
}

}  // namespace

// The order must match the members of Snapshot, which are filled by position.
ZQRPManager::Snapshot ZQRPManager::takeSnapshot() {
  return {ZQPackageMain::Instance().getMoney(), ZQActorMain::Instance().getLevel(),
          ZQActivity::Instance().nActivityEnergy, ZQActorMain::Instance().getFightPower()};
}

// The condition is evaluated before it is stored, so a check that looks up its own id still finds
// the earlier condition or none. An existing id is replaced.
void ZQRPManager::updateCondition(int system, std::int64_t id, RPNeeds needs) {
  const auto condition = std::make_shared<RPCondition>(RPCondition{id, std::move(needs)});
  evaluate(*condition, true, true);
  // Inside a cycle the evaluation above has set the mark. Clearing it lets the same cycle evaluate
  // the new condition again, now as a registered one.
  condition->checkedByUpdate = false;
  _conditions[system][id] = condition;
}

void ZQRPManager::removeCondition(int system, std::int64_t id) {
  if (const auto at = _conditions.find(system); at != _conditions.end()) at->second.erase(id);
}

void ZQRPManager::removeConditions(int system) { _conditions.erase(system); }

std::shared_ptr<RPCondition> ZQRPManager::getCondition(int system, std::int64_t id) const {
  const auto conditions = _conditions.find(system);
  if (conditions == _conditions.end()) return nullptr;
  const auto at = conditions->second.find(id);
  return at == conditions->second.end() ? nullptr : at->second;
}

// Outside a cycle each recheck runs isMet again. Inside one, the mark is set before isMet runs, so
// a check that asks for its own condition gets the last result instead of calling itself without
// end.
bool ZQRPManager::evaluate(RPCondition& condition, bool recheck, bool first) {
  if (!recheck) return condition.achieve;
  // However many checks ask for it, a condition is evaluated once a cycle.
  if (_inCycle && std::exchange(condition.checkedByUpdate, true)) return condition.achieve;
  return condition.achieve = isMet(condition, first);
}

// Items that didn't change keep their earlier result. With 5 needed, a change to 3 stores false
// and a change to 7 stores true.
void ZQRPManager::noteChangedItems(RPCondition& condition) const {
  for (const auto& [item, count] : condition.needs.items)
    if (const auto changed = _changedItems.find(item); changed != _changedItems.end())
      condition.itemachieves[item] = changed->second >= count;
}

bool ZQRPManager::isMet(RPCondition& condition, bool first) {
  const RPNeeds& needs = condition.needs;
  // The bag is counted at registration only. Later checks rely on _changedItems, so a change has
  // to be reported through onItemChange to be seen.
  if (first)
    for (const auto& [item, count] : needs.items)
      condition.itemachieves[item] = ZQPackageMain::Instance().getItemNumber(item) >= count;
  else
    noteChangedItems(condition);
  for (const auto& [item, reached] : condition.itemachieves)
    if (!reached) return false;
  if (needs.money != UInt64::zero && ZQPackageMain::Instance().getMoney() < needs.money) return false;
  if (needs.level != 0 && ZQActorMain::Instance().getLevel() < needs.level) return false;
  return !needs.check || needs.check(condition, first);
}

// Unlike checkRP, this doesn't ask whether the system is open.
bool ZQRPManager::checkCondition(int system, std::int64_t id, bool recheck) {
  const auto condition = getCondition(system, id);
  return condition && evaluate(*condition, recheck, false);
}

// A system that isn't in kSystems counts as open. One that is closed or has no conditions answers
// false, leaves met empty and evaluates nothing.
bool ZQRPManager::checkRP(int system, bool recheck, Conditions* met) {
  if (met) met->clear();
  const System* known = findSystem(system);
  if (known && !isOpen(*known)) return false;
  const auto at = _conditions.find(system);
  if (at == _conditions.end()) return false;
  // The loop doesn't stop at the first hit, because a recheck is meant for all conditions and met
  // needs the full set.
  bool any = false;
  // A copy: checks may register and remove conditions.
  Scratch<std::shared_ptr<RPCondition>> conditions;
  for (const auto& entry : at->second) conditions.push_back(entry.second);
  for (const std::shared_ptr<RPCondition>& condition : conditions) {
    if (!evaluate(*condition, recheck, false)) continue;
    any = true;
    if (met) met->emplace(condition->id, condition);
  }
  return any;
}

// The search stops at the first system that is met, so with recheck the systems after it may keep
// older results.
bool ZQRPManager::checkButtonRP(int button, bool recheck) {
  return std::ranges::any_of(
      kSystems, [&](const System& system) { return system.button == button && checkRP(system.id, recheck); });
}

bool ZQRPManager::checkEquipRP(bool recheck) { return checkButtonRP(Button::Equip, recheck); }
bool ZQRPManager::checkLeagueRP(bool recheck) { return checkButtonRP(Button::League, recheck); }

// Of two reports for an item within a cycle the later one stands, which is enough because the
// count is a total and not a difference.
void ZQRPManager::onItemChange(int item, int count) {
  _changedItems[item] = count;
  raise(RPReason::Item);
}

void ZQRPManager::onAllBagItem() { ZQHonararyTitle::Instance().initRPCondition(); }

void ZQRPManager::updateRP(bool force) {
  if (!force && playTime() - _cycleEnd < kCycleTime) return;
  for (auto& [system, conditions] : _conditions)
    for (auto& entry : conditions) {
      entry.second->checkedByUpdate = false;
      // Also where nothing is evaluated now: the changes are forgotten after this cycle.
      noteChangedItems(*entry.second);
    }
  _inCycle = true;

  const Snapshot now = takeSnapshot();
  unsigned reasons = _reasons | kTime;
  if (now.money != _snapshot.money) reasons |= kMoney;
  if (now.level != _snapshot.level) reasons |= kLevel;
  if (now.activityEnergy != _snapshot.activityEnergy) reasons |= kEnergy;
  if (now.fightPower != _snapshot.fightPower) reasons |= kFightPower;
  // Replaced before the checks run, so what a check alters shows up as a change in the next cycle.
  _snapshot = now;
  for (const System& system : kSystems) {
    // A closed system keeps its bit from cycle to cycle. If an item arrives while the Equip module
    // is locked, EquipOn stays due and is evaluated in the first cycle after the module opens,
    // although _reasons was emptied long before.
    const std::uint64_t bit = std::uint64_t{1} << system.id;
    if (system.reasons & reasons) _due |= bit;
    if (!(_due & bit) || !isOpen(system)) continue;
    _due &= ~bit;
    checkRP(system.id, true);
  }

  if (uimainsystembutton& main = uimainsystembutton::Instance(); main.IsShow()) {
    // Here checkRP reads stored results, without a recheck. A button is entered more than once
    // when several of its systems are met.
    Scratch<int> buttons;
    for (const System& system : kSystems)
      if (system.button && checkRP(system.id)) buttons.push_back(system.button);
    main.addRefreshRedpoint(EMainSystemButton::SubPackage);
    main.addRefreshRedpoint(EMainSystemButton::Journey);
    main.refreshRedpoint();
    main.refreshMainRedPoint(buttons);
  }
  _reasons = 0;
  _changedItems.clear();
  _cycleEnd = playTime();
  _inCycle = false;
}

void ZQRPManager::init() {
  _timer.repeat(kCycleTime, [this] { updateRP(); });
  _snapshot = takeSnapshot();
  // Conditions may be older than the bag that just arrived: the first cycle looks at everything.
  _reasons = kItem | kPartners | kFashion;
  // The whole bag is entered as changed, which brings the item results of older conditions up to
  // date. The total is asked for, since an item may have several entries.
  _changedItems.clear();
  for (const ItemData& item : ZQPackageMain::Instance().getItemList())
    _changedItems[item.itemid()] = ZQPackageMain::Instance().getItemNumber(item.itemid());
  _cycleEnd = 0;
  _inCycle = false;
  // These calls come after the state is set, since any condition they register is evaluated at
  // once.
  ZQLeague::Instance().initRPCondition();
  ZQRedPacket::Instance().initRPCondition();
  ZQManor::Instance().initRPCondition();
}

// Assigning a fresh ToldBadges clears conditions, snapshot, reasons and due systems together, so a
// new field that must not outlive the session belongs there. The timer lies outside it and is
// stopped separately.
void ZQRPManager::reset() {
  static_cast<ToldBadges&>(*this) = {};
  _timer.stop();
}

// The features' flags are set at once. Raising MsgNotify also makes the next cycle look at
// LeagueApply, the one system listed with kNotice. Types without a case are passed over.
void ZQRPManager::onSystemStateNtfM2C(const SystemStateNtfM2C& msg) {
  if (msg.systemtype().empty()) return;
  raise(RPReason::MsgNotify);
  for (int type : msg.systemtype()) switch (type) {
      case ESystemType::eSystemType_Auction:
        ZQAuction::Instance().setMsgRedpoint(true);
        break;
      case ESystemType::eSystemType_LeagueAppler:
        ZQLeague::Instance().setMsgApplyRP(true);
        if (uileaguemain::Instance().IsShow()) uileaguemain::Instance().refreshRP();
        break;
      case ESystemType::eSystemType_RedPackage:
        ZQRedPacket::Instance().setMsgMyRedPacketRP(true);
        break;
      case ESystemType::eSystemType_LeagueSignIn:
        ZQLeague::Instance().setMsgSignRP(true);
        break;
      case ESystemType::eSystemType_LeagueShop:
        ZQLeague::Instance().setMsgShopRP(true);
        break;
      case ESystemType::eSystemType_LeagueSalary:
        ZQLeague::Instance().setMsgSalaryRP(true);
        break;
    }
}

}  // namespace zq
