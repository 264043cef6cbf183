/*
 * Keeps the client's picture of the section war and decides what the player sees of it. The
 * overview answer sets the phase, the advised section and the reached main section, which canEnter
 * then checks. An accepted entry records the section and prepares empty damage boards for its
 * bosses; damage notices fill these boards by monster id. Entry comes before the change of map, so
 * resetForChangeMap must tell an arrival from a departure, and onMapChangeFinish then starts the
 * timer that shows or hides the damage panel by the player's position.
 */
#include "league/ZQLeagueWar2.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "core/secondsLeft.h"
#include "csvtable/Columns.h"
#include "item/ZQItemManager.h"
#include "league/ZQCsvLeaguewar.h"
#include "league/uileaguewar.h"
#include "league/uileaguewarectype.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/war_protocol.h"
#include "ui/notify.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kAreaTick = 0.5;
// From the answer to the change of map. Another server makes that change, which may fail or come first.
constexpr double kLongestEntry = 10;

// Serves the requests whose only content is a section id.
template <class Request>
void sendFor(int section) {
  Request req;
  req.set_section_id(section);
  send(req);
}

bool holds(const std::vector<int>& area, const ZQVector2& pos) {
  // The four numbers are the low x and y, then the high x and y. Low edges belong to the area and
  // high ones don't, so for 10, 20, 30, 40 the point (10, 20) is inside and (30, 25) is outside.
  // Areas that share an edge therefore never both hold a point. A list with fewer than four
  // numbers holds nothing.
  return area.size() >= 4 && pos.fX >= area[0] && pos.fY >= area[1] && pos.fX < area[2] && pos.fY < area[3];
}

}  // namespace

void ZQLeagueWar2::reset() {
  // The cast limits the assignment to the told part, so the timer has to be stopped separately.
  static_cast<ToldSections&>(*this) = {};
  _timer.stop();
}

// ---- the overview

void ZQLeagueWar2::reqSectionInfo() { send(LeagueWarSetionInfoReqC2M()); }
void ZQLeagueWar2::reqEditAdvice(int section) { sendFor<LeagueWarEditSetionReqC2M>(section); }
void ZQLeagueWar2::reqSectionResult(int section) { sendFor<LeagueWarFightInfoReqC2M>(section); }
void ZQLeagueWar2::reqEnter(int section) { sendFor<LeagueWarEnterReqC2M>(section); }

double ZQLeagueWar2::getLeftTime() const { return secondsLeft(iLeftTime, iStartTime); }

// While preparing, every ordinary section is open. Once fighting, only the advised ordinary
// section and the reached main one are: with iSection 3 and iNextSection 101, sections 3 and 101
// pass while 4 and 102 fail. BaseMainSectionID itself is never enterable.
bool ZQLeagueWar2::canEnter(int section) const {
  if (iStatus == ELeagueWarState::eLeagueWarState_Prepare) return section < BaseMainSectionID;
  if (iStatus != ELeagueWarState::eLeagueWarState_Fighting) return false;
  return (section < BaseMainSectionID && section == iSection) ||
         (section > BaseMainSectionID && section == iNextSection);
}

void ZQLeagueWar2::onLeagueWarSetionInfoAckM2C(const LeagueWarSetionInfoAckM2C& msg) {
  if (refused(msg.ret())) return;
  // An answer without a section or a state falls back to section 1 and a closed war, not to what
  // was known before.
  iSection = msg.has_section_id() ? msg.section_id() : 1;
  iNextSection = msg.section_next_id();
  iStatus = msg.has_state() ? msg.state() : ELeagueWarState::eLeagueWarState_Close;
  iLeftTime = msg.lefttime();
  iStartTime = playTime();
  uileaguewar& window = uileaguewar::Instance();
  window.showAnswer([&] { window.refresh(); });
}

void ZQLeagueWar2::onLeagueWarEditSetionAckM2C(const LeagueWarEditSetionAckM2C& msg) {
  if (!refused(msg.ret())) {
    notify("leaguewar_setsuccess");
    iSection = msg.section_id();
  }
  // The mark stands already where the player put it.
  uileaguewar::Instance().refreshSections();
}

void ZQLeagueWar2::onLeagueWarFightInfoAckM2C(const LeagueWarFightInfoAckM2C& msg) {
  uileaguewar::Instance().refreshSectionResult(msg);
}

void ZQLeagueWar2::onLeagueWarAwardNtfM2C(const LeagueWarAwardNtfM2C& msg) {
  print("ZQLeagueWar2.onLeagueWarAwardNtfM2C ");
  if (msg.awards().empty()) return;
  const ZQItemManager& items = ZQItemManager::Instance();
  std::string names;
  // Items without a table entry are skipped, and the comma is added only once a name stands before
  // it, so a skipped first item leaves no stray separator.
  for (const LeagueWarAward& award : msg.awards())
    if (items.getItem(award.id())) names += (names.empty() ? "" : ", ") + items.getItemName(award.id());
  ZQChat::Instance().addChatData(gameText("leaguewar2_award") + names, EChatChannel::EChatChannel_League);
}

// ---- in a section

const ZQCsvLeaguewar* ZQLeagueWar2::_curSection() const {
  return ZQCsvLeaguewarManager::Instance().getDataByUIID(iCurSection);
}

