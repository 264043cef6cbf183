/*
 * Connects a test to the sample game, the terminal and the screen. Failures in play and control
 * are reported at the caller's place, which the default argument captures, and don't stop the
 * test.
 */
#include "support/SampleGameTest.h"

#include "common/Text.h"
#include "headless/Terminal.h"

namespace zq {

// The assertion leaves only this function, so a test goes on after a failed login unless it checks
// for that itself.
void SampleGameTest::logIn(const SamplePlayer& player) {
  SampleGame& game = SampleGame::Instance();
  game.addLines(*client);
  ASSERT_TRUE(game.logIn(*client, player)) << HeadlessUI::Instance().screenText();
}

void SampleGameTest::play(std::string_view lines, Place place) {
  const Terminal& terminal = Terminal::Instance();
  // A line that fails doesn't keep the later ones from running, so one call can report several
  // failures.
  for (const std::string& line : split(lines, "\n"))
    if (!client->run(line))
      ADD_FAILURE_AT(place.file_name(), place.line()) << trim(line) << ": " << terminal.reason() << "\n"
                                                      << terminal.shown().value_or("");
}

HeadlessControl& SampleGameTest::control(const std::string& dialog, const std::string& path, Place place) {
  if (const auto found = HeadlessUI::Instance().find(dialog, path)) return *found;
  ADD_FAILURE_AT(place.file_name(), place.line()) << dialog << " has no " << path << "\n" << screen(dialog);
  // A reference has to refer to something: after the failure is recorded, the caller goes on with
  // this blank control, shared by all such calls.
  static const auto none = std::make_shared<HeadlessControl>("none");
  return *none;
}

bool SampleGameTest::toast(const std::string& words) {
  // The screen is read anew at each check, so a notification that is already showing counts as
  // well.
  return client->waitUntil(10, [&] { return HeadlessUI::shows(screen("uinotification"), words); });
}

std::vector<std::string> SampleGameTest::column(const std::string& dialog, const std::string& list,
                                                const std::string& child, Place place) {
  std::vector<std::string> texts;
  for (int row = 0; row < control(dialog, list, place).rowCount(); ++row)
    texts.push_back(text(dialog, list + "/" + std::to_string(row) + "/" + child, place));
  return texts;
}

}  // namespace zq
