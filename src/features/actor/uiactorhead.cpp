/*
 * Shows what floats over actors: names, health bars, titles, buttons, and labels for dropped
 * items. Actors are queued by addActor and built in the next onUpdate from pooled list items,
 * which release gives back. Events don't redraw at once; they gather flags in the actor's head,
 * and the same onUpdate refreshes each changed head once. A slower timer looks at what is near the
 * own role, moves the single gathering button, and starts interactions with NPCs by itself when a
 * task asks for it.
 */
#include "actor/uiactorhead.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorMonster.h"
#include "actor/ZQActorNpc.h"
#include "actor/ZQActorPartner.h"
#include "actor/ZQActorPet.h"
#include "actor/ZQCsvCollection.h"
#include "actor/ZQCsvNpccamera.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "fashion/showTitleImage.h"
#include "network/protocol.enums.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQCsvPetGrowthStrengthen.h"
#include "skill/ZQCsvStatusuieffect.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQTask.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "world/ZQCameraManager.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Redrawing runs ten times as often as the search for what is near.
constexpr double kUpdateInterval = 0.1, kNearnessInterval = 1;
constexpr double kCollectRange = 1.5;
constexpr double kAutoInteractDelay = 1;
// How many items a list keeps; half of them are made ahead. In the order of the lists.
constexpr std::size_t kKept[] = {50, 50, 60, 50, 2, 30, 2, 50, 5, 5};

// Gives a row only for a monster of the Collection type whose collection needs an interaction.
// Null for all others keeps them from getting the gathering button.
const ZQCsvCollection* collectionOf(const ZQActorMonster& monster) {
  const auto* row = monster.getDataCsv();
  if (!row || row->iMonsterType != EMonsterType::Collection) return nullptr;
  const auto* collection = ZQCsvCollectionManager::Instance().getDataByMonsterID(row->iMonsterID);
  return collection && collection->bNeedInteract ? collection : nullptr;
}

// What the rules of the map make of a name; empty where they say nothing.
std::string colorOnMap(const ZQActor& actor) {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  const ZQActorMain& main = ZQActorMain::Instance();
  const auto side = [](bool own) {
    return gameText(own ? "pvpfaction_color_self" : "pvpfaction_color_enemy");
  };
  // The kinds of map are asked in this order and the first that fits decides alone. In a pvp
  // battle a faction of 0 belongs to no side and gets no colour.
  if (scene.isPvpBattle())
    return actor.getPvpFaction() != 0 ? side(actor.getPvpFaction() == main.getPvpFaction()) : std::string();
  if (scene.isLeagueWar2())
    return asPlayer(&actor) ? side(actor.getFactionID() == main.getFactionID()) : std::string();
  if (scene.isWhiteBossMap()) {
    const int faction = actor.getFactionID();
    const bool player = asPlayer(&actor) != nullptr, monster = actor.isMonster();
    if ((player && faction == EFactionID::EFaction_PlayerA) ||
        (monster && faction == EFactionID::EFaction_MonsterA))
      return "458af2";
    if ((player && faction == EFactionID::EFaction_PlayerB) ||
        (monster && faction == EFactionID::EFaction_MonsterB))
      return "e54668";
    return {};
  }
  // On such a map everyone is red but the own role and what it owns.
  if (scene.isMaterial() && !actor.isMain() && actor.getOwnerID() != main.getID())
    return ZQConfig::Instance().strColorRed;
  return {};
}

}  // namespace

void uiactorhead::onInit() {
  // Indexed by List, as kKept is. All three orders must change together, or items land in the
  // wrong pool.
  const UIObject lists[] = {_list_name_league,     _list_name_mid,     _list_name_big,  _list_name_mate,
                            _list_nbtitle,         _list_hpbar,        _list_hpbarboss, _list_title,
                            _list_button_interact, _list_button_common};
  // Half of 50 makes 25 items ahead, and half of 5 makes 2.
  for (int list = 0; list < ListCount; ++list) _dicCachedListItem[list].init(lists[list], kKept[list] / 2);
  _dicActorHead.clear();
  _listWillAdd.clear();
  _changed.clear();
  _dropLabels.clear();
  // The pools have just been set up anew, so the shared button must be taken again when the first
  // monster that can be gathered is built.
  _commonInteractTemplate = {};
  _nCollectMonsterID = _helpActorID = 0;
  bForbidAddActor = false;
  _group_npchelp->SetVisible(false);
  _dicAutoInteractNpcTask.clear();
  for (const auto& [task, npc] : ZQConfig::Instance().dicAutoInteractTask)
    _dicAutoInteractNpcTask[npc].tasks.push_back(task);
  _updateTimer.repeat(kUpdateInterval, [this] { onUpdate(); });
  _updateActorTimer.repeat(kNearnessInterval, [this] { onUpdateActor(); });
  ZQEventManager::Instance().addListener(_events);
}

