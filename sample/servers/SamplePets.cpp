/*
 * Keeps the player's pets and answers the requests to raise, field, release and rebirth them.
 * make() builds a pet and add() puts it into the roster; what find() and fighter() return refers
 * to the record in `pets`, so a setter on it changes the roster. A successful raise or meal ends
 * in report(), which works out the attributes again before it sends them. At most one pet is in
 * battle, shown to the client under the number in `actor`. Rebirth takes two steps: a roll waits
 * in `candidate` until applyRebirth() accepts it.
 */
#include "sample/servers/SamplePets.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "pet/PetConstant.h"
#include "pet/ZQCsvBook.h"
#include "pet/ZQCsvEgg.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetExp.h"
#include "pet/ZQCsvPetGrowthStrengthen.h"
#include "pet/ZQCsvPetNature.h"
#include "pet/ZQCsvPetQuality.h"
#include "pet/ZQCsvPetSkillLevelUp.h"
#include "pet/ZQCsvPetfruit.h"
#include "pet/ZQCsvPetstar.h"
#include "protocol/common_define.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleDen.h"
#include "sample/servers/SampleItems.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SamplePets>("pet");

constexpr int kFirstKind = 1, kOpenSockets = 3, kQualities = 4, kNatures = 3, kGrowthPerRebirth = 100;
// feed() indexes this by the food's place in that list, so both need the same order and length;
// the second food is worth 500.
constexpr int kExp[] = {100, 500, 2000};  // by PetConstant::ExpItemIDs
// A used egg gives the "item" with its kind's number after this one.
constexpr int kHatchlings = 900000;

const ZQCsvPet* kindRow(int kind) { return ZQCsvPetManager::Instance().getDataByPetID(kind); }
SampleRole& owner() { return SampleRole::Instance(); }
SampleCost money(const UInt64& amount) { return {ZQConstants::MoneyItemID, Int64(amount).value()}; }
bool isOpen(const PetSkillInfo& socket) { return socket.socketstate() == EPetSocketState::ePetSocket_Open; }

// A level without a row needs 0, which lets feed() pass it at no cost.
int expOfLevel(int level) {
  const auto* row = ZQCsvPetExpManager::Instance().getDataByPetLevel(level);
  return row ? row->iNeedExp : 0;
}

void workOutAttributes(ClientPetData pet) {
  const ZQCsvPet* kind = kindRow(pet.petid());
  const auto* quality = ZQCsvPetQualityManager::Instance().getDataByQualityType(pet.quality());
  const auto* nature = ZQCsvPetNatureManager::Instance().getDataByNatureId(pet.nature());
  const auto* strength = ZQCsvPetGrowthStrengthenManager::Instance().getDataByLevel(pet.strengthlvl());
  // With a row missing, the pet keeps the attributes it had.
  if (!kind || !quality || !nature || !strength) return;
  // Quality and strengthening count in hundredths of a percent, growth as a share of fGrowthP.
  // Parameters of 500 and 300 add 8, and a growth of 200 out of 1000 adds 20, which makes 128.
  // With a nature of 5, a base of 50 and 4 for each of 10 levels, the value is 90 * 133 / 100, cut
  // to 119.
  const double percent = 100 + (quality->iParam + strength->iStrengthenParam) / 100.0 +
                         100.0 * pet.growthvalue() / kind->fGrowthP;
  const std::tuple<int, double, double, int> sources[] = {
      {ECharAttr::CharAttr_MaxHP, kind->fHP, kind->fAddHPBase, nature->iHP},
      {ECharAttr::CharAttr_PhysicalAttack, kind->fPhyAtt, kind->fAddPhyAtt, nature->iPhyAtt},
      {ECharAttr::CharAttr_MagicAttack, kind->fMagAtt, kind->fAddMagAtt, nature->iMagAtt},
      {ECharAttr::CharAttr_PhysicalDefence, kind->fPhyDef, kind->fAddPhyDef, nature->iPhyDef},
      {ECharAttr::CharAttr_MagicDefence, kind->fMagDef, kind->fAddMagDef, nature->iMagDef},
      {ECharAttr::CharAttr_Hit, kind->fHit, kind->fAddHit, nature->iHit},
      {ECharAttr::CharAttr_Dodge, kind->fDodge, kind->fAddDodge, nature->iDodge}};
  // The list is rebuilt whole; without this each call would append seven more entries.
  pet.clear_attrdata();
  int power = 10 * pet.star();
  for (const auto& [type, base, perLevel, ofNature] : sources) {
    const int value = static_cast<int>((base + perLevel * pet.level()) * (percent + ofNature) / 100);
    PetAttrData attr = pet.add_attrdata();
    attr.set_attrtype(type);
    attr.set_attrvalue(value);
    if (type == ECharAttr::CharAttr_MaxHP) pet.set_hp(value);
    power += value;
  }
  pet.set_petpower(power);
}

