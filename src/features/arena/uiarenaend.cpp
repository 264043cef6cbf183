#include "arena/uiarenaend.h"

#include <algorithm>
#include <cmath>

#include "actor/ZQActorMain.h"
#include "arena/ArenaViews.h"
#include "arena/ZQArena.h"
#include "arena/ZQCsvArenagroup.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ectype/ZQActorEctype.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQCsvPet.h"
#include "protocol/ectype_protocol.h"
#include "ui/UIManager.h"

namespace {

constexpr double kTick = 0.01, kCountDown = 10, kPointsPerSecond = 20;

ZQArena& arena() { return ZQArena::Instance(); }
bool isScoreGroup(const ZQCsvArenagroup* group) { return group && group->iScoreMax > 0; }
bool isRankGroup(const ZQCsvArenagroup* group) { return group && group->iRankMin > 0; }

double shareOf(const ZQCsvArenagroup& group, double score) {
  if (group.iScoreMax == group.iScoreMin) return 1;
  return std::min(1.0, (score - group.iScoreMin) / (group.iScoreMax - group.iScoreMin));
}

struct DamageRow {
  enum Kind { Player, Partner, Pet } kind;
  bool mine;
  double damage;
  int id = 0;        // of a partner or a pet
  std::string head;  // of a player
};

std::vector<DamageRow> damageRows(const EctypeEndNtfG2C& end) {
  const ZQActorMain& me = ZQActorMain::Instance();
  const std::string myID = std::to_string(me.getID());
  std::vector<DamageRow> rows;
  for (const auto& player : end.playerstatisticslist())
    rows.push_back({DamageRow::Player, player.name() == me.getName(), DAMAGE(player), 0,
                    ZQCommon::getPlayerHeadIcon(player.profession(), player.sex())});
  for (const auto& partner : end.partnerstatisticslist())
    rows.push_back({DamageRow::Partner, partner.mastername() == myID, DAMAGE(partner), partner.id()});
  for (const auto& pet : end.petstatisticslist())
    rows.push_back({DamageRow::Pet, pet.mastername() == myID, DAMAGE(pet), pet.id()});
  return rows;
}

void showFighter(const UIObject& item, const DamageRow& row) {
  const UIObject player = item->FindChild("group_player"), partner = item->FindChild("group_partnerhead"),
                 pet = item->FindChild("group_pet");
  player->SetActive(row.kind == DamageRow::Player);
  partner->SetActive(row.kind == DamageRow::Partner);
  pet->SetActive(row.kind == DamageRow::Pet);
  if (row.kind == DamageRow::Player) {
    player->FindChild("image_head")->SetSprite(row.head);
  } else if (row.kind == DamageRow::Partner) {
    // The stars and the level of the player's own say nothing of the enemy's.
    const ZQPartnerData* owned = row.mine ? ZQPartnerManager::Instance().getPartner(row.id) : nullptr;
    if (const auto* kind = ZQCsvPartnerManager::Instance().getDataByPartnerID(row.id))
      UIManager::Instance().quickSetPartnerData(partner, owned, kind);
  } else if (const auto* kind = ZQCsvPetManager::Instance().getDataByPetID(row.id)) {
    pet->FindChild("image_icon")->SetSprite(kind->strPetHeadIcon);
  }
}

}  // namespace

void uiarenaend::show(bool success, int scoreBefore, std::int64_t addScore, int addFeat,
                      std::int64_t addRank) {
  _bSuccess = success;
  _nInitScore = scoreBefore;
  _nAddScore = addScore;
  _nAddFeat = addFeat;
  _nAddRank = addRank;
  _bRaiseGroup = arena().nArenaGroup > arena().nPreGroup;
  _preCsvGroup = arenaGroup(arena().nPreGroup);
  _curCsvGroup = arenaGroup(arena().nArenaGroup);
  _nextCsvGroup = nextArenaGroup(_curCsvGroup);
  _bNeedPlayAnim =
      success && _preCsvGroup && _curCsvGroup && (isScoreGroup(_preCsvGroup) || isScoreGroup(_curCsvGroup));
  if (_bNeedPlayAnim) _nPlayAnimValue = std::ceil(10 * shareOf(*_preCsvGroup, scoreBefore));
  showOrRedraw();
}

void uiarenaend::onShow() {
  _bShowStats = false;
  _bCountDown = _bNeedPlayAnim;
  _shownSeconds.reset();
  _shownGain.reset();
  _group_win->SetActive(_bSuccess);
  _group_lose->SetActive(!_bSuccess);
  _text_now_rank->SetPureText(std::to_string(arena().nArenaRank));
  _text_nowrankadd->SetPureText(std::to_string(_nAddRank));
  _text_ok->SetPureText(gameText("uimessage_normalok"));
  _fStartTime = ZQGameClient::Instance().getTime();
  _updateTimer.stop();
  if (_bNeedPlayAnim) {
    _ePlayState = _bRaiseGroup ? PlayState::PreGroup : PlayState::CurGroup;
    _updateTimer.repeat(kTick, [this] { update(); });
    update();
  } else {
    _refresh();
  }
  refreshStats();
}

void uiarenaend::update() {
  if (!IsShow()) return;
  const double elapsed = ZQGameClient::Instance().getTime() - _fStartTime;
  if (_bCountDown) _countDown(elapsed);
  if (_ePlayState != PlayState::None) _countUp(elapsed * kPointsPerSecond);
}