void uiactorhead::onDestroy() {
  _updateTimer.stop();
  _updateActorTimer.stop();
  _events.remove();
}

// ---- coming and going

void uiactorhead::addActor(std::int64_t actor) {
  // The flag keeps an actor from being queued twice. For an actor that has a head already this
  // asks for a rebuild. While adding is forbidden the first test ends it, and no empty head is
  // made.
  if (bForbidAddActor || std::exchange(_dicActorHead[actor].waiting, true)) return;
  _listWillAdd.push_back(actor);
}

// The id may stay in _listWillAdd or _changed; onUpdate passes over ids without a head. An actor
// added again meanwhile is built once, since the build clears `waiting` before the second entry is
// met.
void uiactorhead::removeActor(std::int64_t actor) {
  const auto at = _dicActorHead.find(actor);
  if (at == _dicActorHead.end()) return;
  release(at->second);
  _dicActorHead.erase(at);
  // The help sign and the gathering button are shared and not among the head's items, so they are
  // freed from the actor separately.
  setNpcHelpWork(false, actor);
  if (actor == _nCollectMonsterID) showCollectButton(0, {});
}

UIObject uiactorhead::take(Head& head, List list) {
  // Each item is noted with its list, so that release knows the pool to which it goes back.
  return head.items.emplace_back(list, _dicCachedListItem[list].take()).second;
}

void uiactorhead::release(Head& head) {
  for (const auto& [list, item] : head.items) {
    // ListCount marks the own role's fixed group, which belongs to no pool. It is hidden and stops
    // following instead.
    if (list != ListCount) {
      _dicCachedListItem[list].giveBack(item);
    } else {
      item->SetVisible(false);
      item->SetTraceOff();
    }
  }
  // This wipes the waiting and changed flags too. A rebuilt head loses its pending changes, which
  // the full refresh in build covers.
  head = {};
}

void uiactorhead::trim() {
  for (int list = 0; list < ListCount; ++list) {
    ListItemPool& pool = _dicCachedListItem[list];
    // Items in use count towards the number kept: of 60 with 45 in use, 15 free ones stay. With 70
    // in use the unsigned difference would wrap round, hence the test.
    pool.trim(kKept[list] > pool.getUsed() ? kKept[list] - pool.getUsed() : 0);
  }
}

// Fills the head with widgets by the actor's type, lets its items follow the actor and draws
// everything once. A type without a case gets no items, and onUpdate then drops its head.
void uiactorhead::build(const ZQActor& actor, Head& head) {
  switch (actor.getType()) {
    case EActorType::Main:
      head.name = _text_my_name;
      head.hpBar = _slider_my_hpbar;
      head.honoraryTitle = _image_my_honorarytitle;
      head.league = _text_my_league;
      head.mate = _text_my_mate;
      head.statusTitle = _image_my_sequence;
      // Entered as an item so that it follows the actor and is released like the rest.
      head.items.emplace_back(ListCount, _group_main);
      break;
    case EActorType::Player:
      head.name = take(head, Big);
      head.hpBar = take(head, HpBar)->FindChild("slider_hpbar");
      head.honoraryTitle = take(head, Title)->FindChild("image_honorarytitle");
      head.league = take(head, League);
      head.mate = take(head, Mate);
      head.statusTitle = take(head, StatusTitle)->FindChild("image_sequence");
      break;
    case EActorType::Npc:
      buildNpc(static_cast<const ZQActorNpc&>(actor), head);
      break;
    case EActorType::Partner:
      head.name = take(head, Mid);
      break;
    case EActorType::Pet:
      head.name = take(head, Mid);
      // A pet has no league; petName writes the title of its strength level here, so the line must
      // exist before the refresh.
      head.league = take(head, League);
      head.hpBar = take(head, HpBar)->FindChild("slider_hpbar");
      head.hpBar->FindChild("fill")->SetUIImage(gameText("uiactorhead_hp_pet"));
      break;
    case EActorType::Monster:
      buildMonster(static_cast<const ZQActorMonster&>(actor), head);
      break;
  }
  // The items themselves follow the actor. Bars and images found inside them move along.
  for (const auto& one : head.items)
    one.second->SetTraceActor(actor.getID(), UIConstants::TraceType_FollowName);
  refresh(actor, head, All);
}

