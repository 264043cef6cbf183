#include "WholeGameTest.h"

#include "support/PatientPlayer.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace {

bool isWindow(HeadlessDialog* dialog) {
  return dialog->GetCanvasType() == UIConstants::CANVAS_Windows && !uibase::find(dialog->name)->IsPersist();
}

}  // namespace

void WholeGameTest::closeWindows() {
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN)
    walkAgain([this](const std::string& line) { client->run(line); });
  for (HeadlessDialog* dialog : ui().shown())
    if (isWindow(dialog)) dialog->SetShow(false);
  client->wait(0.6);
  if (!sees("uimainsystembutton", "uilist_systembutton")) client->run("tap uimainsystembutton button_system");
  client->wait(0.2);
}

WholeGameTest::Screens WholeGameTest::lookEverywhere(const std::string& moment) {
  Screens seen;
  // The plates over heads stand in the order of their pool.
  for (HeadlessDialog* dialog : ui().shown())
    if (dialog->name != "uiactorhead") seen["main screen"] += screen(dialog->name);

  const auto touch = [&](const HeadlessUI::Touchable& one, const std::string& way) {
    if (!moment.empty()) client->run("clock " + moment);
    client->run("tap " + one.dialog + " " + one.path);
    client->wait(0.4);
    for (HeadlessDialog* dialog : ui().shown())
      if (isWindow(dialog)) seen[way] += screen(dialog->name);
  };
  closeWindows();
  for (const HeadlessUI::Touchable& button : ui().touchables()) {
    if (ui().dialog(button.dialog)->GetCanvasType() != UIConstants::CANVAS_HUD) continue;
    // These fold parts of the main screen away.
    if (button.control->name.starts_with("toggle_")) continue;
    const std::string way = button.dialog + " " + button.path;
    touch(button, way);
    for (const HeadlessUI::Touchable& tab : ui().touchables())
      if (isWindow(ui().dialog(tab.dialog)) && tab.path.starts_with("toggle_"))
        touch(tab, way + ", " + tab.path);
    closeWindows();
  }
  return seen;
}
