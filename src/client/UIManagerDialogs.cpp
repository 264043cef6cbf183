// How dialogs come and go, with their animations.
#include "common/Text.h"
#include "mainscreen/uimainsystembutton.h"
#include "task/ZQNoviceManager.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvUidlganimation.h"
#include "ui/uibase.h"

namespace zq {
namespace {

void play(uibase& dialog, const std::string& animation, const std::string& animator) {
  // The dialog may have no host side to play on; then it shows or closes without animation.
  HostDialog* host = dialog.GetSelfDlg();
  if (!host) return;
  if (!isNullorEmpty(animation)) host->PlayAnimation(animation, 0);
  if (!isNullorEmpty(animator)) host->PlayAnimator(animator);
}

}  // namespace

void UIManager::playShow(uibase& dialog) {
  if (const auto row = _dicUIAnimation.find(dialog.getName()); row != _dicUIAnimation.end())
    play(dialog, row->second->strShowanimation, row->second->strShowanimator);
}

void UIManager::onDlgShow(uibase& dialog) {
  playShow(dialog);
  ZQNoviceManager::Instance().onUIDlgShow(dialog);
}

// Hides the dialog at once if it has no animation row or the row has no delay. Otherwise the
// hiding waits fClosedelay, so that the closing animation can be seen.
void UIManager::onDlgClose(uibase& dialog) {
  dialog.beginClose();
  const auto found = _dicUIAnimation.find(dialog.getName());
  if (found == _dicUIAnimation.end()) return dialog.SetShow(false);
  const ZQCsvUidlganimation& row = *found->second;
  play(dialog, row.strCloseanimation, row.strCloseanimator);
  if (row.fClosedelay > 0) {
    // Kept under the dialog itself, which is how cancelClose finds and drops a hiding that is
    // still to come.
    _dicUIDelayTimer[&dialog].once(row.fClosedelay, [this, &dialog] {
      _dicUIDelayTimer.erase(&dialog);
      dialog.SetShow(false);
    });
    dialog.RemoveFullScreen();
  } else {
    dialog.SetShow(false);
  }
  // Not reached without a row, and not held up by the delay: the buttons come back while the
  // dialog is still closing.
  auto& buttons = uimainsystembutton::Instance();
  if (row.bClosemainsystembutton && buttons.isMainRedpoint()) buttons.showMainBottom();
}

// The close has faded it out.
void UIManager::cancelClose(uibase& dialog) {
  // The erase counts 1 only if a delayed hiding was pending; without one nothing is replayed.
  if (_dicUIDelayTimer.erase(&dialog) > 0 && dialog.IsShow()) playShow(dialog);
}

}  // namespace zq
