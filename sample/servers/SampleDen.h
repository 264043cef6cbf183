// The sample game's client-run dungeons. The client fights them alone: all that it needs of the server is
// what the role's attributes are made of.
#pragma once

#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleDen final : public SampleFeature, public Singleton<SampleDen> {
 public:
  static constexpr int kMap = 3;

  void onEnterMap(int map) override;
};

}  // namespace zq