void uiactorhead::buildNpc(const ZQActorNpc& npc, Head& head) {
  const auto* row = npc.getDataCsv();
  // Without a row nothing is taken, so the head stays empty and is dropped.
  if (!row) return;
  const std::int64_t id = npc.getID();
  if (!npc.getName().empty()) head.name = take(head, Big);
  if (!row->strTitle.empty())
    take(head, League)
        ->SetPureText(UIManager::getColorString(row->strTitle, gameText("uiactorhead_npctitle_color")));
  if (npc.getNpcType() == ENpcType::InteractNpc) {
    head.nearness = Nearness::InteractNpc;
    head.button = take(head, Interact)->FindChild("button_interact");
    // The click keeps the id and not the NPC, which may be gone by then; the handler looks it up
    // again.
    onClick(head.button, [this, id] { onButtonInteract(id); });
    head.button->FindChild("text_interact")->SetPureText(row->strInteractName);
    // Hidden until setNear finds the player close enough.
    head.button->SetActive(false);
  } else if (npc.getNpcType() == ENpcType::NormalNpc) {
    enum { NoBubble, BubbleWhenNear, BubbleAlways };
    // Only this kind is watched for nearness. A bubble that always shows, or never does, is
    // settled once below.
    if (row->iInteractiveBubbleType == BubbleWhenNear) head.nearness = Nearness::BubbleNpc;
    head.button = take(head, Common)->FindChild("button_common");
    onClick(head.button, [this, id] { onButtonCommon(id); });
    head.button->FindChild("image_common")->SetUIImage(row->strInteractiveBubbleImage);
    head.button->SetActive(row->iInteractiveBubbleType == BubbleAlways);
  }
}

void uiactorhead::buildMonster(const ZQActorMonster& monster, Head& head) {
  const auto* row = monster.getDataCsv();
  if (!row) return;
  const bool boss = row->iBossType > 0;
  // The bar is taken even if the row hides it; refreshHP decides whether it shows.
  head.hpBar = take(head, boss ? BossBar : HpBar)->FindChild("slider_hpbar");
  if (row->bIsNameAlwaysShow) head.name = take(head, Mid);
  if (!collectionOf(monster)) return;
  head.nearness = Nearness::Collection;
  if (_commonInteractTemplate) return;
  // One button serves all that can be gathered: it goes to the nearest.
  _commonInteractTemplate = _dicCachedListItem[Interact].take();
  onClick(_commonInteractTemplate->FindChild("button_interact"),
          [this] { onButtonInteract(_nCollectMonsterID); });
  showCollectButton(0, {});
}

void uiactorhead::addDropItem(int drop, const std::string& name, int quality) {
  if (drop == 0 || !IsLoaded()) return;
  // Drops end in the order of their coming, so a label is free when the first one is.
  UIObject label;
  // Only the front label is tested. If it still follows a drop, a new label is made, so the queue
  // grows to the most that were needed at once.
  if (!_dropLabels.empty() && !_dropLabels.front()->IsTracing()) {
    label = _dropLabels.front();
    _dropLabels.pop_front();
  } else {
    label = _list_dorpitem->AddListItem();
  }
  // A label used again goes to the back, which keeps the queue in the order of coming.
  _dropLabels.push_back(label);
  label->SetActive(false);
  label->FindChild("text_name")->SetPureText(name);
  label->FindChild("image_quality")
      ->SetUIImage(gameText("uiactorhead_dropitemqualitybg" + std::to_string(quality)));
  label->SetTraceDropItem(drop);
}

