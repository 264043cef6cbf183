#pragma once

namespace zq {

struct ZQCsvItem;

// Tells of items gained: a notification with their icon, and a line in the personal channel.
void announceGain(const ZQCsvItem& item, int count, bool hideInStrip = false);

}  // namespace zq
