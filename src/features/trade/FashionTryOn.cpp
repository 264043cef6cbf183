/*
 * Dresses a model in the listed fashion pieces, on a body of the sex they need. showFashion and
 * revert both set _listFashion and leave the drawing to refreshFashion, which settles the body
 * first and then puts on the pieces, since a new body would replace them.
 */
#include "trade/FashionTryOn.h"

#include "actor/PlayerOutfit.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvDefaultAvatar.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "fashion/ZQCsvFashion.h"
#include "network/protocol.enums.h"
#include "trade/ZQCsvFashionitem.h"

namespace zq {
namespace {

constexpr int kEitherSex = 2;

// Parts that aren't numbers are skipped: "12;x;15" gives 12 and 15.
std::vector<int> idsOf(std::string_view pieces) {
  std::vector<int> ids;
  for (const std::string& piece : split(pieces, ";"))
    if (const auto id = toInteger(piece)) ids.push_back(*id);
  return ids;
}

// The sex of the first piece which the player can't wear.
std::optional<int> otherSex(const std::vector<int>& pieces) {
  for (const int id : pieces) {
    const auto* row = ZQCsvFashionManager::Instance().getDataByID(id);
    if (row && row->iSex != kEitherSex && row->iSex != ZQActorMain::Instance().getSex()) return row->iSex;
  }
  return std::nullopt;
}

// For his own sex the player's real look is drawn, for the other the default one of his
// profession. If that has no row, the model stays as it is.
void drawModel(const UIObject& model, int sex) {
  ZQActorMain& player = ZQActorMain::Instance();
  if (sex == player.getSex()) return player.flushAvatarUIActor(model);
  const auto* row = ZQCsvDefaultAvatarManager::Instance().getDataByProfessional(player.getProfession());
  if (!row) return;
  ZQAvatar::changeUIActorByAvatarSetting(
      sex == EActorSex::EActorSex_Male ? row->iAvatarMale : row->iAvatarFemale, model);
}

}  // namespace

bool FashionTryOn::isForOtherSex(std::string_view pieces) { return otherSex(idsOf(pieces)).has_value(); }

bool FashionTryOn::isItemForOtherSex(int itemId) {
  const auto* grant = ZQCsvFashionitemManager::Instance().getDataByItemid(itemId);
  return grant && otherSex({grant->iFashionid});
}

void FashionTryOn::showFashion(const UIObject& model, std::string_view pieces) {
  _listFashion = idsOf(pieces);
  refreshFashion(model);
}

void FashionTryOn::revert(const UIObject& model) {
  model->ResetActorRotation();
  forgetModel();
  // With no pieces left, refreshFashion falls back to the player's own sex.
  _listFashion.clear();
  refreshFashion(model);
}

void FashionTryOn::refreshFashion(const UIObject& model) {
  const int sex = otherSex(_listFashion).value_or(ZQActorMain::Instance().getSex());
  // Stores the new sex and compares it with the old one, so the body is drawn only when it
  // changes; otherwise just the listed pieces are exchanged.
  if (std::exchange(_actorsex, sex) != sex) drawModel(model, sex);
  for (const int id : _listFashion) {
    const auto* row = ZQCsvFashionManager::Instance().getDataByID(id);
    if (!row) continue;
    // An emotion isn't a part of the outfit and has its own call.
    if (row->iPartType == FashionPart::Fashion_Emotion)
      model->ChangeEmotion(row->strModel, true);
    else
      model->ChangeAvatar(PlayerOutfit::avatarPart(row->iPartType), ZQCommon::nomalizePath(row->strModel));
  }
}

}  // namespace zq