// ---- changes

void uiactorhead::onEvent(const ZQEvent& event) {
  const auto changed = [&](unsigned what) {
    if (event.actorID) change(*event.actorID, what);
  };
  switch (event.eEventConstants) {
    case ZQEventConstants::ActorSetHP:
      return changed(HP);
    case ZQEventConstants::ActorSetAttr:
      // Of the attributes only the greatest health matters, as the bar shows a share of it.
      if (event.attrType == ECharAttr::CharAttr_MaxHP) changed(HP);
      return;
    case ZQEventConstants::ActorUpdateHornaryTitle:
      return changed(HonoraryTitle);
    case ZQEventConstants::League:
      return changed(LeagueLine);
    case ZQEventConstants::ChangeName:
      // The honorary title is placed by the width of the name, so it moves when the name changes.
      return changed(Name | HonoraryTitle);
    case ZQEventConstants::ActorPvpFaction:
    case ZQEventConstants::ActorUpdateFaction:
      // The player's own side decides on everybody's colours.
      return event.actor && event.actor->isMain() ? changeAll(Name | HP | Side) : changed(Name | HP | Side);
    case ZQEventConstants::Spouse:
      return changed(Spouse);
    case ZQEventConstants::ActorSetStatusTitle:
      return changed(StatusLine);
    case ZQEventConstants::MapChangeFinish:
      // Names take their colour from the rules of the map, which have just changed.
      return changeAll(Name | HonoraryTitle);
    case ZQEventConstants::TeamState:
      // Being in the team decides whether a player's bar shows and in which image.
      return changeAll(HP);
    case ZQEventConstants::GC:
      return trim();
  }
}

void uiactorhead::change(std::int64_t actor, unsigned what) {
  const auto at = _dicActorHead.find(actor);
  if (at == _dicActorHead.end()) return;
  // The id is listed with the first flag only. Health and then name in one round give one entry
  // with both flags.
  if (at->second.changed == 0) _changed.push_back(actor);
  at->second.changed |= what;
}

void uiactorhead::changeAll(unsigned what) {
  for (const auto& head : _dicActorHead) change(head.first, what);
}

void uiactorhead::onUpdate() {
  const ZQActorManager& actors = ZQActorManager::Instance();
  // The queue is taken out first, so actors added during the build wait for the next round and
  // don't disturb the loop.
  for (const std::int64_t id : std::exchange(_listWillAdd, {})) {
    const auto at = _dicActorHead.find(id);
    // Skips those removed since, and a second entry of one that was built just now.
    if (at == _dicActorHead.end() || !at->second.waiting) continue;
    // A rebuild gives the old items back first; without this they would stay out of their pools.
    release(at->second);
    if (const ZQActor* actor = actors.findActorByID(id)) build(*actor, at->second);
    // Covers an actor that has vanished as well as one for whom nothing was built.
    if (at->second.items.empty()) _dicActorHead.erase(at);
  }
  for (const std::int64_t id : _changed) {
    const auto at = _dicActorHead.find(id);
    if (at == _dicActorHead.end()) continue;
    // Cleared as it is read, so an id listed twice is drawn once: the second time the flags are 0.
    const unsigned what = std::exchange(at->second.changed, 0);
    if (const ZQActor* actor = what ? actors.findActorByID(id) : nullptr) refresh(*actor, at->second, what);
  }
  _changed.clear();
}

