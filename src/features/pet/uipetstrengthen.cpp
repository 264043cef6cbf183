/*
 * Works out and draws what strengthening does for the selected pet, and sends the request for it.
 * _refresh looks up the table row for the pet's present level and keeps it in _strengthenCsv, from
 * which the cost cell and the button's checks read. It then draws two columns, for that row and
 * for the next one, whose values getFinalAttr computes from the pet's kind, nature, quality,
 * growth and passive skills. When an attempt is sent, its pet is kept in _strengthened, so that
 * the effect for the answer plays only while that pet is still selected.
 */
#include "pet/uipetstrengthen.h"

#include <cmath>

#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "item/ZQPackageMain.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetGrowthStrengthen.h"
#include "pet/ZQCsvPetNature.h"
#include "pet/ZQCsvPetQuality.h"
#include "pet/ZQCsvPetSkill.h"
#include "pet/ZQPetManager.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr const char* kNoValue = "-";

// An attribute starts from base + perLevel * level. The nature is a percentage that joins the
// other bonuses in getFinalAttr, and the type is what the passive skills' entries are matched
// against.
struct Attribute {
  int type;
  double base, perLevel;
  int nature;
};

// In the order of a column's texts.
std::array<Attribute, 7> attributesOf(const ZQCsvPet& kind, const ZQCsvPetNature& nature) {
  return {{{ECharAttr::CharAttr_MaxHP, kind.fHP, kind.fAddHPBase, nature.iHP},
           {ECharAttr::CharAttr_PhysicalAttack, kind.fPhyAtt, kind.fAddPhyAtt, nature.iPhyAtt},
           {ECharAttr::CharAttr_MagicAttack, kind.fMagAtt, kind.fAddMagAtt, nature.iMagAtt},
           {ECharAttr::CharAttr_PhysicalDefence, kind.fPhyDef, kind.fAddPhyDef, nature.iPhyDef},
           {ECharAttr::CharAttr_MagicDefence, kind.fMagDef, kind.fAddMagDef, nature.iMagDef},
           {ECharAttr::CharAttr_Hit, kind.fHit, kind.fAddHit, nature.iHit},
           {ECharAttr::CharAttr_Dodge, kind.fDodge, kind.fAddDodge, nature.iDodge}}};
}

// Null when the table has no row for the level. drawColumn accepts that, and _refresh tests for
// it.
const ZQCsvPetGrowthStrengthen* stepAt(int level) {
  return ZQCsvPetGrowthStrengthenManager::Instance().getDataByLevel(level);
}

}  // namespace

void uipetstrengthen::onShow() {
  // Both effects are put out before the page opens, so that an outcome from an earlier visit
  // doesn't show again.
  _group_effect_success->SetActive(false);
  _group_effect_fail->SetActive(false);
  PetPage::onShow();
}

void uipetstrengthen::_refresh() {
  const ZQPetData* pet = selectedPet();
  for (const UIObject& group : {_group_strengtheninfo, _group_oldattrvalue, _group_newattrvalue})
    group->SetActive(pet);
  // Dropped before the checks below, so that after an early return neither refreshItem nor the
  // button works with the row of a pet shown earlier.
  _strengthenCsv = nullptr;
  if (!pet || !pet->petCsv) return;
  const int level = pet->clientPetData.strengthlvl();
  _strengthenCsv = stepAt(level);
  if (!_strengthenCsv) return printError("uipetstrengthen: no strengthen row for level %d", level);

  showPetHead(_image_pethead, _image_staricon, *pet->petCsv);
  // The rate is in hundredths of a percent and the division drops the rest: 7550 shows as 75%.
  _text_rate->SetPureText(formatText("%d%%", _strengthenCsv->iRate / 100));
  _text_nexttitle->SetPureText(_strengthenCsv->strUIText);
  drawColumn(
      *pet, _strengthenCsv, _text_oldstrengthenlevel,
      {_text_hp, _text_phyattack, _text_magicattack, _text_phydef, _text_magicdef, _text_hit, _text_dodge});
  // Past the last row of the table the step is null, and the whole column turns to dashes.
  drawColumn(*pet, stepAt(level + 1), _text_nextstrengthenlevel,
             {_text_nexthp, _text_nextphyattack, _text_nextmagicattack, _text_nextphydef, _text_nextmagicdef,
              _text_nexthit, _text_nextdodge});
  refreshItem();
  _refreshRP();
}

