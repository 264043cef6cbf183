/*
 * Runs the role's house, visits to Linnet's, the rented courtyards and all that goes with them:
 * decorations, drinks, pets and awards. _host says whose house the role is in, with 0 for
 * outdoors, and together with _myCourtyard it decides which pieces can be changed. Pieces move
 * between the stock and a place, each placed one with a guid of its own, and the comfort they add
 * raises the bonus for drinking. onEnterWorld() has to run first, since it fills the courtyards
 * and the first furniture.
 */
#include "sample/servers/SampleManor.h"

#include "core/ZQConstants.h"
#include "item/ZQItem.h"
#include "manor/ZQCsvComfort.h"
#include "manor/ZQCsvCourtyard.h"
#include "manor/ZQCsvHouselevelup.h"
#include "manor/ZQCsvInitdecoration.h"
#include "manor/ZQCsvManoraward.h"
#include "manor/ZQManor.h"
#include "manor/manor.enums.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/skill_protocol.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"
#include "team/ZQTeam.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleManor>("manor");

// These go to the client as they are through answer(), so the order is part of the protocol: a new
// result belongs at the end.
enum Result { Done, TooPoor, NotOwned, NotHere, BidTooLow, TopLevel, NoDrinksLeft, NoTeam };

constexpr int kLinnetsCourtyard = 2, kLinnetsLevel = 2, kFaction = 2;
constexpr int kDrinkSkill = 21901, kDrinkExp = 200;
constexpr double kDrinkSeconds = 4;
constexpr int kComfortOfAPiece = 8, kComfortOfACourtyard = 15, kBonusOfAMate = 250;

const ZQCsvCourtyard* courtyardRow(int id) { return ZQCsvCourtyardManager::Instance().getDataByID(id); }
const ZQCsvHouselevelup* levelRow(int level) {
  return ZQCsvHouselevelupManager::Instance().getDataByLevel(level);
}
double now() { return SampleServer::Instance().now(); }

std::string nameOf(std::int64_t player) {
  return player == SampleWorld::kLinnet ? "Linnet" : SampleRole::Instance().name;
}

template <class Answer>
Answer answer(int result) {
  Answer ack;
  ack.set_result(result);
  return ack;
}

void write(DecorationData record, const Decoration& decoration) {
  record.set_decorationid(decoration.decorationid);
  record.set_posx(decoration.posx);
  record.set_posy(decoration.posy);
  record.set_dir(decoration.dir);
  record.set_guid(decoration.guid);
}

// Used for a new piece and for a moved one, which the client hears of in the same message.
ManorPutDecorationAckG2C placed(const Decoration& decoration) {
  auto ack = answer<ManorPutDecorationAckG2C>(Done);
  write(ack.mutable_deco(), decoration);
  return ack;
}

bool isHouse(int map) { return map == ZQManor::HouseMap || map == ZQManor::HouseDefendMap; }

// The last tier that is reached wins, so the table has to be sorted by comfort. With tiers at 10,
// 30 and 60, a comfort of 40 ends up with the second one's bonus, and one of 5 with none.
int drinkBonus(int comfort) {
  int bonus = 0;
  for (const auto* tier : ZQCsvComfortManager::Instance().getDatas())
    if (tier->iComfortValue <= comfort) bonus = tier->iDrinkExpAdd;
  return bonus;
}

}  // namespace

void SampleManor::serve() {
  on([this](const ManorEnterReqC2G& req) {
    const std::int64_t owner = req.playerid().value();
    const bool known = owner == role().id || owner == SampleWorld::kLinnet;
    // The reply goes out before the map changes; an owner other than the role or Linnet gets
    // NotHere and stays where he is.
    send(answer<ManorEnterAckG2C>(known ? Done : NotHere));
    if (known) enter(owner);
  });
  on([this](const ManorDefendReqC2G& req) { enter(req.ownerid().value(), true); });
  on([this](const ManorAgreeCallReqC2G& req) { enter(req.ownerid().value()); });
  // Back to the last map that was not a house, as onEnterMap() noted it.
  on([this](const ManorLeaveHouseReqC2G&) { SampleWorld::Instance().changeMap(_outdoors); });
  on([](const ManorCallTeamReqC2G&) {
    send(answer<ManorCallTeamAckG2C>(ZQTeam::Instance().inTeam() ? Done : NoTeam));
  });
  on([this](const ManorLevelupReqC2G& req) {
    // Levels go up one at a time. From level 1 only 2 is accepted, and only if the table has a row
    // for it, but the price is in the row of level 1. Payment is the last test, so an impossible
    // target costs nothing.
    const int result = req.targetlevel() != level + 1 || !levelRow(level + 1)              ? TopLevel
                       : role().pay({{ZQConstants::MoneyItemID, levelRow(level)->iPrice}}) ? Done
                                                                                           : TooPoor;
    auto ack = answer<ManorLevelUpAckG2C>(result);
    if (result == Done) ack.set_level(++level);
    send(ack);
    sendComfort();
  });
  serveCourtyards();
  serveDecorating();
  serveDrinking();
  servePets();
  serveAwards();
}

