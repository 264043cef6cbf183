/*
 * Starts the features as the client's servers, walks the client from the login screen into the
 * town, and gives the terminal its lines for all this. logIn first waits for the login button,
 * then starts the servers, replaces their roles by the one asked for, and taps its way in. Lines
 * that act on the role or a feature sit in sections guarded by outsideTheWorld, while online and
 * login can be used before the world is entered.
 */
#include "sample/servers/SampleGame.h"

#include "common/Format.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessUI.h"
#include "item/ZQCsvItem.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleServer.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {
namespace {

// Granted anew to each wait, and logIn has three of them.
constexpr double kPatience = 30;
// The features ask for their data in the first seconds.
constexpr double kArrivalTime = 2;

SampleRole& role() { return SampleRole::Instance(); }
bool refuse(std::string reason) { return Terminal::Instance().refuse(std::move(reason)); }

std::string outsideTheWorld() {
  const bool inside = HeadlessServer::Instance().isConnected() && ZQLogin::Instance().isEnterWorld();
  return inside ? "" : "the player isn't in the servers' world: try login";
}

// A currency needs no row in the item table. The count arrives as 64 bits, so one too large for an
// int is refused here instead of being cut short.
bool isAmount(int item, std::int64_t count) {
  if (!SampleRole::isCurrency(item) && !ZQCsvItemManager::Instance().getDataByItemID(item))
    return refuse("there is no such item");
  return (count > 0 && count <= std::numeric_limits<int>::max()) || refuse("that is no count");
}

bool isWithin(int value, int least, int most) {
  return (value >= least && value <= most) ||
         refuse(formatText("%d isn't within %d to %d", value, least, most));
}

void addRoleLines(Terminal& terminal) {
  using Count = std::optional<std::int64_t>;
  terminal.add("give ITEM [COUNT]", "by item id; 1 is money, 3 bound gold, 4 gold, 10 experience",
               [](int item, Count count) {
                 if (!isAmount(item, count.value_or(1))) return false;
                 role().give(item, count.value_or(1));
                 return true;
               });
  terminal.add("take ITEM [COUNT]", "so many, or all of it", [](int item, Count count) {
    // Without a count, isAmount tests just the item, with 1 in place of the count, and the role's
    // whole stock is then paid: 7 held, 7 taken.
    return isAmount(item, count.value_or(1)) &&
           (role().pay({{item, count.value_or(role().count(item))}}) || refuse("the role hasn't so many"));
  });
  const auto setter = [](void (SampleRole::*set)(int), int least, int most) {
    // Copies what it captures, because the line outlives this function. role() is asked at each
    // call, so the line changes the role of that moment.
    return [=](int value) {
      if (!isWithin(value, least, most)) return false;
      (role().*set)(value);
      return true;
    };
  };
  terminal.add("level LEVEL", "the role reaches it, and its fight power follows",
               setter(&SampleRole::setLevel, 1, SampleGame::kTopLevel));
  terminal.add("power POWER", "the role's fight power", setter(&SampleRole::setFightPower, 0, 100'000'000));
  terminal.add("vip LEVEL", "the role's VIP level", setter(&SampleRole::setVip, 0, 100));
}

}  // namespace

void SampleGame::start() {
  // Both online and login come here, so a second call must not serve twice.
  if (!_features.empty()) return;
  for (const SampleFeature::Entry& entry : SampleFeature::all()) _features.push_back(&entry.instance());
  for (SampleFeature* feature : _features) feature->serve();
}

void SampleGame::forgetRole() {
  SampleRole::renew();
  // SampleServer is left out because it holds the list of roles that logIn fills.
  for (const SampleFeature::Entry& entry : SampleFeature::all())
    if (&entry.instance() != &SampleServer::Instance()) {
      entry.forget();
      // A renewed feature has to register its answers again; the last registration for a request
      // wins. Before start there is nothing to replace, and serving here would put the servers to
      // work too early.
      if (!_features.empty()) entry.instance().serve();
    }
}

bool SampleGame::logIn(HeadlessClient& client, const SamplePlayer& player) {
  HeadlessUI& ui = HeadlessUI::Instance();
  const auto until = [&](const std::function<bool()>& done) { return client.waitUntil(kPatience, done); };
  const auto inState = [](int state) { return UIManager::Instance().getUIState() == state; };
  if (!until([&] { return ui.findVisible("uilogin", "button_loginwindows") != nullptr; })) return false;
  start();
  // The roles of an earlier login go, so that the chosen one is the only one to enter with.
  SampleServer::Instance().roles.clear();
  SampleServer::Instance().addRole(player.name, player.profession, player.sex, player.level);
  const bool arrived = ui.tap("uilogin", "button_loginwindows") &&
                       until([&] { return inState(UIConstants::UISTATE_SELECT); }) &&
                       ui.tap("uichooserole", "button_create") && until([&] {
                         // The main screen alone isn't enough: the map may still be loading, or
                         // the loading screen may still cover it.
                         return inState(UIConstants::UISTATE_MAIN) &&
                                ZQSceneManager::Instance().bLoadFinished && !uiloading::Instance().IsShow();
                       });
  if (arrived) client.wait(kArrivalTime);
  return arrived;
}

void SampleGame::addLines(HeadlessClient& client) {
  using Number = std::optional<int>;
  Terminal& terminal = Terminal::Instance();
  terminal.beginSection("The sample servers");
  terminal.add("online", "play with them from here on, not offline", [this] {
    if (!uibase::find("uilogin")->IsShow()) return refuse("that is chosen at the login screen");
    start();
    return true;
  });
  terminal.add("login [LEVEL] [PROFESSION] [SEX]", "the short way into their town, as Heron",
               [this, &client](Number level, Number profession, Number sex) {
                 const SamplePlayer player{level.value_or(1), profession.value_or(1), sex.value_or(0)};
                 // Checked before logIn, so a number out of range starts nothing. Professions end
                 // one below the Max marker.
                 return isWithin(player.level, 1, kTopLevel) &&
                        isWithin(player.profession, 1, EProfessionIdx::EProfessionIdx_Max - 1) &&
                        isWithin(player.sex, 0, 1) && (logIn(client, player) || refuse("the way is blocked"));
               });
  terminal.beginSection("Their role", outsideTheWorld);
  addRoleLines(terminal);
  for (const SampleFeature::Entry& entry : SampleFeature::all()) {
    terminal.beginSection(formatText("Their %s server", entry.name), outsideTheWorld);
    entry.instance().addLines(terminal);
  }
}

}  // namespace zq
