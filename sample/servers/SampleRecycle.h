// Decomposing, and the recycle projects with their running slots.
#pragma once

#include <map>

#include "protocol/item_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleRecycle final : public SampleFeature, public Singleton<SampleRecycle> {
 public:
  void serve() override;
  void onEnterWorld() override;

  int material = 0;

 private:
  void serveProjects();
  void decompose(const UInt64& guid, int count);
  void tellDailyUse();
  bool fill(int project);
  bool collect(int project);
  RecycleItemData stateOf(int project);
  template <class Ack>
  void sendWithProjects(Ack ack);

  bool _auto = false;
  std::map<int, int> _piecesToday;           // by quality
  std::map<int, std::vector<double>> _ends;  // of each project's slots, the earliest first
};

}  // namespace zq
