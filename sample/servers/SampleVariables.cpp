/*
 * Stores each number that the client saves under its index and sends it back on request; a later
 * save replaces the earlier one.
 */
#include "sample/servers/SampleVariables.h"

#include "protocol/other_protocol.h"

namespace zq {
namespace {
const SampleFeature::Entry entry = SampleFeature::enter<SampleVariables>("variables");
}

void SampleVariables::serve() {
  on([this](const PlayerVariableSaveReqC2G& req) { values[req.index()] = req.value(); });
  on([this](const PlayerVariableValueReqC2G& req) {
    PlayerVariableValueAckG2C ack;
    ack.set_index(req.index());
    // An index that was not saved before is added here with 0.
    ack.set_value(values[req.index()]);
    send(ack);
  });
}

}  // namespace zq
