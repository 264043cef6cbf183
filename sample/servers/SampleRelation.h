// Other players in the sample game: Linnet and Rook as friends or on the black list, gifts to them, a look at
// them, and the role's head photo.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "protocol/relation_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleWorld.h"

namespace zq {

class SampleRelation final : public SampleFeature, public Singleton<SampleRelation> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override;
  void onEnterWorld() override;

  // `relation` holds bits of ERelationType.
  void relate(std::int64_t player, int relation, int degree = 0);

  static std::string nameOf(std::int64_t player) {
    return player == SampleWorld::kLinnet ? "Linnet" : "Rook";
  }
  // For a line of the terminal, which is refused for any other name.
  static std::optional<std::int64_t> playerNamed(const std::string& name);
  // Into any record that tells of a player under the usual names.
  template <class Data>
  static Data describe(Data data, std::int64_t player) {
    const bool linnet = player == SampleWorld::kLinnet;
    data.set_playerid(Int64(player));
    data.set_name(nameOf(player));
    data.set_level(linnet ? 45 : 12);
    data.set_profession(linnet ? 1 : 3);
    data.set_sex(linnet ? 1 : 0);
    return data;
  }

 private:
  void serveFriends();
  void serveGifts();
  void serveInspection();
  void servePhoto();

  std::map<std::int64_t, RelationData> _relations;
  int _generous = 0;
  bool _hasPhoto = false;
};

}  // namespace zq
