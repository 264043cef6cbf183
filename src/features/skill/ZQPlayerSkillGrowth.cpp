// The role's skills as the game server sends them, and the requests and answers of the skill screens.
#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/skill_protocol.h"
#include "skill/ActorPassiveSkill.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvProSkillAdvance.h"
#include "skill/ZQPlayerSkill.h"
#include "skill/uibattle.h"
#include "skill/uiplayerskill.h"
#include "skill/uiplayerskilladvance.h"
#include "skill/uiplayerskilllevelup.h"
#include "skill/uiplayerskillset.h"
#include "skill/uiplayerskillshow.h"
#include "skill/uiplayerskilltalent.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Keeps the role's growth in step with the server: a full snapshot replaces martial arts,
// installed skills, variants, talents and advance tries, and later answers change single entries.
// Installed skills live in the actor's ActorSkill, while a learnt variant that isn't installed
// waits in _listUninstalledSkill, one for each button. Levels aren't sent with the installed
// skills but come from getSkillLevel, so martial arts must be stored before anything is installed.
// The answers check for refusal, change this state and only then redraw the pages and battle
// buttons that show it.
constexpr int kSecondVariant = 2;

ActorSkill& skills() { return ZQActorMain::Instance().getActorSkill(); }

// The player may have turned to another since asking.
void redrawPages() {
  uiplayerskill::Instance().refreshRP();
  uiplayerskilllevelup::Instance().refresh();
  uiplayerskilladvance::Instance().refresh();
  uiplayerskillset::Instance().refresh();
  uiplayerskilltalent::Instance().refresh();
}

// Gives nothing, after logging, for a skill without an advance row. Callers must test the result,
// because such a skill has no slot in the list of variants.
std::optional<int> buttonOf(int skill, std::string_view handler) {
  if (const auto* row = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill))
    return row->iButtonID;
  printError("%s: skill %d has no advance row", handler, skill);
  return std::nullopt;
}

}  // namespace

void ZQPlayerSkill::reqLevelupMartialart(int martialart, bool oneKey) {
  LevelupMartialartReqC2G req;
  req.set_martialartid(martialart);
  req.set_akey(oneKey ? 1 : 0);
  // After the one key, a single step costs more than it does now.
  ZQDrovNetwork::Instance().sendAfter(
      req, [=](const LevelupMartialartReqC2G& other) { return other.martialartid() == martialart; });
}

void ZQPlayerSkill::reqAdvanceSkill(int skill) {
  AdvanceSkillReqC2G req;
  req.set_skillid(skill);
  send(req);
}

void ZQPlayerSkill::reqResetSkill(int skill) {
  ResetSkillReqC2G req;
  req.set_skillid(skill);
  send(req);
}

void ZQPlayerSkill::reqLevelupTalent(int talent) {
  LevelUpTalentReqC2G req;
  req.set_talentid(talent);
  send(req);
}

void ZQPlayerSkill::reqSelectSkill(int skill, int oldSkill) {
  SelectSkillReqC2G req;
  req.set_skillid(skill);
  req.set_oldskillid(oldSkill);
  send(req);
}

void ZQPlayerSkill::reqSkillUIOpen() {
  // The flag is set before sending, so a second opening sends nothing even if no answer has come
  // yet.
  if (!std::exchange(bFirstOpenSkillUI, true)) send(SkillUIOpenReqC2G());
}

// Returns false and installs nothing when the level is 0, which is what a skill gets whose martial
// art hasn't been stored. The cool-down left is taken from the server's record.
bool ZQPlayerSkill::installSkill(const InstallSkillData& skill, std::string_view handler) {
  const int level = getSkillLevel(skill.skillid());
  if (level <= 0) {
    printError("%s: skill %d has no level", handler, skill.skillid());
    return false;
  }
  skills().addMainSkill(skill.skillid(), level);
  skills().setSkillCD(skill.skillid(), skill.leftcd());
  return true;
}