// Redraws only what the flags name. Items come from pools and still hold an earlier actor's
// content, so empty values are written too, and the first call after a build must pass All.
void uiactorhead::refresh(const ZQActor& actor, Head& head, unsigned what) {
  const ZQActorPlayer* player = asPlayer(&actor);
  if (what & Name && head.name) {
    std::string name = player ? defuse(actor.getName()) : actor.getName();
    if (actor.isPartner())
      name = UIManager::getColorString(
          name, ZQCommon::getQulityColor(static_cast<const ZQActorPartner&>(actor).getQuality()));
    else if (actor.isPet())
      name = petName(static_cast<const ZQActorPet&>(actor), head);
    else if (actor.isNpc())
      name = UIManager::getColorString(name, gameText("uiactorhead_npcname_color"));
    head.name->SetPureText(UIManager::getColorString(name, colorOnMap(actor)));
  }
  if (what & HP && head.hpBar) refreshHP(actor, head);
  if (what & Side && actor.isMonster()) refreshSide(static_cast<const ZQActorMonster&>(actor), head);
  // What follows needs widgets that only the heads of players have.
  if (!player) return;
  if (what & HonoraryTitle) {
    const auto* row = player->getHonorID() > 0
                          ? ZQCsvHonorarytitleManager::Instance().getDataByID(player->getHonorID())
                          : nullptr;
    showTitleImage(head.honoraryTitle, row);
    // Sets the title left of the centred name: a width of 100 gives -52. The name must have been
    // written before, which the order in this method ensures.
    if (row) head.honoraryTitle->SetPos(-head.name->GetTextWidth() / 2 - 2, 0);
  }
  if (what & LeagueLine)
    head.league->SetPureText(player->getLeagueName().empty()
                                 ? std::string()
                                 : gameText("uiactorhead_league", defuse(player->getLeagueName()),
                                            ZQCommon::getLeaguePositionText(player->getLeaguePosition())));
  // The sex is part of the key, so each has a wording of its own.
  if (what & Spouse)
    head.mate->SetPureText(player->getSpouseName().empty()
                               ? std::string()
                               : gameText("uiactorhead_spouse" + std::to_string(player->getSex()),
                                          defuse(player->getSpouseName())));
  if (what & StatusLine) {
    const auto* row = ZQCsvStatusuieffectManager::Instance().getDataById(player->getStatusTitleID());
    head.statusTitle->SetActive(row != nullptr);
    if (row) head.statusTitle->SetUIFrame(row->strSequence);
  }
}

// Gives the coloured name followed by the stars. Without a level row the league line is emptied,
// and without a data row the colour is empty.
std::string uiactorhead::petName(const ZQActorPet& pet, Head& head) const {
  const auto* level = ZQCsvPetGrowthStrengthenManager::Instance().getDataByLevel(pet.getStrengthLvl());
  head.league->SetPureText(level ? level->strTitle : std::string());
  const std::string name = petTitle(pet.getSeniority(), defuse(pet.getName()));
  const auto* row = pet.getDataCsv();
  return UIManager::getColorString(name, row ? row->strNameColor : std::string()) + " " +
         gameText("PetStarFormat", pet.getStarNum());
}

// Decides first whether this kind of actor shows a bar at all, then hides it again when health is
// full, unless the monster's row asks for a full bar.
void uiactorhead::refreshHP(const ZQActor& actor, Head& head) {
  const ZQActorMain& main = ZQActorMain::Instance();
  bool show = true, whenFull = false;
  if (actor.isMonster()) {
    const auto* row = static_cast<const ZQActorMonster&>(actor).getDataCsv();
    show = row && row->bIsHPBarShow;
    whenFull = row && row->bFullHPBarShow;
  } else if (actor.isPet()) {
    // Only the player's own pets show their health.
    show = actor.getOwnerID() == main.getID();
  } else if (actor.isPlayer()) {
    constexpr int kTeamOnly = 1;  // a camp type where only the team's bars show
    const bool enemy = ZQSceneManager::Instance().getFactionType() != kTeamOnly && main.isEnemy(&actor);
    // Other players show a bar as enemies or team mates. Someone who is both gets the enemy's
    // image.
    show = enemy || ZQTeam::Instance().isPlayerInTeam(actor.getID());
    if (show)
      head.hpBar->FindChild("fill")->SetUIImage(
          gameText(enemy ? "uiactorhead_hp_enemy" : "uiactorhead_hp_team"));
  }
  const int most = actor.getHPMax();
  // The 1.0 forces a fraction: 50 of 200 gives 0.25 where whole numbers would give 0. A greatest
  // health of 0 gives 0 and no division.
  const double value = most > 0 ? 1.0 * actor.getHP() / most : 0;
  // Equal numbers divide to exactly 1, so the comparison is reliable for full health.
  show = show && (value != 1 || whenFull);
  head.hpBar->SetActive(show);
  if (show) head.hpBar->SetSliderValue(value);
}

