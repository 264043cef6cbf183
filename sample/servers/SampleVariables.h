// Keeps the numbers that the client saves for a role.
#pragma once

#include <map>

#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleVariables final : public SampleFeature, public Singleton<SampleVariables> {
 public:
  void serve() override;

  std::map<int, int> values;  // by EActorMainVarIndex
};

}  // namespace zq
