/*
 * Shows damage, healing and damage taken for each fighter, with the share that each has in the sum
 * of all. refresh picks the source: the client's own count in a client-run dungeon, otherwise the
 * server's end notice. Both paths turn their data into the same Fighter records, and fill adds
 * them up and draws the rows.
 */
#include "ectype/uiectypestatistics.h"

#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "common/Format.h"
#include "core/ZQCommon.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQBattleStatistic.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerData.h"
#include "partner/ZQPartnerManager.h"
#include "pet/ZQCsvPet.h"

namespace zq {
namespace {

// The sprite flag tells fill which of the two image calls the picture needs. Without a quality the
// frame is hidden, as for players and pets.
struct Head {
  std::string picture = {};
  bool sprite = false;
  std::optional<int> quality = {};  // a partner's frame
};

struct Amounts {
  double damage = 0, cure = 0, hurt = 0;
};

Head playerHead(int profession, int sex) { return {ZQCommon::getPlayerHeadIcon(profession, sex)}; }

Head petHead(int id) {
  const auto* row = ZQCsvPetManager::Instance().getDataByPetID(id);
  return {row ? row->strPetHeadIcon : "", true};
}

// One that isn't the player's own has the quality that it is born with.
Head partnerHead(int id, const ZQPartnerData* own) {
  const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(id);
  // An unknown partner gets an empty head without a frame, but his row and amounts are still
  // shown.
  if (!row) return {};
  return {
      row->strHead, false,
      own ? own->getQuality() : ZQPartnerManager::Instance().getQuality(row->iStar, row->iPartnerProfession)};
}

Amounts counted(std::int64_t actor) {
  const auto whole = [&](int kind) {
    // Fractions are cut off before anything is added up, so that the sums are made of the same
    // whole amounts that the rows show: 12.9 counts as 12.
    return std::trunc(ZQBattleStatistic::Instance().getStatValue(actor, kind));
  };
  return {whole(EBattleStatType::eDamage), whole(EBattleStatType::eCure), whole(EBattleStatType::eHurt)};
}

Amounts reported(const FighterStatistics& data) {
  const auto real = [](const Int64& amount) { return static_cast<double>(amount.value()); };
  return {real(data.damage()), real(data.cure()), real(data.hurt())};
}

void flushSilder(const UIObject& row, const Amounts& own, const Amounts& total) {
  // One helper serves the three kinds; the member pointer picks the same field from the fighter's
  // amounts and from the total.
  const auto bar = [&](const char* slider, const char* value, const char* percent, double Amounts::*kind) {
    // A total of 0 gives a share of 0 instead of a division by zero. 30 out of 120 sets the slider
    // to 0.25 and the text to 25.0%.
    const double share = total.*kind != 0 ? own.*kind / total.*kind : 0;
    row->FindChild(slider)->SetSliderValue(share);
    row->FindChild(value)->SetPureText(numberText(own.*kind));
    row->FindChild(percent)->SetPureText(formatText("%.1f%%", 100 * share));
  };
  bar("slider_bar_damage", "text_damage", "text_damage1", &Amounts::damage);
  bar("slider_bar_heal", "text_heal", "text_heal1", &Amounts::cure);
  bar("slider_bar_suffer", "text_suffer", "text_suffer1", &Amounts::hurt);
}

}  // namespace

struct uiectypestatistics::Fighter {
  Head head;
  Amounts amounts;
};

void uiectypestatistics::refresh() {
  if (!IsShow()) return;
  if (ZQEctypeManager::Instance().isSingle())
    refreshSingleEctype();
  else
    refreshServerEctype();
}

void uiectypestatistics::refreshSingleEctype() {
  std::vector<Fighter> fighters;
  for (const auto& [actor, type, csvID] : ZQBattleStatistic::Instance().getFighters()) {
    Head head;
    if (type == EActorType::Pet)
      head = petHead(csvID);
    else if (type == EActorType::Partner)
      head = partnerHead(csvID, ZQPartnerManager::Instance().getPartner(csvID));
    else
      head = playerHead(ZQActorMain::Instance().getProfession(), ZQActorMain::Instance().getSex());
    fighters.push_back({head, counted(actor)});
  }
  fill(fighters);
}

void uiectypestatistics::refreshServerEctype() {
  const EctypeEndNtfG2C& end = ZQActorEctype::Instance().msgEctypeEnd;
  // Without an end notice nothing is drawn and the list stays as it is.
  if (!end) return;
  std::vector<Fighter> fighters;
  for (const FighterStatistics& data : end.playerstatisticslist())
    fighters.push_back({playerHead(data.profession(), data.sex()), reported(data)});
  for (const FighterStatistics& data : end.partnerstatisticslist())
    fighters.push_back({partnerHead(data.id(), nullptr), reported(data)});
  for (const FighterStatistics& data : end.petstatisticslist())
    fighters.push_back({petHead(data.id()), reported(data)});
  fill(fighters);
}

void uiectypestatistics::fill(const std::vector<Fighter>& fighters) {
  // The totals need a pass of their own, since the first row's share already depends on the last
  // fighter.
  Amounts total;
  for (const auto& [head, amounts] : fighters) {
    total.damage += amounts.damage;
    total.cure += amounts.cure;
    total.hurt += amounts.hurt;
  }
  for (const auto& [head, amounts] : fighters) {
    const UIObject row = _uilist_player->TryAddListItem();
    const UIObject image = row->FindChild("image_head"), frame = row->FindChild("image_quality");
    head.sprite ? image->SetSprite(head.picture) : image->SetUIImage(head.picture);
    frame->SetActive(head.quality.has_value());
    if (head.quality) frame->SetUIImage(ZQCommon::getPartnerHeadBgIcon(*head.quality));
    flushSilder(row, amounts, total);
  }
  _uilist_player->EndTryAddListItem();
}

}  // namespace zq
