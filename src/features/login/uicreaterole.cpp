/*
 * Holds the profession, sex and name of a new role and previews them on the main actor until
 * uicreaterolediy takes them over. show stores the choice before SetShow, because onShow draws
 * from the fields. Taps go to selectPro and selectSex, which change the fields at once but leave
 * the costly rebuild to update by raising _hasRefresh. The name is held either as typed or as
 * drawn, and a change of sex redraws only a drawn one.
 */
#include "login/uicreaterole.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "common/TimerManager.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "host/CreateRole.h"
#include "login/RoleLook.h"
#include "login/ZQCreateRole.h"
#include "login/ZQCsvCreateRoleDiy.h"
#include "login/ZQLogin.h"
#include "login/uicreaterolediy.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kUpdateTime = 0.1;
constexpr double kSexRefreshTime = 0.5;
constexpr int kDefaultPro = EProfessionIdx::EProfessionIdx_SwordMan;
constexpr int kDefaultSex = EActorSex::EActorSex_Male;

// Gives the first id of the first set, or 0 when there is no set or it holds no ids. refreshActor
// uses it as the colour of a preset piece.
int firstSet(const std::vector<std::string>& sets) {
  const auto ids = sets.empty() ? std::vector<int>() : RoleLook::ids(sets.front());
  return ids.empty() ? 0 : ids.front();
}
}  // namespace

uicreaterole::uicreaterole() : _iPro(kDefaultPro), _iSex(kDefaultSex) {}

void uicreaterole::onInit() {
  const std::pair<UIObject, int> professions[] = {
      {_toggle_pro1, EProfessionIdx::EProfessionIdx_SwordMan},
      {_toggle_pro2, EProfessionIdx::EProfessionIdx_Assassin},
      {_toggle_pro3, EProfessionIdx::EProfessionIdx_Performer},
      {_toggle_pro4, EProfessionIdx::EProfessionIdx_Doctor},
  };
  // The listener outlives this local array, so it copies the profession into its own capture.
  for (const auto& [toggle, profession] : professions)
    toggle->RegListener(UIConstants::EVENT_PointerClick,
                        [this, profession = profession](const UIEvent& event) {
                          // A tap that leaves the toggle off chooses nothing.
                          if (event.control->GetToggleOn()) selectPro(profession);
                        });
  _toggle_male->RegListener(UIConstants::EVENT_PointerClick,
                            [this](const UIEvent&) { selectSex(EActorSex::EActorSex_Male, false); });
  _toggle_female->RegListener(UIConstants::EVENT_PointerClick,
                              [this](const UIEvent&) { selectSex(EActorSex::EActorSex_Female, false); });
}

void uicreaterole::show() { show(kDefaultPro, kDefaultSex, std::nullopt, std::nullopt); }

void uicreaterole::show(int profession, int sex, std::optional<std::string> manualName,
                        std::optional<std::string> autoName) {
  _iPro = profession;
  _iSex = sex;
  _strManuName = std::move(manualName);
  _strAutoName = std::move(autoName);
  // A name handed back by uicreaterolediy is kept, whether typed or drawn.
  if (!_strManuName && !_strAutoName) {
    _strAutoName = ZQCommon::getRandomName(_iSex);
    _maskName = false;
  }
  // Puts both throttles back to their default state, so a wait begun on an earlier visit does not
  // carry over.
  _fSelectProTime = _fSelectSexTime = {};
  SetShow(true);
}

void uicreaterole::onShow() {
  if (_strManuName) _inputfield_name->SetText(*_strManuName);
  if (_strAutoName) _inputfield_name->SetText(*_strAutoName);
  refreshPro();
  RoleLook::showSex(_toggle_male, _toggle_female, _iPro, _iSex);
  ZQCreateRole::Instance().setProAndSex(_iPro, _iSex);
  refreshActor();
  // The actor has just been built, so a refresh still waiting from before is dropped.
  _hasRefresh = false;
  _updateTimer.repeat(kUpdateTime, [this] { update(); });
}

void uicreaterole::onHide() {
  _updateTimer.stop();
  // The choice falls back to the default once the screen hides. Whoever needs it must read it
  // earlier, as onbutton_create does by passing it on before it closes the screen.
  _iPro = kDefaultPro;
  _iSex = kDefaultSex;
  CS_CRResetAttachIndex();
}

void uicreaterole::refreshPro() {
  RoleLook::showChosen(_toggle_pro1, _iPro == EProfessionIdx::EProfessionIdx_SwordMan);
  RoleLook::showChosen(_toggle_pro2, _iPro == EProfessionIdx::EProfessionIdx_Assassin);
  RoleLook::showChosen(_toggle_pro3, _iPro == EProfessionIdx::EProfessionIdx_Performer);
  RoleLook::showChosen(_toggle_pro4, _iPro == EProfessionIdx::EProfessionIdx_Doctor);
}

