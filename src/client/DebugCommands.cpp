/*
 * Runs a debug command given as a word and its arguments. runDebugCommand wraps the arguments in a
 * lenient reader, treats addmonster on its own and looks the other words up in a table of
 * functions. These act on the player, the selected actor or a manager singleton. Some build a
 * protocol message and hand it straight to the handler that would receive it, and others time how
 * long parsing or adding actors takes.
 */
#include "client/DebugCommands.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQAvatar.h"
#include "arena/ZQArena.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "core/core.enums.h"
#include "ectype/ZQEctypeManager.h"
#include "host/Effects.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/activity_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "skill/ZQAutoCombat.h"
#include "skill/ZQBuffManager.h"
#include "skill/ZQSkillManager.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTask.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQDropManager.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {

// Records in each message that is timed.
constexpr int kRecords = 30;
// Actors that one run of testactor asks for, with the ids 1 to 300.
constexpr int kTestActors = 300;

// Reads the arguments by position, counted from 0, and tolerates missing ones. It holds a view and
// no copy, so the words must outlive it; here it lives only as long as one runDebugCommand call.
class Arguments {
 public:
  explicit Arguments(std::span<const std::string> words) : _words(words) {}
  // An empty word counts as missing.
  bool has(std::size_t at) const { return at < _words.size() && !_words[at].empty(); }
  // A position past the end gives an empty string, so the readers below need no range check of
  // their own.
  std::string text(std::size_t at) const { return at < _words.size() ? _words[at] : std::string(); }
  // A word that is missing or no number counts as `otherwise`.
  double number(std::size_t at, double otherwise = 0) const { return toNumber(text(at)).value_or(otherwise); }
  int whole(std::size_t at, int otherwise = 0) const { return toInteger(text(at)).value_or(otherwise); }
  // Takes no fallback, unlike number and whole.
  std::int64_t id(std::size_t at) const { return CreateInt64FromString(text(at)).value(); }

 private:
  std::span<const std::string> _words;
};

// Null when findActor knows no actor under the selected id, so the callers test the result before
// using it.
ZQActor* selected() { return findActor(player().getSelectActorID()); }

// The player is passed first even when the buff goes to the selected actor. The second word
// defaults to 1: "addbuff 5" passes 5 and 1, "addbuff 5 3" passes 5 and 3.
void addBuff(const Arguments& arguments, ZQActor* target) {
  if (target) ZQBuffManager::Instance().addBuff(player(), arguments.whole(0), arguments.whole(1, 1), *target);
}

void showAttributes(const ZQActor* actor) {
  if (!actor) return;
  std::string text;
  // Attributes count from 1, and CharAttr_Max itself is left out.
  for (int i = 1; i < ECharAttr::CharAttr_Max; ++i)
    text += ZQCommon::getCharAttrText(i) + " : " + numberText(actor->getAttr(i)) + " \n";
  print(text);
}

void showAvatar(const Arguments&) {
  const AvatarLook& look = player().getAvatar().getLook();
  // The order here is the order of the printed list: the model, then each part followed by its own
  // colours or tile, and the emotion last.
  const AvatarLook::Field values[] = {look.model,
                                      look.parts[ZQAvatarPart::Weapon],
                                      look.parts[ZQAvatarPart::LWeapon],
                                      look.parts[ZQAvatarPart::Armour],
                                      look.armourColors[0],
                                      look.armourColors[1],
                                      look.armourColors[2],
                                      look.parts[ZQAvatarPart::Hair],
                                      look.hairColors[0],
                                      look.hairColors[1],
                                      look.parts[ZQAvatarPart::Ornament],
                                      look.tiles[ZQAvatarPart::Ornament],
                                      look.ornamentColor,
                                      look.parts[ZQAvatarPart::Face],
                                      look.emotion};
  std::string text = "fashion: ";
  // The loop variable has to be a reference, because the first entry is recognised by its address
  // and gets no comma before it. A field without a value prints as nothing but keeps its comma, so
  // the 15 entries always stay in their places.
  for (const auto& value : values) text.append(&value == values ? "" : ",").append(value.value_or(""));
  print(text);
}

