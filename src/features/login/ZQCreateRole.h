// The staging of role creation and role choice: which place shows the player's own actor, with which
// animation, effect and voice.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "common/Timer.h"

namespace zq {

class ZQCreateRole final : public Singleton<ZQCreateRole> {
 public:
  void reset();

  // The scene manager tells of every map change, but of the end only on this scene's own map.
  void onMapChangeStart();
  void onMapChangeFinish() { start(); }

  void start();
  void finish();
  void resetState();
  // Actors wear the models of role creation meanwhile.
  bool isRunning();

  void setProAndSex(int profession, int sex);
  // Presents a profession, and after `delay` its show.
  void play(std::optional<double> delay, int profession = 1);
  void setParams(bool show, const std::string& animation, std::optional<int> profession = std::nullopt,
                 bool voice = false);
  void playAnimation(const std::string& animation);
  void stopCREffect();

 private:
  int getEffect(const std::string& animation);
  void playVoice();

  bool _bLoaded = false;
  int _nIndex = -1;  // the place, -1 for none
  int _iPro = -1, _iSex = -1;
  int _nSoundID = 0;
  Timer _delayTimer;
};

}  // namespace zq