// A boss keeps the bar's own image.
void uiactorhead::refreshSide(const ZQActorMonster& monster, Head& head) {
  const auto* row = monster.getDataCsv();
  // A monster whose row is missing or whose bar was not taken has nothing to colour.
  if (!row || row->iBossType > 0 || !head.hpBar) return;
  head.hpBar->FindChild("fill")->SetUIImage(gameText(
      ZQActorMain::Instance().isFriend(&monster) ? "uiactorhead_hp_monster" : "uiactorhead_hp_enemymonster"));
}

// ---- what the player comes near to

void uiactorhead::onUpdateActor() {
  const ZQActorManager& actors = ZQActorManager::Instance();
  const ZQActorMain& main = ZQActorMain::Instance();
  std::int64_t nearest = 0;
  std::string text;
  // Begins as the reach and shrinks to the nearest found so far. Monsters at 1.2, 0.8 and 1.0
  // leave 0.8, and one at exactly 1.5 is out of reach.
  double distance = kCollectRange;
  // An interaction may remove actors, and their heads with them.
  Scratch<std::int64_t> npcs;
  for (const auto& [id, head] : _dicActorHead) {
    if (head.nearness == Nearness::None) continue;
    if (head.nearness != Nearness::Collection) {
      // Only noted here and handled after the loop, since removing a head inside it would break
      // the walk over the map.
      npcs.push_back(id);
      continue;
    }
    const ZQActor* actor = actors.findActorByID(id);
    const double away = ZQCommon::getDistance(actor, &main);
    if (!actor || !actor->isMonster() || away >= distance) continue;
    const auto* row = collectionOf(static_cast<const ZQActorMonster&>(*actor));
    if (!row) continue;
    nearest = id;
    distance = away;
    text = row->strInteractName;
  }
  // Touches the button only when the nearest changes. A nearest of 0 hides it when the player has
  // walked away.
  if (nearest != _nCollectMonsterID) showCollectButton(nearest, text);
  for (const std::int64_t id : npcs) {
    const ZQActor* actor = actors.findActorByID(id);
    // Looked up again for each id, because the interaction of an earlier NPC may have removed this
    // head.
    const auto head = _dicActorHead.find(id);
    if (actor && actor->isNpc() && head != _dicActorHead.end())
      setNear(static_cast<const ZQActorNpc&>(*actor), head->second);
  }
}

// Moves the shared button to a monster, or hides it for 0. The template must have been taken
// before; buildMonster sees to that before any monster can become the nearest.
void uiactorhead::showCollectButton(std::int64_t monster, const std::string& text) {
  _nCollectMonsterID = monster;
  const UIObject button = _commonInteractTemplate->FindChild("button_interact");
  _commonInteractTemplate->SetActive(monster != 0);
  button->SetActive(monster != 0);
  if (monster == 0) return _commonInteractTemplate->SetTraceOff();
  button->FindChild("text_interact")->SetPureText(text.empty() ? gameText("uiactorhead_collect") : text);
  _commonInteractTemplate->SetTraceActor(monster, UIConstants::TraceType_FollowName);
}

void uiactorhead::setNear(const ZQActorNpc& npc, Head& head) {
  const double range = ZQConfig::Instance().fNPCInteractDist;
  const bool near =
      (npc.getCachedPos() - ZQActorMain::Instance().getCachedPos()).lengthSqr() <= range * range;
  const bool interacts = head.nearness == Nearness::InteractNpc;
  // The button is switched only when the player comes or goes. The checks below run each round, as
  // a task may be accepted while he stands there.
  if (std::exchange(head.isNear, near) != near) head.button->SetActive(near);
  if (interacts) setNpcHelpWork(near, npc.getID());
  // Stays the last step, since an interaction may remove the actor and this head. Interacting NPCs
  // are passed on when far as well, which ends their waiting.
  if (near || interacts) checkAutoInteract(npc, near);
}

void uiactorhead::checkAutoInteract(const ZQActorNpc& npc, bool near) {
  const auto at = _dicAutoInteractNpcTask.find(npc.getCsvID());
  if (at == _dicAutoInteractNpcTask.end() || !npc.getDataCsv()) return;
  // `since` is when the waiting began, 0 for not waiting; `begunFor` is the task for which an
  // interaction has been started.
  AutoInteract& wait = at->second;
  const double now = playTime();
  const int task = near ? wait.accepted() : 0;
  if (task == 0)
    wait.since = wait.begunFor = 0;
  else if (wait.since == 0)
    wait.since = now;
  // Once for each approach: its end may leave him here with the task.
  else if (now - wait.since > kAutoInteractDelay && task != wait.begunFor)
    startInteract(npc);
}

