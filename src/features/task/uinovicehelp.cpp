/*
 * Turns the current step of ZQNoviceManager into arrows, a hand, a lock around a control or an
 * activity's picture. The manager owns the state: refresh copies its csvHelp into _csv, clears the
 * screen and switches on the parts for that step's type. While the dialog is shown, a timer calls
 * update, which moves the pointer along with its anchor where the step needs it. Taps on the four
 * lock buttons are counted and lead to an offer to skip the step.
 */
#include "task/uinovicehelp.h"

#include "activity/uiactivitylist.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "csvtable/Columns.h"
#include "mainscreen/uimainsystembutton.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "task/task.enums.h"
#include "ui/ask.h"

namespace zq {
namespace {
constexpr double kFollowTick = 0.02;
ZQNoviceManager& guide() { return ZQNoviceManager::Instance(); }
}  // namespace

void uinovicehelp::onInit() {
  // The order is the meaning of iArrowType: 1 is right, 2 left, 3 top and 4 bottom in both lists.
  // The big list goes on with 5 to 8, which have no small counterpart.
  _listSmallArrow = {_image_arrowr, _image_arrowl, _image_arrowt, _image_arrowb};
  _listBigArrow = {_group_arrowr,  _group_arrowl,  _group_arrowt,  _group_arrowb,
                   _group_arrowt2, _group_arrowb2, _group_arrowl2, _group_arrowr2};
}

void uinovicehelp::show() { showOrRedraw(); }

void uinovicehelp::onShow() {
  _updateTimer.repeat(kFollowTick, [this] { update(); });
  refresh();
}

void uinovicehelp::onHide() {
  _timerActivity.stop();
  _updateTimer.stop();
}

// Each refresh starts from this blank state, so a part added to the dialog for one type of step
// belongs in here too, or it would linger into the next step.
void uinovicehelp::hideAll() {
  for (const auto* arrows : {&_listSmallArrow, &_listBigArrow})
    for (const UIObject& arrow : *arrows) arrow->SetActive(false);
  for (const UIObject& part : {_group_lock, _image_hand, _group_center, _group_newactivity, _group_bg,
                               _group_touchzone, _fx_ui_yingdao_tishi, _fx_ui_yingdao_cuowu})
    part->SetActive(false);
}

void uinovicehelp::refresh() {
  if (!IsShow()) return;
  hideAll();
  // Taps made on the former step must not count towards skipping this one.
  _nLockClickCount = 0;
  // Without a step everything stays hidden, and the null _csv also stops update and onTouchMiss.
  _csv = guide().csvHelp;
  if (!_csv) return;
  // The guide takes over the canvas and the hidden state of the dialog that it explains, before
  // its own layer is set from the row.
  if (uibase* dialog = guide().dlgHelp) SetCanvasType(dialog->GetCanvasType());
  SetFakeHidden(guide().dlgHelp && guide().dlgHelp->IsFakeHidden());
  SetPanelLayer(_csv->iLayer);

  const UIObject& anchor = guide().uiobjHelp;
  switch (_csv->iHelpType) {
    case EHelpType::eArrow:
    case EHelpType::eHand:
      if (!anchor) return;
      if (_csv->iHelpType == EHelpType::eArrow) _showArrow();
      _image_hand->SetActive(_csv->iHelpType == EHelpType::eHand);
      _fx_ui_yingdao_tishi->SetActive(!_csv->bHideEffect);
      return _pointAt(anchor);
    case EHelpType::eNewActivity:
      if (anchor) _showActivity(anchor);
      return;
    case EHelpType::eFunctionAnimation:
    case EHelpType::eFuncOpenAnimation:
      return _group_bg->SetActive(true);
    case EHelpType::eJoystick:
      return _group_touchzone->SetActive(true);
  }
}

// ---- pointing

void uinovicehelp::_showArrow() {
  // A step without text gets a bare small arrow; one with text gets the big arrow, whose bubble
  // holds it.
  if (isNullorEmpty(_csv->strText)) return entryOf(_listSmallArrow, _csv->iArrowType)->SetActive(true);
  const UIObject arrow = entryOf(_listBigArrow, _csv->iArrowType);
  arrow->FindChild("text_bubble")->SetText(_csv->strText);
  arrow->FindChild("image_girl")->SetActive(_csv->bShowImage);
  arrow->SetActive(true);
}

void uinovicehelp::update() {
  if (!_csv || !guide().uiobjHelp) return;
  // The hub's buttons shift as others come and go.
  if (_csv->bAlwaysUpdate || (isPointing(*_csv) && guide().dlgHelp == &uimainsystembutton::Instance()))
    _pointAt(guide().uiobjHelp);
}

// The centre sits on the anchor itself, while the arrows are shifted by the row's offsets. The
// lock is laid anew on each call, so that its hole moves with the anchor.
void uinovicehelp::_pointAt(const UIObject& anchor) {
  const double x = anchor->GetUICameraPosX(), y = anchor->GetUICameraPosY();
  _group_center->SetActive(true);
  _group_center->SetPos(x, y);
  _group_arrowcenter->SetPos(x + _csv->fOffsetX, y + _csv->fOffsetY);
  if (_csv->bLock) setLock(anchor, *_csv);
}

void uinovicehelp::onTouchMiss() {
  if (!IsShow() || !_csv || _csv->bHideEffect) return;
  _fx_ui_yingdao_cuowu->SetActive(true);
  _fx_ui_yingdao_cuowu->ReplayParticle();
}

void uinovicehelp::setLock(const UIObject& anchor, const ZQCsvNovicehelp& step) {
  const double x = anchor->GetUICameraPosX(), y = anchor->GetUICameraPosY();
  const double halfWidth = anchor->GetWidth() / 2, halfHeight = anchor->GetHeight() / 2;
  // The hole is the anchor's box, taken from its centre and widened on each side. An anchor of 80
  // by 40 at (100, 50) with all offsets 5 gives left 55, right 145, bottom 25 and top 75.
  const double left = x - halfWidth - step.fLockOffsetLeft, right = x + halfWidth + step.fLockOffsetRight;
  const double bottom = y - halfHeight - step.fLockOffsetBottom, top = y + halfHeight + step.fLockOffsetTop;
  _group_lock->SetActive(true);
  _group_lock->SetCanvasAlpha(step.fAlpha);
  // Each blocks one side of the hole, starting from a corner.
  _button_r->SetPos(left, bottom);
  _button_b->SetPos(left, top);
  _button_l->SetPos(right, top);
  _button_t->SetPos(right, bottom);
  // The centre is taken from the edges and not from the anchor, since unequal offsets shift it:
  // with a left offset of 25 in that example the hole runs from 35 to 145 and its centre is at 90.
  _image_black->SetPos((left + right) / 2, (bottom + top) / 2);
  _image_black->SetWidth(right - left);
  _image_black->SetHeight(top - bottom);
}

void uinovicehelp::onButtonLock() {
  // With a limit of 3, two taps do nothing and the third asks. The count is not reset by asking,
  // so further taps on the same step ask again.
  if (!IsShow() || ++_nLockClickCount < ZQConfig::Instance().nNoviceLockClickCount) return;
  // The step's number is copied now, because the guide may have moved on by the time the player
  // answers.
  ask(gameText("uinovicehelp_skip"), [step = guide().nHelpID] { callbackSkip(step); });
}

void uinovicehelp::callbackSkip(int step) {
  if (guide().nHelpID == step) guide().skipHelp();
}

// ---- a new activity

void uinovicehelp::showPicture(const UIObject& image, const ZQCsvNovicehelp& step) {
  if (isNullorEmpty(step.strImagePath))
    image->SetSprite(step.strIconPath);
  else
    image->SetUIImage(step.strImagePath);
}

void uinovicehelp::_showActivity(const UIObject& anchor) {
  _group_newactivity->SetActive(true);
  _group_newactivity->SetPos(anchor->GetUICameraPosX(), anchor->GetUICameraPosY());
  _group_newactivity->PlayAnimator("fx_group_newactivity_come");
  showPicture(_image_activitypicture, *_csv);
  _text_activityname->SetText(_csv->strText);
  _timerActivity.once(ACTIVITYGO_INTERVAL, [this] { delayActivity(); });
}

void uinovicehelp::delayActivity() {
  // A refresh during the wait may have hidden the group, and it leaves this timer running.
  if (_group_newactivity->IsActive()) _group_newactivity->PlayAnimator("fx_group_newactivity_go");
}

void uinovicehelp::onbutton_go(const UIObject&) {
  // The row is kept in a local before the step is closed, so that its category can still be read
  // for the activity list.
  const ZQCsvNovicehelp* step = guide().csvHelp;
  if (!step) return;
  guide().closeHelp(true);
  uiactivitylist::Instance().show(std::nullopt, step->iCategoryID);
}

}  // namespace zq
