// How pets grow. The answers carry a result only: the changed records come by an update of their own.
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "mainscreen/uimainrole.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetExp.h"
#include "pet/ZQCsvPetSkill.h"
#include "pet/ZQCsvPetSkillLevelUp.h"
#include "pet/ZQCsvPetfruit.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetattr.h"
#include "pet/uipetmain.h"
#include "pet/uipetrebirth.h"
#include "pet/uipetskill.h"
#include "pet/uipetstar.h"
#include "pet/uipetstrengthen.h"
#include "pet/uisavepet.h"
#include "pet/uiuseexpitem.h"
#include "protocol/pet_protocol.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQCsvSkill.h"
#include "ui/fillParams.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kSkillParams = 5;

template <class Request>
Request requestFor(const UInt64& dbid) {
  Request req;
  req.set_dbid(dbid);
  return req;
}

// True means refused and already told to the player, so the handlers below return at once.
bool raiseRefused(int result) {
  if (result == EPetRaiseResult::ePetRaise_Success) return false;
  notifyResult("EPetRaiseResult_", result);
  return true;
}

}  // namespace

int ZQPetManager::getSumFruitGrowth(const ZQPetData* pet) {
  if (!pet || !pet->petCsv) return 0;
  // Adds the growth of each step that the pet has reached. At fruit step 3, rows of 10, 15, 20 and
  // 25 for steps 1 to 4 give 45. The order of the rows doesn't matter, and a pet without a table
  // row counts as 0.
  int growth = 0;
  for (const auto* step : ZQCsvPetfruitManager::Instance().getDataListById(pet->petCsv->iFruitType))
    if (step->iStep >= 1 && step->iStep <= pet->clientPetData.fruitstep()) growth += step->iGrowth;
  return growth;
}

std::string ZQPetManager::getPetSkillDescription(int skillId, int skillLevel) {
  // Any missing row ends in an empty description, with the skill, its level and the table in the
  // log.
  const auto missing = [&](const char* table) {
    printError("pet skill %d, level %d, has no row in %s", skillId, skillLevel, table);
    return std::string();
  };
  const auto* skill = ZQCsvPetSkillManager::Instance().getDataByID(skillId);
  if (!skill) return missing("petskill");
  // This row supplies the parameters for both kinds of skill, so it is needed before the text
  // itself is looked up.
  const auto* level =
      ZQCsvPetSkillLevelUpManager::Instance().getDataBySkillID_SkillLevel(skillId, skillLevel);
  if (!level) return missing("petskilllevelup");
  // Generic, because passive and active skills have rows of different types that share the field
  // strSkillInfo.
  const auto describe = [&](const auto* row, const char* table) {
    return row ? fillParams(row->strSkillInfo, level->listStrParam, kSkillParams) : missing(table);
  };
  // A passive skill has its text by ID and level, an active one by ID alone; there the level shows
  // only through the parameters.
  return skill->bIsPassive
             ? describe(ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(skillId, skillLevel),
                        "passiveskill")
             : describe(ZQCsvSkillManager::Instance().getDataBySkillID(skillId), "skill");
}

void ZQPetManager::reqUsePetExpItem(const UInt64& dbid, int itemId) {
  const ZQPetData* pet = getPetByDBID(dbid);
  if (!pet) return;
  // The notice is for a pet at the player's own level whose experience equals what that level
  // needs, such as 500 of 500 with both at level 30. It does not hold the request back.
  if (const int level = pet->clientPetData.level(); level == ZQActorMain::Instance().getLevel()) {
    const auto* row = ZQCsvPetExpManager::Instance().getDataByPetLevel(level);
    if (row && row->iNeedExp == pet->clientPetData.exp()) notify("PetLevelMax");
  }
  auto req = requestFor<UsePetExpItemReqC2G>(dbid);
  req.set_itemid(itemId);
  send(req);
}

void ZQPetManager::reqAutoUsePetExpItem(const UInt64& dbid) {
  send(requestFor<AutoUsePetExpItemReqC2G>(dbid));
}

void ZQPetManager::reqStrengthenPet(const UInt64& dbid) {
  if (refuseTraining(dbid)) return;
  auto req = requestFor<StrengthenPetReqC2G>(dbid);
  req.set_time(1);
  send(req);
}

void ZQPetManager::reqLearnPetSkill(const UInt64& itemDbid) {
  // The pet is whichever one is selected at the moment of the call; with none selected, nothing is
  // sent. The item is named by its own dbid, not by the ID of its kind.
  const std::optional<UInt64> dbid = uipetmain::Instance().getSelectedPetDBID();
  if (!dbid || refuseTraining(*dbid)) return;
  auto req = requestFor<LearnPetSkillReqC2G>(*dbid);
  req.set_itemdbid(itemDbid);
  send(req);
}

void ZQPetManager::reqLevelUpPetSkill(const UInt64& dbid, int index) {
  auto req = requestFor<LevelUpPetSkillReqC2G>(dbid);
  req.set_index(index);
  send(req);
}

void ZQPetManager::reqUsePetFruit(const UInt64& dbid) { send(requestFor<UsePetFruitReqC2G>(dbid)); }

void ZQPetManager::reqPetStarUp(const UInt64& dbid) { send(requestFor<PetStarUpReqC2G>(dbid)); }

