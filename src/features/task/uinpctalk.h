// An NPC's greeting, with the tasks that it gives or takes back and what else it offers.
#pragma once

#include <vector>

#include "task/uinpctalkauto.h"

namespace zq {

struct ZQCsvNpc;

class uinpctalk final : public uinpctalkauto<uinpctalk> {
 public:
  // The options are those of the NPC's row that the server allows, from 1. False when the talk was settled
  // without the dialog.
  bool showScriptNpc(int npc, const std::vector<int>& options = {});

  bool IsCover() const override { return true; }
  void onShow() override;
  void onHide() override;

 private:
  bool serveFactionTask() const;
  void fillOptions(const ZQCsvNpc& npc);
  void onbutton_accepted(int task);
  void onbutton_acceptable(int task);
  void onbutton_option(int option);
  void onbutton_close(const UIObject&) override { SetShow(false); }

  int _npcCsvID = 0;
  std::vector<int> _scriptOptionIDs;
  bool _optionChosen = false;
};

}  // namespace zq
