/*
 * Fills the terminal's table with the lines for waiting, looking, touching dialogs and acting in
 * the world. Their words arrive already converted to the parameters of the functions given here,
 * which drive HeadlessUI, the actor and edit managers or the client's clock. A function that can't
 * do its work returns the terminal's refuse, which keeps the reason and gives false. What is
 * looked at goes through the terminal's show, and `expect` compares with the last text kept there.
 * The client is held by reference, so these lines may run only while it lives.
 */
#include "headless/TerminalLines.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorNpc.h"
#include "ai/ZQBulletManager.h"
#include "common/Files.h"
#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQCommand.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessActors.h"
#include "headless/HeadlessCamera.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessCutScenes.h"
#include "headless/HeadlessDrops.h"
#include "headless/HeadlessEditObjects.h"
#include "headless/HeadlessEffects.h"
#include "headless/HeadlessUI.h"
#include "headless/HeadlessVoice.h"
#include "headless/Terminal.h"
#include "skill/uibattle.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

using Name = const std::string&;
using Rest = Words::Rest;

constexpr double kPatience = 30;

Terminal& terminal() { return Terminal::Instance(); }
HeadlessUI& ui() { return HeadlessUI::Instance(); }

bool isDialog(Name dialog) {
  // Since refuse gives false, a check and its reason fit in one expression; the same pattern
  // recurs in the functions below.
  return ui().dialog(dialog) || terminal().refuse("there is no dialog " + dialog);
}

bool isDuration(double seconds) { return seconds >= 0 || terminal().refuse("time doesn't run backwards"); }

// Carries out a touch, or says what stands in its way.
template <class... Args>
bool touch(bool (HeadlessUI::*how)(Name, Name, Args...), Name dialog, Name path,
           std::type_identity_t<Args>... args) {
  // The order matters: the next line dereferences the dialog, and the reason should name the
  // outermost obstacle. The extra arguments take their types from the HeadlessUI method alone, so
  // a plain literal converts to whatever it expects.
  if (!isDialog(dialog)) return false;
  if (!ui().isVisible(*ui().dialog(dialog))) return terminal().refuse(dialog + " isn't shown");
  // Two searches tell the cases apart: a control that only find knows is hidden, and one that
  // neither knows isn't there.
  if (!ui().findVisible(dialog, path))
    return terminal().refuse(path + (ui().find(dialog, path) ? " is hidden" : " isn't there"));
  return (ui().*how)(dialog, path, args...) || terminal().refuse(path + " doesn't take that");
}

bool screen(const std::optional<std::string>& dialog, const std::optional<std::string>& path) {
  if (dialog && !isDialog(*dialog)) return false;
  std::string text;
  if (!path)
    text = ui().screenText(dialog.value_or(""));
  else if (const auto control = ui().findVisible(*dialog, *path))
    text = HeadlessUI::describe(*control);
  else if (ui().isVisible(*ui().dialog(*dialog)) && !ui().find(*dialog, *path))
    return terminal().refuse(*path + " isn't there");
  // Something hidden counts as a successful look, and the placeholder is kept, so that `expect no
  // TEXT` can follow it.
  terminal().show(text.empty() ? "(not shown)\n" : text);
  return true;
}

bool expect(const Rest& words) {
  if (!terminal().shown()) return terminal().refuse("nothing has been looked at yet");
  // "expect no gold" looks for "gold" and holds when it is absent. The three characters cut off
  // are "no" and its blank, so a wanted text can't itself begin with "no ".
  const bool wanted = !words.text.starts_with("no ");
  const std::string text = wanted ? words.text : words.text.substr(3);
  return HeadlessUI::shows(*terminal().shown(), text) == wanted ||
         terminal().refuse(wanted ? "that wasn't shown" : "that was shown");
}

