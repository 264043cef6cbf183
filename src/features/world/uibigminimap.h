// The map: a picture of the current map that a tap walks across, the way to its characters, the lines of the
// server, and the world with a button for each map to fly to.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "common/ZQVector2.h"
#include "protocol/gameworld_protocol.h"
#include "world/uibigminimapauto.h"

namespace zq {

struct ZQCsvMapBig;
struct ZQCsvMinimap;
struct ZQCsvMinimaplist;

class uibigminimap final : public uibigminimapauto<uibigminimap> {
 public:
  // Flies to a map of the big map, after the questions that this needs.
  void tryFly(int map);
  void refreshLineInfo(const StageListAckM2C& msg);
  // Where a point of the world lies on the picture, from its top left corner, to the right and up. The map
  // must have a picture.
  ZQVector2 getImagePos(double x, double y, double height) const;

  void onShow() override;
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_line(const UIObject&) override;
  void onbutton_ectype(const UIObject&) override;
  void onbutton_tocity(const UIObject&) override;
  void ontoggle_bigorminimap(const UIObject&) override { refreshToggle(); }

  void initBigMap();
  void refreshCreateCity();
  void refreshToggle();
  void refreshNpc();
  void refreshPins();
  void refreshBigMap();
  void updatePos();
  void onMiniMapClick(double x, double y);
  void walkTo(const ZQCsvMinimaplist& entry);
  void onButtonMapFly(int map);
  void dofly(const ZQCsvMapBig& row);
  void hideLines();
  void chooseLine(int line);
  void switchLine(int line);

  const ZQCsvMinimap* _csvMiniMap = nullptr;  // null for a map without a picture
  double _initX = 0, _initY = 0;              // the picture's place in the design
  std::vector<StageData> _lines;              // by their numbers
  bool _awaitsLines = false;                  // or shows them
  Timer _updateTimer;
};

}  // namespace zq
