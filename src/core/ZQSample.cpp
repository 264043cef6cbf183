/*
 * Times a piece of work and its named parts as the seconds from beginSample to endSample;
 * measuring again replaces the former duration.
 */
#include "core/ZQSample.h"

#include "core/ZQGameClient.h"

namespace zq {

void ZQSampleBase::beginSample() { _startTime = realTime(); }
void ZQSampleBase::endSample() { fDuration = realTime() - _startTime; }

ZQSampleBase& ZQSample::getSubSample(std::string_view name) {
  for (ZQSampleBase& sample : _subSamples)
    if (sample.strName == name) return sample;
  return _subSamples.emplace_back(std::string(name));
}

std::vector<const ZQSampleBase*> ZQSample::getSubSamples() const {
  std::vector<const ZQSampleBase*> sorted;
  // Sorting pointers leaves the samples themselves in place, so references from getSubSample keep
  // naming the same sample.
  for (const ZQSampleBase& sample : _subSamples) sorted.push_back(&sample);
  std::sort(sorted.begin(), sorted.end(),
            [](const auto* a, const auto* b) { return a->fDuration > b->fDuration; });
  return sorted;
}

}  // namespace zq
