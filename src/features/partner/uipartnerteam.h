// The player's battle team, or that for the arena. Nothing changes before OK.
#pragma once

#include <vector>

#include "common/Timer.h"
#include "partner/uipartnerteamauto.h"

namespace zq {

struct EPartnerTeamType {
  enum Value { Default = 1, Arena };
};

class uipartnerteam final : public uipartnerteamauto<uipartnerteam> {
 public:
  void show(int teamType);
  // Takes over the team as it is, unless the player has begun to change it.
  void refresh();
  void refreshList();
  void refreshTeam();
  bool isInTeam(int partnerID) const;

  void onShow() override;

 private:
  void onbutton_ok(const UIObject&) override;
  void onButtonPutoff(int slot);
  void onTogglePuton(const UIObject& toggle);
  // False when the team is full.
  bool putOn(int partnerID);

  int _teamType = EPartnerTeamType::Default;
  std::vector<int> _listTeam;      // where the player's changes began
  std::vector<int> _listTempTeam;  // 0 is an empty slot that keeps its place
  Timer _teamTimer;
};

}  // namespace zq
