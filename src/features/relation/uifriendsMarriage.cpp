// The Marriage tab: the couple, its level with three skills, and the next milestone.
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "csvtable/Columns.h"
#include "network/protocol.enums.h"
#include "relation/ZQCsvMarriageaward.h"
#include "relation/ZQCsvMarriagelevel.h"
#include "relation/ZQMarriage.h"
#include "relation/uifriends.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvPassiveSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/ZQPlayerSkill.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Skills are told apart by a kind counted from 1: kind 1 is the active skill, 2 and 3 are passive
// ones.
constexpr int kActiveSkill = 1;

ZQMarriage& marriage() { return ZQMarriage::Instance(); }

// Null when unmarried and also when the table has no row for the level, so callers have to test
// it.
const ZQCsvMarriagelevel* levelRow() {
  if (!marriage().isMarried()) return nullptr;
  return ZQCsvMarriagelevelManager::Instance().getDataByLevel(marriage().getMarriageLevel());
}

struct Skill {
  std::string name, icon, info;
  int level;
};

// The active skill is looked up by id alone and takes its level from the marriage row. A passive
// one is looked up by id and level together, both read at kind - 1: kind 2 reads entry 1, kind 3
// entry 2. A skill missing from its table gives nullopt.
std::optional<Skill> skillOf(const ZQCsvMarriagelevel& row, int kind) {
  if (kind == kActiveSkill) {
    const auto* skill = ZQCsvSkillManager::Instance().getDataBySkillID(row.iSkillID);
    if (!skill) return std::nullopt;
    return Skill{skill->strName, skill->strIcon, skill->strSkillInfo, row.iSkillLv};
  }
  const int level = entryOf(row.listIPassiveskillLv, kind - 1);
  const auto* skill =
      ZQCsvPassiveSkillManager::Instance().getDataByID_Lv(entryOf(row.listIPassiveskillID, kind - 1), level);
  if (!skill) return std::nullopt;
  return Skill{skill->strName, skill->strIcon, skill->strSkillInfo, level};
}

struct Spouse {
  std::string name;
  int profession, emotion;
};

void showSpouse(const UIObject& name, const UIObject& model, const Spouse& spouse, int sex) {
  const bool groom = sex == EActorSex::EActorSex_Male;
  name->SetPureText(defuse(spouse.name));
  // The look starts from an empty avatar, so the model wears the wedding cloth and hair for its
  // sex and not what the player has on.
  PlayerAvatar look;
  look.mutable_cloth().set_itemid(groom ? ZQMarriage::GroomCloth : ZQMarriage::BrideCloth);
  look.mutable_hair().set_itemid(groom ? ZQMarriage::GroomHair : ZQMarriage::BrideHair);
  look.set_emotion(spouse.emotion);
  ZQActorPlayer::flushAvatarDataUIActor(model, spouse.profession, sex, look, 0, true, false);
  model->PlayActorAnimation("jiehunzhao");
}

}  // namespace

void uifriends::refreshMarriage() {
  if (!showsTab(EFriends::Marriage)) return;
  // One of the two groups always shows. Everything after the return relies on there being a
  // marriage.
  _group_notmarry->SetActive(!marriage().isMarried());
  _group_marry->SetActive(marriage().isMarried());
  if (!marriage().isMarried()) return;
  _text_lovevalue->SetPureText(std::to_string(marriage().marriageData.lovevalue()));

  if (const auto* row = levelRow()) {
    _text_level->SetPureText(row->strText);
    int kind = 0;
    // The kind goes up for each button whether or not its skill is found, so a missing skill
    // leaves its own sprite alone without shifting the others.
    for (const UIObject& button : {_button_skill1, _button_skill2, _button_skill3})
      if (const auto skill = skillOf(*row, ++kind)) button->SetSprite(skill->icon);
    // The skill last chosen is drawn again, so its text follows a change of level.
    _refreshMarriageSkill(_marriageSkill);
  }

  // The milestone after the current one. Past the last there is no row, and the group is hidden.
  const auto* next =
      ZQCsvMarriageawardManager::Instance().getDataByCsvIndex(marriage().getCurMarriageAwardIndex() + 1);
  _group_time->SetActive(next != nullptr);
  if (next) {
    _text_name_marriagetime->SetPureText(next->strText);
    // Days still to go: a milestone at day 30 after 12 days of marriage shows 18.
    _text_time_marriagetime->SetPureText(std::to_string(next->iTime - marriage().getMarriagePastDay()));
  }
  showCouple();
}

void uifriends::showCouple() {
  const ZQActorMain& role = ZQActorMain::Instance();
  const MarriageData& data = marriage().marriageData;
  const Spouse self{role.getName(), role.getProfession(), data.selfemotion()},
      other{data.spousename(), data.spouseprofession(), data.spouseemotion()};
  // The places are fixed by sex and the player's own sex decides who stands where. For a female
  // player the spouse fills the male place and she the female one.
  const bool male = role.getSex() == EActorSex::EActorSex_Male;
  showSpouse(_text_namemale, _uiactormodelmale, male ? self : other, EActorSex::EActorSex_Male);
  showSpouse(_text_namefemale, _uiactormodelfemale, male ? other : self, EActorSex::EActorSex_Female);
}

void uifriends::chooseSkill(const UIObject& toggle, int kind) {
  // A toggle also reports going off; only the one that came on may change the skill.
  if (toggle->GetToggleOn()) _refreshMarriageSkill(kind);
}

void uifriends::_refreshMarriageSkill(int kind) {
  // The kind is stored before the row is tested, so the choice is kept even when there is nothing
  // to draw yet.
  _marriageSkill = kind;
  const auto* row = levelRow();
  if (!row) return;
  // Passive skills can't be cast, so the button belongs to kind 1 only.
  _button_useskill->SetActive(kind == kActiveSkill);
  const auto skill = skillOf(*row, kind);
  if (!skill) return;
  _skillname->SetPureText(skill->name);
  _skilllevel->SetPureText(std::to_string(skill->level));
  _skilldes->SetText(skill->info);
}

void uifriends::onbutton_useskill(const UIObject&) {
  // The row is read again at the click, as the level or the marriage may have changed since the
  // tab was drawn.
  const auto* row = levelRow();
  if (!row) return;
  // A skill still cooling down is not cast. The time left is divided by 1000 for the notice, so
  // 2500 is passed on as 2.5.
  if (const double left = ZQActorMain::Instance().getActorSkill().getLeftCD(row->iSkillID); left > 0)
    return notify("uifriends_useskill_cd", left / 1000);
  ZQPlayerSkill::Instance().doSkill(row->iSkillID, marriage().marriageData.spouseid().value());
}

void uifriends::onbutton_go(const UIObject&) {
  ZQActorMain::Instance().findPathCsv(ZQMarriage::MarryNpc, EDstCharType::NPC);
}

}  // namespace zq