bool await(HeadlessClient& client, Name dialog, const std::optional<Rest>& words) {
  // A dialog that doesn't exist at all is refused at once instead of using up the whole wait.
  if (!isDialog(dialog)) return false;
  // Without a text the dialog's own name is looked for in its screen text.
  const std::string& text = words ? words->text : dialog;
  const bool came =
      client.waitUntil(kPatience, [&] { return HeadlessUI::shows(ui().screenText(dialog), text); });
  // The dialog is shown after a timeout as well, so the output tells what was there instead, and
  // `expect` has this state to work on.
  screen(dialog, std::nullopt);
  return came || terminal().refuse(formatText("that didn't come within %d seconds", kPatience));
}

void tapWorld(std::int64_t actor, const ZQVector2& pos) {
  // A tap on the world is a click on the screen first, so the UI hears of it before the game does.
  // The second coordinate of the flat position is passed as the world's third, with a height of 0.
  UIManager::Instance().onScreenClick();
  ZQGameManager::Instance().onGameWorldClick(actor, pos.fX, 0, pos.fY);
}

bool meet(const Rest& name) {
  const ZQActor* met = nullptr;
  ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
    // The walk over the actors can't be stopped early, so the check on met keeps the first of
    // several with the same name.
    if (!met && actor.getName() == name.text) met = &actor;
  });
  if (!met) return terminal().refuse("nobody of that name is in sight");
  tapWorld(met->getID(), met->getPos());
  return true;
}

bool pick(Name model) {
  HeadlessEditObjects& edit = HeadlessEditObjects::Instance();
  // Of several objects with the same model, the first in the map's order is chosen; the others
  // can't be reached by this line.
  for (const auto& [id, object] : edit.objects)
    if (object.model == model) return edit.select(id) || terminal().refuse("nothing is being designed");
  return terminal().refuse("no such model stands here");
}

void addLooking(HeadlessClient& client) {
  Terminal& lines = terminal();
  lines.beginSection("Waiting and looking");
  lines.add("wait SECONDS", "let that much game time pass", [&client](double seconds) {
    client.wait(seconds);
    return isDuration(seconds);
  });
  lines.add("sleep SECONDS", "the phone sleeps for so long, as during a call", [&client](double seconds) {
    // A negative time never reaches the client, as isDuration has already refused it.
    if (isDuration(seconds)) client.sleep(seconds);
    return seconds >= 0;
  });
  // Both parameters of screen are optional, so the bare word shows everything, one word shows a
  // dialog and two show a single control.
  lines.add("screen [DIALOG] [CONTROL]", "the dialogs shown, with what their controls show", screen);
  lines.add(
      "await DIALOG [TEXT]", "wait until the dialog is there and shows this",
      [&client](Name dialog, const std::optional<Rest>& words) { return await(client, dialog, words); });
  lines.add("look", "the map and who is in sight", [] { terminal().show(describeWorld()); });
  lines.add("expect [no] TEXT", "the last screen, await or look showed these words, or didn't", expect);
  // With a number it is the console's line, which plays a step of the guide.
  lines.add("help", "this table", [](const std::optional<Rest>& more) {
    // Words after `help` are handed on with the first word put back, as the console expects the
    // whole line.
    if (more) return runInConsole("help " + more->text);
    terminal().show(terminal().help());
    return true;
  });
  lines.add("quit", "leave as a player does", [&client] { client.quit(); });
}

