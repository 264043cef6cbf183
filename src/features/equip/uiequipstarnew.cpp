/*
 * Draws the five star balls and, beside them, either the chosen ball's raise panel or the
 * break-through panel. refresh() redraws the balls first and then the choice, which also decides
 * between the panels. Levels, points and red points are read anew from the managers each time; the
 * page itself holds just the chosen ball and the one whose raise effect is running. Raises and
 * break-throughs are only requested here.
 */
#include "equip/uiequipstarnew.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "equip/ZQCsvStar.h"
#include "equip/ZQCsvStarballtopart.h"
#include "equip/ZQCsvStarset.h"
#include "equip/ZQEquipMain.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/uiequipstarnewshow.h"
#include "ui/Amounts.h"
#include "ui/AttributeRows.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// Besides the arrow, this also limits how long drawBall() spares the raised ball's effect.
constexpr double kArrowTime = 3;
constexpr const char* kRaiseEffect = "fx_ui_equipstarnew";

ZQEquipStarNew& stars() { return ZQEquipStarNew::Instance(); }

// The first part in the ball's row stands for the whole ball. A ball without a row counts as level
// 1, a part without info as level 0.
int ballLevel(int ball) {
  const auto* row = ZQEquipStarNew::getBallRow(ball);
  if (!row) return 1;
  const PartInfo* lead = ZQEquipMain::Instance().getPartInfo(row->listIPart[0]);
  return lead ? lead->starlv : 0;
}

const ZQCsvStarset* masterRow(int level) { return ZQCsvStarsetManager::Instance().getDataByLevel(level); }

}  // namespace

void uiequipstarnew::show() {
  // Must be set before the redraw, because drawChoice() takes the toggles and the panel from it.
  _iCurChoseIndex = stars().getSelectIndex();
  showOrRedraw();
}

void uiequipstarnew::onShow() {
  _image_up->SetActive(false);
  // onHide() stops the timer that would have cleared this, so a ball raised just before closing
  // would otherwise keep its mark.
  _raisedBall.reset();
  refresh();
}

UIObject uiequipstarnew::ballGroup(int ball) const {
  // Balls count from 1 and the array from 0: ball 3 takes groups[2]. The check comes first, so no
  // other number reaches the array.
  const UIObject* groups[] = {&_group_ball1, &_group_ball2, &_group_ball3, &_group_ball4, &_group_ball5};
  return ZQEquipStarNew::isBall(ball) ? *groups[ball - 1] : UIObject();
}

void uiequipstarnew::refresh() {
  if (!IsShow()) return;
  // The toggles are bound here before drawChoice() sets their state.
  for (int ball = 1; ball <= ZQEquipStarNew::BallCount; ++ball) drawBall(ball);
  drawChoice();
  if (const auto* master = masterRow(ZQActorMain::Instance().getStarMaster()))
    _text_nameeffect->SetPureText(master->strEffectName);
}

void uiequipstarnew::drawBall(int ball) {
  const UIObject group = ballGroup(ball);
  const int level = ballLevel(ball);
  const auto [fill, text] = stars().getValueByStarLv(level);
  // The redraw for the notice of a raise mustn't cut off the effect that its answer has just started.
  if (ball != _raisedBall) group->FindChild(kRaiseEffect)->SetActive(false);
  group->FindChild("slider_ball")->SetSliderValue(fill);
  group->FindChild("text_progress")->SetPureText(text);
  group->FindChild("image_redpoint")->SetActive(stars().isShowQiFuRedPointByLv(level));
  bindToggle(group->FindChild("toggle_chosen"), ball, [this](int chosen) { onToggleBall(chosen); });
}

void uiequipstarnew::onToggleBall(int ball) {
  // drawChoice() switches toggles itself; since the choice is stored before that, a call back for
  // the chosen ball ends here instead of redrawing again.
  if (ball == _iCurChoseIndex) return;
  ballGroup(ball)->FindChild("toggle_chosen")->FindChild("checkmark")->PlayAnimator("checkmark");
  _iCurChoseIndex = ball;
  drawChoice();
}