void ZQLeagueWar2::onLeagueWarEnterAckM2C(const LeagueWarEnterAckM2C& msg) {
  if (refused(msg.ret())) return;
  iCurSection = msg.section_id();
  // Marks the coming change of map as an arrival; resetForChangeMap reads it.
  _enterTime = playTime();
  // Boards of the previous section must go, or its bosses would still be matched by id.
  listFirstInfos.clear();
  listSecondInfos = {};
  if (const ZQCsvLeaguewar* section = _curSection()) {
    // A main section has one boss, the first in the table. An ordinary one gets a board per boss,
    // in area order, because area 1 belongs to the first monster, area 2 to the second and so on.
    listSecondInfos.monster_id = entryOf(section->listIMonsterID, 1);
    if (iCurSection < BaseMainSectionID)
      for (int boss = 1; boss <= SectionBossCount; ++boss)
        listFirstInfos.push_back({entryOf(section->listIMonsterID, boss)});
  }
  print("ZQLeagueWar2.onLeagueWarEnterAckM2C " + std::to_string(iCurSection));
}

void ZQLeagueWar2::resetForChangeMap() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  // Within kLongestEntry seconds of the accepted entry the change counts as the way in, and
  // iCurSection stays. After 12 seconds, say, it counts as leaving, and the section is cleared if
  // the map differs.
  const bool entering = _enterTime && secondsLeft(kLongestEntry, *_enterTime) > 0;
  // A lost connection leads back to the same map.
  if (!entering && scene.getMapID() != scene.getOldMapID()) iCurSection = 0;
  _enterTime.reset();
  _timer.stop();
}

void ZQLeagueWar2::onMapChangeFinish() {
  // The entry is complete, so another change of map must count as leaving even if it follows
  // within ten seconds.
  _enterTime.reset();
  if (iCurSection != 0) _timer.repeat(kAreaTick, [this] { update(); });
}

void ZQLeagueWar2::update() {
  uileaguewarectype& panel = uileaguewarectype::Instance();
  const bool inside = _getCurArea() != 0;
  // SetShow is called only when the player crosses an area's edge; on other ticks the panel just
  // refreshes.
  if (inside != panel.IsShow())
    panel.SetShow(inside);
  else
    panel.refresh();
}

int ZQLeagueWar2::_getCurArea() const {
  const ZQCsvLeaguewar* section = _curSection();
  if (!section) return 0;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  // The areas are tested in order, so where they overlap the lowest number wins.
  if (holds(section->listIArea1, pos)) return 1;
  if (holds(section->listIArea2, pos)) return 2;
  if (holds(section->listIArea3, pos)) return 3;
  return 0;
}

const ZQLeagueWar2::BossInfo* ZQLeagueWar2::getCurBossInfo() const {
  if (iStatus != ELeagueWarState::eLeagueWarState_Fighting || !_curSection()) return nullptr;
  if (iCurSection > BaseMainSectionID) return &listSecondInfos;
  const int area = _getCurArea();
  if (area == 0) return nullptr;
  // Goes from the area to its monster in the table and from there to the board with that id. In
  // area 2 this is the board of the second monster.
  const auto boss =
      std::ranges::find(listFirstInfos, entryOf(_curSection()->listIMonsterID, area), &BossInfo::monster_id);
  return boss != listFirstInfos.end() ? &*boss : nullptr;
}

void ZQLeagueWar2::onLeagueWarDamageNtfG2C(const LeagueWarDamageNtfG2C& msg) {
  if (msg.info().empty()) return;
  // Damage is told only during the fight, so the phase follows from it without a new overview
  // answer.
  iStatus = ELeagueWarState::eLeagueWarState_Fighting;
  for (const LeagueWarFightInfo& info : msg.info()) {
    const auto boss = std::ranges::find(listFirstInfos, info.monster_id(), &BossInfo::monster_id);
    // Bosses of a section other than the entered one have no board here and are passed over.
    if (boss == listFirstInfos.end()) continue;
    auto& [first, second, third] = boss->places;
    // Just the fields sent are overwritten; a place whose name is unchanged may come with its
    // damage alone.
    if (info.has_name1()) first.name = info.name1();
    if (info.has_name2()) second.name = info.name2();
    if (info.has_name3()) third.name = info.name3();
    if (info.has_damage1()) first.damage = info.damage1().value();
    if (info.has_damage2()) second.damage = info.damage2().value();
    if (info.has_damage3()) third.damage = info.damage3().value();
  }
}

void ZQLeagueWar2::onLeagueWarNextDamageNtfG2C(const LeagueWarNextDamageNtfG2C& msg) {
  iStatus = ELeagueWarState::eLeagueWarState_Fighting;
  const LeagueWarNextFightInfo info = msg.info();
  // Two factions compete in a main section, so the third place stays unused. The references write
  // straight into the stored board.
  Damage &first = listSecondInfos.places[0], &second = listSecondInfos.places[1];
  if (info.has_faction1()) first.faction = info.faction1();
  if (info.has_faction2()) second.faction = info.faction2();
  if (info.has_damage1()) first.damage = info.damage1().value();
  if (info.has_damage2()) second.damage = info.damage2().value();
}

}  // namespace zq