void uicreaterole::refreshActor() {
  const auto* row = ZQCsvCreateRoleDiyManager::Instance().getDataByPro_Sex(_iPro, _iSex);
  if (!row || row->listStrPresetFashion.empty()) return;
  // A preset lists cloth, hair, emotion and face in that order. A short one is padded with zeros,
  // so 12, 7 becomes 12, 7, 0, 0 and the four reads below stay in range.
  auto preset = RoleLook::ids(row->listStrPresetFashion.front());
  preset.resize(4);
  PlayerAvatar avatar;
  avatar.set_weapon(0);
  RoleLook::wear(avatar.mutable_cloth(), preset[0], firstSet(row->listStrClothColorID));
  RoleLook::wear(avatar.mutable_hair(), preset[1], firstSet(row->listStrHairColorID));
  avatar.set_emotion(preset[2]);
  RoleLook::wear(avatar.mutable_face(), preset[3], firstSet(row->listStrFacialColorID));
  ZQActorMain& actor = ZQActorMain::Instance();
  actor.setProfession(_iPro);
  actor.setSex(_iSex);
  actor.setHonorID(0);
  actor.setHonorWeaponEffectID(0);
  actor.setFashionByPlayerAvatar(avatar);
}

// Building the look is dear: however much was tapped, it is built once a tick.
void uicreaterole::update() {
  // The flag is read and lowered in one step, so several taps between two ticks cost one build.
  // IsShow is asked first, which leaves the flag raised while the screen is hidden.
  if (IsShow() && std::exchange(_hasRefresh, false)) refreshActor();
}

void uicreaterole::selectPro(int profession) {
  const ZQConfig& config = ZQConfig::Instance();
  if (profession == _iPro || !_fSelectProTime.moreThan(config.fSelectProCD)) return;
  _iPro = profession;
  refreshPro();
  RoleLook::showSex(_toggle_male, _toggle_female, _iPro, _iSex);
  // The doctor switches to female. The change is forced so that a recent tap on a sex cannot hold
  // it back. If the sex is female already, selectSex returns at once, which is why the lines below
  // set the stage themselves.
  if (_iPro == EProfessionIdx::EProfessionIdx_Doctor) selectSex(EActorSex::EActorSex_Female, true);
  _hasRefresh = true;
  ZQCreateRole::Instance().setProAndSex(_iPro, _iSex);
  ZQCreateRole::Instance().play(config.fCRAnimDelay, _iPro);
}

void uicreaterole::selectSex(int sex, bool forced) {
  if (sex == _iSex || (!forced && !_fSelectSexTime.moreThan(ZQConfig::Instance().fSelectSexCD))) return;
  // A forced change is stamped too, so it also counts as the latest change for the next tap.
  _fSelectSexTime.stamp();
  ZQCreateRole& stage = ZQCreateRole::Instance();
  stage.playAnimation("show_go");
  _iSex = sex;
  RoleLook::showSex(_toggle_male, _toggle_female, _iPro, _iSex);
  // _iSex is already the new one, because the random name is drawn for it. Text still waiting in
  // the field is taken in first, so a typed name survives and only a drawn one is replaced.
  oninputfield_name(_inputfield_name);
  if (!_strManuName) onbutton_randomname({});
  // After a tap on a sex the look is rebuilt at the first tick past half a second, while show_go
  // plays. Coming from selectPro, the flag goes up right away as well.
  TimerManager::Instance().addTimer([this] { _hasRefresh = true; }, kSexRefreshTime);
  stage.setProAndSex(_iPro, _iSex);
  stage.setParams(true, "show", std::nullopt, !forced);
}

void uicreaterole::oninputfield_name(const UIObject& field) {
  // Other methods call this to take in waiting text, so it must do nothing when the field holds no
  // new name.
  if (!RoleLook::hasNewName(field, _strManuName, _strAutoName)) return;
  const std::string typed = field->GetText();
  _strManuName = ZQChat::Instance().maskWord(typed);
  // If masking changed the text, onbutton_create will refuse the name until another is typed or
  // drawn.
  _maskName = *_strManuName != typed;
  _strAutoName.reset();
  field->SetText(*_strManuName);
}

void uicreaterole::onbutton_randomname(const UIObject&) {
  const std::string name = ZQCommon::getRandomName(_iSex);
  if (name.empty()) return;
  _strAutoName = name;
  _strManuName.reset();
  _maskName = false;
  _inputfield_name->SetText(name);
}

void uicreaterole::onbutton_create(const UIObject&) {
  oninputfield_name(_inputfield_name);
  if (_maskName) return uinotification::Instance().addText(gameText("uicreaterole_namemask"));
  uicreaterolediy::Instance().show(_iPro, _iSex, _strManuName, _strAutoName);
  UIManager::Instance().onDlgClose(*this);
}

void uicreaterole::onbutton_back(const UIObject&) {
  UIManager& ui = UIManager::Instance();
  ui.onDlgClose(*this);
  // Without a role there is nothing to select, so the way back leads to the login scene instead.
  if (ZQLogin::Instance().listRole.empty()) {
    ZQLogin::Instance().quitToLoginEX();
    return ZQSceneManager::Instance().enterLoginScene();
  }
  ui.setUIState(UIConstants::UISTATE_SELECT);
  CS_CRResetRoleDir();
}

}  // namespace zq
