// The training slots of the player's house. Their state is the manor's.
#pragma once

#include <map>

#include "common/Timer.h"
#include "common/ZQInt64.h"
#include "pet/uipettrainauto.h"
#include "protocol/manor_protocol_fwd.h"

namespace zq {

struct PetTrainSlot;
struct ZQCsvPettrain;

class uipettrain final : public uipettrainauto<uipettrain> {
 public:
  void show(const ManorShowPetsAckG2C& answer);
  void refresh();
  // Slots count from 1.
  void refreshBeginTrainPet(int slot) { drawSlot(slot); }
  void refreshGetBackPet(int slot) { drawSlot(slot); }
  // The pet waits in the slot, and in no other, for the train button.
  void setWaitTrainPet(int slot, const UInt64& dbid);

  void onShow() override;
  void onHide() override { _timer.stop(); }

 private:
  void onbutton_close(const UIObject&) override;
  static void onbutton_train(int slot);

  void drawSlot(int slot);
  static void drawTraining(const UIObject& group, const ZQCsvPettrain& place, const PetTrainSlot& state);
  static void drawWaiting(const UIObject& group, const ZQCsvPettrain& place, const PetTrainSlot& state);
  void drawTimes() const;

  // Both by slot: the table may skip numbers.
  std::map<int, UIObject> _entries, _text_time;
  Timer _timer;
};

}  // namespace zq
