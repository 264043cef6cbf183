/*
 * Plays the server's part for partners: it changes the records in `owned` and answers the client.
 * serve() binds the requests; team changes go through onTeam(), while equipment, stars and
 * advancement go through onGrow(), which works out the attributes again and sends the record back.
 * Souls, common souls and partner items are counts in three private maps, which onGive() fills and
 * the growth methods spend. A ClientPartnerData passed by value still refers to the same record,
 * so a helper that takes one changes the partner in the roster.
 */
#include "sample/servers/SamplePartners.h"

#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "item/ZQCsvItemcompose.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvItemsoulstone.h"
#include "partner/ZQCsvLevel.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerAdvanced.h"
#include "partner/ZQCsvPartnerEquip.h"
#include "partner/ZQCsvPartnerItemExp.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQCsvPartnercompose.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleItems.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SamplePartners>("partner");

constexpr int kSlots = 6, kMostCount = 1'000'000, kTopLevel = 120;

const ZQCsvPartner* rowOf(int id) { return ZQCsvPartnerManager::Instance().getDataByPartnerID(id); }

const ZQCsvPartnerStar* starRow(int id, int star) {
  return ZQCsvPartnerStarManager::Instance().getDataByStarLevel_Professional(star, id);
}

// Without a row the list is empty, which can't equal the six entries that a partner wears, so
// advance() then refuses.
std::vector<int> stageItems(const ClientPartnerData& partner) {
  const auto* row = ZQCsvPartnerAdvancedManager::Instance().getDataByPartnerID_Level(partner.partnerid(),
                                                                                     partner.advanced());
  return row ? row->listIEquip : std::vector<int>();
}

std::vector<int> wornItems(const ClientPartnerData& partner) {
  const auto worn = partner.equip();
  return {worn.begin(), worn.end()};
}

void setWorn(ClientPartnerData partner, const std::vector<int>& items) {
  partner.clear_equip();
  for (const int item : items) partner.add_equip(item);
}

// Call this after a change of level, star, stage or worn items. At level 10, star 2, stage 1 with
// three items worn, growth is 20 + 10 + 10 + 3 = 43, which gives 1230 health, 63 physical attack,
// 31 physical defence and a power of 272.
void workOutAttributes(ClientPartnerData partner) {
  // Zeros are counted and subtracted, so the list must already have its six entries: an empty one
  // would count as six worn items.
  const auto worn = static_cast<int>(kSlots - std::ranges::count(wornItems(partner), 0));
  const int growth = 2 * partner.level() + 5 * partner.star() + 10 * partner.advanced() + worn;
  using A = ECharAttr;
  const std::pair<int, int> values[] = {{A::CharAttr_MaxHP, 800 + 10 * growth},
                                        {A::CharAttr_PhysicalAttack, 20 + growth},
                                        {A::CharAttr_MagicAttack, 22 + growth},
                                        {A::CharAttr_PhysicalDefence, 10 + growth / 2},
                                        {A::CharAttr_MagicDefence, 8 + growth / 2},
                                        {A::CharAttr_Hit, 100 + growth},
                                        {A::CharAttr_AttackSpeed, 100}};
  partner.clear_attrdata();
  for (const auto& [type, value] : values) {
    AttributeData attribute = partner.add_attrdata();
    attribute.set_attrtype(type);
    attribute.set_attrvalue(value);
  }
  // Compared before maxhp changes: a partner at full tower health stays at full, while a hurt one
  // keeps its number.
  const bool unhurt = partner.towerhp() == partner.maxhp();
  partner.set_maxhp(values[0].second);
  if (unhurt) partner.set_towerhp(partner.maxhp());
  partner.set_power(100 + 4 * growth);
}

// The key is a partner's id in lists of partner souls and a grade in lists of common souls; both
// travel in the partnerid field.
void setSouls(PartnerSoulData souls, int key, int count) {
  souls.set_partnerid(key);
  souls.set_soulnum(count);
}

void setItem(PartnerItemData item, int id, int count) {
  item.set_itemid(id);
  item.set_itemnum(count);
}