// As if the game server had sent it.
void dropItems(const Arguments&) {
  DropItemsNtfG2C drop;
  drop.set_roleid(Int64(player().getID()));
  // Ten coins, split into ten.
  drop.set_coinnum(10);
  drop.set_coinsplitnum(10);
  drop.set_posx(player().getPos().fX);
  drop.set_posy(player().getPos().fY);
  drop.set_monsterid(100);
  drop.set_result(1);
  // Each row is an item id, its count and the number of pieces: the first drops 100 of item 1 in
  // 15 pieces.
  constexpr int kItems[][3] = {{1, 100, 15}, {3, 1, 1}, {3, 1, 1}, {4, 1, 1}, {5, 1, 1}, {6, 1, 1}};
  for (const auto& [item, count, pieces] : kItems) {
    auto dropped = drop.add_dropitem();
    dropped.set_itemid(item);
    dropped.set_itemnum(count);
    dropped.set_splitnum(pieces);
  }
  ZQDropManager::Instance().onDropItemsNtfG2C(drop);
}

// Hands over a notice for a cutscene with two players, the local one first and the id from the
// first word second.
void playForTwo(const Arguments& arguments) {
  MultiPlayerCSNtfG2C notice;
  notice.set_cstype(1);
  notice.set_playerid1(Int64(player().getID()));
  notice.set_playerid2(Int64(arguments.id(0)));
  ZQCutSceneManager::Instance().onMultiPlayerCSNtfG2C(notice);
}

// Serializes the message once and then measures only reading it back, so the cost of filling and
// serializing it stays out of the result.
template <class Message>
void timeParsing(const Message& message, const std::string& what) {
  const auto bytes = message.serialize();
  // Without bytes there is nothing to parse, so the failure is logged and no time is printed.
  if (!bytes) return printLog("ERR", "%s: the message can't be built", what);
  const double start = realTime();
  // Created after the clock has started, so its construction counts as part of the parsing time.
  Message parsed;
  parsed.parse(*bytes);
  // The clock is read while the text is put together, before print runs, so printing does not add
  // to the time.
  print(what + numberText(realTime() - start));
}

// Fills 30 detailed records for the parser. Counting from 1 gives each numeric field a value other
// than zero.
void timeEnterSight(const Arguments&) {
  EnterSightNtfG2C message;
  for (int i = 1; i <= kRecords; ++i) {
    auto record = message.add_playerinfo();
    auto fighter = record.mutable_fighterdata();
    auto character = fighter.mutable_characterdata();
    character.set_id(Int64(i));
    character.set_name(std::to_string(i));
    character.set_posx(i);
    character.set_posy(i);
    fighter.set_level(i);
    fighter.set_hp(i);
    fighter.set_hpmax(i);
    fighter.set_movespeed(i);
    fighter.set_attackspeed(i);
    fighter.set_factionid(i);
    record.set_profession(i);
    record.set_sex(i);
    record.mutable_avatar().set_weapon(i);
    auto title = record.mutable_titleinfo();
    title.set_leagueid(i);
    title.set_leaguename(std::to_string(i));
    title.set_position(i);
    record.set_carryobjid(i);
    record.set_isbattle(i);
    record.mutable_honor().set_honorid(i);
    record.mutable_honor().set_honorequipid(i);
    record.set_pvpfaction(i);
    record.set_interactstatus(i);
    record.set_interpartner(Int64(i));
  }
  timeParsing(message, "Parse Msg Time: ");
}

// The counterpart of timeEnterSight with the same number of records, but only an id and a position
// in each, so that the two times can be compared.
void timeSimpleSight(const Arguments&) {
  EnterSightSimpleNtfG2C message;
  for (int i = 1; i <= kRecords; ++i) {
    auto record = message.add_character();
    record.set_id(Int64(i));
    // The added 0.1 makes the coordinates fractions, from 1.1 to 30.1.
    record.set_posx(i + 0.1);
    record.set_posy(i + 0.1);
  }
  timeParsing(message, "Parse Simple Msg Time: ");
}