void SampleManor::addLines(Terminal& terminal) {
  terminal.add("housecall", "Linnet asks you into her house", [] {
    ManorCallTeamateNtfG2C ntf;
    ntf.set_ownername(nameOf(SampleWorld::kLinnet));
    ntf.set_ownerid(Int64(SampleWorld::kLinnet));
    ntf.set_refmap(ZQManor::HouseMap);
    send(ntf);
  });
}

void SampleManor::onEnterWorld() {
  // Only the first entry sets things up. Later ones, after a reconnect for instance, find the
  // courtyards filled and keep rents, bids and furniture.
  if (_courtyards.empty()) {
    const auto* house = levelRow(level);
    const std::vector<Decoration> set = initialSet(house ? house->iInitDecoration : 0);
    // Put in front of what is there already, so pieces that furnish() added before the first entry
    // are kept.
    inside.insert(inside.begin(), set.begin(), set.end());
    for (const auto* row : ZQCsvCourtyardManager::Instance().getDatas())
      _courtyards[row->iID] = {.renter = row->iID == kLinnetsCourtyard ? SampleWorld::kLinnet : 0,
                               .since = now(),
                               .decorations = initialSet(row->iInitDecoration)};
  }
  ManorMyManorIDNtfG2C ntf;
  ntf.set_manorid(_myCourtyard);
  send(ntf);
  // Someone who comes back inside a house has lost the client's view of it, so the visit is sent
  // again in full, with the host and the kind of map he had.
  if (const int map = SampleWorld::Instance().map(); isHouse(map))
    enter(_host, map == ZQManor::HouseDefendMap);
}

void SampleManor::onEnterMap(int map) {
  // A house must not reset the host: enter() sets him just before it changes the map, and the
  // decorations and drinks depend on him.
  if (isHouse(map)) return;
  _host = 0;
  _outdoors = map;
  for (const auto& [id, courtyard] : _courtyards)
    if (courtyardRow(id)->iMapID == map && !courtyardRow(id)->bIsLeague) showCourtyard(id);
}

// Each call hands out new guids, so two sets built from the same row never share one. An unknown
// set is empty.
std::vector<Decoration> SampleManor::initialSet(int set) {
  const auto* row = ZQCsvInitdecorationManager::Instance().getDataByID(set);
  std::vector<Decoration> list = row ? Decoration::listOf(*row) : std::vector<Decoration>();
  for (Decoration& one : list) one.guid = UInt64(++_lastGuid);
  return list;
}

// Adds a piece straight to the house, without taking it from the stock or telling the client.
void SampleManor::furnish(Decoration decoration) {
  decoration.guid = UInt64(++_lastGuid);
  inside.push_back(decoration);
}

void SampleManor::enter(std::int64_t owner, bool defend) {
  // Set before the map changes, so that it is in place for whatever the change sets off; the
  // house's contents follow the change.
  _host = owner;
  const bool own = owner == role().id;
  SampleWorld::Instance().changeMap(defend ? ZQManor::HouseDefendMap : ZQManor::HouseMap);
  ManorOnEnterNtfG2C ntf;
  ntf.set_ownerid(Int64(owner));
  ntf.set_manorlevel(own ? level : kLinnetsLevel);
  ntf.set_isdefendmap(defend);
  // The loop runs over a temporary in both cases, a copy of the role's pieces or a set built anew
  // for this visit. Linnet's furniture is therefore not stored anywhere and gets other guids each
  // time.
  for (const Decoration& one : own ? inside : initialSet(levelRow(kLinnetsLevel)->iInitDecoration))
    write(ntf.add_indecorations(), one);
  send(ntf);
  sendComfort();
  sendAwards();
  sendDrinksLeft();
}

// ---- courtyards

