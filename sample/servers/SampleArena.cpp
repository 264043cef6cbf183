/*
 * Plays the server's part in the arena ladder, the ranking lists and a few staged battles.
 * Opponents aren't stored: id, name, score and strength all follow from the rank. challenge()
 * notes the opponent and changes the map, onEnterMap() then calls fight(), and a timer brings
 * finish(), which books the new rank, score and record. onEnterWorld() has to lay out the
 * formation first, since seat() only fills positions that exist. The same formation decides which
 * helpers are announced in challenge() and appear in fight().
 */
#include "sample/servers/SampleArena.h"

#include <algorithm>
#include <array>

#include "arena/ZQCsvArenagroup.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvPartner.h"
#include "protocol/character_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/vip_protocol.h"
#include "sample/servers/SamplePets.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleArena>("arena");

constexpr int kPositions = 6, kPrize = 45, kFeatPrize = 12, kFightSeconds = 5, kFullHP = 800, kFox = 1;
// Opponents have 25000 plus their rank as id, so ranks up to 900 stay clear of these ids and of
// the helpers' below.
constexpr std::int64_t kEnemyPartner = 25901, kEnemyPet = 25902;
constexpr std::int64_t kHelpers = 25910;  // the role's own follow, by position
constexpr double kOwnSide = 5.5, kEnemySide = 11.5;
constexpr int kSectWarPanel = 251, kSectWarStrip = 252;  // of the table openui
constexpr int kNoChallengesLeft = 2;

// Ranks count from 1 and the names repeat after five: rank 1 is Osprey1, rank 5 Curlew5 and rank
// 16 Osprey16. The same rank gives the same name wherever it is shown.
std::string nameAt(int rank) {
  constexpr std::array kNames{"Osprey", "Merlin", "Plover", "Siskin", "Curlew"};
  return kNames[(rank - 1) % kNames.size()] + std::to_string(rank);
}

// Needs at least one row in the partner table.
int firstPartner() { return ZQCsvPartnerManager::Instance().getDatas().front()->iPartnerID; }

// Score and strength fall as the rank number grows: rank 1 has 1090 and 8900, rank 10 has 1000 and
// 8000.
void describe(ArenaTeamData team, int rank) {
  ArenaPlayerInfo player = team.mutable_playerdata().mutable_playerinfo();
  player.set_dbid(Int64(SampleArena::kOpponents + rank));
  player.set_name(nameAt(rank));
  player.set_rank(rank);
  player.set_arenascore(1100 - 10 * rank);
  player.set_fightpower(9000 - 100 * rank);
  player.set_profession(1 + rank % 4);
  // Ranks 1, 2 and 3 get the honours 4, 3 and 2. All others get 0.
  player.set_honorid(rank <= 3 ? 5 - rank : 0);
  ArenaPartnerData partner = team.add_partnerlist();
  partner.set_partnerid(firstPartner());
  partner.set_starnum(2);
  team.mutable_petdata().set_petid(kFox);
}

void describe(RankData entry, int kind, int rank) {
  entry.set_rank(rank);
  entry.set_id(Int64(SampleArena::kOpponents + rank));
  entry.set_text1(nameAt(rank));
  entry.set_text2("Reed Wardens");
  // The measure falls by one with each rank, from 99 at rank 1, so the lists are in descending
  // order.
  const Int64 measure(100 - rank), profession(1 + rank % 4);
  // The kind decides which of the two values holds the measure. Level, arena and tower have it
  // second, after the profession. Pet power has it first with the pet's kind second, and the
  // remaining kinds have it first with the profession second.
  switch (kind) {
    case ERankListType::eRankListType_Level:
    case ERankListType::eRankListType_Arena:
    case ERankListType::eRankListType_Tower:
      entry.set_value1(profession);
      return entry.set_value2(measure);
    case ERankListType::eRankListType_PetPower:
      entry.set_value1(measure);
      return entry.set_value2(Int64(kFox));
    default:
      entry.set_value1(measure);
      return entry.set_value2(profession);
  }
}

void place(SnapShotFighterData fighter, std::int64_t id, const std::string& name, double x, double z) {
  SnapShotCharacterData character = fighter.mutable_characterdata();
  character.set_id(Int64(id));
  character.set_name(name);
  character.set_posx(x);
  // The message calls the second ground coordinate y, while the callers count it as z.
  character.set_posy(z);
  fighter.set_hp(kFullHP);
  fighter.set_hpmax(kFullHP);
  fighter.set_level(30);
}