// Adds the actors to the real manager and nothing here removes them, so a second run asks for the
// same ids again.
void timeActors(const Arguments&) {
  const double start = realTime();
  for (int id = 1; id <= kTestActors; ++id) ZQActorManager::Instance().addActor(id, EActorType::Player);
  print("testactor " + numberText(realTime() - start));
}

// Sets both ends of the link, each with the id of the other: if 7 hugs 9, then 7 stores 9 as
// hugged and 9 stores 7 as hugging. It works directly on the two actors, while the "hug" command
// goes through reqHug.
void hug(ZQActor& hugging, ZQActor& hugged) {
  hugging.setHugging(hugged.getID());
  hugged.setHugged(hugging.getID());
}

void stopHug(const Arguments&) {
  // Both partner ids are read before any hug is stopped, so stopping one cannot lose the other. An
  // id without an actor is passed over.
  for (const auto id : {player().getHuggingActorID(), player().getHuggedActorID()})
    if (ZQActor* partner = findActor(id)) partner->stopHug();
  player().stopHug();
}

// A plain function pointer takes the named functions above as well as lambdas without captures,
// which lets the table be constexpr.
struct Command {
  std::string_view word;
  void (*run)(const Arguments&);
};
// Searched from the top for an exact match, so a word entered twice would only reach its first
// row. Missing numbers mostly count as 0. The switches differ: "sf" turns fighting on for 1 alone,
// while "showcombat" is on without an argument or with a number above 0.
constexpr Command kCommands[] = {
    {"changemap", [](const Arguments& a) { ZQSceneManager::Instance().changeMap(a.whole(0)); }},
    {"changematerial", [](const Arguments&) { ZQVoxelManager::Instance().changeMaterial("shabi", "b"); }},
    {"changeaction", [](const Arguments&) { ZQVoxelManager::Instance().changeAction("shabi", "dead"); }},
    {"changeeffect", [](const Arguments&) { ZQVoxelManager::Instance().changeEffect("shabi", 10002); }},
    {"changemodel", [](const Arguments&) { ZQVoxelManager::Instance().changeModel("shabibaba", "shabi2"); }},
    {"playcam", [](const Arguments&) { ZQCameraManager::Instance().playAnimation("test1"); }},
    {"fly", [](const Arguments&) { player().pushSpecialMove(ESpecialMoveType::Fly, 26, 34, 2, 5, 10); }},
    {"balloon",
     [](const Arguments&) { player().pushSpecialMove(ESpecialMoveType::Balloon, 26, 34, 2, 5, 5); }},
    {"raise", [](const Arguments&) { player().raiseObject(111); }},
    {"put", [](const Arguments&) { player().putDownObject(26, 34); }},
    {"addnpc", [](const Arguments& a) { ZQActorManager::Instance().addNpc(a.whole(0)); }},
    {"addpartner", [](const Arguments& a) { ZQPartnerManager::Instance().addOfflinePartner(a.whole(0)); }},
    {"drop", dropItems},
    {"addbuff", [](const Arguments& a) { addBuff(a, &player()); }},
    {"addbufftarget", [](const Arguments& a) { addBuff(a, selected()); }},
    {"playeffect", [](const Arguments& a) { player().playEffect(a.whole(0), player().getSelectActorID()); }},
    {"playeffecttarget",
     [](const Arguments& a) {
       // Does nothing without a selected actor.
       if (ZQActor* target = selected()) target->playEffect(a.whole(0));
     }},
    {"showattr", [](const Arguments&) { showAttributes(&player()); }},
    {"showtargetattr", [](const Arguments&) { showAttributes(selected()); }},
    {"plot", [](const Arguments& a) { ZQTask::Instance().showDialog(a.whole(0)); }},
    {"sf", [](const Arguments& a) { player().setFightingStatus(a.number(0) == 1); }},
    {"testhouse",
     [](const Arguments& a) {
       // The house number from the first word matters in single mode only; otherwise the player
       // asks to enter with their own id.
       if (isSingleMode())
         ZQManor::Instance().testHouse(a.whole(0));
       else
         ZQManor::Instance().reqEnter(player().getID());
     }},
    {"fbfinish", [](const Arguments&) { ZQEctypeManager::Instance().finish(); }},
    {"showcombat",
     [](const Arguments& a) { ZQAutoCombat::Instance().showDebug(!a.has(0) || a.number(0) > 0); }},
    {"doskill",
     [](const Arguments& a) {
       // Both words are passed on with the player as caster and the selected id as target, without
       // checking that such an actor exists.
       ZQSkillManager::Instance().doSkill(player().getID(), a.whole(0), a.whole(1),
                                          player().getSelectActorID());
     }},
    {"arena", [](const Arguments&) { ZQArena::Instance().reqInfo(); }},
    {"reload", [](const Arguments&) { ZQEctypeManager::Instance().reloadEctypeFlowPath(); }},
    {"help", [](const Arguments& a) { ZQNoviceManager::Instance().showHelp(a.whole(0)); }},
    {"setpos",
     [](const Arguments& a) {
       // A missing coordinate counts as 0, so "setpos 26" moves the player to 26, 0.
       player().syncPos({a.number(0), a.number(1)});
     }},
    {"playcs", [](const Arguments& a) { ZQCutSceneManager::Instance().playCS(a.text(0)); }},
    {"avatar", showAvatar},
    {"hug", [](const Arguments&) { player().reqHug(player().getSelectActorID()); }},
    {"hugging",
     [](const Arguments&) {
       // With no actor selected the command ends the player's own hug instead. The partner is not
       // told, as it is by "stophug".
       if (ZQActor* target = selected())
         hug(player(), *target);
       else
         player().stopHug();
     }},
    {"hugged",
     [](const Arguments&) {
       // The same as "hugging" with the roles exchanged.
       if (ZQActor* target = selected())
         hug(*target, player());
       else
         player().stopHug();
     }},
    {"stophug", stopHug},
    {"effectlevel", [](const Arguments& a) { CS_SetEffectLevel(a.whole(0)); }},
    {"testactor", timeActors},
    {"warmmsg", timeEnterSight},
    {"testsimplemsg", timeSimpleSight},
    {"clearculling", [](const Arguments&) { ZQSceneManager::Instance().clearCullingDistance(); }},
    {"me", [](const Arguments&) { print(std::to_string(player().getID())); }},
    {"mm", playForTwo},
};