void SampleManor::serveCourtyards() {
  on([this](const ManorInfoReqC2G& req) {
    // An unknown id gets no reply. The test also keeps the lookup below from creating an empty
    // courtyard, which would then appear in the list.
    if (!_courtyards.contains(req.manorid())) return;
    const Courtyard& courtyard = _courtyards[req.manorid()];
    ManorInfoAckG2C ack;
    ack.set_manorid(req.manorid());
    if (courtyard.renter != 0) {
      ack.set_ownerid(Int64(courtyard.renter));
      ack.set_ownername(nameOf(courtyard.renter));
      ack.set_playerlevel(role().level);
      // Worked out as seven days after the rent began; only the beginning is stored.
      ack.set_rentendtime(Int64(static_cast<std::int64_t>(courtyard.since) + 7 * ZQConstants::OneDaySceond));
    }
    if (courtyard.bidder != 0) {
      ack.set_currentprice(courtyard.bid);
      ack.set_currentpriceid(Int64(courtyard.bidder));
      ack.set_currentpriceowner(nameOf(courtyard.bidder));
    }
    send(ack);
  });
  on([this](const ManorInfoListReqC2G&) {
    ManorInfoListAckG2C ack;
    for (const auto& [id, courtyard] : _courtyards) {
      ManorListEntry listed = ack.add_list();
      listed.set_manorid(id);
      // A free courtyard is still listed, but with nothing except its id.
      if (courtyard.renter == 0) continue;
      listed.set_rentbegintime(Int64(static_cast<std::int64_t>(courtyard.since)));
      ManorBidData renter = listed.mutable_ownerbiddata();
      renter.set_bidplayerid(Int64(courtyard.renter));
      renter.set_bidplayername(nameOf(courtyard.renter));
      renter.set_faction(kFaction);
    }
    send(ack);
  });
  on([this](const ManorBidReqC2G& req) { send(answer<ManorBidAckG2C>(bid(req.manorid(), req.price()))); });
}

// Checks the price first and takes the money last, so a refused bid is free. With a base price of
// 100 and a standing bid of 150, 150 is too low and 151 is enough.
int SampleManor::bid(int id, int price) {
  if (!_courtyards.contains(id)) return NotHere;
  Courtyard& courtyard = _courtyards[id];
  if (price < courtyardRow(id)->iPriceBase || price <= courtyard.bid) return BidTooLow;
  if (!role().pay({{ZQConstants::MoneyItemID, price}})) return TooPoor;
  // With a tenant in it, or when the role rents another courtyard already, the courtyard only
  // notes the bid. Otherwise it is rented on the spot.
  if (courtyard.renter != 0 || _myCourtyard != 0) {
    courtyard.bidder = role().id;
    courtyard.bid = price;
    return Done;
  }
  courtyard.renter = role().id;
  courtyard.since = now();
  ManorMyManorIDNtfG2C ntf;
  ntf.set_manorid(_myCourtyard = id);
  send(ntf);
  // A role that stands on the courtyard's map has to see the new owner at once; elsewhere,
  // onEnterMap() shows it on arrival.
  if (_host == 0 && courtyardRow(id)->iMapID == _outdoors && !courtyardRow(id)->bIsLeague) showCourtyard(id);
  return Done;
}

void SampleManor::showCourtyard(int id) {
  const Courtyard& courtyard = _courtyards[id];
  EnterSightNtfG2C sight;
  SnapShotManorData manor = sight.add_manorinfo();
  manor.set_manorid(id);
  if (courtyard.renter != 0) {
    manor.set_ownername(nameOf(courtyard.renter));
    manor.set_factionid(kFaction);
  }
  for (const Decoration& one : courtyard.decorations) write(manor.add_outdecorations(), one);
  send(sight);
}

// ---- decorating

std::vector<Decoration>* SampleManor::ownDecorations() {
  // Indoors these are the house's pieces, but only in the role's own house. Outdoors they are
  // those of his courtyard, whichever map he is on. Null means that there is nothing he may
  // change, so callers have to test for it.
  if (_host != 0) return _host == role().id ? &inside : nullptr;
  return _myCourtyard != 0 ? &_courtyards[_myCourtyard].decorations : nullptr;
}

void SampleManor::serveDecorating() {
  on([this](const ManorBagItemReqC2G&) {
    ManorBagItemAckG2C ack;
    for (const auto& [item, count] : stock) {
      ManorStockItem listed = ack.add_item();
      listed.set_decorationid(item);
      listed.set_num(count);
    }
    send(ack);
  });
  on([this](const ManorPutDecorationReqC2G& req) {
    // Only failures are answered here. put() reports a success itself, because that message needs
    // the guid given to the piece.
    if (const int result = put({req.decorationid(), req.posx(), req.posy(), req.dir()}); result != Done)
      send(answer<ManorPutDecorationAckG2C>(result));
  });
  on([this](const ManorDecorationMoveReqC2G& req) {
    // The piece with the same guid is replaced by the client's version as a whole. No match and no
    // place of one's own both end in NotOwned.
    if (auto* own = ownDecorations())
      for (Decoration& one : *own)
        if (one.guid == req.deco().guid()) return send(placed(one = Decoration::of(req.deco())));
    send(answer<ManorPutDecorationAckG2C>(NotOwned));
  });
  on([this](const ManorDecorationGetBackReqC2G& req) {
    const auto guids = req.guid();
    takeBack({guids.begin(), guids.end()});
  });
  on([this](const ManorResetReqC2G&) { reset(); });
}

