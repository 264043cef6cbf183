/*
 * Presents a row of the novice guide and lets _flight carry it towards its target. playFuncOpen
 * keeps a pointer to the row, so the row must outlive the show; onShow picks the look by the
 * step's type, and the look is filled in if the flight starts.
 */
#include "task/uinewsystem.h"

#include "mainscreen/ZQCsvMainsystembutton.h"
#include "mainscreen/uimainsystembutton.h"
#include "task/ZQCsvNovicehelp.h"
#include "task/ZQNoviceManager.h"
#include "task/task.enums.h"
#include "task/uinovicehelp.h"

namespace zq {
namespace {
constexpr int kSkillLook = 1;
}

void uinewsystem::playFuncOpen(const ZQCsvNovicehelp& step) {
  _csv = &step;
  showOrRedraw();
}

void uinewsystem::onShow() {
  // An earlier flight may still hide the button.
  _flight.stop();
  if (_csv && _csv->iHelpType == EHelpType::eFunctionAnimation)
    startSystemFuncShow();
  else
    startCsvShow();
}

void uinewsystem::startCsvShow() {
  if (_flight.start(_csv, ZQNoviceManager::Instance().uiobjHelp))
    uinovicehelp::showPicture(_showLook(_csv->iEffectType == kSkillLook), *_csv);
}

void uinewsystem::startSystemFuncShow() {
  const auto [button, row] = uimainsystembutton::Instance().getButtonUIObj(_csv->iCategoryID);
  if (_flight.start(_csv, button)) _showLook(false)->SetUIImage(row->strMainsystembuttonicon);
}

// The paired groups are set both ways, because a redraw may follow a step that used the other
// look.
const UIObject& uinewsystem::_showLook(bool skill) {
  _group_notmove->SetActive(true);
  _group_skill->SetActive(skill);
  _group_skillfx->SetActive(skill);
  _group_activity->SetActive(!skill);
  _group_systemfx->SetActive(!skill);
  (skill ? _text_skill : _text_system)->SetText(_csv->strText);
  return skill ? _image_skill : _image_system;
}

}  // namespace zq
