/*
 * Acts as the world's server: it keeps the role's map, line and position, and shows what stands on
 * a map. changeMap() stores the new place and notifies the client; the client's
 * TaskChangeWorldReqC2G then brings the inhabitants, followed by what other features add. Moves
 * from the client update the position only while they belong to the current map. _home remembers
 * the last place on a lasting map, and placeRole() falls back to it when the role has quit
 * elsewhere.
 */
#include "sample/servers/SampleWorld.h"

#include "actor/ZQCsvMonster.h"
#include "actor/ZQCsvSeekposfly.h"
#include "actor/actor.enums.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/common_define.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "sample/servers/SampleGame.h"
#include "task/ZQCsvNpc.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Every map runs on so many lines, each with a server and a map id of its own.
constexpr int kLines = 3, kFirstServer = 100, kLineMaps = 10000;
// The others are made for one dungeon, fight or event.
bool isLasting(int map) { return map == SampleWorld::kTown || map == 2 || map == 100 || map == 2100; }

const SampleFeature::Entry entry = SampleFeature::enter<SampleWorld>("world");

// Writes into a part of the caller's message, as the callers pass mutable_characterdata() and send
// the whole afterwards.
void place(SnapShotCharacterData character, std::int64_t id, const std::string& name, const ZQVector2& pos) {
  character.set_id(Int64(id));
  character.set_name(name);
  character.set_posx(pos.fX);
  character.set_posy(pos.fY);
}

// Fills the character part through the overload above and starts the fighter at full health.
// Level, speed and faction are defaults that a caller may overwrite afterwards, as addMonster()
// does.
void place(SnapShotFighterData fighter, std::int64_t id, const std::string& name, const ZQVector2& pos,
           int hp) {
  place(fighter.mutable_characterdata(), id, name, pos);
  fighter.set_hp(hp);
  fighter.set_hpmax(hp);
  fighter.set_level(12);
  fighter.set_movespeed(300);
  fighter.set_factionid(2);
}

// Both the change and the remaining health are given by the caller and not checked against each
// other. seconds is the delay from the time of the call.
void sendHP(std::int64_t actor, int change, int now, double seconds) {
  HPChangeNtfG2C ntf;
  ntf.set_charid(Int64(actor));
  ntf.set_changehp(change);
  ntf.set_curhp(now);
  HeadlessServer::Instance().send(ntf, seconds);
}

}  // namespace

void SampleWorld::serve() {
  on([this](const TaskChangeWorldReqC2G& req) {
    // The map's own inhabitants go first, because features such as SampleTeam add to them in
    // onEnterMap().
    showInhabitants(req.mapid());
    for (SampleFeature* feature : SampleGame::Instance().features()) feature->onEnterMap(req.mapid());
  });
  // The target counts as the position from the start of the walk; the message at its end puts in
  // where the role really stopped.
  on([this](const CharMoveTargetReqC2G& req) { moveTo({req.tarposx(), req.tarposy()}, req.mapid()); });
  on([this](const CharMoveEndReqC2G& req) { moveTo({req.posx(), req.posy()}, req.mapid()); });
  on([this](const ChangeMapReqC2G& req) { changeMap(req.mapid()); });
  on([this](const SceneCarryReqC2G& req) {
    for (const auto* transfer : ZQCsvMapChangeManager::Instance().getDatas())
      if (transfer->iID == req.id()) return changeMap(transfer->iNewMapId, 0, true);
  });
  on([](const StageListReqC2G&) {
    StageListAckM2C ack;
    for (int line = 0; line < kLines; ++line) {
      StageData stage = ack.add_stagelist();
      stage.set_lineid(line);
      stage.set_mapid(kLineMaps * (line + 1) + ZQSceneManager::Instance().getMapID());
      stage.set_serverid(kFirstServer + line);
    }
    send(ack);
  });
  on([this](const SwitchMapReqC2G& req) {
    changeMap(req.mapid() % kLineMaps, req.serverid() - kFirstServer);
  });
  on([this](const SeekPosFlyReqC2G& req) {
    if (const auto* landing = ZQCsvSeekposflyManager::Instance().getDataByIndex(req.index()))
      changeMap(landing->iMapid, 0, true);
  });
}

void SampleWorld::addLines(Terminal& terminal) {
  terminal.add("map MAP [LINE]", "the server puts you there", [this](int map, std::optional<int> given) {
    const int line = given.value_or(1);
    if (!ZQCsvWorldMapManager::Instance().getDataByMapID(map)) return refuse("there is no such map");
    if (line < 1 || line > kLines) return refuse("there is no such line");
    changeMap(map, line - 1);
    return true;
  });
  terminal.add("hunt", "another player hunts a wolf in the town", [this] { playHunt(); });
}

// Without hasQuit the role returns to where it was, even in a dungeon. With it, one who left map 2
// for the tower at 1410 and quit there starts again at the spot on map 2.
void SampleWorld::placeRole(RoleData data, bool hasQuit) {
  if (hasQuit && !isLasting(_place.map)) _place = _home;
  data.set_mapid(_place.map);
  data.set_lineid(_place.line);
  data.set_posx(_place.pos.fX);
  data.set_posy(_place.pos.fY);
}