int SampleManor::put(Decoration decoration) {
  auto* own = ownDecorations();
  const int item = decoration.decorationid;
  if (!own) return NotHere;
  // Being listed is enough to have one, since changeStock() removes an item as soon as its count
  // reaches zero.
  if (!stock.contains(item)) return NotOwned;
  decoration.guid = UInt64(++_lastGuid);
  own->push_back(decoration);
  changeStock(item, -1);
  send(placed(decoration));
  sendComfort();
  // Announced with a piece of furniture only: the rebuild after a floor would close the notice.
  if (ZQCsvManorawardManager::Instance().getDataByID(item) && _earned.insert(item).second) {
    // Reached once per item: a second piece of the same kind no longer counts as newly earned.
    ShowManorAwardNoticeNtfG2C ntf;
    ntf.add_manoritemid(item);
    decoration.is(&ZQItem::isNormal) ? send(ntf) : sendAwards();
  }
  return Done;
}

// Guids that match nothing are skipped, and the reply names only the pieces that really went back.
void SampleManor::takeBack(const std::vector<UInt64>& guids) {
  auto* own = ownDecorations();
  auto ack = answer<ManorDecorationGetBackAckG2C>(own ? Done : NotHere);
  if (!own) return send(ack);
  for (const UInt64& guid : guids) {
    const auto one = std::ranges::find(*own, guid, &Decoration::guid);
    if (one == own->end()) continue;
    // The stock has to be raised before the piece is erased, as the iterator is invalid
    // afterwards.
    changeStock(one->decorationid, 1);
    own->erase(one);
    ack.add_guid(guid);
  }
  send(ack);
  sendComfort();
}

// The furniture goes back to the stock.
void SampleManor::reset() {
  // Collected first, because takeBack() erases from the same list. It is called even with nothing
  // to return, so that the client gets its reply.
  std::vector<UInt64> guids;
  if (const auto* own = ownDecorations())
    for (const Decoration& one : *own)
      if (one.is(&ZQItem::isNormal)) guids.push_back(one.guid);
  takeBack(guids);
}

bool SampleManor::onGive(int item, std::int64_t count, int) {
  // Returning false leaves an item that doesn't belong to the manor to be given in the usual way;
  // true says that it has been taken care of.
  if (!manorItem(item)) return false;
  // Capped before the narrowing, so a gift of 1500 adds 999.
  changeStock(item, static_cast<int>(std::min<std::int64_t>(count, 999)));
  return true;
}

void SampleManor::changeStock(int item, int change) {
  ManorItemChangeAckG2C ntf;
  ManorStockItem changed = ntf.add_changeitems();
  changed.set_decorationid(item);
  // Sends the new total and not the difference. A new item starts from 0, and one that is used up
  // is erased only after its 0 has been noted for the client.
  changed.set_num(stock[item] += change);
  if (stock[item] <= 0) stock.erase(item);
  send(ntf);
}

int SampleManor::decorationComfort() const {
  // Each piece in the house counts the same, up to the level's limit: five give 40, or 30 where
  // that is the limit. Pieces in the courtyard don't count. The row is there for the taking, since
  // a level is only reached if the table has it.
  return std::min(static_cast<int>(inside.size()) * kComfortOfAPiece, levelRow(level)->iComfortLimit);
}

void SampleManor::sendComfort() const {
  ManorComfortNtfG2C ntf;
  ntf.set_decorationcomfort(decorationComfort());
  ntf.set_housecomfort(levelRow(level)->iComfort);
  ntf.set_countyardcomfort(_myCourtyard != 0 ? kComfortOfACourtyard : 0);
  // Judged by the sum of the three figures set just above, as the drink request below does.
  ntf.set_drinkexpadd(drinkBonus(ntf.decorationcomfort() + ntf.housecomfort() + ntf.countyardcomfort()));
  send(ntf);
}

// ---- drinking, pets and awards