void addPartner(EnterSightNtfG2C& sight, std::int64_t id, int kind, std::int64_t master, double x, double z) {
  SnapShotPartnerData partner = sight.add_partnerinfo();
  place(partner.mutable_fighterdata(), id, "Partner", x, z);
  partner.set_partnerid(kind);
  partner.set_masterid(Int64(master));
}

void addPet(EnterSightNtfG2C& sight, std::int64_t id, int kind, std::int64_t master, double x, double z) {
  SnapShotPetData pet = sight.add_petinfo();
  place(pet.mutable_fighterdata(), id, "Pet", x, z);
  pet.set_petid(kind);
  pet.set_seniority(1);
  pet.set_masterid(Int64(master));
}

}  // namespace

void SampleArena::serve() {
  on([this](const ArenaInfoReqC2G&) { send(info()); });
  on([this](const RefreshArenaOpponentsReqC2G&) {
    RefreshArenaOpponentsAckG2C ack;
    // These are 4 and 5 ranks ahead, where info() offers 1 to 3 ahead, so a refresh shows others.
    // From rank 60 they are 56 and 55. Near the top the ranks are held at 1, and the same opponent
    // can come up twice.
    for (const int ahead : {4, 5}) describe(ack.add_opponentlist(), std::max(1, rank - ahead));
    send(ack);
  });
  on([this](const ArenaRecordReqC2G&) {
    ArenaRecordAckG2C ack;
    for (const ArenaRecordData& record : _records) ack.add_recordlist(record);
    send(ack);
  });
  on([this](const ArenaSetFightPositionReqC2G& req) {
    const auto fighters = req.arenafighters();
    // Takes the client's arrangement over whole, including its length.
    formation.assign(fighters.begin(), fighters.end());
    sendFormation();
  });
  on([this](const SetMyArenaPartnerListReqC2G& req) {
    std::vector<ClientArenaFightPosition> partners;
    for (const int partner : req.partnerlist())
      if (partner != 0) partners.emplace_back().set_avatarid(partner);
    seat(eServerCharType::eCharType_Partner, partners);
  });
  on([this](const SetMyArenaPetReqC2G& req) {
    std::vector<ClientArenaFightPosition> pet;
    // Without a pet the list stays empty, and seat() then frees the position of the old one.
    if (req.petdbid() != UInt64::zero) pet.emplace_back().set_dbid(req.petdbid());
    seat(eServerCharType::eCharType_Pet, pet);
  });
  on([this](const BuyArenaTimeReqC2G& req) {
    // Held in 64 bits, so the product with the number of times is worked out in 64 bits as well.
    const std::int64_t price = ZQCommon::getSharedConfig()->iBuyArenaPrice;
    // The number is tested before paying, as a negative one would make the price negative.
    if (req.time() <= 0 || !role().pay({{ZQConstants::LockGoldItemID, price * req.time()}})) return;
    challenges += req.time();
    BuyArenaTimeAckG2C ack;
    ack.set_time(req.time());
    send(ack);
  });
  on([this](const ArenaChallengeReqC2G& req) { challenge(req.playerid().value()); });
  on([](const ExitArenaReqC2G&) { SampleWorld::Instance().changeMap(SampleWorld::kTown); });

  on([](const RankListReqC2M& req) {
    RankListAckM2C ack;
    ack.set_ranktype(req.ranktype());
    ack.set_maxcount(kRanked);
    // The client counts places from 0 and includes the last, while ranks count from 1. A request
    // for 20 to 40 is cut to places 20 to 24 and yields ranks 21 to 25. One that begins beyond 24
    // gets an empty list.
    for (int place = std::max(req.beginrank(), 0); place <= std::min(req.endrank(), kRanked - 1); ++place)
      describe(ack.add_rankdata(), req.ranktype(), place + 1);
    send(ack);
  });
  on([](const SectWarBattleReqC2G&) {
    SectWarBattleAckG2C ack;
    auto match = ack.add_battle();
    match.set_index(1);
    match.set_player1name(nameAt(1));
    match.set_player2name(nameAt(16));
    match.set_state(1);
    send(ack);
  });
}

void SampleArena::addLines(Terminal& terminal) {
  terminal.add("duel", "you are set against Rook", [] {
    PvpTargetNtfG2C ntf;
    ntf.mutable_data().mutable_fighterdata().mutable_characterdata().set_name("Rook");
    ntf.mutable_data().set_profession(EProfessionIdx::EProfessionIdx_Performer);
    send(ntf);
    SampleWorld::Instance().changeMap(ZQConstants::SpecialFbMapID);
  });
  terminal.add("battlefield", "your side wins a battle of 5 seconds", [this] { playBattlefield(); });
  terminal.add("sectwar", "the sect war's finals begin", [] {
    for (const int dialog : {kSectWarPanel, kSectWarStrip}) {
      OpenUINtfG2C ntf;
      ntf.set_id(dialog);
      send(ntf);
    }
  });
}

