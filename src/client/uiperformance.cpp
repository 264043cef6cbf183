/*
 * Switches parts of the client off and on from a panel of toggles. Each handler reads its toggle,
 * stores the state in a field and passes it on: to the host for effects, terrain and updates, to
 * the actor manager for players, pets, NPCs and monsters, or to the dialogs concerned. A toggle
 * that is on means that the part is off, so visibility calls get the negated value, while the
 * shield and stop calls take it as it is. onShow goes the other way and sets the toggles from the
 * stored fields.
 */
#include "client/uiperformance.h"

#include "actor/ZQActorManager.h"
#include "actor/uiactorhead.h"
#include "actor/uiactornumber.h"
#include "host/Effects.h"
#include "host/Scene.h"

namespace zq {
namespace {
constexpr std::string_view kMainScreen[] = {
    "uijoystick", "uimapinfo",    "uibattle",           "uimainrole",   "uitargetmonster",
    "uichat",     "uitaskarea",   "uimainsystembutton", "uiphaseaward", "uinews",
    "uihug",      "uiscreenchat", "uiectypego"};
}

void uiperformance::onShow() {
  // In a copy each: setting a switch runs its handler when it changes.
  const std::pair<UIObject, bool> switches[] = {{_toggle_effect, _bOffEffect},
                                                {_toggle_ui, _bOffUI},
                                                {_toggle_actorhead, _bOffActorHead},
                                                {_toggle_actornumber, _bOffActorNumber},
                                                {_toggle_player, _bOffPlayer},
                                                {_toggle_pet, _bOffPet},
                                                {_toggle_npc, _bOffNpc},
                                                {_toggle_monster, _bOffMonster},
                                                {_toggle_scene, _bOffScene},
                                                {_toggle_logic, _bOffLogic}};
  // A handler started from here stores the value its field already had: with _bOffUI true and the
  // toggle still off, ontoggle_ui runs, stores true again and hides the dialogs once more.
  for (const auto& [toggle, off] : switches) toggle->SetToggleOn(off);
}

void uiperformance::ontoggle_effect(const UIObject& toggle) {
  _bOffEffect = toggle->GetToggleOn();
  CS_SetEffectVisible(!_bOffEffect);
}
void uiperformance::ontoggle_ui(const UIObject& toggle) {
  _bOffUI = toggle->GetToggleOn();
  // The dialogs are looked up by name at each change, and a name that find returns null for is
  // skipped.
  for (const auto name : kMainScreen)
    if (uibase* dialog = uibase::find(name)) dialog->SetShow(!_bOffUI);
}
void uiperformance::ontoggle_actorhead(const UIObject& toggle) {
  _bOffActorHead = toggle->GetToggleOn();
  uiactorhead::Instance().SetShow(!_bOffActorHead);
  uiactorhead::Instance().bForbidAddActor = _bOffActorHead;
}
void uiperformance::ontoggle_actornumber(const UIObject& toggle) {
  _bOffActorNumber = toggle->GetToggleOn();
  uiactornumber::Instance().SetShow(!_bOffActorNumber);
  uiactornumber::Instance().bForbidAddPopup = _bOffActorNumber;
}
void uiperformance::ontoggle_player(const UIObject& toggle) {
  // The value of the assignment is the argument, so the stored field and the shield get the same
  // state.
  ZQActorManager::Instance().setShieldPlayer(_bOffPlayer = toggle->GetToggleOn());
}
void uiperformance::ontoggle_pet(const UIObject& toggle) {
  ZQActorManager::Instance().setShieldPet(_bOffPet = toggle->GetToggleOn());
}
void uiperformance::ontoggle_npc(const UIObject& toggle) {
  ZQActorManager::Instance().setShieldNpc(_bOffNpc = toggle->GetToggleOn());
}
void uiperformance::ontoggle_monster(const UIObject& toggle) {
  ZQActorManager::Instance().setShieldMonster(_bOffMonster = toggle->GetToggleOn());
}
void uiperformance::ontoggle_scene(const UIObject& toggle) {
  _bOffScene = toggle->GetToggleOn();
  CS_SetTerrainVisible(!_bOffScene);
}
void uiperformance::ontoggle_logic(const UIObject& toggle) {
  CS_StopUpdate(_bOffLogic = toggle->GetToggleOn());
}

}  // namespace zq
