// The client's log would bury the figures.
#include "common/Log.h"

namespace zq {
namespace {
const bool quiet = (setLogSink([](std::string_view) {}), true);
}  // namespace
}  // namespace zq