// Starts over with six positions at each entry into the world: the player in the first, the others
// of the type that seat() takes as free.
void SampleArena::onEnterWorld() {
  formation.clear();
  for (int position = 1; position <= kPositions; ++position)
    formation.emplace_back().set_chartype(position == 1 ? eServerCharType::eCharType_Player
                                                        : eServerCharType::eCharType_Character);
}

ArenaInfoAckG2C SampleArena::info() const {
  ArenaInfoAckG2C ack;
  ack.set_group(group);
  ack.set_rank(rank);
  ack.set_feat(feat);
  ack.set_arenascore(score);
  ack.set_leftchallengecount(challenges);
  for (const ClientArenaFightPosition& position : formation) ack.add_arenaposition(position);
  for (const int top : {2, 1}) describe(ack.add_ranklist(), top);
  // From rank 60 these are 59, 58 and 57. As with the refresh, nobody is placed above rank 1.
  for (const int ahead : {1, 2, 3}) describe(ack.add_opponentlist(), std::max(1, rank - ahead));
  return ack;
}

// Those of this kind make room for the newcomers, who take the first free positions.
void SampleArena::seat(int kind, const std::vector<ClientArenaFightPosition>& newcomers) {
  auto next = newcomers.begin();
  for (ClientArenaFightPosition& position : formation) {
    // Leaves the player and the other kind of helper where they are.
    if (position.chartype() != kind && position.chartype() != eServerCharType::eCharType_Character) continue;
    const bool taken = next != newcomers.end();
    // When the newcomers run out, what is left of this kind is freed; newcomers beyond the last
    // open position are dropped. With partners in 2 and 3 and a pet in 4, a list of one partner
    // fills 2, frees 3 and leaves the pet alone. The position is replaced whole, so no old id
    // stays behind for challenge() and fight() to find.
    position = taken ? *next++ : ClientArenaFightPosition();
    position.set_chartype(taken ? kind : eServerCharType::eCharType_Character);
  }
  sendFormation();
}

void SampleArena::sendFormation() const {
  ArenaSetFightPositionAckG2C ack;
  for (const ClientArenaFightPosition& position : formation) ack.add_arenafighters(position);
  send(ack);
}

void SampleArena::challenge(std::int64_t opponent) {
  ArenaChallengeAckG2C ack;
  if (challenges <= 0 || opponent <= kOpponents) {
    // Having no challenges left outranks a bad id. Neither refusal uses up a challenge or changes
    // the map.
    ack.set_result(challenges <= 0 ? kNoChallengesLeft : 1);
    return send(ack);
  }
  // Has to be set before the map changes, because onEnterMap() starts a fight only when there is
  // an opponent.
  _opponent = opponent;
  ack.set_leftchallengecount(--challenges);
  ack.set_lefttime(ZQProtoDefine::ARENA_TOTAL_TIME_BY_MIN * 60);
  ack.add_chanllengerteammateid(Int64(role().id));
  // A helper's id is made from the index of his position, so the one at index 1 is 25911. fight()
  // makes the ids the same way, and the two must agree for the client to recognise its team.
  for (int index = 0; index < std::ssize(formation); ++index)
    if (formation[index].has_avatarid() || formation[index].has_dbid())
      ack.add_chanllengerteammateid(Int64(kHelpers + index));
  for (const std::int64_t id : {opponent, kEnemyPartner, kEnemyPet}) ack.add_targetteammateid(Int64(id));
  send(ack);
  SampleWorld::Instance().changeMap(ZQProtoDefine::ARENA_MAP_ID);
}

void SampleArena::onEnterMap(int map) {
  // Leaving the arena early thus keeps finish() from running. _opponent stays set, so the next
  // entry into the arena's map begins the fight again.
  _fightTimer.stop();
  if (map == ZQProtoDefine::ARENA_MAP_ID && _opponent) fight();
}