void uiequipstarnew::drawChoice() {
  for (int ball = 1; ball <= ZQEquipStarNew::BallCount; ++ball)
    ballGroup(ball)->FindChild("toggle_chosen")->SetToggleOn(ball == _iCurChoseIndex);
  // onbutton_star() reads the ball to raise from the button, so the number must follow each change
  // of choice.
  _button_star->SetUserDataNumber(_iCurChoseIndex);
  const auto* row = ZQEquipStarNew::getBallRow(_iCurChoseIndex);
  if (!row) return;
  // This doesn't depend on the chosen ball: when the break-through is due, its panel shows for
  // whichever ball is selected.
  const bool breaks = stars().isCanBreakMaster();
  _group_starset->SetActive(breaks);
  _group_star->SetActive(!breaks);
  if (breaks)
    drawBreakPanel();
  else
    drawRaisePanel(*row, ballLevel(_iCurChoseIndex));
}

void uiequipstarnew::drawRaisePanel(const ZQCsvStarballtopart& ball, int level) {
  _image_godhead->SetUIImage(ball.strGodIcon);
  _image_godheadbg->SetUIImage(ball.strGodIconBG);
  _text_godname->SetPureText(ball.strName);
  // Each ball's row must list at least two parts, as both are read without a check.
  _text_part->SetPureText(ZQCommon::getEquipTypeText(ball.listIPart[0]) + "、" +
                          ZQCommon::getEquipTypeText(ball.listIPart[1]));
  const auto* star = ZQCsvStarManager::Instance().getDataByLevel(level);
  if (!star) return;
  const int points = ZQEquipMain::Instance().iStarPoint;
  _text_cost->SetPureText(std::to_string(star->iNeedCost));
  _text_pro->SetPureText(std::to_string(star->iAttrValue) + "%");
  // Marked as short when the points are below the cost: 30 points against a cost of 50 are, 50
  // against 50 are not.
  _text_need->SetText(colorIfShort(std::to_string(points), points < star->iNeedCost));
  _text_description->SetText(ball.strGodDescription);
  _image_redpoint_star->SetActive(stars().isShowQiFuRedPointByLv(level));
  // The owned count is passed along because the points come from ZQEquipMain's own counter.
  UIManager::Instance().quickSetItemByItemID(_group_itemstar, ZQEquipStarNew::StarPointItem,
                                             {.needCount = star->iNeedCost, .ownCount = points});
}

void uiequipstarnew::drawBreakPanel() {
  const auto* next = masterRow(ZQEquipStarNew::getNextMaster());
  // Without a row for the next master level the panel keeps what it had.
  if (!next) return;
  showAttributeTexts({{_text_pro1, _text_provalue1},
                      {_text_pro2, _text_provalue2},
                      {_text_pro3, _text_provalue3},
                      {_text_pro4, _text_provalue4},
                      {_text_pro5, _text_provalue5}},
                     bonusLines(next->listStrAttrName, next->listIAttrValue));
  _text_effect->SetPureText(next->strEffectName);
  _image_redpoint_starset->SetActive(stars().isShowStarBreakRedPointByLv(next->iLevel));
  UIManager::Instance().quickSetItemByItemID(_group_itemstarset, next->iMat, {.needCount = next->iMatNum});
}

void uiequipstarnew::playUpStarEffectByIndex(int ball) {
  // On a hidden page nothing is started; the next onShow() clears the arrow and the mark in any
  // case.
  if (!IsShow() || !ZQEquipStarNew::isBall(ball)) return;
  // Hidden and shown again, it starts anew.
  const UIObject effect = ballGroup(ball)->FindChild(kRaiseEffect);
  effect->SetActive(false);
  effect->SetActive(true);
  _image_up->SetActive(true);
  // From now until the timer fires, drawBall() leaves this ball's effect running. A raise of
  // another ball moves the mark to that one.
  _raisedBall = ball;
  _delateArrowTimer.once(kArrowTime, [this] {
    _image_up->SetActive(false);
    _raisedBall.reset();
  });
}

void uiequipstarnew::onbutton_star(const UIObject& button) {
  ZQEquipMain::Instance().reqStar(numberOf(button), 1);
}

void uiequipstarnew::onbutton_starset(const UIObject&) {
  const auto* next = masterRow(ZQEquipStarNew::getNextMaster());
  if (!next) return;
  // At level 39 with 40 required, the player gets a notice that names 40 and no request goes out.
  if (ZQActorMain::Instance().getLevel() < next->iPlayerLevel)
    return notify("uiequipstarnew_lv_unenough_break", next->iPlayerLevel);
  stars().reqStartStarMaster();
}

void uiequipstarnew::onbutton_effectshow(const UIObject&) { uiequipstarnewshow::Instance().show(); }

}  // namespace zq
