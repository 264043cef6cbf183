/*
 * Keeps open samples on a stack and files each duration under its frame and name, which save turns
 * into a table with a row per frame and a column per name. Calls must nest, because endSample
 * closes the latest beginSample. The records behind addSample are a separate list with ids of
 * their own; only reset touches both.
 */
#include "core/ZQProfiler.h"

#include "common/Files.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"

namespace zq {

void ZQProfiler::beginSample(std::string_view name) {
  if (!ZQConfig::Instance().bIsDebug) return;
  const int frame = ZQGameManager::Instance().nFrameCount;
  // Creates the frame's entry at once, so the frame gets a row in the table even if no sample is
  // filed under it.
  _dicProfilers[frame];
  _listProfileName.push_back({frame, std::string(name), realTime()});
}

void ZQProfiler::endSample() {
  if (!ZQConfig::Instance().bIsDebug) return;
  if (_listProfileName.empty()) return print("*******************Sample error*******************");
  // Work that went on into a later frame counts for the one that it began in.
  Open& sample = _listProfileName.back();
  // A name measured twice in one frame keeps the later duration.
  _dicProfilers[sample.frame][std::move(sample.name)] = realTime() - sample.start;
  _listProfileName.pop_back();
}

bool ZQProfiler::save() const {
  // The views point at keys in _dicProfilers, which doesn't change during save. The sorted set
  // gives each row the same column order.
  std::set<std::string_view> names;
  for (const auto& [frame, durations] : _dicProfilers)
    for (const auto& entry : durations) names.insert(entry.first);

  std::string text = "\nFrameCount";
  for (const auto name : names) text.append(",").append(name);
  for (const auto& [frame, durations] : _dicProfilers) {
    text += "\n" + std::to_string(frame);
    for (const auto name : names) {
      const auto at = durations.find(std::string(name));
      text += at == durations.end() ? ",0" : formatText(",%.2f", at->second * 1000);
    }
  }
  const std::string path = ZQGameClient::Instance().getWritePath("drovperf.csv");
  if (replaceFile(path, text)) return true;
  print("ZQProfiler save failed : " + path);
  return false;
}

// Pointers from getSample and getSamples die here, and ids start again at 1.
void ZQProfiler::reset() {
  _dicProfilers.clear();
  _listProfileName.clear();
  _listSample.clear();
  _lastId = 0;
}

ZQSample& ZQProfiler::addSample(std::string name) {
  // A deque doesn't move its elements when it grows at the end, so references returned earlier
  // stay valid.
  return _listSample.emplace_back(++_lastId, std::move(name));
}

std::vector<const ZQSample*> ZQProfiler::getSamples() const {
  std::vector<const ZQSample*> sorted;
  for (const ZQSample& sample : _listSample) sorted.push_back(&sample);
  std::sort(sorted.begin(), sorted.end(),
            [](const auto* a, const auto* b) { return a->fDuration > b->fDuration; });
  return sorted;
}

const ZQSample* ZQProfiler::getSample(int id) const {
  for (const ZQSample& sample : _listSample)
    if (sample.iID == id) return &sample;
  return nullptr;
}

}  // namespace zq
