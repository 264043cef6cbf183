/*
 * Keeps the roster and the two teams as the server tells them, and answers the screens' questions
 * about them. Partner records from the server go through store or storeUnowned into one map keyed
 * by partner id, after which the handlers ask the screens and red points to refresh. A team
 * request changes nothing here: the lists change when the answer or a new roster arrives. The red
 * points of the battle team hang on _listBattle, so the handlers that replace that list call
 * refreshRPPartnerInfo afterwards.
 */
#include "partner/ZQPartnerManager.h"

#include "actor/ZQActorMain.h"
#include "ectype/uitower.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStar.h"
#include "partner/ZQCsvPartnerTeamUnlock.h"
#include "partner/uipartneradvance.h"
#include "partner/uipartnerlevelup.h"
#include "partner/uipartnerlottery.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnermylist.h"
#include "partner/uipartnershow.h"
#include "partner/uipartnerstar.h"
#include "partner/uipartnerteam.h"
#include "protocol/partner_protocol.h"
#include "shared/ZQRPManager.h"
#include "ui/notify.h"

namespace zq {

template class Singleton<ZQPartnerManager>;

namespace {

std::vector<int> idsOf(const RecordValues<int>& ids) { return {ids.begin(), ids.end()}; }

// Both team requests share this, as they differ only in their type. A team of {5, 0, 7} goes out
// as 5, 7, and an empty one is still sent.
template <class Request>
void sendTeam(const std::vector<int>& partners) {
  Request req;
  for (const int id : partners)
    if (id != 0) req.add_partneridlist(id);
  send(req);
}

const auto& slotRows() { return ZQCsvPartnerTeamUnlockManager::Instance().getDatas(); }

}  // namespace

void ZQPartnerManager::reset() {
  // Assigning through the base clears that half alone. The roster, the teams and the souls stay
  // until forgetRole.
  static_cast<ToldPartners&>(*this) = {};
  initRPCondition();
}

// The table's own lookup takes the last of two rows with the same key; here the first counts.
int ZQPartnerManager::getQuality(int star, int professional) const {
  // Filled at the first call and kept, as reset doesn't touch it. try_emplace ignores a later row
  // with the same pair, and a pair without a row gives quality 1.
  if (_qualities.empty())
    for (const ZQCsvPartnerStar* row : ZQCsvPartnerStarManager::Instance().getDatas())
      _qualities.try_emplace({row->iStarLevel, row->iProfessional}, row->iQuality);
  const auto at = _qualities.find({star, professional});
  return at == _qualities.end() ? 1 : at->second;
}

const ZQPartnerData* ZQPartnerManager::getPartner(std::optional<int> partnerID) const {
  // No id at all is treated like an unknown one. A caller who needs an owned partner must check
  // getIsEnable as well.
  const auto at = partnerID ? _dicPartner.find(*partnerID) : _dicPartner.end();
  return at == _dicPartner.end() ? nullptr : &at->second;
}

std::vector<const ZQPartnerData*> ZQPartnerManager::getEnablePartnerList() const {
  std::vector<const ZQPartnerData*> owned;
  for (const auto& [id, partner] : _dicPartner)
    if (partner.getIsEnable()) owned.push_back(&partner);
  return owned;
}

std::vector<const ZQPartnerData*> ZQPartnerManager::getPartners(const std::vector<int>& ids) const {
  std::vector<const ZQPartnerData*> known;
  for (const int id : ids)
    if (const ZQPartnerData* partner = getPartner(id)) known.push_back(partner);
  return known;
}

int ZQPartnerManager::getCommonSoul(int grade) const {
  const auto at = _listCommonSoul.find(grade);
  return at == _listCommonSoul.end() ? 0 : at->second;
}

// Replaces all counts, so a grade missing from the list falls to 0 in getCommonSoul. The grade
// travels in the field partnerid.
void ZQPartnerManager::setCommonSouls(const RecordList<PartnerSoulData>& souls) {
  _listCommonSoul.clear();
  for (const PartnerSoulData& soul : souls) _listCommonSoul.try_emplace(soul.partnerid(), soul.soulnum());
}

ClientPartnerData ZQPartnerManager::newClientPartnerData() { return {}; }

// Replaces the whole record inside its map entry. A pointer from getPartner for the same id
// therefore shows the new values afterwards: whoever needs the old ones must copy them first.
const ZQPartnerData& ZQPartnerManager::store(const ClientPartnerData& record) {
  return _dicPartner[record.partnerid()] = ZQPartnerData(record);
}

// The cleared flag keeps this partner out of getEnablePartnerList, while getPartner still finds
// it.
const ZQPartnerData& ZQPartnerManager::storeUnowned(int partnerID) {
  ClientPartnerData record = newClientPartnerData();
  record.set_partnerid(partnerID);
  ZQPartnerData& partner = _dicPartner[partnerID] = ZQPartnerData(record);
  partner.setIsEnable(false);
  return partner;
}

// Call it after the data is stored, as the screens refresh at once. It doesn't rebuild the red
// point conditions, which depend on who is in the battle team.
void ZQPartnerManager::onRosterChange() {
  uipartneradvance::Instance().refreshDynamic();
  uipartnerstar::Instance().refresh();
  uipartnermylist::Instance().refreshList();
  uipartnerlevelup::Instance().refresh();
  refreshRedTip();
}

void ZQPartnerManager::onPartnerListNtfG2C(const PartnerListNtfG2C& msg) {
  // Ends the life of every pointer handed out by getPartner and the lists built from it.
  _dicPartner.clear();
  for (const ClientPartnerData& record : msg.enablepartnerdatalist()) store(record);
  for (const PartnerSoulData& souls : msg.unableenablepartnerdatalist())
    storeUnowned(souls.partnerid()).getClientPartnerData().set_soulnum(souls.soulnum());
  _listBattle = idsOf(msg.partnercombatlistnormal());
  _listTower = idsOf(msg.partnercombatlisttower());
  // A roster without common souls leaves the known counts alone, where setCommonSouls would clear
  // them.
  if (!msg.commonsoullist().empty()) setCommonSouls(msg.commonsoullist());
  refreshRPPartnerInfo();
  uipartnermylist::Instance().refreshList();
  uipartnerteam::Instance().refreshTeam();
}

void ZQPartnerManager::onAddPartnerNtfG2C(const AddPartnerNtfG2C& msg) {
  if (!msg.has_partnerdata()) return;
  // The partner is stored before the conditions are tested, so a missing table row or an open
  // lottery only suppresses the message and the presentation.
  if (const ZQCsvPartner* row = store(msg.partnerdata()).getCsv();
      row && !uipartnerlottery::Instance().IsShow()) {
    notify("PartnerAddPartner_Success", row->strPartnerName);
    uipartnershow::Instance().show(row->iPartnerID);
  }
  onRosterChange();
}

void ZQPartnerManager::onUpdatePartnerNtfG2C(const UpdatePartnerNtfG2C& msg) {
  if (msg.partnerdatalist().empty()) return;
  for (const ClientPartnerData& record : msg.partnerdatalist()) store(record);
  onRosterChange();
}

void ZQPartnerManager::onPartnerRecoverTowerHPNtfG2C(const PartnerRecoverTowerHPNtfG2C&) {
  for (const auto& [id, partner] : _dicPartner)
    partner.getClientPartnerData().set_towerhp(partner.getMaxHP());
}

bool ZQPartnerManager::isInBattle(int partnerID) const {
  return std::ranges::count(_listBattle, partnerID) > 0;
}

std::vector<int> ZQPartnerManager::getTowerList() const {
  std::vector<int> team = _listTower;
  std::erase(team, 0);
  return team;
}

// With slots unlocking at levels 1, 10 and 20, a player of level 15 has 2.
int ZQPartnerManager::getMaxBattleCount() const {
  const int level = ZQActorMain::Instance().getLevel();
  return static_cast<int>(
      std::ranges::count_if(slotRows(), [level](const auto* row) { return row->iUnlockLevel <= level; }));
}

double ZQPartnerManager::getPartnerScore() const {
  double score = 0;
  for (const ZQPartnerData* partner : getPartners(_listBattle)) score += partner->getPower();
  return score;
}

void ZQPartnerManager::reqPartnerSetBattle(const std::vector<int>& partners) {
  sendTeam<PartnerSetBattleReqC2G>(partners);
}

void ZQPartnerManager::reqPartnerSetTower(const std::vector<int>& partners) {
  sendTeam<PartnerSetBattleTowerReqC2G>(partners);
}

void ZQPartnerManager::onLevelUp() {
  // Needs a free slot and a row that unlocks at exactly the current level. With rows at 1, 10 and
  // 20 and one partner in the team, level 10 passes (1 < 2 and a match), but level 11 doesn't. The
  // actor must already have its new level when this is called.
  if (std::ssize(_listBattle) >= getMaxBattleCount() ||
      !std::ranges::count(slotRows(), ZQActorMain::Instance().getLevel(),
                          &ZQCsvPartnerTeamUnlock::iUnlockLevel))
    return;
  auto resting = getEnablePartnerList();
  std::erase_if(resting, [this](const auto* partner) { return isInBattle(partner->getPartnerID()); });
  // std::ranges::max must not be given an empty range. Among equals it takes the first, here the
  // lowest id.
  if (resting.empty()) return;
  const auto power = [](const ZQPartnerData* partner) { return partner->getClientPartnerData().power(); };
  std::vector<int> team = _listBattle;
  team.push_back(std::ranges::max(resting, {}, power)->getPartnerID());
  reqPartnerSetBattle(team);
}

// A refusal leaves the team as it was. On success the list must be replaced before
// refreshRPPartnerInfo, which makes one condition for each id in it.
void ZQPartnerManager::onPartnerSetBattleAckG2C(const PartnerSetBattleAckG2C& msg) {
  if (msg.result() != EPartnerSetBattleResult::ePartnerSetBattle_Success)
    return notifyMember(EPartnerSetBattleResult::members(), msg.result());
  if (!uipartnerlottery::Instance().IsShow()) notify("ePartnerSetBattle_Success");
  _listBattle = idsOf(msg.partneridlist());
  refreshRPPartnerInfo();
  uipartnerteam::Instance().refresh();
  onRosterChange();
}

void ZQPartnerManager::onPartnerSetBattleTowerAckG2C(const PartnerSetBattleTowerAckG2C& msg) {
  if (msg.result() != EPartnerSetBattleResult::ePartnerSetBattle_Success)
    return notifyMember(EPartnerSetBattleResult::members(), msg.result());
  _listTower = idsOf(msg.partneridlist());
  uitower::Instance().refreshEnter();
}

void ZQPartnerManager::refreshRedTip() {
  ZQRPManager::Instance().onPartnerChange();
  uipartnermain::Instance().refreshRedpoint();
  uipartnermylist::Instance().refreshRedpoint();
}

void ZQPartnerManager::initRPCondition() {
  ZQRPManager::Instance().updateCondition(
      RPSystem::PartnerSystem, 0, {.check = [](const RPCondition&, bool) { return checkRPPartnerSystem(); }});
}

// The entry's red point is on as soon as one of the four parts below it has one.
bool ZQPartnerManager::checkRPPartnerSystem() {
  for (const int system :
       {RPSystem::PartnerInfo, RPSystem::PartnerLottery, RPSystem::PartnerTask, RPSystem::PartnerStory})
    if (ZQRPManager::Instance().checkRP(system, true)) return true;
  return false;
}

// The old conditions go first, or a partner who has left the team would keep its own. Each check
// holds the id and not a pointer, since a new roster clears the map; checkRPPartnerInfo looks the
// partner up anew and answers false for an unknown one.
void ZQPartnerManager::refreshRPPartnerInfo() {
  ZQRPManager& badges = ZQRPManager::Instance();
  badges.removeConditions(RPSystem::PartnerInfo);
  for (const int id : _listBattle)
    badges.updateCondition(RPSystem::PartnerInfo, id, {.check = [this, id](const RPCondition&, bool) {
                             return checkRPPartnerInfo(id);
                           }});
  refreshPartnerButton();
}

bool ZQPartnerManager::checkRPPartnerInfo(int partnerID) const {
  const ZQPartnerData* partner = getPartner(partnerID);
  return partner && partner->getIsShowRedTip();
}

}  // namespace zq
