/*
 * Sorts a side's actor ids into player, partners and pet, and draws what the displays of a fight
 * share: heads, health bars and the clock. ArenaSide stores ids and looks the actor up at each
 * call, so a caller must expect null. An unseen id can only keep a place it already had, so
 * resolve has to run again as actors come into sight.
 */
#include "arena/ArenaFight.h"

#include <algorithm>

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "arena/ZQArena.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "partner/ZQCsvPartner.h"
#include "pet/ZQCsvPet.h"

namespace zq {
namespace {
const ZQActor* inSight(std::int64_t id) { return id ? findActor(id) : nullptr; }
}  // namespace

bool ArenaSide::resolve(const IDs& ids) {
  // Each getter below reads only its own field, which still holds the old value when it runs.
  const ArenaSide before = *this;
  _playerID = _getPlayerID(ids);
  _partnerIDs = _getPartnerIDs(ids);
  _petID = _getPetID(ids);
  return *this != before;
}

std::int64_t ArenaSide::_getPlayerID(const IDs& ids) const {
  for (const std::int64_t id : ids) {
    const ZQActor* actor = inSight(id);
    // An id that no longer comes in the list loses its place, even if its actor is still in sight.
    if (actor ? actor->isPlayer() || actor->isMain() : id == _playerID) return id;
  }
  return 0;
}

ArenaSide::IDs ArenaSide::_getPartnerIDs(const IDs& ids) const {
  IDs partners;
  for (const std::int64_t id : ids) {
    const ZQActor* actor = inSight(id);
    // The order of ids decides the numbers: of 11, 12, 13 with only 13 seen, partner 1 is 13; once
    // 12 is seen, it becomes partner 1 and 13 partner 2.
    if (actor ? actor->isPartner() : std::ranges::count(_partnerIDs, id) > 0) partners.push_back(id);
  }
  return partners;
}

std::int64_t ArenaSide::_getPetID(const IDs& ids) const {
  for (const std::int64_t id : ids) {
    const ZQActor* actor = inSight(id);
    if (actor ? actor->isPet() : id == _petID) return id;
  }
  return 0;
}

const ZQActor* ArenaSide::player() const { return inSight(_playerID); }
const ZQActor* ArenaSide::partner(int number) const { return inSight(entryOf(_partnerIDs, number)); }
const ZQActor* ArenaSide::pet() const { return inSight(_petID); }

void showActorHead(const UIObject& image, const ZQActor& actor) {
  if (actor.isPartner()) {
    if (const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(actor.getCsvID()))
      image->SetUIImage(row->strHead);
  } else if (actor.isPet()) {
    if (const auto* row = ZQCsvPetManager::Instance().getDataByPetID(actor.getCsvID()))
      image->SetSprite(row->strPetHeadIcon);
  } else {
    image->SetUIImage(ZQCommon::getPlayerHeadIcon(actor.getProfession(), actor.getSex()));
  }
}

void setGroupDataHP(const UIObject& group, const ZQActor* actor) {
  if (!actor) return;
  const double full = actor->getHPMax();
  // Without the check, a maximum of 0 would divide by zero; it shows an empty bar.
  group->FindChild("slider_hpbar")->SetSliderValue(full > 0 ? actor->getHP() / full : 0);
}

void showFightClock(const std::array<UIObject, 4>& digits) {
  const double left = ZQArena::Instance().getFightTimeLeft();
  if (left <= 0) return;
  // Whole hours drop out: 3725.9 gives 3725, then 62 % 60 = 2 minutes and 5 seconds, so the digits
  // are 0, 2, 0, 5.
  const int whole = static_cast<int>(left), minutes = whole / 60 % 60, seconds = whole % 60;
  const std::array values{minutes / 10, minutes % 10, seconds / 10, seconds % 10};
  for (std::size_t i = 0; i < digits.size(); ++i) digits[i]->SetPureText(std::to_string(values[i]));
}

}  // namespace zq