// A zero among the stage's items marks the last stage. Otherwise the worn list must match the
// stage's entry for entry, and emptying the slots is what uses the items up.
int advance(ClientPartnerData partner) {
  if (std::ranges::count(stageItems(partner), 0) > 0)
    return EPartnerAdvancedResult::ePartnerAdvanced_MaxLevel;
  if (wornItems(partner) != stageItems(partner)) return EPartnerAdvancedResult::ePartnerAdvanced_Equip;
  partner.set_advanced(partner.advanced() + 1);
  setWorn(partner, std::vector(kSlots, 0));
  return EPartnerAdvancedResult::ePartnerAdvanced_Success;
}

int payForRelive() {
  return SampleRole::Instance().pay({{ZQConstants::LockGoldItemID, ZQConfig::Instance().nPartnerRelivePrice}})
             ? EPartnerReliveResult::ePartnerReliveResult_Success
             : EPartnerReliveResult::ePartnerReliveResult_MoneyNotEnough;
}

}  // namespace

template <class Request, class Ack>
void SamplePartners::onTeam(std::vector<int>& team) {
  on([this, &team](const Request& req) {
    const auto ids = req.partneridlist();
    // An empty list passes, as all_of is true for it, and clears the team.
    const bool valid = std::all_of(ids.begin(), ids.end(), [this](int id) { return owned.contains(id); });
    if (valid) team.assign(ids.begin(), ids.end());
    Ack ack;
    ack.set_result(valid ? EPartnerSetBattleResult::ePartnerSetBattle_Success
                         : EPartnerSetBattleResult::ePartnerSetBattle_Failed);
    // This is the team as it now stands, so after a refusal the client gets the former one back.
    for (const int id : team) ack.add_partneridlist(id);
    send(ack);
  });
}

template <class Request, class Ack, class Act>
void SamplePartners::onGrow(int noPartner, Act act) {
  on([this, noPartner, act](const Request& req) {
    const ClientPartnerData partner = find(req.partnerid());
    Ack ack;
    // act changes the record and returns the result code. The attributes must be worked out after
    // it and before the copy, or the answer would show old values.
    ack.set_result(partner ? act(partner, req) : noPartner);
    if (partner) {
      workOutAttributes(partner);
      ack.mutable_partnerdata().copy(partner);
    }
    send(ack);
  });
}

void SamplePartners::serve() {
  onTeam<PartnerSetBattleReqC2G, PartnerSetBattleAckG2C>(battle);
  onTeam<PartnerSetBattleTowerReqC2G, PartnerSetBattleTowerAckG2C>(tower);
  onGrow<PartnerAddEquipReqC2G, PartnerAddEquipAckG2C>(
      EPartnerAddEquipResult::ePartnerAddEquip_Item, [this](const auto& partner, const auto& req) {
        return wear(partner, req.equipid(), req.equipindex());
      });
  onGrow<PartnerAddStarReqC2G, PartnerAddStarAckG2C>(
      EPartnerAddStarResult::ePartnerAddStar_Material,
      [this](const auto& partner, const auto& req) { return addStar(partner, req.usecommonsoul()); });
  onGrow<PartnerAdvancedReqC2G, PartnerAdvancedAckG2C>(
      EPartnerAdvancedResult::ePartnerAdvanced_Equip,
      [](const auto& partner, const auto&) { return advance(partner); });
  on([this](const PartnerAddExpReqC2G& req) { feed(req); });
  on([this](const PartnerActiveReqC2G& req) { summon(req.partnerid()); });
  on([this](const PartnerItemBagReqC2G&) {
    PartnerItemBagAckG2C ack;
    for (const auto& [item, count] : _bag) setItem(ack.add_itemlist(), item, count);
    send(ack);
  });
  on([this](const ComposePartnerItemReqC2G& req) {
    ComposePartnerItemAckG2C ack;
    ack.set_result(compose(req.formulaid()));
    send(ack);
  });
  on([this](const PartnerStoneComoseReqC2G& req) {
    PartnerStoneComoseAckG2C ack;
    ack.set_result(exchange(req.formulaid(), req.num()) ? 0 : SampleItems::kRefused);
    send(ack);
  });
  on([](const PartnerSingleEctypeReliveReqC2G& req) {
    PartnerSingleEctypeReliveAckG2C ack;
    ack.set_result(payForRelive());
    ack.set_random(req.random());
    send(ack);
  });
  on([](const PartnerReliveReqC2G&) {
    PartnerReliveAckG2C ack;
    ack.set_result(payForRelive());
    send(ack);
  });
}

