// Living skills, with the souls that raise them and the energy that they work with.
#pragma once

#include <map>

#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleProduce final : public SampleFeature, public Singleton<SampleProduce> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  bool onGive(int item, std::int64_t count, int reason) override;
  void changeEnergy(int change);

  int energy = 0, souls = 0;
  std::map<int, int> levels;

 private:
  bool raise(int skill);
  bool produce(int output);
  void changeSouls(int change);
};

}  // namespace zq