void uipetstrengthen::drawColumn(const ZQPetData& pet, const ZQCsvPetGrowthStrengthen* step,
                                 const UIObject& title, const Column& texts) {
  title->SetPureText(step ? formatText("+%d", step->iLevel) : kNoValue);
  // Dashes go in first, so that each early return below leaves them there instead of the numbers
  // of the pet drawn before.
  for (const UIObject& text : texts) text->SetPureText(kNoValue);
  if (!step) return;
  const ClientPetData& record = pet.clientPetData;
  const auto* quality = ZQCsvPetQualityManager::Instance().getDataByQualityType(record.quality());
  if (!quality) return printError("uipetstrengthen: no quality row %d", record.quality());
  const auto* nature = ZQCsvPetNatureManager::Instance().getDataByNatureId(record.nature());
  if (!nature) return printError("uipetstrengthen: no nature row %d", record.nature());

  const ZQCsvPet& kind = *pet.petCsv;
  // The pet's growth as a percentage of the kind's fGrowthP: 600 of 800 gives 75. A kind without a
  // positive fGrowthP counts as 0, which avoids dividing by zero.
  const double growth = kind.fGrowthP > 0 ? 100.0 * record.growthvalue() / kind.fGrowthP : 0;
  // Moves in step with attributesOf. Both arrays hold seven elements, so a new attribute needs a
  // text at the same place in both calls of _refresh.
  auto text = texts.begin();
  for (const Attribute& attribute : attributesOf(kind, *nature)) {
    const auto value = getFinalAttr(attribute.type, attribute.base, attribute.perLevel, record.level(),
                                    quality->iParam, attribute.nature, growth, step->iStrengthenParam);
    (*text++)->SetPureText(formatText("%d(%.1f%%)", value, step->iStrengthenParam / 100.0));
  }
}

std::int64_t uipetstrengthen::getFinalAttr(int attribute, double base, double perLevel, int level,
                                           int quality, int nature, double growth, int strengthen) {
  // Taken from the selected pet, not from an argument, so the other arguments must belong to that
  // same pet.
  const SkillAdd skills = _getSkillAdd(attribute);
  // Summed in hundredths and divided last, so that a whole result isn't floored to the number below.
  const double hundredths = (nature + growth + skills.percent + 100) * 100 + quality + strengthen;
  // With base 100, 10 per level and level 20 the start is 300. Nature 5, growth 75 and skills 20
  // make 200 percent, or 20000 hundredths; quality 1000 and strengthening 500 raise that to 21500.
  // So 300 becomes 645, and a flat 30 from skills, which no percentage touches, makes 675.
  return static_cast<std::int64_t>(std::floor((base + perLevel * level) * hundredths / 10000 + skills.flat));
}

uipetstrengthen::SkillAdd uipetstrengthen::_getSkillAdd(int attribute) {
  SkillAdd sums;
  const ZQPetData* pet = selectedPet();
  if (!pet) return sums;
  for (const PetSkillInfo& socket : pet->clientPetData.skillinfo()) {
    const auto* skill = ZQCsvPetSkillManager::Instance().getDataByID(socket.skillid());
    if (!skill || !skill->bIsPassive) continue;
    const auto* row =
        ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(socket.skillid(), socket.skilllevel());
    if (!row) continue;
    // Entries are parted by "|", and each reads name;flat;percent. Several entries for one
    // attribute add up, within a skill and across sockets: 30;5 and 10;2 give 40 flat and 7
    // percent.
    for (const std::string& entry : split(row->strChangedAttr, "|")) {
      std::vector<std::string> fields = split(entry, ";");
      // Pads a short entry, so that the three indexes below exist. A field that yields no number
      // adds 0.
      fields.resize(3);
      if (ZQCommon::getCharAttrByName(fields[0]) != attribute) continue;
      sums.flat += toNumber(fields[1]).value_or(0);
      sums.percent += toNumber(fields[2]).value_or(0);
    }
  }
  return sums;
}

std::string uipetstrengthen::getValueStr(int attribute, double factor) {
  const ZQPetData* pet = selectedPet();
  return pet ? ZQCommon::getAttrValueText(attribute, std::floor(pet->getAttr(attribute) * factor)) : "";
}

// Does nothing while the page is hidden or has no row, so it can be called at any time.
void uipetstrengthen::refreshItem() {
  if (IsShow() && _strengthenCsv)
    _cost.show(_group_item, _strengthenCsv->iStrengthenItemID, _strengthenCsv->iStrengthenItemNum);
}

void uipetstrengthen::refreshEffect(bool success) {
  if (uipetmain::Instance().getSelectedPetDBID() != _strengthened) return;
  // Hidden first, so that the same outcome twice plays twice.
  _group_effect_success->SetActive(false);
  _group_effect_fail->SetActive(false);
  (success ? _group_effect_success : _group_effect_fail)->SetActive(true);
}

void uipetstrengthen::onbutton_strengthen(const UIObject&) {
  const ZQPetData* pet = selectedPet();
  if (!pet) return;
  const ClientPetData& record = pet->clientPetData;
  // The checks run from the pet to the price, and the first that fails is the one the player is
  // told of.
  if (record.seniority() == 1) return notify("uipetstrengthen_banstrengthbyseniority");
  if (!_strengthenCsv) return;
  if (record.level() < _strengthenCsv->iNeedPetLevel) return notify("uipetstrengthen_notenoughlevel");
  if (ZQPackageMain::Instance().getItemNumber(_strengthenCsv->iStrengthenItemID) <
      _strengthenCsv->iStrengthenItemNum)
    return notify("uipetstrengthen_notenoughitem");
  // Set before the request goes out, so that refreshEffect has the right pet to compare with when
  // the answer comes.
  _strengthened = record.dbid();
  ZQPetManager::Instance().reqStrengthenPet(_strengthened);
}

}  // namespace zq
