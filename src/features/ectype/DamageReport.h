// The end of a fight between two teams: who dealt how much on either side, and the row that shows it.
#pragma once

#include <cstdint>
#include <vector>

#include "host/Dialogs.h"
#include "protocol/ectype_protocol.h"

namespace zq {

struct DamageEntry {
  int dpstype;  // DpsType
  FighterStatistics data;
  int index;  // over the whole report, from 1: players, then partners, then pets

  std::int64_t damage() const { return data.damage().value(); }
};

struct DamageReport {
  // Replaces all that it held. `won` decides whether there is an MVP.
  void read(const EctypeEndNtfG2C& msg, bool won);

  bool bResult = false;
  std::vector<DamageEntry> listSelfHurtPart, listEnemyHurtPart;
  std::int64_t iTotalDamage = 0;  // the highest of a single entry: a full bar
  // The player's partner or pet that dealt the most, the first of equals; 0 for none.
  int iMvpIndex = 0;
};

// One of a row's group_player (image_head), group_partnerhead (a partner cell) and group_pet (image_icon).
void showFighterHead(const UIObject& row, const DamageEntry& entry);

}  // namespace zq
