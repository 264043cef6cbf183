/*
 * Loads the settings file into the singleton's fields. load() finds the file through ZQGameClient,
 * parses it into a local, moves that into _file, and then fills the plain fields before the lists
 * and corrections that build on them. A failed read returns false and leaves _file as it was, so
 * the call can be repeated.
 */
#include "core/ZQConfig.h"

#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "host/Effects.h"

namespace zq {

template class Singleton<ZQConfig>;

namespace {
// The whole numbers of a list; a piece that is none is skipped.
std::unordered_set<int> numberSet(const ZQStringFile& file, std::string_view key) {
  std::unordered_set<int> numbers;
  for (const auto& piece : split(file.tryGetString(key).value_or(""), ";"))
    if (const auto number = toInteger(piece)) numbers.insert(*number);
  return numbers;
}

// Fills the fields by position: "30;x;10" gives 30, 0, 10, since a bad piece keeps its place.
// Missing pieces give 0, surplus ones are ignored.
void readNumbers(const ZQStringFile& file, std::string_view key, std::initializer_list<int*> fields) {
  const auto pieces = split(file.tryGetString(key).value_or(""), ";");
  std::size_t at = 0;
  for (int* field : fields) {
    *field = at < pieces.size() ? toInteger(pieces[at]).value_or(0) : 0;
    ++at;
  }
}
}  // namespace

bool ZQConfig::load() {
  const std::string path = ZQGameClient::Instance().getPath("gameconfig/zqconfig.cfg");
  ZQStringFile file;
  if (!file.load(path)) {
    // Start-up tries again every tick: once is enough to say so.
    if (!std::exchange(_saidMissing, true))
      printLog("ERR", "settings can't be read, start-up waits for %s", path);
    return false;
  }
  _file = std::move(file);
  readFields(_file);
  // Has to follow readFields, which supplies the count.
  CS_SetMaxSkillEffectCount(iMaxSkillEffectCount);

  readNumbers(_file, "ActorNum", {&nActorNumMost, &nActorNumMedium, &nActorNumFewest});
  readNumbers(_file, "FpsValue", {&nFpsValueLow, &nFpsValueHigh});
  dicNoviceAutoSkip = numberSet(_file, "NoviceAutoSkip");
  dicWithoutCullMap = numberSet(_file, "WithoutCullMap");
  for (const auto& piece : split(_file.tryGetString("AutoInteractNpc").value_or(""), ";")) {
    const auto parts = split(piece, ",");
    // "12,34;5" maps 12 to 34 and skips 5; for a repeated task the last pair wins.
    if (parts.size() != 2) continue;
    const auto task = toInteger(parts[0]), npc = toInteger(parts[1]);
    if (task && npc) dicAutoInteractTask[*task] = *npc;
  }

  // Cuts to two decimals, so 0.297 becomes 0.29. In doubles 0.29 * 100 falls just short of 29, and
  // without the small addition it would be cut to 0.28.
  fAuctionAdjustPercent = std::floor(fAuctionAdjustPercent * 100 + 1e-9) / 100;
  // Zero and negative values become 600; the negated test would catch NaN too.
  if (!(fKickOffDuration > 0)) fKickOffDuration = 600;
  return true;
}

}  // namespace zq