void SamplePartners::addLines(Terminal& terminal) {
  using Number = std::optional<int>;
  // A given star needs a row for this partner; an omitted one becomes 0, which add() replaces. The
  // level is clamped, so 500 becomes 120.
  terminal.add("partner PARTNER [LEVEL] [STAR]", "it joins without a word; 101 to 108",
               [this](int id, Number level, Number star) {
                 if (!rowOf(id) || (star && !starRow(id, *star)))
                   return refuse("there is no such partner or star");
                 report(add(id, std::clamp(level.value_or(1), 1, kTopLevel), star.value_or(0)));
                 return true;
               });
  terminal.add("partnerteam FIRST [SECOND] [THIRD]",
               "the battle team; those not owned join at the role's level",
               [this](int first, Number second, Number third) {
                 std::vector<int> team = {first, second.value_or(0), third.value_or(0)};
                 // Omitted members became 0 above and are dropped here: 101 0 103 gives a team of
                 // 101 and 103.
                 std::erase(team, 0);
                 if (!std::ranges::all_of(team, rowOf)) return refuse("there is no such partner");
                 for (const int id : team)
                   if (!find(id)) add(id, role().level);
                 battle = team;
                 sendRoster();
                 return true;
               });
}

bool SamplePartners::onGive(int item, std::int64_t count, int reason) {
  const ZQItem* kind = ZQItemManager::Instance().getItem(item);
  // Capped before the cast, so a huge 64-bit count can't wrap. A stock at the cap plus this gain
  // is at most 2,000,000, which fits an int until it is cut back.
  const auto gain = static_cast<int>(std::min<std::int64_t>(count, kMostCount));
  if (kind && (kind->isPartnerEquip() || kind->isPartnerExp())) {
    changeItem(item, gain, reason);
    return true;
  }
  if (!kind || !kind->isPartnerStone()) return false;
  // A stone can be a partner's own, booked under the partner's id, or a common one, booked under
  // its stone level. A stone found in neither table still counts as handled.
  for (const ZQCsvPartner* row : ZQCsvPartnerManager::Instance().getDatas())
    if (row->iSoulStone == item) changeSouls(row->iPartnerID, gain, reason);
  for (const ZQCsvItemsoulstone* row : ZQCsvItemsoulstoneManager::Instance().getDatas())
    if (row->iID == item) changeCommonSouls(row->iStoneLevel, gain, reason);
  return true;
}

// Without a positive star the id must have a row, as iStar is read from it. A partner already
// owned gets a fresh record that keeps its soul count.
ClientPartnerData SamplePartners::add(int id, int level, int star) {
  ClientPartnerData partner;
  partner.set_partnerid(id);
  partner.set_level(level);
  partner.set_star(star > 0 ? star : rowOf(id)->iStar);
  // The souls move from _souls into the record: read here, erased below. Erasing first would lose
  // them.
  partner.set_soulnum(souls(id));
  setWorn(partner, std::vector(kSlots, 0));
  workOutAttributes(partner);
  _souls.erase(id);
  return owned[id] = partner;
}

ClientPartnerData SamplePartners::find(int id) const {
  const auto at = owned.find(id);
  return at == owned.end() ? ClientPartnerData(noRecord) : at->second;
}

void SamplePartners::report(const ClientPartnerData& partner) {
  UpdatePartnerNtfG2C ntf;
  ntf.add_partnerdatalist(partner);
  send(ntf);
}

