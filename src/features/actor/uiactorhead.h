// What stands over the actors: names, health, titles, the buttons of NPCs and of what can be gathered; and
// the labels of dropped items. The player's own head is a fixed part of the dialog, the others are list items
// that follow their actor. Changes are gathered and drawn ten times a second.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <string>
#include <unordered_map>
#include <vector>

#include "actor/uiactorheadauto.h"
#include "common/Timer.h"
#include "core/ZQEventManager.h"
#include "ui/ListItemPool.h"

namespace zq {

class ZQActor;
class ZQActorMonster;
class ZQActorNpc;
class ZQActorPet;

class uiactorhead final : public uiactorheadauto<uiactorhead> {
 public:
  // The head shows from the next tick on, if the actor is still there then.
  void addActor(std::int64_t actor);
  void removeActor(std::int64_t actor);
  // `drop` is the host's handle of the dropped item.
  void addDropItem(int drop, const std::string& name, int quality);

  bool IsPersist() const override { return true; }
  void onDestroy() override;

  // No new head is added while this is set.
  bool bForbidAddActor = false;

 private:
  enum List { League, Mid, Big, Mate, StatusTitle, HpBar, BossBar, Title, Interact, Common, ListCount };
  enum Change : unsigned {
    Name = 1,
    HP = 2,
    HonoraryTitle = 4,  // stands beside the name, so it comes later
    LeagueLine = 8,
    Spouse = 16,
    StatusLine = 32,
    Side = 64,  // friend or foe, by the colours of name and HP bar
    All = 127
  };
  enum class Nearness { None, InteractNpc, BubbleNpc, Collection };
  struct Head {
    bool waiting = false;
    unsigned changed = 0;  // of Change
    UIObject name, hpBar, honoraryTitle, league, mate, statusTitle, button;
    Nearness nearness = Nearness::None;
    bool isNear = false;
    std::vector<std::pair<List, UIObject>> items;  // that follow the actor
  };
  // An NPC that talks by itself while the player has one of the tasks.
  struct AutoInteract {
    std::vector<int> tasks;
    double since = 0;      // he is near
    int begunFor = 0;      // the task, until he goes
    int accepted() const;  // the first of them that the player has; 0 for none
  };

  void onInit() override;
  void onEvent(const ZQEvent& event);
  void onUpdate();
  void onUpdateActor();
  void trim();

  void build(const ZQActor& actor, Head& head);
  void buildNpc(const ZQActorNpc& npc, Head& head);
  void buildMonster(const ZQActorMonster& monster, Head& head);
  UIObject take(Head& head, List list);
  void release(Head& head);

  void change(std::int64_t actor, unsigned what);
  void changeAll(unsigned what);
  void refresh(const ZQActor& actor, Head& head, unsigned what);
  void refreshHP(const ZQActor& actor, Head& head);
  void refreshSide(const ZQActorMonster& monster, Head& head);
  std::string petName(const ZQActorPet& pet, Head& head) const;

  void setNear(const ZQActorNpc& npc, Head& head);
  void checkAutoInteract(const ZQActorNpc& npc, bool near);
  void onButtonInteract(std::int64_t actor);
  void startInteract(const ZQActorNpc& npc);
  void onButtonCommon(std::int64_t actor);
  void setNpcHelpWork(bool near, std::int64_t npc);
  void showCollectButton(std::int64_t monster, const std::string& text);

  std::array<ListItemPool, ListCount> _dicCachedListItem;
  std::unordered_map<std::int64_t, Head> _dicActorHead;
  std::vector<std::int64_t> _listWillAdd, _changed;
  std::deque<UIObject> _dropLabels;                               // the longest in use first
  std::unordered_map<int, AutoInteract> _dicAutoInteractNpcTask;  // by NPC
  UIObject _commonInteractTemplate;
  std::int64_t _nCollectMonsterID = 0;
  std::int64_t _helpActorID = 0;
  Timer _updateTimer, _updateActorTimer;
  EventListener _events{this, &uiactorhead::onEvent};
};

}  // namespace zq