void uiarenaend::_countDown(double elapsed) {
  const int seconds = static_cast<int>(std::max(0.0, std::ceil(kCountDown - elapsed)));
  if (std::exchange(_shownSeconds, seconds) == seconds) return;
  _text_ok->SetPureText(formatText("%s(%ds)", gameText("uimessage_normalok"), seconds));
  if (seconds == 0) arena().reqExit();
}

void uiarenaend::onbutton_ok(const UIObject&) { arena().reqExit(); }

// ---- the standing

void uiarenaend::_countUp(double gained) {
  if (gained >= static_cast<double>(_nAddScore)) return _refresh();
  _showScore(static_cast<std::int64_t>(gained));
  const double score = _nInitScore + gained;
  if (_ePlayState == PlayState::PreGroup) {
    _group_toprank->SetActive(false);
    if (!_fillBar(*_preCsvGroup, score, _showGroup(_preCsvGroup->iGroup, _curCsvGroup))) return;
    if (!_nextCsvGroup) return _refresh();
    _ePlayState = PlayState::CurGroup;
  } else {
    _group_toprank->SetActive(!_nextCsvGroup);
    const UIObject emblems = _showGroup(_curCsvGroup->iGroup, _nextCsvGroup);
    if (emblems && !isRankGroup(_curCsvGroup)) _fillBar(*_curCsvGroup, score, emblems);
  }
}

void uiarenaend::_showScore(std::int64_t gained) {
  if (std::exchange(_shownGain, gained) == gained) return;
  _text_scoreadd->SetPureText(formatText(gained < 0 ? "%d" : "+%d", gained));
  _text_scoreall->SetPureText(std::to_string(_nInitScore + gained));
}

void uiarenaend::_refresh() {
  _ePlayState = PlayState::None;
  _showScore(_nAddScore);
  _showGroup(arena().nArenaGroup, _nextCsvGroup);
  _group_toprank->SetActive(_curCsvGroup && _curCsvGroup->iNextGroup == 0);
  if (isScoreGroup(_curCsvGroup) && !isRankGroup(_curCsvGroup) && _curCsvGroup->iNextGroup > 0)
    _slider_bar->SetSliderValue(shareOf(*_curCsvGroup, static_cast<double>(_nInitScore + _nAddScore)));
}

UIObject uiarenaend::_showGroup(int number, const ZQCsvArenagroup* next) {
  const ZQCsvArenagroup* group = arenaGroup(number);
  _text_rank->SetPureText(group ? group->strName : "");
  showTier(_group_rank, number);
  const bool byRank = next && isRankGroup(group), byScore = next && isScoreGroup(group);
  _group_nextneedranklist->SetActive(byRank);
  _group_nextstatus->SetActive(byScore);
  if (!byRank && !byScore) return {};

  if (byRank)
    _text_ranknextneed->SetPureText(gameText("uiarenaend_ranknextneed", next->iRankMin, arena().nArenaRank));
  const UIObject& box = byRank ? _group_nextneedranklist : _group_nextstatus;
  box->FindChild("text_ranknext")->SetPureText(next->strName);
  const UIObject emblems = box->FindChild("group_ranknext");
  emblems->SetActive(true);
  showTier(emblems, next->iGroup);
  return emblems;
}

bool uiarenaend::_fillBar(const ZQCsvArenagroup& group, double score, const UIObject& emblems) {
  const double share = shareOf(group, score), tenth = std::floor(share * 10);
  _slider_bar->SetSliderValue(share);
  const bool full = share >= 1;
  if (full || tenth > _nPlayAnimValue) {
    emblems->PlayAnimation("", 1);
    _nPlayAnimValue = full ? 0 : tenth;
  }
  return full;
}

// ---- who dealt what

void uiarenaend::onbutton_detail(const UIObject&) {
  _bShowStats = !_bShowStats;
  _bCountDown = false;
  _text_ok->SetPureText(gameText("uimessage_normalok"));
  refreshStats();
}

void uiarenaend::refreshStats() {
  if (!IsShow()) return;
  _group_ranknow->SetActive(!_bShowStats);
  _group_bending->SetActive(_bShowStats);
  const EctypeEndNtfG2C& end = ZQActorEctype::Instance().msgEctypeEnd;
  if (!_bShowStats || !end) return;

  const std::vector<DamageRow> rows = damageRows(end);
  double most = 0, mvp = 0;
  for (const DamageRow& row : rows) {
    most = std::max(most, row.damage);
    if (row.mine && row.kind != DamageRow::Player) mvp = std::max(mvp, row.damage);
  }
  for (const DamageRow& row : rows) {
    const UIObject item = (row.mine ? _uilist_mydps : _uilist_enemydps)->TryAddListItem();
    showFighter(item, row);
    item->FindChild("group_mvp")->SetActive(mvp > 0 && row.damage == mvp);
    const UIObject bar = item->FindChild("slider_dps");
    bar->SetSliderValue(most > 0 ? row.damage / most : 0);
    bar->FindChild("text_mp")->SetPureText(formatText("%d", row.damage));
  }
  _uilist_mydps->EndTryAddListItem();
  _uilist_enemydps->EndTryAddListItem();
}