void SamplePartners::sendRoster() const {
  PartnerListNtfG2C ntf;
  for (const auto& [id, partner] : owned) ntf.add_enablepartnerdatalist(partner);
  for (const auto& [id, count] : _souls) setSouls(ntf.add_unableenablepartnerdatalist(), id, count);
  for (const int id : battle) ntf.add_partnercombatlistnormal(id);
  for (const int id : tower) ntf.add_partnercombatlisttower(id);
  for (const auto& [grade, count] : _commonSouls) setSouls(ntf.add_commonsoullist(), grade, count);
  send(ntf);
}

// A partner's souls lie in _souls until it is owned and in its record from then on.
int SamplePartners::souls(int id) const {
  const auto at = _souls.find(id);
  return at == _souls.end() ? find(id).soulnum() : at->second;
}

void SamplePartners::changeSouls(int id, int change, int reason) {
  const int count = std::min(souls(id) + change, kMostCount);
  if (ClientPartnerData partner = find(id))
    partner.set_soulnum(count);
  else
    _souls[id] = count;
  PartnerAddSoulNtfG2C ntf;
  ntf.set_reason(reason);
  setSouls(ntf.add_partnersoullist(), id, count);
  send(ntf);
}

// Sends the totals of all grades, not just the changed one. Only the upper end is limited here, so
// addStar() and exchange() compare the stock before they pass a negative change.
void SamplePartners::changeCommonSouls(int changed, int change, int reason) {
  _commonSouls[changed] = std::min(_commonSouls[changed] + change, kMostCount);
  PartnerAddCommonSoulNtfG2C ntf;
  ntf.set_reason(reason);
  for (const auto& [grade, count] : _commonSouls) setSouls(ntf.add_commonsoullist(), grade, count);
  send(ntf);
}

void SamplePartners::changeItem(int item, int change, int reason) {
  _bag[item] = std::min(_bag[item] + change, kMostCount);
  PartnerItemChangeAckG2C ack;
  ack.set_reason(reason);
  setItem(ack.add_itemlist(), item, _bag[item]);
  send(ack);
}

// A slot holds 0 or the item of the present stage, because advance() empties them all, so filling
// one returns nothing to the bag.
int SamplePartners::wear(ClientPartnerData partner, int item, int index) {
  const auto* equip = ZQCsvPartnerEquipManager::Instance().getDataByItemID(item);
  std::vector<int> worn = wornItems(partner);
  // index counts from zero and entryOf() from one, hence the + 1.
  if (!equip || entryOf(stageItems(partner), index + 1) != item || worn[index] == item || _bag[item] < 1)
    return EPartnerAddEquipResult::ePartnerAddEquip_Item;
  if (partner.level() < equip->iLevelNeed) return EPartnerAddEquipResult::ePartnerAddEquip_Level;
  worn[index] = item;
  setWorn(partner, worn);
  changeItem(item, -1);
  return EPartnerAddEquipResult::ePartnerAddEquip_Success;
}

// Own souls go first and common ones fill the gap if the request allows it. At a cost of 50 with
// 30 own souls, 20 common ones of the partner's grade are needed; if they aren't allowed, 20 > 0
// refuses the star before anything is spent.
int SamplePartners::addStar(ClientPartnerData partner, bool common) {
  const int id = partner.partnerid(), grade = rowOf(id)->iIntelligence;
  if (!starRow(id, partner.star() + 1)) return EPartnerAddStarResult::ePartnerAddStar_MaxLevel;
  const int cost = starRow(id, partner.star())->iAddStarCost, own = std::min(cost, partner.soulnum());
  if (cost - own > (common ? _commonSouls[grade] : 0)) return EPartnerAddStarResult::ePartnerAddStar_Material;
  if (own < cost) changeCommonSouls(grade, own - cost);
  partner.set_soulnum(partner.soulnum() - own);
  partner.set_star(partner.star() + 1);
  return EPartnerAddStarResult::ePartnerAddStar_Success;
}

