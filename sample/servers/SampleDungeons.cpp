/*
 * Runs the two kinds of dungeon. For a client-run one, begin() answers with the drops to expect
 * and keeps that answer in _run; end() takes it out again, pays those drops after a success and
 * sends the role back to town. For a server-run one, entering the map sends the time left, and a
 * terminal line declares it won or lost. Both ways lead to record(), which keeps the best stars
 * and tells the client.
 */
#include "sample/servers/SampleDungeons.h"

#include "common/Format.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kPelt = 14002, kFang = 14003, kWhetstone = 2001;
constexpr int kAwardRuns = 3, kFullHP = 500;
constexpr int kServerDungeonTime = 180'000;  // milliseconds

const SampleFeature::Entry entry = SampleFeature::enter<SampleDungeons>("dungeon");

// Null unless the server runs the map's dungeon.
const ZQCsvEctypeBaseInfo* serverDungeon(int map) {
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByMapID(map);
  return row && row->iClientOrServer != 0 ? row : nullptr;
}

// The record comes by value but refers to the entry inside the message, so what is set here is
// what the ack carries and what end() later reads.
void setDrop(DropItemData drop, int item, int count) {
  drop.set_itemid(item);
  drop.set_itemnum(count);
}

void backToTown() { SampleWorld::Instance().changeMap(SampleWorld::kTown); }

}  // namespace

void SampleDungeons::serve() {
  on([this](const BeginSingleEctypeReqC2G& req) { begin(req.ectypeid()); });
  on([this](const EndSingleEctypeReqC2G& req) { end(req); });
  on([](const LeaveEctypeReqC2G&) { backToTown(); });
  on([](const EctypeTimesReqC2G& req) {
    EctypeTimesAckG2C ack;
    ack.set_ectypeid(req.ectypeid());
    ack.set_ectypetimetype(req.ectypetimetype());
    ack.set_times(1);
    ack.set_equipawardtime(kAwardRuns);
    send(ack);
  });
}

void SampleDungeons::addLines(Terminal& terminal) {
  terminal.add("adventure", "the server opens the hub of the adventures", [] { open(Adventure); });
  terminal.add("equipdungeons", "the server opens the equipment dungeons", [] { open(Equipment); });
  // Makes the handler for either line. The inner lambda copies won because it is called long after
  // this function has returned. A win goes on record with 3 stars, a loss leaves the records
  // alone.
  const auto ends = [this](bool won) {
    return [this, won] {
      const auto* row = serverDungeon(ZQSceneManager::Instance().getMapID());
      if (!row) return refuse("the server runs no dungeon here");
      send(endNotice(won));
      if (won) record(row->iUniqueID, 3);
      return true;
    };
  };
  terminal.add("dungeonwon", "the dungeon that the server runs is won", ends(true));
  terminal.add("dungeonlost", "or lost", ends(false));
  terminal.add("dungeonlog", "the server tells what it has heard of client-run dungeons", [this] {
    ShowTextNtfS2C ntf;
    ntf.set_content(formatText("%d begun, %d ended, the last with %d stars", _begun, _ended, _lastStars));
    send(ntf);
  });
}

// _run holds an answer from a granted begin() until end() empties it, and for that time the role
// counts as being inside.
void SampleDungeons::fillRole(RoleData& data) { data.set_insingleectype(static_cast<bool>(_run)); }

void SampleDungeons::onEnterWorld() {
  AllEctypeRecordAckG2C ack;
  for (const auto& [dungeon, stars] : records) {
    EctypeRecord one = ack.add_record();
    one.set_ectypeid(dungeon);
    one.set_maxstar(stars);
  }
  send(ack);
}

void SampleDungeons::onEnterMap(int map) {
  if (!serverDungeon(map)) return;
  EctypeBeginNtfG2C ntf;
  ntf.set_remaintime(Int64(kServerDungeonTime));
  send(ntf);
}

void SampleDungeons::open(Screen screen, int first, int second) {
  OpenUINtfG2C ntf;
  ntf.set_id(screen);
  ntf.set_param(first);
  ntf.set_param1(second);
  send(ntf);
}

