#pragma once

#include <optional>
#include <string>

namespace zq {

// Who rents a courtyard, as its tip tells.
struct CourtyardOwnerInfo {
  std::optional<std::string> ownername;
  std::string leaguename;
  int factionid = 0;  // none unless above 0
  bool operator==(const CourtyardOwnerInfo&) const = default;
};

}  // namespace zq