void SampleManor::serveDrinking() {
  on([this](const ManorDrinkExpAddReqC2G&) {
    const int comfort =
        decorationComfort() + levelRow(level)->iComfort + (_myCourtyard != 0 ? kComfortOfACourtyard : 0);
    ManorDrinkExpAddAckG2C ack;
    ack.set_comfortvalue(comfort);
    ack.set_comfortadd(drinkBonus(comfort));
    // Counts the others in the team: three members give 500. Without a team the count would fall
    // below zero, hence the maximum.
    ack.set_teamadd(kBonusOfAMate * std::max(ZQTeam::Instance().getMemberCount() - 1, 0));
    send(ack);
  });
  on([this](const ManorDrinkReqC2G& req) { send(answer<ManorDrinkAckG2C>(drink(req.drinkid()))); });
}

// The drink is the last thing tested, because paying uses it up: nobody loses one outside a house
// or when none are left for him.
int SampleManor::drink(int item) {
  if (_host == 0) return NotHere;
  if (_drinksLeft == 0) return NoDrinksLeft;
  if (!role().pay({{item, 1}})) return NotOwned;
  --_drinksLeft;
  sendDrinksLeft();
  role().give(ZQConstants::ExpItemID, kDrinkExp);

  SkillCallActionAckG2C begin;
  begin.set_skillid(kDrinkSkill);
  begin.set_srcid(Int64(role().id));
  // The experience is given at once, while the client plays the drinking as a skill: it begins
  // now, and its end and the offer of another drink follow together four seconds later.
  send(begin);
  SkillReplyAckG2C end;
  end.set_skillid(kDrinkSkill);
  end.set_attacker(Int64(role().id));
  send(end, kDrinkSeconds);
  ManorDrinkEndNtfG2C again;
  again.set_leftdrinktime(_drinksLeft);
  send(again, kDrinkSeconds);
  return Done;
}

void SampleManor::sendDrinksLeft() const {
  DrinkLeftTimeNtfG2C ntf;
  ntf.set_time(_drinksLeft);
  send(ntf);
}

void SampleManor::servePets() {
  on([this](const ManorShowPetInfoReqC2G&) {
    ManorShowPetsAckG2C ack;
    for (const auto& [slot, trainee] : _trainees) {
      ManorPetData pet = ack.add_petdata();
      pet.set_index(slot);
      pet.set_dbid(trainee.dbid);
      // Seconds spent training so far, counted from when the pet was put in.
      pet.set_time(static_cast<int>(now() - trainee.since));
    }
    send(ack);
  });
  on([this](const ManorTrainPetReqC2G& req) {
    // A slot that is taken keeps its pet: try_emplace() changes nothing then and reports false.
    const bool free = _trainees.try_emplace(req.index(), Trainee{req.dbid(), now()}).second;
    auto ack = answer<ManorTrainPetAckG2C>(free ? Done : NotHere);
    ack.set_index(req.index());
    ack.set_dbid(req.dbid());
    send(ack);
  });
  on([this](const ManorGetBackPetReqC2G& req) {
    // The request names the pet and not its slot, so all slots are searched. The number removed
    // tells whether it was there.
    const auto found =
        std::erase_if(_trainees, [&](const auto& slot) { return slot.second.dbid == req.dbid(); });
    auto ack = answer<ManorGetBackPetAckG2C>(found > 0 ? Done : NotOwned);
    ack.set_dbid(req.dbid());
    send(ack);
  });
}

void SampleManor::serveAwards() {
  on([this](const ManorAwardInfoReqC2G&) { sendAwards(); });
  on([this](const FetchManorItemAwardC2G& req) {
    const int id = req.manoritemid();
    // Earned is tested first, so an award asked for too early is not marked as fetched. The
    // insertion succeeds only once, which refuses a second fetch.
    const bool due = _earned.contains(id) && _fetched.insert(id).second;
    auto ack = answer<FetchManorItemAwardAckG2C>(due ? Done : NotOwned);
    ack.set_manoritemid(id);
    send(ack);
    const auto* award = due ? ZQCsvManorawardManager::Instance().getDataByID(id) : nullptr;
    // An attribute award counts as fetched but gives no item. Of the others, those not of the
    // money kind are paid in lock gold.
    if (award && award->iAwardType != EManorAwardType::Attribute)
      role().give(award->iAwardType == EManorAwardType::Money ? ZQConstants::MoneyItemID
                                                              : ZQConstants::LockGoldItemID,
                  award->iAttrValue);
  });
}

void SampleManor::sendAwards() const {
  ManorAwardInfoAckG2C ack;
  // Splits the earned awards into those already fetched and those still waiting, so each one
  // appears in exactly one of the two lists.
  for (const int id : _earned) _fetched.contains(id) ? ack.add_fetcheditems(id) : ack.add_canfetchitems(id);
  send(ack);
}

}  // namespace zq