// Refuses a skill that the pet has in any socket, open or not, then fills the first open socket
// whose skill is 0. The book is taken once such a socket is found, so a refusal costs nothing.
int learn(ClientPetData pet, const UInt64& guid) {
  const auto* book = ZQCsvBookManager::Instance().getDataByItemID(owner().find(guid).itemid());
  if (!book) return EPetRaiseResult::ePetRaise_LackItem;
  for (const PetSkillInfo& socket : pet.skillinfo())
    if (socket.skillid() == book->iSkillID) return EPetRaiseResult::ePetRaise_SkillKnown;
  for (PetSkillInfo socket : pet.skillinfo()) {
    if (!isOpen(socket) || socket.skillid() != 0) continue;
    owner().takeFrom(guid, 1);
    socket.set_skillid(book->iSkillID);
    socket.set_skilllevel(1);
    return EPetRaiseResult::ePetRaise_Success;
  }
  return EPetRaiseResult::ePetRaise_NoSocket;
}

// The index comes from the client and counts from 1. A skill without a row for its present or its
// next level is answered as being at the top.
int raiseSkill(ClientPetData pet, int index) {
  if (index < 1 || index > pet.skillinfo().size()) return EPetRaiseResult::ePetRaise_NoSocket;
  PetSkillInfo socket = pet.skillinfo()[index - 1];
  auto& levels = ZQCsvPetSkillLevelUpManager::Instance();
  const auto* row = levels.getDataBySkillID_SkillLevel(socket.skillid(), socket.skilllevel());
  if (!row || !levels.getDataBySkillID_SkillLevel(row->iSkillID, row->iSkillLevel + 1))
    return EPetRaiseResult::ePetRaise_MaxSkillLevel;
  // pay() gives one yes or no for the whole price, so the money is tested alone first to tell
  // which part is lacking.
  if (!owner().has({money(row->n64NeedMoney)})) return EPetRaiseResult::ePetRaise_LackMoney;
  if (!owner().pay({money(row->n64NeedMoney), {row->iNeedItemID, row->iNeedItemNum}}))
    return EPetRaiseResult::ePetRaise_LackItem;
  socket.set_skilllevel(row->iSkillLevel + 1);
  return EPetRaiseResult::ePetRaise_Success;
}

// The item is paid before luck decides, so an unlucky try costs it and leaves the level as it was.
// Fail is also the answer at the last level, where nothing is paid.
int strengthen(ClientPetData pet, bool lucky) {
  auto& levels = ZQCsvPetGrowthStrengthenManager::Instance();
  const auto* row = levels.getDataByLevel(pet.strengthlvl());
  if (!row || !levels.getDataByLevel(row->iLevel + 1)) return EPetRaiseResult::ePetRaise_Fail;
  if (!owner().pay({{row->iStrengthenItemID, row->iStrengthenItemNum}}))
    return EPetRaiseResult::ePetRaise_LackItem;
  if (!lucky) return EPetRaiseResult::ePetRaise_Fail;
  pet.set_strengthlvl(row->iLevel + 1);
  return EPetRaiseResult::ePetRaise_Success;
}

// Steps go in order, each looked up as the one after the pet's own. When there is no further step,
// the answer is the same as for too low a level.
int eatFruit(ClientPetData pet) {
  const auto* step = ZQCsvPetfruitManager::Instance().getDataById_Step(kindRow(pet.petid())->iFruitType,
                                                                       pet.fruitstep() + 1);
  if (!step || pet.level() < step->iPetlevel) return EPetFruitResult::ePetAddHole_LackLevel;
  if (!owner().pay({{step->iItem, step->iNum}})) return EPetFruitResult::ePetAddHole_LackItem;
  pet.set_fruitstep(step->iStep);
  return EPetFruitResult::ePetFruitResult_Success;
}

