// Damaged copies of valid bytes, the same ones for the same seed.
#pragma once

#include <random>
#include <string>

namespace zq {

// Makes one to four random changes to a copy of the bytes: cutting, inserting, erasing,
// overwriting, repeating a piece or flipping a bit. The generator and the next extreme byte carry
// over between calls, so a result depends on the seed and on the calls before it.
class Damage {
 public:
  explicit Damage(unsigned seed) : _random(seed) {}

  std::string operator()(std::string bytes) {
    for (int hits = 1 + below(4); hits > 0; --hits) {
      // May equal the size, which insert and erase accept as the end; the cases that write single
      // bytes check for it.
      const std::size_t at = below(bytes.size() + 1);
      switch (below(6)) {
        case 0:
          bytes.resize(at);
          break;
        case 1:
          bytes.insert(at, 1 + below(8), static_cast<char>(below(256)));
          break;
        case 2:
          bytes.erase(at, 1 + below(8));
          break;
        case 3:  // the largest and the smallest lengths and counts
          for (std::size_t i = at; i < bytes.size() && i < at + 4; ++i) bytes[i] = _extreme;
          // Runs of 0xff and of 0 take turns, also from one call to the next.
          _extreme = static_cast<char>(~_extreme);
          break;
        case 4:
          bytes.insert(at, bytes.substr(below(bytes.size() + 1), 40));
          break;
        default:
          if (at < bytes.size()) bytes[at] = static_cast<char>(bytes[at] ^ 1 << below(8));
      }
    }
    return bytes;
  }

 private:
  // An empty range gives 0, as a remainder by zero is undefined.
  std::size_t below(std::size_t count) { return count ? _random() % count : 0; }
  std::mt19937 _random;
  char _extreme = '\xff';
};

}  // namespace zq
