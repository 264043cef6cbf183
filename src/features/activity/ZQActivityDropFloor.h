// The floor that gives way piece by piece, by a plan that the server names and the client times.
#pragma once

#include <set>
#include <vector>

#include "common/Singleton.h"
#include "protocol/activity_protocol_fwd.h"

namespace zq {

struct ZQCsvChannellist;

class ZQActivityDropFloor final : public Singleton<ZQActivityDropFloor> {
 public:
  void reset();
  void init(const DoDropPlanNtfG2C& plan);
  // False once the plan is over.
  bool update();

 private:
  double _fStartDropTime = 0;  // of the server's clock
  std::vector<const ZQCsvChannellist*> _listChannelList;
  std::set<int> _listPlayedStep;
};

}  // namespace zq