int addStar(ClientPetData pet) {
  const auto* next = ZQCsvPetstarManager::Instance().getDataByStarnum(pet.star() + 1);
  // Stars bought here end at Seniority1StarNum even if the table has further rows.
  if (!next || pet.star() >= PetConstant::Seniority1StarNum) return EPetBreedResult::ePetBreedResult_MaxStar;
  if (!owner().pay({money(next->n64RisingStarNeedMoney),
                    {PetConstant::RisingStarItemID, kindRow(pet.petid())->iRisingStarItemNum}}))
    return EPetBreedResult::ePetBreedResult_LackCost;
  pet.set_star(next->iStarnum);
  return EPetBreedResult::ePetBreedResult_Success;
}

}  // namespace

template <class Request, class Ack, class Act>
void SamplePets::onRaise(int noPet, Act act) {
  on([=, this](const Request& req) {
    const ClientPetData pet = find(req.dbid());
    Ack ack;
    ack.set_result(pet ? act(pet, req) : noPet);
    send(ack);
    // A result of 0 is taken as success in whichever enum act answers with. The changed pet goes
    // out with the report, as the answer carries the result alone.
    if (ack.result() == 0) report(pet);
  });
}

void SamplePets::serve() {
  on([this](const FirstPetGetReqC2G&) {
    // The exchange comes first, so one rescue gives at most one pet, and a request made with no
    // free slot uses the rescue up.
    if (std::exchange(_rescue, false) && hasRoom()) add(make({.kind = kFirstKind}));
  });
  on([this](const SetBattleReqC2G& req) { setBattle(req.dbid()); });
  on([this](const CallBackReqC2G&) { callBack(EPetCallBackReason::ePetCallBack_Asked); });
  on([this](const RemovePetReqC2G& req) { release(req.dbid()); });
  on([this](const PetChangeNameReqC2G& req) { rename(req); });
  on([this](const OpenPetHoleC2G&) {
    const ZQConfig& config = ZQConfig::Instance();
    // The limit is tested before pay(), so no gold is taken at the maximum. The client gets the
    // number of holes either way.
    if (holes < config.iPetHoleMaxNum && role().pay({{ZQConstants::LockGoldItemID, config.iAddPetHoleCost}}))
      ++holes;
    OpenPetHoleResG2C res;
    res.set_holenum(holes);
    send(res);
  });
  on([this](const UsePetExpItemReqC2G& req) {
    if (const ClientPetData pet = find(req.dbid()); pet && feed(pet, req.itemid())) reportMeal(pet);
  });
  on([this](const AutoUsePetExpItemReqC2G& req) {
    const ClientPetData pet = find(req.dbid());
    int eaten = 0;
    // Each food is eaten until feed() refuses it, because the role has none left or the pet is
    // full; the pet is reported once, at the end.
    for (const int item : PetConstant::ExpItemIDs)
      while (pet && feed(pet, item)) ++eaten;
    if (eaten > 0) reportMeal(pet);
  });
  on([this](const RebirthPetReqC2G& req) { rebirth(req); });
  on([this](const SetPetRebirthDataReqC2G&) { applyRebirth(); });

  constexpr int kNoPet = EPetRaiseResult::ePetRaise_NoPet;
  // lucky is read at each request, so a change to it counts from the next try.
  onRaise<StrengthenPetReqC2G, StrengthenPetAckG2C>(
      kNoPet, [this](const auto& pet, const auto&) { return strengthen(pet, lucky); });
  onRaise<LearnPetSkillReqC2G, LearnPetSkillAckG2C>(
      kNoPet, [](const auto& pet, const auto& req) { return learn(pet, req.itemdbid()); });
  onRaise<LevelUpPetSkillReqC2G, LevelUpPetSkillAckG2C>(
      kNoPet, [](const auto& pet, const auto& req) { return raiseSkill(pet, req.index()); });
  onRaise<UsePetFruitReqC2G, UsePetFruitAckG2C>(EPetFruitResult::ePetAddHole_LackLevel,
                                                [](const auto& pet, const auto&) { return eatFruit(pet); });
  onRaise<PetStarUpReqC2G, PetStarUpAckG2C>(EPetBreedResult::ePetBreedResult_Fail,
                                            [](const auto& pet, const auto&) { return addStar(pet); });
}

