// The sample game with all its servers, played as the terminal plays it.
#pragma once

#include <source_location>

#include "sample/servers/SampleGame.h"
#include "sample/servers/SampleRole.h"
#include "support/ClientTest.h"

namespace zq {

class SampleGameTest : public ClientTest {
 protected:
  using Place = std::source_location;

  // From launch to the main screen in the town. What the role is given before is there when it arrives.
  void logIn(const SamplePlayer& player = {});
  // Lines of the terminal, each of which must be carried out.
  void play(std::string_view lines, Place place = Place::current());
  // Long enough for a request and its answer.
  void settle() { client->wait(0.2); }
  // From the server, and handled.
  void receive(const Record& message) {
    server().send(message);
    settle();
  }

  static std::string screen(const std::string& dialog) { return HeadlessUI::Instance().screenText(dialog); }
  static bool isShown(const std::string& dialog) { return !screen(dialog).empty(); }
  // By a path of HeadlessUI::find. One that isn't there fails the test.
  static HeadlessControl& control(const std::string& dialog, const std::string& path,
                                  Place place = Place::current());
  static std::string text(const std::string& dialog, const std::string& path,
                          Place place = Place::current()) {
    return control(dialog, path, place).GetText();
  }
  // What this child says in each row of a list.
  static std::vector<std::string> column(const std::string& dialog, const std::string& list,
                                         const std::string& child, Place place = Place::current());
  // As a label shows what is lacking.
  static std::string red(const std::string& words) { return "<color=#F76565FF>" + words + "</color>"; }
  static bool sees(const std::string& dialog, const std::string& path) {
    return HeadlessUI::Instance().findVisible(dialog, path) != nullptr;
  }
  // Waits for a notification with these words.
  bool toast(const std::string& words);

  static HeadlessServer& server() { return HeadlessServer::Instance(); }
  static SampleRole& role() { return SampleRole::Instance(); }
  template <class Message>
  static std::vector<Message> sent() {
    return server().received<Message>();
  }
  template <class... Requests>
  static void leaveUnanswered() {
    (server().on<Requests>([](const Requests&) {}), ...);
  }
};

}  // namespace zq