void addTouching() {
  Terminal& lines = terminal();
  // The names in this title are one word each to the reader: a part in brackets, such as [Iron
  // Ore], may hold blanks.
  lines.beginSection(
      "Touching a CONTROL: button_ok, uilist_item/2/button_buy, uilist_item/[Iron Ore]/button_buy");
  lines.add("tap DIALOG CONTROL", "touch it and let go",
            [](Name dialog, Name path) { return touch(&HeadlessUI::tap, dialog, path, -1); });
  lines.add("toggle DIALOG CONTROL on|off", "switch a toggle",
            [](Name dialog, Name path, bool on) { return touch(&HeadlessUI::toggle, dialog, path, on, -1); });
  lines.add("type DIALOG CONTROL [TEXT]", "fill an input field",
            [](Name dialog, Name path, const std::optional<Rest>& text) {
              // Leaving out the text passes an empty string, which is how a field is cleared.
              return touch(&HeadlessUI::type, dialog, path, text ? text->text : "");
            });
  lines.add("slide DIALOG CONTROL VALUE", "move a slider", [](Name dialog, Name path, double value) {
    return touch(&HeadlessUI::slide, dialog, path, value);
  });
  lines.add("scroll DIALOG CONTROL ROW", "scroll a list to a row",
            [](Name dialog, Name path, int row) { return touch(&HeadlessUI::scroll, dialog, path, row); });
  lines.add("press DIALOG CONTROL", "put a finger on it",
            [](Name dialog, Name path) { return touch(&HeadlessUI::press, dialog, path); });
  lines.add("release DIALOG CONTROL", "lift the finger",
            [](Name dialog, Name path) { return touch(&HeadlessUI::release, dialog, path); });
  lines.add("finger DIALOG CONTROL on|off", "slide the finger off what it presses, or back on",
            [](Name dialog, Name path, bool on) {
              // This raises the pointer event on the control directly instead of going through
              // touch. An unknown dialog leaves the pointer null, and so ends in the same refusal
              // as a control that isn't visible.
              const auto control = isDialog(dialog) ? ui().findVisible(dialog, path) : nullptr;
              return (control && control->raise(on ? UIConstants::EVENT_PointerEnter
                                                   : UIConstants::EVENT_PointerExit)) ||
                     terminal().refuse(path + " doesn't take that");
            });
  lines.add("speak WORDS", "what the microphone hears from now on",
            [](const Rest& words) { HeadlessVoice::Instance().speech = words.text; });
  lines.add("drag DIALOG CONTROL X Y", "move a finger over it by so much",
            [](Name dialog, Name path, double x, double y) {
              return touch(&HeadlessUI::drag, dialog, path, x, y);
            });
  lines.add("link DIALOG CONTROL [TEXT]", "touch the first link of a text, or the one that shows this",
            [](Name dialog, Name path, const std::optional<Rest>& text) {
              return touch(&HeadlessUI::link, dialog, path, text ? text->text : "");
            });
}

void addWorld(HeadlessClient& client) {
  Terminal& lines = terminal();
  lines.beginSection("Touching the world");
  lines.add("world X Z [ACTOR]", "tap the ground, or an actor by its id",
            [](double x, double z, std::optional<std::int64_t> actor) {
              // Only an id that was given is looked up; without one, 0 is passed on for a tap on
              // the ground.
              if (actor && !ZQActorManager::Instance().findActorByID(*actor))
                return terminal().refuse("nobody of that id is in sight");
              tapWorld(actor.value_or(0), {x, z});
              return true;
            });
  lines.add("meet NAME", "tap somebody in sight", meet);
  lines.add("pick MODEL", "select a decoration while designing", pick);
  lines.add("place X Z", "drag the selected decoration to that cell", [](int x, int z) {
    return HeadlessEditObjects::Instance().dragTo(x, z) || terminal().refuse("no decoration can be dragged");
  });
  lines.add("stick X Z FACTOR", "aim the skill stick in that direction, from 0 to 1 of its range, and let go",
            [](double x, double z, double factor) {
              // The visible stick is needed for more than the check: its skillIndex tells the
              // battle dialog which skill to release.
              const auto stick = HeadlessUI::Instance().findVisible("uibattle", "group_joystick");
              if (!stick || !stick->interactable) return terminal().refuse("no skill is on the stick");
              if (factor < 0 || factor > 1) return terminal().refuse("the stick doesn't go so far");
              // The direction is brought to length 1, so X and Z set only the way and FACTOR alone
              // the distance: 3 4 gives 0.6 and 0.8.
              const ZQVector2 way = ZQVector2{x, z}.normalized();
              uibattle& battle = uibattle::Instance();
              // The three calls follow a real finger: down, drag, up. The last one repeats the
              // direction and factor of the drag.
              battle.onSkillstick_PointerDown();
              battle.onSkillstick_Drag(way.fX, way.fY, factor);
              battle.onSkillstick_PointerUp(stick->skillIndex, way.fX, way.fY, factor);
              return true;
            });
  lines.add("joystick X Z SECONDS", "walk in that direction", [&client](double x, double z, double seconds) {
    if (!HeadlessActors::Instance().main()) return terminal().refuse("the player isn't in the world");
    if (!isDuration(seconds)) return false;
    // The stick is set before the wait, so the walk happens in the frames that the wait runs. With
    // 2 seconds, that is 2 seconds of frames and one more.
    HeadlessActors::Instance().joystick({x, z}, seconds);
    client.wait(seconds);
    client.frame();  // in which the stick is let go
    return true;
  });
}

}  // namespace

