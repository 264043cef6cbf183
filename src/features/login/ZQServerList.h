// The servers that a player can choose from, as the shipped list has them.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/Singleton.h"

namespace zq {

struct ServerData {
  std::string strName;  // what a server is chosen and remembered by
  std::string strHost;
  std::vector<int> listPort;
  std::string strStatus;  // "hot", "new" or none of them, as for areas
  std::string strUsage;
  std::string strChannel;
  std::string strNumber;
};

struct AreaData {
  std::string strName;
  std::string strStatus;
  std::vector<ServerData> listServer;
};

class ZQServerList final : public Singleton<ZQServerList> {
 public:
  // False, with nothing changed, when the file can't be read.
  bool load();
  // The first of that name, null when there is none.
  const ServerData* getServerData(std::string_view name) const;
  const AreaData* getAreaData(std::string_view name) const;
  bool isCanBackAward(std::string_view name) const;

  std::vector<AreaData> listArea;
  std::vector<std::string> listRecommend;
  std::vector<std::string> listBackAward;
};

}  // namespace zq