// Does more than build the message: a win also gives the role the items that the notice lists, so
// a second call pays a second time. Call it while the role is still on the dungeon's map, or the
// notice goes out without a dungeon id.
EctypeEndNtfG2C SampleDungeons::endNotice(bool won) {
  EctypeEndNtfG2C ntf;
  ntf.set_result(won ? EEctypeResult::eEctypeResult_Success : EEctypeResult::eEctypeResult_Failed);
  if (const auto* row = serverDungeon(ZQSceneManager::Instance().getMapID()))
    ntf.set_ectypeid(row->iUniqueID);
  if (won) {
    EctypeDropItem drop = ntf.add_dropitem();
    drop.set_id(kWhetstone);
    drop.set_num(2);
    role().give(drop.id(), drop.num());
  }
  FighterStatistics own = ntf.add_playerstatisticslist();
  own.set_name(role().name);
  own.set_profession(role().profession);
  own.set_sex(role().sex);
  own.set_damage(Int64(1200));
  own.set_hurt(Int64(310));
  return ntf;
}

void SampleDungeons::begin(int dungeon) {
  BeginSingleEctypeAckG2C ack;
  ack.set_ectypeid(dungeon);
  const auto* row = ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(dungeon);
  // A missing row answers Failed, too low a level LackLevel. Both return before _run and _begun
  // change, so a refused request leaves an earlier run as it was.
  if (!row || role().level < row->iEnterLevel) {
    ack.set_result(row ? EBeginSingleEctype::eBeginSingleEctype_LackLevel
                       : EBeginSingleEctype::eBeginSingleEctype_Failed);
    return send(ack);
  }
  // Too little fight power does not stop the run: the drops are listed and the answer is kept, but
  // end() pays only for a result of Success.
  ack.set_result(role().fightPower < row->iEnterPowerNeed ? EBeginSingleEctype::eBeginSingleEctype_LackPower
                                                          : EBeginSingleEctype::eBeginSingleEctype_Success);
  setDrop(ack.add_monsterdropitem(), kPelt, 3);
  setDrop(ack.add_bossdropitem(), kFang, 1);
  setDrop(ack.add_bossextradropitem(), kWhetstone, 2);
  ack.set_monsterdropcoinnum(120);
  ack.set_bossdropcoinnum(200);
  ack.set_bossdropcoinsplitnum(4);
  ++_begun;
  send(_run = ack);
}

void SampleDungeons::end(const EndSingleEctypeReqC2G& req) {
  // Emptied before anything else, so a repeated end request finds no run and pays nothing. It is
  // still counted, answered and followed by the return to town.
  const BeginSingleEctypeAckG2C run = std::exchange(_run, noRecord);
  ++_ended;
  _lastStars = req.star();
  EndSingleEctypeAckG2C ack;
  ack.set_result(req.finish() ? EEndSingleEctype::eEndSingleEctype_Success
                              : EEndSingleEctype::eEndSingleEctype_Quit);
  send(ack);
  if (req.finish() && run && run.result() == EBeginSingleEctype::eBeginSingleEctype_Success) {
    record(run.ectypeid(), req.star());
    for (const auto& drops : {run.monsterdropitem(), run.bossdropitem(), run.bossextradropitem()})
      for (const DropItemData& drop : drops) role().give(drop.itemid(), drop.itemnum());
  }
  backToTown();
  // Sent after a quit as well as after a success. The 500 equals the CharAttr_MaxHP that SampleDen
  // sends.
  HPChangeNtfG2C healed;
  healed.set_charid(Int64(role().id));
  healed.set_curhp(kFullHP);
  send(healed);
}

void SampleDungeons::record(int dungeon, int stars) {
  UpdateEctypeRecordAckG2C ack;
  ack.mutable_record().set_ectypeid(dungeon);
  // An unknown dungeon starts at 0 stars, so its first result stands. With 3 on record, a run of 2
  // stars keeps 3 and sends 3.
  ack.mutable_record().set_maxstar(records[dungeon] = std::max(records[dungeon], stars));
  send(ack);
}

}  // namespace zq