void addTerminalLines(HeadlessClient& client) {
  // The order of these calls is the order of the sections in `help`.
  addLooking(client);
  addTouching();
  addWorld(client);
}

bool runInConsole(const std::string& line) {
  ZQCommand& console = ZQCommand::Instance();
  // No value from the console isn't taken as a refusal by itself; it counts as done unless the
  // console reports a failure. An explicit false fails either way.
  const bool done = console.process(line).value_or(true) && !console.hasFailed();
  if (!done) return terminal().refuse("neither the terminal nor the debug console takes that: try help");
  // A console line without an answer leaves the last shown text in place, so `expect` still looks
  // at the earlier one.
  if (!console.getAnswer().empty()) terminal().show(console.getAnswer() + "\n");
  return true;
}

std::string describeWorld() {
  const auto* map = ZQSceneManager::Instance().getWorldMap();
  // Line ids count from 0 and are printed from 1. The addition is made in 64 bits, so the largest
  // id doesn't overflow.
  std::string text = formatText("%s, line %d\n", map ? map->strMapName : std::string("nowhere"),
                                ZQSceneManager::Instance().iLineID + std::int64_t{1});
  // The actor's type is used directly as an index, so the order has to match its values, and a new
  // type needs a name here.
  static constexpr const char* kKinds[] = {"you", "player", "monster", "npc", "pet", "partner"};
  ZQActorManager::Instance().forEach([&](const ZQActor& actor) {
    text += formatText("  %s %s at (%.1f, %.1f)", kKinds[actor.getType()], actor.getName(), actor.getPos().fX,
                       actor.getPos().fY);
    if (!actor.isNpc()) text += formatText(", HP %d of %d", actor.getHP(), actor.getHPMax());
    // The cast is made only after isNpc has said yes; for others the mark is 0, which prints
    // nothing.
    if (const int mark = actor.isNpc() ? static_cast<const ZQActorNpc&>(actor).getTaskMark() : 0)
      text += formatText(", marked %d", mark);
    text += actor.isMoving() ? ", walking" : "";
    text += actor.isDead() ? ", dead\n" : "\n";
  });
  static constexpr const char* kFacings[] = {"north", "east", "south", "west"};
  const HeadlessEditObjects& edit = HeadlessEditObjects::Instance();
  for (const auto& [id, object] : edit.objects)
    text += formatText("  model %s at (%d, %d), facing %s%s\n", object.model, object.x, object.y,
                       kFacings[object.dir & 3], id == edit.selected ? ", selected" : "");
  // Zero counts are left out, so a quiet scene gives a short text. The parameter is generic
  // because the callers pass different number types.
  const auto count = [&](const char* what, auto number) {
    if (number != 0) text += formatText("  %s: %d\n", what, number);
  };
  count("lying on the ground", HeadlessDrops::Instance().lying.size());
  count("bullets and grids", ZQBulletManager::Instance().getBulletCount());
  count("effects and sounds", HeadlessEffects::Instance().count());
  // An animation is held as a name, not a number, so it counts as one or none.
  count("camera animations", HeadlessCamera::Instance().animation.empty() ? 0 : 1);
  count("actors of a cut scene", HeadlessCutScenes::Instance().actors.size());
  // A recording is a text file of its words, so reading the file being played tells what is heard.
  // When it can't be read, the line is left out.
  if (const auto voice = readFile(HeadlessVoice::Instance().playing))
    text += "  the last voice said: " + trim(*voice) + "\n";
  return text;
}

}  // namespace zq