void SampleArena::fight() {
  EnterSightNtfG2C sight;
  SnapShotPlayerData player = sight.add_playerinfo();
  place(player.mutable_fighterdata(), _opponent, nameAt(static_cast<int>(_opponent - kOpponents)), kEnemySide,
        3.5);
  player.set_profession(EProfessionIdx::EProfessionIdx_Performer);
  addPartner(sight, kEnemyPartner, firstPartner(), _opponent, kEnemySide, 2.5);
  addPet(sight, kEnemyPet, kFox, _opponent, kEnemySide, 4.5);
  // Goes by index like challenge(), and free positions leave a gap in the row: the helper at index
  // 1 stands at z 2.5, the one at index 3 at 4.5.
  for (int index = 0; index < std::ssize(formation); ++index) {
    const ClientArenaFightPosition& helper = formation[index];
    const double z = 1.5 + index;
    if (helper.has_avatarid()) addPartner(sight, kHelpers + index, helper.avatarid(), role().id, kOwnSide, z);
    if (helper.has_dbid())
      addPet(sight, kHelpers + index, SamplePets::Instance().find(helper.dbid()).petid(), role().id, kOwnSide,
             z);
  }
  send(sight);
  for (int second = 1; second < kFightSeconds; ++second)
    for (const std::int64_t id : {_opponent, kEnemyPartner, kEnemyPet}) {
      // 800 / 4 = 200, so each enemy stands at 600, 400, 200 and 0 after seconds 1 to 4, and the
      // fight ends at 5. The health must divide evenly by the number of blows, or something would
      // be left at the end.
      constexpr int kBlow = kFullHP / (kFightSeconds - 1);
      HPChangeNtfG2C hit;
      hit.set_charid(Int64(id));
      hit.set_changehp(-kBlow);
      hit.set_curhp(kFullHP - kBlow * second);
      send(hit, second);
    }
  _fightTimer.once(kFightSeconds, [this] { finish(); });
}

void SampleArena::finish() {
  // Who is away fights on when he is back.
  if (!HeadlessServer::Instance().isConnected()) return;
  // Undoes the sum of kOpponents and rank that made the id.
  const int theirRank = static_cast<int>(_opponent - kOpponents);
  EctypeEndNtfG2C statistics;
  // The role's damage is the full health of all three enemies, 2400, which matches the blows in
  // fight().
  for (const auto& [name, damage] : {std::pair{role().name, 3 * kFullHP}, {nameAt(theirRank), 150}}) {
    auto fighter = statistics.add_playerstatisticslist();
    fighter.set_name(name);
    fighter.set_profession(role().profession);
    fighter.set_damage(Int64(damage));
  }
  send(statistics);

  ArenaEndNtfG2C end;
  end.set_challengersuccess(true);
  end.set_arenascore(score += kPrize);
  end.set_feat(kFeatPrize);
  // The exchange hands out the old rank and stores the new one, so the next line must come after
  // it. A win from 60 against 59 reports 60 as the last rank and 59 as the present one.
  end.set_challengelastrank(std::exchange(rank, theirRank));
  end.set_challengerank(rank);
  // Clearing the opponent here keeps a later visit to the arena's map from starting the same
  // fight.
  end.set_targetid(Int64(std::exchange(_opponent, 0)));
  const auto* row = ZQCsvArenagroupManager::Instance().getDataByGroup(group);
  // Uses the score with the prize already added. A maximum of 0 means that the group has no upper
  // end, and a group without a row stays as it is.
  if (row && row->iScoreMax > 0 && score >= row->iScoreMax) end.set_newgroup(group = row->iNextGroup);
  send(end);
  UpdateFeatNtfG2C reward;
  // This message carries the total, while the end of the fight above carries just the prize of 12.
  reward.set_feat(feat += kFeatPrize);
  send(reward);

  ArenaRecordData record = _records.emplace_back();
  record.set_timestamp(Int64(static_cast<std::int64_t>(SampleServer::Instance().now())));
  record.set_name(nameAt(theirRank));
  record.set_changescore(kPrize);
}

// Plans the whole battle at once: the start now, the kill after 2 seconds and the result after 5.
// The score of 35 appears in both the kill and the result, so change them together.
void SampleArena::playBattlefield() const {
  PvpBattleInfoNtfG2C start;
  start.set_score(0);
  start.set_towerstatus(0b1111);
  start.set_factionAbasehp(1000);
  start.set_factionBbasehp(1000);
  send(start);
  send(CharHoldKillAckG2C(), 2);
  PvpBattleInfoNtfG2C kill;
  kill.set_score(35);
  send(kill, 2);
  PvpEndNtfG2C end;
  PvpPlayerResult mine = end.add_winplayerdata(), theirs = end.add_loseplayerdata();
  mine.set_playerid(Int64(role().id));
  mine.set_playername(role().name);
  mine.set_rank(1);
  mine.set_killnum(1);
  mine.set_score(35);
  theirs.set_playername("Rook");
  theirs.set_rank(2);
  send(end, 5);
}

}  // namespace zq