void SamplePets::addLines(Terminal& terminal) {
  using Given = std::optional<int>;
  terminal.add("pet KIND [LEVEL] [SENIORITY] [STARS]", "the server gives you one",
               [this](int kind, Given level, Given seniority, Given stars) {
                 if (!kindRow(kind)) return refuse("there is no such kind");
                 if (!hasRoom()) return refuse("every slot is taken");
                 add(make({kind, level.value_or(1), seniority.value_or(1), stars.value_or(1)}));
                 return true;
               });
  terminal.add("rescue", "you come upon a wounded animal", [this] {
    _rescue = true;
    send(FirstPetNtfG2C());
  });
  terminal.add("petdies", "the pet that fights for you falls", [this] {
    return callBack(EPetCallBackReason::ePetCallBack_PetDead) || refuse("no pet fights");
  });
}

void SamplePets::onEnterWorld() {
  // Makes each egg open into one item that onGive() turns into a pet: the egg of kind 7 holds item
  // 900007.
  for (const ZQCsvEgg* egg : ZQCsvEggManager::Instance().getDatas())
    SampleItems::Instance().contents[egg->iID] = {kHatchlings + egg->iPetID, 1};
  PetListAckG2C list;
  for (const ClientPetData& pet : pets) list.add_petdata(pet);
  list.set_availableholenum(holes);
  // A roll not yet accepted is sent again, so it outlasts a new entry into the world.
  if (candidate) {
    list.set_rebirthdbid(candidate->dbid());
    list.set_rebirthdata(*candidate);
  }
  send(list);
}

void SamplePets::onEnterMap(int map) {
  if (map != SampleDen::kMap && fighter()) showFighter();
}

bool SamplePets::onGive(int item, std::int64_t count, int) {
  // Item 900007 is kind 7; a number without a kind behind it isn't handled here.
  if (item <= kHatchlings || !kindRow(item - kHatchlings)) return false;
  // The client counts the slots that there could be, not the open ones, before it uses an egg.
  for (; count > 0; --count) {
    // Asked anew for each one, since every pet takes a slot: three hatchlings with two slots free
    // give two pets, and the third goes back as an egg.
    if (hasRoom())
      add(make({.kind = item - kHatchlings}));
    else
      for (const auto& [egg, gain] : SampleItems::Instance().contents)
        if (gain.item == item) role().give(egg, 1);
  }
  return true;
}

// The kind must have a row, as it is read unchecked; addLines() and onGive() look first. The pet
// is outside the roster until add() gets it.
ClientPetData SamplePets::make(const Recipe& recipe) {
  const ZQCsvPet& kind = *kindRow(recipe.kind);
  ClientPetData pet;
  pet.set_dbid(UInt64(++_lastDBID));
  pet.set_petid(recipe.kind);
  pet.set_name(kind.strName);
  pet.set_level(recipe.level);
  pet.set_seniority(recipe.seniority);
  pet.set_star(recipe.stars);
  pet.set_quality(1);
  pet.set_nature(1);
  pet.set_growthvalue(kind.iGrowthMin);
  pet.set_position(EPetPosition::ePetPos_Default);
  for (int i = 0; i < PetConstant::MaxSkillSocketCount; ++i) {
    PetSkillInfo socket = pet.add_skillinfo();
    socket.set_socketstate(i < kOpenSockets ? EPetSocketState::ePetSocket_Open
                                            : EPetSocketState::ePetSocket_Closed);
    // The first socket alone starts with a skill, the first on the kind's list if there is one.
    if (i > 0 || kind.listIHaveSkill.empty()) continue;
    socket.set_skillid(kind.listIHaveSkill.front());
    socket.set_skilllevel(1);
  }
  // Comes last, because it reads the level, stars, quality, nature and growth set above.
  workOutAttributes(pet);
  return pet;
}

void SamplePets::add(const ClientPetData& pet) {
  pets.push_back(pet);
  AddPetAckG2C ack;
  ack.set_petdata(pet);
  send(ack);
}

void SamplePets::report(ClientPetData pet) {
  workOutAttributes(pet);
  UpdatePetAckG2C update;
  update.add_petlist(pet);
  send(update);
  // The pet in battle is also a creature in sight, known by the number in actor, so its looks need
  // a second message.
  if (pet != fighter()) return;
  PetChangeNtfG2C ntf;
  ntf.set_petid(Int64(actor));
  ntf.set_quality(pet.quality());
  ntf.set_strengthlvl(pet.strengthlvl());
  ntf.set_starnum(pet.star());
  send(ntf);
}

