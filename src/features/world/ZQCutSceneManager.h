// Cut scenes: asks the host to play them, clears the screen while one runs, and owns the actors that take
// part. Those belong to their cut scene alone: their ids have nothing to do with those of the world's actors.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

class ZQActor;

class ZQCutSceneManager final : public Singleton<ZQCutSceneManager> {
 public:
  ZQCutSceneManager();
  ~ZQCutSceneManager();
  void reset();

  // It starts once its overlays are loaded. Of several that wait, the last one plays.
  void playCS(const std::string& name);
  void skipCS();
  void onMapChangeStart();
  bool isIdle() const { return _state == State::Idle; }
  // One was asked for and hasn't started.
  bool isPreparing() const { return _state == State::Preparing; }
  bool isPlaying() const { return _state == State::Playing; }
  // The opening one, "rz_start".
  bool bFirstCutSceneStarted = false;

  // Called by the host.
  void onCSStarted(const std::string& name);
  void onCSFadingOut();
  void onCSFinished();

  // ---- the actors, called by the host with ids of its choice. A type is of EActorType; null for a type that
  // has no place in a cut scene.
  ZQActor* addActor(std::int64_t id, int type);
  // Dressed as a player in sight; false when there is none, and the actor stays undressed.
  bool addPlayer(std::int64_t player, std::int64_t id);
  bool addMonster(int monster, std::int64_t id);
  bool addNpc(int npc, std::int64_t id);
  bool addPartner(int partner, std::int64_t id);
  bool addPet(int pet, std::int64_t id);
  void removeActor(std::int64_t id);
  void removeAll();
  // The player's own actor is never one of these.
  void removeAllExceptMain() { removeAll(); }
  const std::map<std::int64_t, std::unique_ptr<ZQActor>>& getActors() const { return _actors; }
  int getActorCount() const { return static_cast<int>(_actors.size()); }

  void onMultiPlayerCSNtfG2C(const MultiPlayerCSNtfG2C& msg);

 private:
  void setWeaponsVisible(bool visible);

  enum class State { Idle, Preparing, Playing };
  State _state = State::Idle;
  Timer _delayedPlay;
  std::map<std::int64_t, std::unique_ptr<ZQActor>> _actors;
  int _multiPlayerKind = 0;  // EMultiPlayerCSType, 0 for none
};

}  // namespace zq
