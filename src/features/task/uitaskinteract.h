// The button of something that is done on the spot and takes its time: a task's deed in its area, the use of
// an item in its region, or what a dungeon asks for.
#pragma once

#include <optional>

#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "task/uitaskinteractauto.h"

namespace zq {

struct ZQCsvTaskInteract;

class uitaskinteract final : public uitaskinteractauto<uitaskinteract> {
 public:
  // Without a row of the interaction nothing changes.
  void show(int interaction);
  void showTask(int task);
  void showRegionItem(const UInt64& guid);
  bool isShowTask() { return _nShowType == ShowType::Task && IsShow(); }
  bool isShowRegionItem() { return _nShowType == ShowType::RegionItem && IsShow(); }
  // Closes when its item has left the bag, or the player its region.
  void checkItemInRegion();
  // A task's interaction is then not offered again while the player stays.
  void closeBySelf();

  void onShow() override;
  void onHide() override;

 private:
  enum class ShowType { None, Default, Task, RegionItem };
  void open(ShowType type, const ZQCsvTaskInteract& row);
  void stopPlaying();
  void start();
  void update();
  void turn(double elapsed);
  void complete();
  void checkEnd();
  void onbutton_interact(const UIObject&) override;
  void onbutton_cover(const UIObject&) override {}

  ShowType _nShowType = ShowType::None;
  const ZQCsvTaskInteract* _interactCsv = nullptr;
  int _nTaskID = 0;
  UInt64 _n64ItemOnlyID;
  int _nItemCount = 0;  // of the stack, when one of it was asked for
  UInt64 _usedItem;     // here already: the rest of the stack waits for the player's touch
  // Since when the countdown runs, the interaction runs, and the server's answer is waited for.
  std::optional<double> _fAutoStartTime, _fStartTime, _fEndProgressTime;
  std::optional<double> _fStartDir;  // while the player turns
  int _iEffectInstanceID = 0;
  bool _bCloseBySelf = false;
  Timer _updateTimer;
};

}  // namespace zq