// Stands outside the table because it reports whether it had a monster to add, and the table's
// functions return nothing.
bool addMonster(const Arguments& arguments) {
  if (!arguments.has(0)) return false;
  // A further word is the place, the same on both axes.
  const ZQVector2 pos =
      arguments.has(1) ? ZQVector2{arguments.number(1), arguments.number(1)} : player().getPos();
  // A place that is no number reads as 0, so "addmonster 100 abc" puts monster 100 at 0, 0 and not
  // beside the player.
  ZQEctypeManager::Instance().addMonster(arguments.whole(0), pos.fX, pos.fY);
  return true;
}

}  // namespace

// Has three answers: nothing for an unknown word, false for addmonster without its monster, and
// true for a command that was run.
std::optional<bool> runDebugCommand(std::string_view word, std::span<const std::string> words) {
  const Arguments arguments(words);
  // Tested ahead of the table, so a row with this word there would never be reached.
  if (word == "addmonster") return addMonster(arguments);
  for (const Command& command : kCommands)
    if (command.word == word) {
      command.run(arguments);
      // Says that the command was found and called, even if it had no target and so changed
      // nothing.
      return true;
    }
  // Kept apart from false, so that the caller can tell an unknown word from a command that lacks
  // its argument.
  return std::nullopt;
}

}  // namespace zq