// There is one roll for all pets, and the next takes its place. Nobody has seen one that is on its way.
void ZQPetManager::reqRebirthPet(const UInt64& dbid, bool isAutoBuy) {
  // While an earlier request is unanswered, a second tap sends nothing and shows no notice.
  if (refuseTraining(dbid) || ZQDrovNetwork::Instance().awaitsAnswer<RebirthPetReqC2G>()) return;
  auto req = requestFor<RebirthPetReqC2G>(dbid);
  req.set_isautobuy(isAutoBuy ? 1 : 0);
  send(req);
}

void ZQPetManager::reqSetPetRebirthData() {
  // The request names no pet, because the server holds just one roll. Sent while another is on its
  // way, it could apply a result that the player has not seen.
  if (!ZQDrovNetwork::Instance().awaitsAnswer<RebirthPetReqC2G>()) send(SetPetRebirthDataReqC2G());
}

bool ZQPetManager::reqGetFirstPet() { return send(FirstPetGetReqC2G()); }

void ZQPetManager::onAddPetExpAckG2C(const AddPetExpAckG2C& msg) {
  // Unlike the other answers here, this one changes the record itself, so the pet must be in the
  // roster.
  ZQPetData* pet = findPet(msg.dbid());
  if (!pet) return;
  // The value replaces the old experience and is not added to it. It must be stored before the
  // refreshes below, which draw from the record.
  pet->clientPetData.set_exp(msg.curexp());
  uipetmain::Instance().refreshPetList(msg.dbid());
  uipetmain::Instance().refreshToggleGroup();
  uipetattr::Instance().refreshExp();
  uipetskill::Instance().refreshExp();
  uiuseexpitem::Instance().refreshEffect();
  uimainrole::Instance().refreshPet();
}

void ZQPetManager::onStrengthenPetAckG2C(const StrengthenPetAckG2C& msg) {
  // Success and failure both go to the dialog, which gets the outcome as a flag; no notice is
  // raised here.
  uipetstrengthen::Instance().refreshEffect(msg.result() == EPetRaiseResult::ePetRaise_Success);
}

void ZQPetManager::onLearnPetSkillAckG2C(const LearnPetSkillAckG2C& msg) {
  if (raiseRefused(msg.result())) return;
  // A new skill can change which pets deserve a badge, so the conditions are judged again along
  // with the dialog.
  refreshRPSkillLevelup(true);
  notify("PetLearnSkillSuccess");
}

void ZQPetManager::onLevelUpPetSkillAckG2C(const LevelUpPetSkillAckG2C& msg) {
  if (raiseRefused(msg.result())) return;
  notify("PetSkillLevelupSuccess");
  // The badges are brought up to date before the skill page, the hub and the main screen are
  // redrawn.
  refreshRPSkillLevelup(true);
  uipetskill::Instance().refreshSkill();
  uipetmain::Instance().refresh();
  uimainrole::Instance().refreshPet();
}

void ZQPetManager::onUsePetFruitAckG2C(const UsePetFruitAckG2C& msg) {
  // All three cases belong to EPetFruitResult, although two of them carry the prefix ePetAddHole_.
  // Any other result passes without a notice.
  switch (msg.result()) {
    case EPetFruitResult::ePetFruitResult_Success:
      notify("petfruit_usesuccess");
      return uipetmain::Instance().refresh();
    case EPetFruitResult::ePetAddHole_LackLevel:
      return notify("petfruit_serverlacklevel");
    case EPetFruitResult::ePetAddHole_LackItem:
      return notify("petfruit_serverlackitem");
  }
}

void ZQPetManager::onPetStarUpAckG2C(const PetStarUpAckG2C& msg) {
  // Star-up answers with the breeding enum, so raiseRefused(), which compares with
  // EPetRaiseResult, does not fit here.
  if (msg.result() != EPetBreedResult::ePetBreedResult_Success)
    return notifyResult("ePetBreedResult_", msg.result());
  notify("PetStarUpSuccess");
  uipetstar::Instance().refresh();
  uipetstar::Instance().onStarUp();
}

void ZQPetManager::onRebirthPetAckG2C(const RebirthPetAckG2C& msg) {
  // The refusal is checked first so that the player hears of it even if the pet has gone. In both
  // cases the roll held so far stays.
  if (raiseRefused(msg.result()) || !getPetByDBID(msg.dbid())) return;
  _rebirthDBID = msg.dbid();
  // An answer without data empties the field; otherwise the previous pet's roll would stand beside
  // the new dbid.
  _rebirthData = msg.has_rebirthdata() ? std::optional(msg.rebirthdata()) : std::nullopt;
  uipetrebirth::Instance().refreshRebirthData();
  uipetrebirth::Instance().refreshRebirthEffect();
}

void ZQPetManager::onSetPetRebirthDataAckG2C(const SetPetRebirthDataAckG2C& msg) {
  // Both fields go together, whatever the result, and before the hub is refreshed, so that it
  // finds no roll waiting.
  _rebirthDBID.reset();
  _rebirthData.reset();
  notifyResult("ESetPetRebirth_", msg.result());
  uipetmain::Instance().refreshToggleGroup();
}

void ZQPetManager::onFirstPetNtfG2C(const FirstPetNtfG2C&) { uisavepet::Instance().SetShow(true); }

}  // namespace zq
