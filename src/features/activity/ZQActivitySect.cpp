/*
 * Logs that the ranking message has come in; its contents are not read.
 */
#include "activity/ZQActivitySect.h"

#include "common/Log.h"

namespace zq {

void ZQActivitySect::onSectRankNtfG2C(const SectRankNtfG2C&) { print("onSectRankNtfG2C"); }

}  // namespace zq
