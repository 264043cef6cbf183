/*
 * Draws up to three hunting grounds and the state of the multiple experience time, both read from
 * ZQWildKillMonster. Opening asks for fresh time data and draws at once with what is known;
 * refreshTimes can redraw the time part alone later. The left and right buttons refill only the
 * grounds. One timer keeps the running time current and is stopped on hiding.
 */
#include "ectype/uiwildkillmonster.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQAvatar.h"
#include "actor/ZQCsvMonster.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "ectype/ZQCsvWildkillmonster.h"
#include "ectype/ZQWildKillMonster.h"
#include "ectype/ectype.enums.h"
#include "ui/ModelPreview.h"
#include "ui/listen.h"

namespace zq {
namespace {

ZQWildKillMonster& hunt() { return ZQWildKillMonster::Instance(); }

// A ground whose monster has no row hides the model. An avatar id other than 0 takes precedence
// over the monster's own model name.
void showMonster(const UIObject& model, const ZQCsvWildkillmonster& ground) {
  const auto* monster = ZQCsvMonsterManager::Instance().getDataByMonsterID(ground.iMonsterID);
  model->SetActive(monster);
  if (!monster) return;
  if (monster->iAvatarID != 0)
    ZQAvatar::changeUIActorByAvatarSetting(monster->iAvatarID, model);
  else
    showModel(model, monster->strModel);
  model->SetActorOffset(0, ground.fOffsetY, 0);
}

}  // namespace

void uiwildkillmonster::onShow() {
  hunt().reqMultipleExpInfo();
  refresh();
}

void uiwildkillmonster::refresh() {
  fillPage(hunt().getCsvListByLv());
  refreshTimes();
}

void uiwildkillmonster::fillPage(const std::vector<const ZQCsvWildkillmonster*>& page) {
  int place = 0;
  for (const UIObject& group : {_group_area01, _group_area02, _group_area03}) {
    // Places count from 1, so the groups take entries 1, 2 and 3. A page of two grounds gives no
    // third entry and its group is hidden.
    const ZQCsvWildkillmonster* ground = entryOf(page, ++place);
    group->SetActive(ground);
    if (ground) fillArea(group, *ground);
  }
}

void uiwildkillmonster::fillArea(const UIObject& group, const ZQCsvWildkillmonster& ground) {
  group->FindChild("text_mapname")->SetText(ground.strMapName);
  const std::vector<int>& band = ground.listILevelRange;
  // A range needs both ends: {10, 20} is shown as a text with 10 and 20, while a list of fewer
  // than two numbers blanks the label.
  group->FindChild("text_levelrange")
      ->SetText(band.size() >= 2 ? gameText("uiwildkillmonster_lvrang", band[0], band[1]) : "");
  group->FindChild("group_recommanded")->SetActive(ZQWildKillMonster::isRecommended(ground));
  const UIObject ratio = group->FindChild("text_expratio");
  ratio->SetActive(!isNullorEmpty(ground.strExpText));
  ratio->SetText(ground.strExpText);
  group->FindChild("group_pk")->SetActive(ground.iPKFlag == EZQWildKillMonsterPkType::Pk);
  showMonster(group->FindChild("uiactor_monster"), ground);
  const UIObject go = group->FindChild("button_go");
  // The id travels on the button, and onbutton_go reads it back to find the ground. The three
  // groups can therefore share one handler, and a refilled page needs only a new number.
  go->SetUserDataNumber(ground.iID);
  onClick(go, [this, go] { onbutton_go(go); });
}

void uiwildkillmonster::onbutton_go(const UIObject& button) {
  const int id = numberOf(button);
  // An id without a row does nothing.
  if (const auto* ground = ZQCsvWildkillmonsterManager::Instance().getDataByID(id))
    ZQActorMain::Instance().findPathToMap(ground->iMapID, ground->fPosX, ground->fPosY);
}

void uiwildkillmonster::onbutton_left(const UIObject&) { fillPage(hunt().getCsvListByMinus()); }
void uiwildkillmonster::onbutton_right(const UIObject&) { fillPage(hunt().getCsvListByAdd()); }
void uiwildkillmonster::onbutton_active(const UIObject&) { hunt().reqAddMultipleExp(); }
void uiwildkillmonster::onbutton_freeze(const UIObject&) { hunt().reqFrozenMultipleExp(); }

void uiwildkillmonster::refreshTimes() {
  if (!IsShow()) return;
  refreshNotUsedTime();
  refreshFrozenBtnActive();
  refreshLeftOpenTime();
  refreshActiveText();
  refreshFrozenText();
}

void uiwildkillmonster::refreshLeftOpenTime() {
  _text_expleft->SetPureText(std::to_string(hunt().iLeftNotUseExp));
  // Stopped before the frozen case is looked at, or a timer from an earlier running state would go
  // on and overwrite the fixed text.
  _updateLeftOpenTimer.stop();
  if (hunt().eFrozenType == MultipleExpFrozenType::MultipleExp_Frozen)
    return _text_timeactive->SetText(ZQCommon::getColonTimeStr(hunt().getLeftOpenTime()) +
                                     gameText("uiwildkillmonster_stoping"));
  // Started before the first draw, so that showRunningTime can stop it straight away when no time
  // is left. The direct call also spares the label from waiting for a tick.
  _updateLeftOpenTimer.repeat(1, [this] { showRunningTime(); });
  showRunningTime();
}

void uiwildkillmonster::showRunningTime() {
  const double left = hunt().getLeftOpenTime();
  // The last tick ends the repetition and still goes on to replace the time with the unopened
  // text.
  if (left <= 0) _updateLeftOpenTimer.stop();
  _text_timeactive->SetText(left > 0 ? ZQCommon::getColonTimeStr(left)
                                     : gameText("uiwildkillmonster_unopen"));
}

void uiwildkillmonster::refreshNotUsedTime() {
  const int seconds = hunt().iNotUsedTime;
  _text_timeleft->SetText(seconds > 0 ? ZQCommon::getColonTimeStr(seconds)
                                      : gameText("uiwildkillmonster_nonotusedtime"));
}

void uiwildkillmonster::refreshFrozenBtnActive() {
  _button_freeze->SetActive(hunt().eFrozenBtnType == FuctionOpenType::EFuction_Open);
}

void uiwildkillmonster::refreshActiveText() {
  // The button's text depends on the active type alone: Open gives the opening text, any other
  // value the adding one.
  const bool idle = hunt().eActiveType == EZQWildKillMonsterActiveType::Open;
  _text_active->SetText(gameText(idle ? "uiwildkillmonster_open" : "uiwildkillmonster_add"));
}

void uiwildkillmonster::refreshFrozenText() {
  const bool runs = hunt().eFrozenType == MultipleExpFrozenType::MultipleExp_Use;
  _text_freeze->SetText(gameText(runs ? "uiwildkillmonster_stop" : "uiwildkillmonster_goon"));
}

}  // namespace zq
