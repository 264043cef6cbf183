/*
 * Fills four role places from ZQLogin's listRole and dresses the one shared main actor in the look
 * of the chosen role. A toggle reaches selectRole, which either keeps the new place and redraws
 * the actor or, for a place past the end of the list, switches to role creation. Places count from
 * 1 and the list from 0, so a lookup by place first checks the size and then subtracts one.
 */
#include "login/uichooserole.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "host/CreateRole.h"
#include "login/ZQCreateRole.h"
#include "login/ZQLogin.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {

void uichooserole::onInit() {
  _image_drag->RegListener(UIConstants::EVENT_Drag, [](const UIEvent& drag) { CS_CRSetRoleDir(-drag.x); });
}

void uichooserole::onShow() {
  _selectIndex = 1;
  _toggle_choose1->SetToggleOn(true);
  refreshRoleList();
  refreshActor();
}

void uichooserole::onHide() { CS_CRResetAttachIndex(); }

void uichooserole::refreshRoleList() {
  const auto& roles = ZQLogin::Instance().listRole;
  std::size_t index = 0;
  // With two roles the first two places show them and the other two show group_norole. A fifth
  // role would not be drawn.
  for (const UIObject& group : {_group_role1, _group_role2, _group_role3, _group_role4}) {
    const UIObject filled = group->FindChild("group_existrole");
    const bool exists = index < roles.size();
    filled->SetActive(exists);
    group->FindChild("group_norole")->SetActive(!exists);
    if (!exists) continue;
    const RoleSummary& role = roles[index++];
    filled->FindChild("text_level")->SetPureText(ZQCommon::getLevelFormat(role.level()));
    filled->FindChild("text_level2")->SetPureText(std::to_string(role.level()));
    filled->FindChild("text_name")->SetPureText(role.rolename());
    filled->FindChild("image_head")->SetUIImage(ZQCommon::getPlayerHeadIcon(role.profession(), role.sex()));
    filled->FindChild("text_pro")->SetPureText(ZQCommon::getActorProfessionText(role.profession()));
  }
}

void uichooserole::refreshActor() {
  const auto& roles = ZQLogin::Instance().listRole;
  // With an empty list 1 > 0 holds, so the actor stays as it was instead of being read from
  // roles[0].
  if (_selectIndex > static_cast<int>(roles.size())) return;
  const RoleSummary& role = roles[_selectIndex - 1];
  ZQActorMain& actor = ZQActorMain::Instance();
  actor.setProfession(role.profession());
  actor.setSex(role.sex());
  actor.setHonorWeaponEffectID(role.equiphonorid());
  actor.setFashionByPlayerAvatar(role.avatardata());
}

void uichooserole::selectRole(const UIObject& toggle, int index) {
  // A toggle being switched off must not choose its place.
  if (!toggle->GetToggleOn()) return;
  const auto& roles = ZQLogin::Instance().listRole;
  // An empty place leaves _selectIndex alone, so it still names the role chosen before.
  if (index > static_cast<int>(roles.size())) {
    UIManager::Instance().setUIState(UIConstants::UISTATE_CREATE);
    return ZQCreateRole::Instance().start();
  }
  _selectIndex = index;
  ZQCreateRole::Instance().setParams(true, "", roles[index - 1].profession());
  refreshActor();
}

void uichooserole::onbutton_create(const UIObject&) {
  const auto& roles = ZQLogin::Instance().listRole;
  if (_selectIndex <= static_cast<int>(roles.size()))
    ZQLogin::Instance().reqEnterWorld(roles[_selectIndex - 1].roleid().value());
}

void uichooserole::onbutton_back(const UIObject&) {
  ZQLogin::Instance().quitToLoginEX();
  ZQSceneManager::Instance().enterLoginScene();
  SetShow(false);
}

}  // namespace zq