void ZQPlayerSkill::storeAdvanceTime(const AdvanceTimeData& tries) {
  // Without this test a record lacking an id would create an entry under the default id.
  if (tries.has_advanceid()) _dicAdvanceTimes[tries.advanceid()] = tries.trytime();
}

void ZQPlayerSkill::onSkillDataNtfG2C(const SkillDataNtfG2C& msg) {
  constexpr std::string_view kHandler = "onSkillDataNtfG2C";
  // First: the levels of the skills follow from these.
  _dicMartialart.clear();
  for (const MartialartData& art : msg.martialart()) _dicMartialart[art.martialartid()] = art.level();
  skills().clearMainSkill();
  for (const InstallSkillData& skill : msg.installskill()) installSkill(skill, kHandler);
  _listUninstalledSkill.clear();
  // A variant without a button is logged and skipped, and the rest of the list is still read.
  for (const int skill : msg.leftskill())
    if (const auto button = buttonOf(skill, kHandler)) _listUninstalledSkill[*button] = skill;

  for (const IDLevelData& skill : msg.passiveskill())
    ZQActorMain::Instance().getActorPassiveSkill().addPassiveSkill(skill.id(), skill.level());
  _dicTalent.clear();
  for (const IDLevelData& talent : msg.talent()) _dicTalent[talent.id()] = talent.level();
  _dicAdvanceTimes.clear();
  for (const AdvanceTimeData& tries : msg.advancetime()) storeAdvanceTime(tries);
  // Once the server reports the screens as opened, reqSkillUIOpen stays silent for this role.
  bFirstOpenSkillUI = msg.open() > 0;

  // The badges come after all maps are filled, since they are judged from the new state.
  refreshRPSkillLevelup();
  refreshRPAdvance();
  refreshRPSet();
  uibattle::Instance().refresh();
}

void ZQPlayerSkill::onForgetSkillAckG2C(const ForgetSkillAckG2C& msg) {
  for (const int skill : msg.skillid()) skills().removeMainSkill(skill);
  uibattle::Instance().refresh();
}

void ZQPlayerSkill::onLevelupMartialartAckG2C(const LevelupMartialartAckG2C& msg) {
  if (refused(msg.ret())) return;
  std::set<int> risen;
  for (const MartialartData& art : msg.data()) {
    // A new art starts from 0 here, because the map creates the missing entry. Going from 0 to 1
    // is learning and brings no notice, while 1 to 2 or 0 to 3 counts as a rise.
    const int before = std::exchange(_dicMartialart[art.martialartid()], art.level());
    if (art.level() > 1 && art.level() > before) risen.insert(art.martialartid());
  }
  if (!risen.empty()) notify("uiplayerskilllevelup_levelupsuccess");
  // Installed skills take up the new art levels before the newly learnt ones are added.
  skills().refreshSkillLevel();
  for (const int skill : msg.skillid()) learnSkill(skill);

  refreshRPSkillLevelup();
  refreshRPAdvance();
  uibattle::Instance().refresh();
  redrawPages();
  uiplayerskilllevelup::Instance().playLevelupEffect(risen);
}

// The first skill of an art is installed at once. When one of the art's skills is already
// installed, the newcomer becomes the waiting variant and its button gets a mark. With two skills
// of a new art in one answer, the first is therefore installed and the second waits.
void ZQPlayerSkill::learnSkill(int skill) {
  const int level = getSkillLevel(skill);
  if (level <= 0) return printError("onLevelupMartialartAckG2C: skill %d has no level", skill);
  // One without an advance row has no button to share, and no rival for it.
  const auto* row = ZQCsvProSkillAdvanceManager::Instance().getDataBySkillID(skill);
  if (!row || !hasMartialart(row->iMartialArtID)) {
    skills().addMainSkill(skill, level);
  } else {
    // A free slot yields 0 and passes quietly. A slot holds a single variant, so an earlier one is
    // overwritten and logged.
    if (const int other = std::exchange(_listUninstalledSkill[row->iButtonID], skill))
      printError("onLevelupMartialartAckG2C: skill %d takes the place of %d", skill, other);
    addSkillSetUserConfig(row->iButtonID);
  }
  if (row && row->iButtonIndex == kSecondVariant) uiplayerskillshow::Instance().show(skill);
}

