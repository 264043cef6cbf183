// What lists and popups show of another player.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace zq {

struct PlayerCard {
  std::int64_t id = 0;
  std::string name;  // as the server sent it: defuse it for a label
  int profession = 0, sex = 0, level = 0;
  std::optional<int> leagueID = std::nullopt;  // absent when unknown, 0 for a player without a league
  int headFrame = 0, headExpression = 0;
  std::optional<int> factionID = std::nullopt;
  std::optional<int> relation = std::nullopt;  // bits of ERelationType, of a master or an apprentice
};

// Of any message that tells of a player under the usual names.
template <class Data>
PlayerCard cardOf(const Data& data) {
  PlayerCard card{.id = data.playerid().value(),
                  .name = data.name(),
                  .profession = data.profession(),
                  .sex = data.sex(),
                  .level = data.level(),
                  .headExpression = data.headexpression()};
  if constexpr (requires { data.headframe(); }) card.headFrame = data.headframe();
  return card;
}

}  // namespace zq
