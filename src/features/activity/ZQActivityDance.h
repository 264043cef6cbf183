// The dance, whose steps the server calls: each area of the floor shows how many players it wants, and
// whether so many stand on it.
#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"

namespace zq {

struct ZQVector2;
struct ZQCsvDancelist;

class ZQActivityDance final : public Singleton<ZQActivityDance> {
 public:
  // The drop floor's too.
  static constexpr int kRoomMap = 54;

  void reset();
  void update();
  void onMapChangeStart();
  void onMapChangeFinish();
  void setStepID(int step);
  void setProcessID(int process);
  // Of the first area that holds the position; 0 for none.
  int getDesignID(const ZQVector2& pos);

 private:
  enum Step { kCounting = 2, kShow = 3, kClearing = 4, kReturn = 5 };
  struct Area {
    int designID;
    std::string object;  // its name in the scene
    int actorNum = 0, lastActorNum = 0;
    int numEffect = 0, rightEffect = 0;
    bool right = false;  // what rightEffect says
  };

  Area* areaAt(const ZQVector2& pos);
  void countDancers();
  void clearEffects();

  int _nStepID = 0;
  const ZQCsvDancelist* _csvData = nullptr;
  bool _bHasPlayCam = false, _bHasDoneCam = false;
  std::vector<Area> _areas;
};

}  // namespace zq
