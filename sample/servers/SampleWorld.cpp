#include "sample/servers/SampleWorld.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQCsvMonster.h"
#include "actor/ZQCsvSeekposfly.h"
#include "common/Format.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessCutScenes.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessServer.h"
#include "network/protocol.enums.h"
#include "protocol/character_protocol.h"
#include "protocol/common_define.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/player_protocol.h"
#include "task/ZQCsvNpc.h"
#include "world/ZQCsvMapChange.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace {

constexpr std::int64_t kNpcs = 4000;  // their ids begin after it
// Every map runs on so many lines, each a server of its own.
constexpr int kLines = 3, kFirstServer = 100;

template <class Message>
void send(const Message& message, double seconds = 0) {
  HeadlessServer::Instance().send(message, seconds);
}

void place(SnapShotCharacterData character, std::int64_t id, const std::string& name, const ZQVector2& pos) {
  character.set_id(Int64(id));
  character.set_name(name);
  character.set_posx(pos.fX);
  character.set_posy(pos.fY);
}

void place(SnapShotFighterData fighter, std::int64_t id, const std::string& name, const ZQVector2& pos,
           int hp) {
  place(fighter.mutable_characterdata(), id, name, pos);
  fighter.set_hp(hp);
  fighter.set_hpmax(hp);
  fighter.set_level(12);
  fighter.set_movespeed(300);
  fighter.set_factionid(2);
}

void sendHP(std::int64_t actor, int change, int now, double seconds) {
  HPChangeNtfG2C ntf;
  ntf.set_charid(Int64(actor));
  ntf.set_changehp(change);
  ntf.set_curhp(now);
  send(ntf, seconds);
}

}  // namespace

void SampleWorld::start() {
  HeadlessServer& server = HeadlessServer::Instance();
  server.on<TaskChangeWorldReqC2G>(
      [this](const TaskChangeWorldReqC2G& req) { showInhabitants(req.mapid()); });
  server.on<ChangeMapReqC2G>([this](const ChangeMapReqC2G& req) { changeMap(req.mapid()); });
  server.on<SceneCarryReqC2G>([this](const SceneCarryReqC2G& req) {
    for (const auto* transfer : ZQCsvMapChangeManager::Instance().getDatas())
      if (transfer->iID == req.id()) return changeMap(transfer->iNewMapId);
  });
  server.on<StageListReqC2G>([](const StageListReqC2G&) {
    StageListAckM2C ack;
    for (int line = 0; line < kLines; ++line) {
      StageData stage = ack.add_stagelist();
      stage.set_lineid(line);
      stage.set_mapid(ZQSceneManager::Instance().getMapID());
      stage.set_serverid(kFirstServer + line);
    }
    send(ack);
  });
  server.on<SwitchMapReqC2G>(
      [this](const SwitchMapReqC2G& req) { changeMap(req.mapid(), req.serverid() - kFirstServer); });
  server.on<SeekPosFlyReqC2G>([this](const SeekPosFlyReqC2G& req) {
    if (const auto* landing = ZQCsvSeekposflyManager::Instance().getDataByIndex(req.index()))
      changeMap(landing->iMapid);
  });
}

void SampleWorld::changeMap(int map, int line) {
  ChangeMapNtfG2C ntf;
  if (const auto* row = ZQCsvWorldMapManager::Instance().getDataByMapID(map)) {
    ntf.set_mapid(map);
    ntf.set_lineid(line);
    ntf.set_posx(row->fFlyInX);
    ntf.set_posy(row->fFlyInY);
    ntf.set_dir(row->fPlayerFace);
    ntf.set_keepfind(true);
  } else {
    ntf.set_result(1);
  }
  send(ntf);
}

void SampleWorld::showInhabitants(int map) {
  EnterSightNtfG2C sight;
  for (const auto* row : ZQCsvNpcManager::Instance().getDataListByMapId(map)) {
    SnapShotNpcData npc = sight.add_npcinfo();
    place(npc.mutable_characterdata(), kNpcs + row->iUniqueID, row->strNpcName, {row->fMapX, row->fMapY});
    npc.set_npcid(row->iUniqueID);
  }
  if (map == kTown) {
    SnapShotPlayerData linnet = sight.add_playerinfo();
    place(linnet.mutable_fighterdata(), kLinnet, "Linnet", {14, 6}, 400);
    linnet.set_profession(EProfessionID::EProfessionID_Swordman);
    linnet.set_sex(EActorSex::EActorSex_Female);
    linnet.mutable_avatar().mutable_cloth().set_itemid(2102);
    SnapShotPlayerData rook = sight.add_playerinfo();
    place(rook.mutable_fighterdata(), kRook, "Rook", {9, 10}, 350);
    rook.set_profession(EProfessionID::EProfessionID_Performer);
  }
  for (const auto* row : ZQCsvMonsterManager::Instance().getDatas()) {
    if (row->iMapId != map) continue;
    SnapShotMonsterData monster = sight.add_monsterinfo();
    SnapShotFighterData fighter = monster.mutable_fighterdata();
    place(fighter, kMonsters + row->iMonsterID, row->strName, {row->fMapX, row->fMapY}, row->iMaxHP);
    fighter.set_level(row->iMonsterLevel);
    fighter.set_movespeed(row->fPeaceSpeed);
    fighter.set_factionid(row->iFactionID);
    monster.set_monsterid(row->iMonsterID);
    monster.set_isborn(row->bIsBornAnimation);
    monster.set_dir(row->iDirection);
  }
  send(sight);
}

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
  sendHP(kWolf, -120, 80, 2.5);
  sendHP(kLinnet, -250, 150, 3);
  sendHP(kWolf, -80, 0, 4);
  sendHP(kLinnet, -150, 0, 5);
  CharReliveNtfG2C relive;
  relive.set_charid(Int64(kLinnet));
  send(relive, 8);
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(kLinnet));
  exit.add_charid(Int64(kWolf));
  send(exit, 11);
}

std::string SampleWorld::describe() {
  const auto* map = ZQSceneManager::Instance().getWorldMap();
  std::string text = formatText("%s, line %d\n", map ? map->strMapName : std::string("nowhere"),
                                ZQSceneManager::Instance().iLineID + std::int64_t{1});
  static constexpr const char* kKinds[] = {"you", "player", "monster", "npc", "pet", "partner"};
  ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
    text += formatText("  %s %s at (%.1f, %.1f)", kKinds[actor.getType()], actor.getName(), actor.getPos().fX,
                       actor.getPos().fY);
    if (!actor.isNpc()) text += formatText(", HP %d of %d", actor.getHP(), actor.getHPMax());
    text += actor.isMoving() ? ", walking" : "";
    text += actor.isDead() ? ", dead\n" : "\n";
  });
  const auto count = [&](const char* what, auto number) {
    if (number != 0) text += formatText("  %s: %d\n", what, number);
  };
  count("lying on the ground", HeadlessDrops::Instance().lying.size());
  count("effects and sounds", HeadlessEffects::Instance().count());
  count("camera animations", HeadlessCamera::Instance().animation.empty() ? 0 : 1);
  count("actors of a cut scene", HeadlessCutScenes::Instance().actors.size());
  return text;
}
