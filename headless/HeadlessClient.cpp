#include "headless/HeadlessClient.h"

#include <filesystem>

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQCommand.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessHost.h"
#include "headless/HeadlessScene.h"
#include "headless/HeadlessUI.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"
#include "ui/UIManager.h"

HeadlessClient::HeadlessClient(const HeadlessOptions& options) : _options(options) {
  singletons::destroyAll();
  HeadlessHost::Instance();
  std::string data = options.data;
  if (options.runtime == ZQConstants::OS_Win) {
    // A desktop build writes beside its data: give it a folder of its own that shows the data.
    namespace fs = std::filesystem;
    fs::create_directories(options.write);
    const fs::path link = options.write + "gameconfig", target = fs::absolute(options.data + "gameconfig");
    std::error_code error;
    if (fs::read_symlink(link, error) != target) {
      fs::remove(link, error);
      fs::create_directory_symlink(target, link);
    }
    data = options.write;
  }
  HeadlessScene::Instance().dataPath = options.data;
  ZQGameClient::Instance().init(options.runtime, options.write, data, options.write);
}

HeadlessClient::~HeadlessClient() { singletons::destroyAll(); }

void HeadlessClient::frame() {
  if (onFrame) onFrame();
  _time += _options.frame;
  HeadlessHost::Instance().tick(_options.frame);
  ZQGameClient::Instance().update(_time);
}

void HeadlessClient::wait(double seconds) {
  for (const double end = _time + seconds - 1e-9; _time < end && !_quit;) frame();
}

bool HeadlessClient::waitUntil(double seconds, const std::function<bool()>& done) {
  for (const double end = _time + seconds; !done(); frame())
    if (_time >= end) return false;
  return true;
}

static void tapWorld(std::int64_t actor, const ZQVector2& pos) {
  UIManager::Instance().onScreenClick();
  ZQGameManager::Instance().onGameWorldClick(actor, pos.fX, 0, pos.fY);
}

bool HeadlessClient::run(const std::string& line) {
  const auto words = split(trim(line), " ");
  if (words.empty() || words[0].starts_with('#')) return true;
  const auto word = [&](std::size_t at) { return at < words.size() ? words[at] : std::string(); };
  const auto say = [&](const std::string& text) {
    if (output) output(text);
  };
  HeadlessUI& ui = HeadlessUI::Instance();
  const auto row = [&](std::size_t at) { return words.size() > at ? toInteger(words[at]).value_or(-2) : -1; };
  bool done = true;
  if (words[0] == "wait") {
    const auto seconds = toNumber(word(1));
    done = seconds.has_value();
    if (done) wait(*seconds);
  } else if (words[0] == "screen") {
    say(ui.screenText(word(1)));
  } else if (words[0] == "tap") {
    done = ui.tap(word(1), word(2), row(3));
  } else if (words[0] == "toggle") {
    done = ui.toggle(word(1), word(2), word(3) != "off", row(4));
  } else if (words[0] == "type") {
    const std::string head = words[0] + " " + word(1) + " " + word(2) + " ";
    const std::string plain = trim(line);
    done = ui.type(word(1), word(2), plain.size() > head.size() ? plain.substr(head.size()) : std::string());
  } else if (words[0] == "world") {
    const auto x = toNumber(word(1)), z = toNumber(word(2));
    const auto actor = words.size() > 3 ? toNumber(word(3)) : std::optional(0.0);
    done = x && z && actor;
    if (done) tapWorld(static_cast<std::int64_t>(*actor), {*x, *z});
  } else if (words[0] == "meet") {
    const std::string name = words.size() > 1 ? trim(line).substr(words[0].size() + 1) : std::string();
    const ZQActor* met = nullptr;
    ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
      if (!met && actor.getName() == name) met = &actor;
    });
    done = met;
    if (met) tapWorld(met->getID(), met->getPos());
  } else if (words[0] == "joystick") {
    const auto x = toNumber(word(1)), z = toNumber(word(2)), seconds = toNumber(word(3));
    done = x && z && seconds && HeadlessActors::Instance().main();
    if (done) {
      HeadlessActors::Instance().joystick({*x, *z}, *seconds);
      wait(*seconds);
    }
  } else if (words[0] == "online") {
    SampleServer::Instance().start();
    SampleWorld::Instance().start();
  } else if (words[0] == "look") {
    say(SampleWorld::describe());
  } else if (words[0] == "hunt") {
    SampleWorld::Instance().playHunt();
  } else if (words[0] == "map") {
    const auto map = toInteger(word(1)), line = words.size() > 2 ? toInteger(word(2)) : std::optional(1);
    done = map && line;
    if (done) SampleWorld::Instance().changeMap(*map, *line - 1);
  } else if (words[0] == "quit") {
    ZQGameClient::Instance().onAppQuit();
    _quit = true;
  } else {
    ZQCommand& console = ZQCommand::Instance();
    done = console.process(line).value_or(true) && !console.hasFailed();
    if (!console.getAnswer().empty()) say(console.getAnswer() + "\n");
  }
  if (!done) say("can't: " + line + "\n");
  return done;
}