// One that was still on its way when the server changed the map names the old one.
void SampleWorld::moveTo(const ZQVector2& pos, int map) {
  // A late move from the old map would put its coordinates on the new one, so it is dropped. A map
  // of 0 is taken as the current one.
  if (map == 0 || map == _place.map) _place.pos = pos;
}

void SampleWorld::changeMap(int map, int line, bool keepFind) {
  ChangeMapNtfG2C ntf;
  if (const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map)) {
    // Must come before _place is overwritten. Going from one dungeon straight to another doesn't
    // touch _home, so it still names the lasting map before the first.
    if (isLasting(_place.map)) _home = _place;
    _place = {map, line, {row->fFlyInX, row->fFlyInY}};
    ntf.set_mapid(map);
    ntf.set_lineid(line);
    ntf.set_posx(row->fFlyInX);
    ntf.set_posy(row->fFlyInY);
    ntf.set_dir(row->fPlayerFace);
    ntf.set_keepfind(keepFind);
  } else {
    // For an unknown map the client gets a result of 1, and the stored place stays as it was.
    ntf.set_result(1);
  }
  send(ntf);
}

// Collects everything in one message. Ids are table ids on top of a base: monster 301 becomes
// 3301, which is kWolf, and NPC 5 becomes 4005. Monster table ids from 1000 up would run into the
// NPCs' range.
void SampleWorld::showInhabitants(int map) {
  EnterSightNtfG2C sight;
  for (const auto* row : ZQCsvNpcManager::Instance().getDataListByMapId(map)) {
    SnapShotNpcData npc = sight.add_npcinfo();
    place(npc.mutable_characterdata(), kNpcs + row->iUniqueID, row->strNpcName, {row->fMapX, row->fMapY});
    npc.set_npcid(row->iUniqueID);
  }
  if (map == kTown) {
    SnapShotPlayerData linnet = sight.add_playerinfo();
    // The same spot where SampleTeam starts her, so that her figure and her reported place agree.
    place(linnet.mutable_fighterdata(), kLinnet, "Linnet", {14, 6}, 400);
    linnet.set_profession(EProfessionID::EProfessionID_Swordman);
    linnet.set_sex(EActorSex::EActorSex_Female);
    linnet.mutable_avatar().mutable_cloth().set_itemid(2102);
    SnapShotPlayerData rook = sight.add_playerinfo();
    place(rook.mutable_fighterdata(), kRook, "Rook", {9, 10}, 350);
    rook.set_profession(EProfessionID::EProfessionID_Performer);
  }
  // Goes through the whole table and picks the rows of this map.
  for (const auto* row : ZQCsvMonsterManager::Instance().getDatas())
    if (row->iMapId == map) addMonster(sight, *row, kMonsters + row->iMonsterID);
  send(sight);
}

void SampleWorld::addMonster(EnterSightNtfG2C& sight, const ZQCsvMonster& row, std::int64_t id) {
  SnapShotMonsterData monster = sight.add_monsterinfo();
  SnapShotFighterData fighter = monster.mutable_fighterdata();
  place(fighter, id, row.strName, {row.fMapX, row.fMapY}, row.iMaxHP);
  // These three replace the defaults that place() has just set, so they have to follow it.
  fighter.set_level(row.iMonsterLevel);
  fighter.set_movespeed(row.fPeaceSpeed);
  fighter.set_factionid(row.iFactionID);
  monster.set_monsterid(row.iMonsterID);
  monster.set_isborn(row.bIsBornAnimation);
  monster.set_dir(row.iDirection);
}

// Hands over all the messages at once and returns; the seconds count from this call, not from the
// message before. Nothing stored here changes, so entering the town again shows Linnet as before.
void SampleWorld::playHunt() {
  CharMoveNtfG2C walk;
  walk.set_charid(Int64(kLinnet));
  walk.set_posx(17);
  walk.set_posy(10);
  send(walk);
  ChangeBattleStatusNtfG2C battle;
  BattleStatusData hunter = battle.add_players();
  hunter.set_playerid(Int64(kLinnet));
  hunter.set_isbattle(true);
  send(battle, 2);
  // The health figures are written by hand and have to add up: the wolf goes 200, 80, 0, and
  // Linnet, who has 400 in showInhabitants(), goes 400, 150, 0.
  sendHP(kWolf, -120, 80, 2.5);
  sendHP(kLinnet, -250, 150, 3);
  sendHP(kWolf, -80, 0, 4);
  sendHP(kLinnet, -150, 0, 5);
  CharReliveNtfG2C relive;
  relive.set_charid(Int64(kLinnet));
  // Three seconds after her fall at 5, and three before both figures leave at 11.
  send(relive, 8);
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(kLinnet));
  exit.add_charid(Int64(kWolf));
  send(exit, 11);
}

}  // namespace zq