ClientPetData SamplePets::find(const UInt64& dbid) const {
  const auto pet = std::ranges::find(pets, Int64(dbid), &ClientPetData::dbid);
  return pet == pets.end() ? noRecord : *pet;
}

ClientPetData SamplePets::fighter() const {
  // setBattle() keeps at most one pet in this position, so the first hit is the one.
  const auto pet = std::ranges::find(pets, int{EPetPosition::ePetPos_Battle}, &ClientPetData::position);
  return pet == pets.end() ? noRecord : *pet;
}

// These servers don't keep the role's place: they take the client's word for it.
void SamplePets::showFighter() {
  const ClientPetData pet = fighter();
  const ZQActorMain& player = ZQActorMain::Instance();
  EnterSightNtfG2C sight;
  SnapShotPetData snapshot = sight.add_petinfo();
  snapshot.set_petid(pet.petid());
  snapshot.set_masterid(Int64(role().id));
  snapshot.set_quality(pet.quality());
  snapshot.set_strengthlvl(pet.strengthlvl());
  snapshot.set_starnum(pet.star());
  snapshot.set_seniority(pet.seniority());
  SnapShotFighterData body = snapshot.mutable_fighterdata();
  // The pet appears at full health: hp holds the maximum that workOutAttributes() set.
  body.set_hp(pet.hp());
  body.set_hpmax(pet.hp());
  body.set_level(pet.level());
  body.set_movespeed(static_cast<int>(player.getMoveSpeed()));
  body.set_factionid(player.getFactionID());
  SnapShotCharacterData character = body.mutable_characterdata();
  character.set_id(Int64(actor));
  character.set_name(pet.name());
  character.set_posx(player.getPos().fX);
  character.set_posy(player.getPos().fY);
  send(sight);
}

void SamplePets::hideFighter() {
  // From here on fighter() finds none, while actor still names the creature that leaves.
  fighter().set_position(EPetPosition::ePetPos_Default);
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(actor));
  send(exit);
}

void SamplePets::setBattle(const UInt64& dbid) {
  ClientPetData pet = find(dbid);
  SetBattleAckG2C ack;
  if (!pet || role().level < kindRow(pet.petid())->iFightLevel) {
    ack.set_result(pet ? EPetSetBattleResult::ePetSetBattle_LackLevel
                       : EPetSetBattleResult::ePetSetBattle_NoPet);
    return send(ack);
  }
  // The former fighter leaves first, under its old number. Reported after it is hidden, it gets
  // the roster update without the message for a pet in sight.
  if (const ClientPetData former = fighter()) {
    hideFighter();
    report(former);
  }
  pet.set_position(EPetPosition::ePetPos_Battle);
  // Each appearance has a new number, raised after the exit message and before showFighter(), so
  // that the sight and the answer below name the same creature.
  ++actor;
  // Only a pet that is in sight by the time of the answer greets its owner.
  showFighter();
  ack.set_result(EPetSetBattleResult::ePetSetBattle_Success);
  ack.set_dbid(dbid);
  ack.set_charid(Int64(actor));
  send(ack);
}

bool SamplePets::callBack(int reason) {
  if (!fighter()) return false;
  hideFighter();
  CallBackAckG2C ack;
  ack.set_result(reason);
  send(ack);
  return true;
}

void SamplePets::release(const UInt64& dbid) {
  const ClientPetData pet = find(dbid);
  const ZQCsvPet* kind = kindRow(pet.petid());
  RemovePetAckG2C ack;
  ack.set_dbid(dbid);
  if (!kind) {
    ack.set_result(EPetRemoveResult::ePetRemove_NoPet);
  } else if (!role().pay(
                 {money(kind->n64RemoveNeedMoney), {kind->iRemoveNeedItemID, kind->iRemoveNeedItemNum}})) {
    ack.set_result(EPetRemoveResult::ePetRemove_LackCost);
  } else {
    // Hidden before it is erased, since fighter() searches the roster.
    if (pet == fighter()) hideFighter();
    std::erase(pets, pet);
    ack.set_result(EPetRemoveResult::ePetRemove_Success);
  }
  send(ack);
}

