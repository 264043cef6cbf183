/*
 * Plays a whole game on one client and checks what the screens show. lookEverywhere goes back to a
 * bare main screen through closeWindows, taps the controls found there and the tabs of what opens,
 * and files the windows' text under the touches that led to it. breakInto plays a story and hands
 * over to a callback after sampled lines. expectPeace compares what is seen before and after a
 * long wait, while storiesOfOneRole picks the stories by their lines.
 */
#include "WholeGameTest.h"

#include "host/Scene.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "support/PatientPlayer.h"
#include "support/Stories.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {
namespace {

// Persistent dialogs are left out, so closeWindows doesn't hide them and lookEverywhere doesn't
// record them. The result of find is used unchecked: the dialog's name has to be known to uibase.
bool isWindow(HeadlessDialog* dialog) {
  return dialog->GetCanvasType() == UIConstants::CANVAS_Windows && !uibase::find(dialog->name)->IsPersist();
}

}  // namespace

void WholeGameTest::closeWindows() {
  // Outside the main state there is no main screen to come back to, so walkAgain first gives the
  // client lines to run.
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN)
    walkAgain([this](const std::string& line) { client->run(line); });
  for (HeadlessDialog* dialog : ui().shown())
    if (isWindow(dialog)) uibase::find(dialog->name)->SetShow(false);
  client->wait(0.6);
  // Tapped only while the list is out of sight, so that lookEverywhere finds the same main screen
  // after each button.
  if (!sees("uimainsystembutton", "uilist_systembutton")) client->run("tap uimainsystembutton button_system");
  client->wait(0.2);
}

std::set<std::string> WholeGameTest::visible() {
  std::set<std::string> names;
  // A dialog may be shown and still not be visible, hence the second question.
  for (HeadlessDialog* dialog : ui().shown())
    if (ui().isVisible(*dialog)) names.insert(dialog->name);
  return names;
}

void WholeGameTest::breakInto(const std::string& story, unsigned oneIn,
                              const std::function<void(const std::string& line)>& breakIn) {
  SampleGame::Instance().addLines(*client);
  std::vector<std::string> lines = actionsOf(story);
  // Lines count from one here. If 3 and 7 of ten lines are sampled, the loop below drops 8 to 10
  // and breakIn runs after 3 and 7; if none is sampled, nothing is played.
  const auto isChosen = [&](std::size_t number) { return isSampled(story, number, oneIn); };
  while (!lines.empty() && !isChosen(lines.size())) lines.pop_back();
  for (std::size_t i = 0; i < lines.size(); ++i) {
    // The story's touches may miss by now, and who touches nothing for long loses the connection.
    ZQDrovNetwork::Instance().setKickOffStartTime();
    client->run(lines[i]);  // it may need what an earlier break has ended
    if (isChosen(i + 1)) breakIn(lines[i]);
  }
}

void WholeGameTest::expectPeace() {
  constexpr double kLongEnough = 60;
  const std::string scene = CS_GetSceneName();
  const std::set<std::string> before = visible();
  server().forget();
  log.clear();
  // The loop runs over a copy, so it holds even if sending changes what the server has recorded.
  // Messages of the session itself are not repeated.
  for (const auto& [typeId, bytes] : std::map(server().latest()))
    if (!ZQProtoHandler::Instance().isOfSession(typeId)) server().sendBytes(typeId, bytes);
  client->wait(kLongEnough);
  // Only newcomers count: a dialog that has closed by itself meanwhile is no failure.
  for (const std::string& name : visible()) EXPECT_TRUE(before.contains(name)) << name;
  EXPECT_EQ(CS_GetSceneName(), scene);
  EXPECT_EQ(logged("error send"), 0);
  // Both keep the connection.
  for (const int typeId : server().receivedTypes())
    EXPECT_TRUE(typeId == PingReqC2G::kProtocol || typeId == HeartBeatAckC2A::kProtocol) << typeId;
}

std::vector<std::string> storiesOfOneRole() {
  std::vector<std::string> names = stories();
  std::erase_if(names, [](const std::string& name) {
    const auto has = [&](const char* word) {
      return std::ranges::any_of(actionsOf(name),
                                 [&](const std::string& line) { return line.starts_with(word); });
    };
    // The space after role keeps longer words with that beginning from counting, while login is
    // matched with or without arguments.
    return !has("login") || has("role ");
  });
  return names;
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
    // A touch that leaves no window shown adds no entry, and several windows at once are joined in
    // one.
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
    // The touchables are asked for anew, since the tabs belong to the window that the tap has just
    // opened.
    for (const HeadlessUI::Touchable& tab : ui().touchables())
      if (isWindow(ui().dialog(tab.dialog)) && tab.path.starts_with("toggle_"))
        touch(tab, way + ", " + tab.path);
    closeWindows();
  }
  return seen;
}

}  // namespace zq
