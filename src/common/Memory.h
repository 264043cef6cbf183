// The process's memory, as far as the platform tells.
#pragma once

namespace memory {
double usedKilobytes();
// Gives freed memory back to the system.
void release();
}  // namespace memory