void SamplePets::rename(const PetChangeNameReqC2G& req) {
  ClientPetData pet = find(req.dbid());
  if (!pet || req.name().empty()) return;
  pet.set_name(req.name());
  PetChangeNameAckG2C ack;
  ack.set_dbid(req.dbid());
  ack.set_name(req.name());
  send(ack);
  // Others than the fighter aren't in sight, so the roster's answer is enough for them.
  if (pet != fighter()) return;
  BattlePetChangeNameAckG2C seen;
  seen.set_charid(Int64(actor));
  seen.set_name(req.name());
  send(seen);
}

// A pet grows up to its owner's level and a full bar, and then eats no more.
bool SamplePets::feed(ClientPetData pet, int item) {
  const auto food = std::ranges::find(PetConstant::ExpItemIDs, item);
  int level = pet.level(), exp = pet.exp();
  const bool full = level >= role().level && exp >= expOfLevel(level);
  // Payment is the last test, so a full pet or a wrong item costs nothing.
  if (full || food == PetConstant::ExpItemIDs.end() || !role().pay({{item, 1}})) return false;
  exp += kExp[food - PetConstant::ExpItemIDs.begin()];
  // With a need of 100 at level 4, a pet there with 50 that eats 500 under a role of level 5 rises
  // to 5 with 450 left; the line below cuts that to the need of level 5.
  for (; level < role().level && exp >= expOfLevel(level); ++level) exp -= expOfLevel(level);
  pet.set_level(level);
  pet.set_exp(std::min(exp, expOfLevel(level)));
  return true;
}

void SamplePets::reportMeal(const ClientPetData& pet) {
  AddPetExpAckG2C ack;
  ack.set_dbid(pet.dbid());
  ack.set_curexp(pet.exp());
  send(ack);
  report(pet);
}

// Each roll gives the next quality and nature, and more growth, than the one before.
void SamplePets::rebirth(const RebirthPetReqC2G& req) {
  const ClientPetData pet = find(req.dbid());
  const ZQCsvPet* kind = kindRow(pet.petid());
  RebirthPetAckG2C ack;
  if (!kind) {
    ack.set_result(EPetRaiseResult::ePetRaise_NoPet);
    return send(ack);
  }
  // Buying automatically replaces the items with gold: the unit cost times the number that this
  // kind needs.
  const SampleCost price = {ZQConstants::LockGoldItemID,
                            ZQConfig::Instance().iPetRebirthCost * kind->iRebirthItemNum};
  if (!role().pay({req.isautobuy() ? price : SampleCost{kind->iRebirthItemID, kind->iRebirthItemNum}})) {
    ack.set_result(req.isautobuy() ? EPetRaiseResult::ePetRaise_LackMoney
                                   : EPetRaiseResult::ePetRaise_LackItem);
    return send(ack);
  }
  // A separate record, so the pet keeps its values until the roll is accepted. It goes on from the
  // last roll of the same pet; a roll waiting for another pet is replaced.
  ClientPetData roll;
  roll.copy(candidate && candidate->dbid() == pet.dbid() ? *candidate : pet);
  // Both run in a circle: quality 4 is followed by 1, and nature 3 by 1.
  roll.set_quality(roll.quality() % kQualities + 1);
  roll.set_nature(roll.nature() % kNatures + 1);
  const int growth = roll.growthvalue() + kGrowthPerRebirth;
  // Growth past the maximum starts over: in a range of 100 to 350, 300 is followed by 100.
  roll.set_growthvalue(growth > kind->iGrowthMax ? kind->iGrowthMin : growth);
  candidate = roll;
  ack.set_result(EPetRaiseResult::ePetRaise_Success);
  ack.set_dbid(req.dbid());
  ack.set_rebirthdata(roll);
  send(ack);
}

void SamplePets::applyRebirth() {
  // The roll is used up even if its pet has been released since.
  const auto roll = std::exchange(candidate, std::nullopt);
  ClientPetData pet = roll ? find(roll->dbid()) : noRecord;
  SetPetRebirthDataAckG2C ack;
  ack.set_result(pet ? ESetPetRebirth::eSetPetRebirth_Success : ESetPetRebirth::eSetPetRebirth_NoData);
  send(ack);
  if (!pet) return;
  // Just the three rolled values are taken, so levels or stars gained since the roll stay.
  pet.set_quality(roll->quality());
  pet.set_nature(roll->nature());
  pet.set_growthvalue(roll->growthvalue());
  report(pet);
}

}  // namespace zq
