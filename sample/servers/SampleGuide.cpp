// The server's part in the novice guide is to start its chains.
#include "protocol/task_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {
namespace {

class SampleGuide final : public SampleFeature, public Singleton<SampleGuide> {
  void addLines(Terminal& terminal) override {
    terminal.add("guide STEP", "the server starts that step of the novice guide", [](int step) {
      CallNoviceHelpNtfG2C ntf;
      ntf.set_helpid(step);
      send(ntf);
    });
  }
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleGuide>("guide");

}  // namespace
}  // namespace zq
