/*
 * Reads and trims glibc's heap; with other libraries the figure is 0 and release does nothing.
 */
#include "common/Memory.h"

#include <cstdlib>
#ifdef __GLIBC__
#include <malloc.h>
#endif

double memory::usedKilobytes() {
#ifdef __GLIBC__
  const auto info = mallinfo2();
  return static_cast<double>(info.uordblks + info.hblkhd) / 1024;
#else
  return 0;
#endif
}

void memory::release() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}
