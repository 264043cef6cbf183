// What the displays of a running fight have in common: who fights on which side, and the clock.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class ZQActor;

// One side's actors by their kinds. A kind is known only once its actor is in sight, which may be after the
// display has opened; who then leaves keeps their place.
class ArenaSide {
 public:
  using IDs = std::vector<std::int64_t>;

  // True when a place has changed.
  bool resolve(const IDs& ids);

  // Null for one who is not in sight. Partners count from 1.
  const ZQActor* player() const;
  const ZQActor* partner(int number) const;
  const ZQActor* pet() const;

  bool operator==(const ArenaSide&) const = default;

 private:
  std::int64_t _getPlayerID(const IDs& ids) const;
  IDs _getPartnerIDs(const IDs& ids) const;
  std::int64_t _getPetID(const IDs& ids) const;

  std::int64_t _playerID = 0, _petID = 0;
  IDs _partnerIDs;
};

// The picture of a player, a partner or a pet.
void showActorHead(const UIObject& image, const ZQActor& actor);
// The child slider_hpbar; it stays as it is without an actor.
void setGroupDataHP(const UIObject& group, const ZQActor* actor);
// Minutes and seconds, digit by digit. They stay as they are once the time is up.
void showFightClock(const std::array<UIObject, 4>& digits);

}  // namespace zq