int uiactorhead::AutoInteract::accepted() const {
  // The first accepted task in the list speaks for the NPC; 0 means that none is accepted.
  const auto task =
      std::ranges::find_if(tasks, [](int id) { return ZQTask::Instance().getAcceptedTask(id) != nullptr; });
  return task == tasks.end() ? 0 : *task;
}

void uiactorhead::onButtonInteract(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  if (!actor) return;
  // NPCs and the shared gathering button both come here, so the actor's kind picks the way. A
  // monster that can't be gathered is ignored.
  if (actor->isNpc())
    startInteract(static_cast<const ZQActorNpc&>(*actor));
  else if (actor->isMonster() && static_cast<const ZQActorMonster&>(*actor).isCollection())
    ZQPlayerSkill::Instance().doCollection(id);
}

void uiactorhead::startInteract(const ZQActorNpc& npc) {
  const auto* row = npc.getDataCsv();
  if (!row) return;
  const int id = row->iUniqueID;
  // A click on the button comes through here too. Noting the task for both ways keeps the
  // automatic start from repeating what the player has just done by hand.
  if (const auto at = _dicAutoInteractNpcTask.find(id); at != _dicAutoInteractNpcTask.end()) {
    at->second.since = playTime();
    at->second.begunFor = at->second.accepted();
  }
  constexpr int kScriptRequest = 1;
  switch (row->iInteractType) {
    case ENpcInteractType::Ectype:
      return ZQEctypeManager::Instance().onConditionEvent(EEctypeCondition::CONDITION_NPC_INTERACT, {id});
    case ENpcInteractType::Script:
      return ZQTask::Instance().reqNpcScript(id, kScriptRequest);
    case ENpcInteractType::AnimeAndScript: {
      const auto* camera = ZQCsvNpccameraManager::Instance().getDataByNpcID(id);
      // Without a camera row, or when the animation doesn't play, the script is still requested.
      const bool plays = camera && ZQCameraManager::Instance().playAnimation(camera->strCameraAmin);
      if (plays && camera->bIsHideMode) ZQCameraManager::Instance().setHideModel(true);
      ZQTask::Instance().reqNpcScript(id, kScriptRequest);
      // The end of the animation frees the tasks again.
      if (plays) ZQTask::Instance().setBusy(true);
      return;
    }
  }
  // Reached only by types without a case above, since each of those returns.
  print(formatText("npc %d: no interaction of type %d", id, row->iInteractType));
}

void uiactorhead::onButtonCommon(std::int64_t id) {
  const ZQActor* actor = findActor(id);
  if (!actor || !actor->isNpc()) return;
  ZQTask::Instance().playNpcSound(actor->getCsvID());
  ZQTask::Instance().reqTaskNpc(actor->getCsvID(), true);
}

// One sign serves all NPCs, and _helpActorID names the one who has it. Called each round, it also
// takes the sign away when the task is no longer accepted.
void uiactorhead::setNpcHelpWork(bool near, std::int64_t npc) {
  // An NPC out of reach may give up only its own sign. If NPC 8 has it, the call for a distant NPC
  // 5 changes nothing.
  if (!near && _helpActorID != npc) return;
  const auto& tasks = ZQConfig::Instance().listInteractHelpTasks;
  const bool wanted = near && std::any_of(tasks.begin(), tasks.end(), [](const auto& task) {
                        return task && ZQTask::Instance().getAcceptedTask(static_cast<int>(*task));
                      });
  // Follows the NPC anew only when the sign changes hands, not in each round.
  if (wanted && _helpActorID != npc) {
    _helpActorID = npc;
    _group_npchelp->SetTraceActor(npc, UIConstants::TraceType_FollowName);
  } else if (!wanted && _helpActorID == npc) {
    _helpActorID = 0;
    _group_npchelp->SetVisible(false);
    _group_npchelp->SetTraceOff();
  }
}

}  // namespace zq
