// The mall and the shops, and the limits that they share. Limits are never refilled.
#pragma once

#include <map>

#include "protocol/mall_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleMall final : public SampleFeature, public Singleton<SampleMall> {
 public:
  void serve() override;

  std::vector<MallItem> goods;
  // By purchase id.
  std::map<int, int> left = {{1, 5}, {2, 1}, {3, 5}, {4, 1}, {6, 3}};

 private:
  void stock();
  bool buyLimited(int purchaseId, int count);
};

}  // namespace zq