void SamplePartners::feed(const PartnerAddExpReqC2G& req) {
  ClientPartnerData partner = find(req.partnerid());
  if (!partner) return;
  std::int64_t exp = partner.exp();
  for (const ItemData& portion : req.itemlist())
    for (const ZQCsvPartnerItemExp* row : ZQCsvPartnerItemExpManager::Instance().getDatas())
      if (row->iItemID == portion.itemid() && portion.itemnum() > 0 &&
          portion.itemnum() <= _bag[row->iItemID]) {
        // Taken at once, so a second portion of the same item is checked against what is left.
        changeItem(row->iItemID, -portion.itemnum());
        exp += std::int64_t{portion.itemnum()} * row->iEXP;
      }
  int level = partner.level();
  // Each level costs what its own row says and the rest carries over: from level 3 with 250, rows
  // of 100 and 120 lead to level 5 with 30 left. At the role's level the climb ends and further
  // experience stays on the record.
  for (; level < role().level; ++level) {
    const auto* row = ZQCsvLevelManager::Instance().getDataByPlayerLevel(level);
    if (!row || exp < row->iPartnerExp) break;
    exp -= row->iPartnerExp;
  }
  partner.set_exp(static_cast<int>(exp));
  // The record still has its old level here, so this tells whether one was gained.
  if (level == partner.level()) {
    PartnerAddExpNtfG2C ntf;
    ntf.set_partnerid(partner.partnerid());
    ntf.set_curexp(partner.exp());
    return send(ntf);
  }
  partner.set_level(level);
  workOutAttributes(partner);
  PartnerLevelUpNtfG2C ntf;
  ntf.set_partnerid(partner.partnerid());
  ntf.set_level(level);
  ntf.set_curexp(partner.exp());
  send(ntf);
  report(partner);
}

// The price is in the row of the partner's starting star. An unknown id and a partner already
// owned are also answered with SoulNotEnough.
void SamplePartners::summon(int id) {
  PartnerActiveAckG2C ack;
  ack.set_result(EPartnerActiveResult::ePartnerActiveResult_SoulNotEnough);
  if (const auto* star = rowOf(id) ? starRow(id, rowOf(id)->iStar) : nullptr;
      star && !find(id) && souls(id) >= star->iSummonCost) {
    // Paid before add(), which moves what is left into the record: of 80 souls at a price of 50,
    // the new partner keeps 30.
    _souls[id] -= star->iSummonCost;
    ack.set_result(EPartnerActiveResult::ePartnerActiveResult_Success);
    ack.mutable_partnerdata().copy(add(id));
  }
  send(ack);
}

int SamplePartners::compose(int id) {
  const auto* recipe = ZQCsvItemcomposeManager::Instance().getDataByID(id);
  if (!recipe) return EComposeSplit_Result::EComposeSplit_Invalid;
  // A recipe can name an item twice, so the counts are summed first. Items 5, 5 and 7 with counts
  // 1, 2 and 1 need three of item 5; checked one by one, a stock of two would pass.
  std::map<int, int> needs;
  int position = 0;
  for (const int item : recipe->listINeedItems)
    needs[item] += entryOf(recipe->listINeedItemCounts, ++position);
  for (const auto& [item, count] : needs)
    if (_bag[item] < count) return EComposeSplit_Result::EComposeSplit_LackMaterial;
  // The last of the checks, because it takes the money; materials found lacking after it would
  // leave the role charged for nothing.
  if (!role().pay({{ZQConstants::MoneyItemID, Int64(recipe->n64NeedMoney).value()}}))
    return EComposeSplit_Result::EComposeSplit_LackMoney;
  for (const auto& [item, count] : needs) changeItem(item, -count);
  changeItem(recipe->iProduct, recipe->iProductCount);
  return EComposeSplit_Result::EComposeSplit_Success;
}

bool SamplePartners::exchange(int formula, int count) {
  const auto* row = ZQCsvPartnercomposeManager::Instance().getDataByFormula(formula);
  // Multiplied in 64 bits, as count comes from the client. With a positive iNum, a product that
  // passes is no larger than the stock and so fits the int arithmetic below.
  if (!row || count < 1 || std::int64_t{count} * row->iNum > _commonSouls[row->iMatID]) return false;
  changeCommonSouls(row->iMatID, -count * row->iNum);
  role().give(row->iFrapsID, count);
  return true;
}

}  // namespace zq
