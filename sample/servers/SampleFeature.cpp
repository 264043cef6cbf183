/*
 * Keeps one list of the features, ordered by name, which each feature's entry constant joins while
 * the program starts.
 */
#include "sample/servers/SampleFeature.h"

namespace zq {
namespace {
std::vector<SampleFeature::Entry>& entries() {
  // Made at first use, so it exists whichever file's constant is initialized first.
  static std::vector<SampleFeature::Entry> all;
  return all;
}
}  // namespace

SampleFeature::Entry SampleFeature::enter(Entry entry) {
  return *entries().insert(std::ranges::upper_bound(entries(), entry.name, {}, &Entry::name), entry);
}

std::span<const SampleFeature::Entry> SampleFeature::all() { return entries(); }

}  // namespace zq