void ZQPlayerSkill::onAdvanceSkillAckG2C(const AdvanceSkillAckG2C& msg) {
  constexpr std::string_view kHandler = "onAdvanceSkillAckG2C";
  // Stored before the refusal check, so that the tries sent with a refused advance are kept too
  // and the page redrawn below shows them.
  storeAdvanceTime(msg.advancetime());
  if (refused(msg.ret())) return uiplayerskilladvance::Instance().refresh();
  notify("uiplayerskilladvance_advancesuccess");
  if (skills().isMainSkill(msg.skillid())) {
    skills().removeMainSkill(msg.skillid());
    installSkill(msg.newskill(), kHandler);
    uibattle::Instance().refresh();
  } else if (hasUninstallSkill(msg.skillid())) {
    // The new skill takes the slot of the one it grew from, so the button is looked up by the old
    // id.
    const auto button = buttonOf(msg.skillid(), kHandler);
    if (!button) return;
    _listUninstalledSkill[*button] = msg.newskill().skillid();
  } else {
    printError("%s: the player has no skill %d", kHandler, msg.skillid());
  }
  refreshRPAdvance();
  redrawPages();
}

void ZQPlayerSkill::onLevelUpTalentAckG2C(const LevelUpTalentAckG2C& msg) {
  if (refused(msg.ret())) return;
  notify("uiplayerskilltalent_levelupsuccess");
  if (msg.has_talent()) _dicTalent[msg.talent().id()] = msg.talent().level();
  redrawPages();
}

void ZQPlayerSkill::onSelectSkillAckG2C(const SelectSkillAckG2C& msg) {
  constexpr std::string_view kHandler = "onSelectSkillAckG2C";
  if (refused(msg.ret())) return;
  // The skill that leaves the button; 0 or less means that the button was empty and nothing has to
  // be put aside.
  if (msg.skillid() > 0) {
    const auto button = buttonOf(msg.skillid(), kHandler);
    if (!button) return;
    skills().removeMainSkill(msg.skillid());
    _listUninstalledSkill[*button] = msg.skillid();
  }
  if (installSkill(msg.newskill(), kHandler)) {
    notify("uiplayerskillset_success");
    // On a button that was empty, nothing has taken its place among the others.
    std::erase_if(_listUninstalledSkill,
                  [&](const auto& slot) { return slot.second == msg.newskill().skillid(); });
  }
  redrawPages();
  // More than the icon changes: one variant may be tapped and the other aimed.
  uibattle::Instance().refresh();
}

void ZQPlayerSkill::onResetSkillAckG2C(const ResetSkillAckG2C& msg) {
  constexpr std::string_view kHandler = "onResetSkillAckG2C";
  storeAdvanceTime(msg.advancetime());
  if (refused(msg.ret())) return;
  notify("uiplayerskilladvance_resetsuccess");
  // Removal has to precede the loops below: variants are erased by button, so erasing later would
  // take away the entry just stored for the same button.
  for (const int skill : msg.remove_skillid()) {
    if (skills().isMainSkill(skill)) {
      skills().removeMainSkill(skill);
    } else if (hasUninstallSkill(skill)) {
      const auto button = buttonOf(skill, kHandler);
      if (!button) return;
      _listUninstalledSkill.erase(*button);
      removeSkillSetUserConfig(*button);
    } else {
      printError("%s: the player has no skill %d", kHandler, skill);
    }
  }
  for (const InstallSkillData& skill : msg.installskill()) installSkill(skill, kHandler);
  uibattle::Instance().refresh();
  for (const int skill : msg.leftskill()) {
    const auto button = buttonOf(skill, kHandler);
    if (!button) return;
    _listUninstalledSkill[*button] = skill;
    // Sets the mark again on a button that may have lost it in the removal above, as its variant
    // is a new one.
    addSkillSetUserConfig(*button);
  }
  refreshRPAdvance();
  redrawPages();
}

}  // namespace zq
