/*
 * Loads the game texts from one string file and answers lookups by key; a miss is logged and still
 * returns what getString gives for that key.
 */
#include "core/ZQGameString.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"

namespace zq {

template class Singleton<ZQGameString>;

bool ZQGameString::load() {
  const bool loaded = _file.load(ZQGameClient::Instance().getPath("gameconfig/gamestring.text"));
  print(loaded ? "GameString loaded" : "GameString load failed");
  return true;
}

std::string ZQGameString::get(std::string_view key) const {
  if (const auto text = _file.tryGetString(key)) return std::string(*text);
  printLog("ERR", "no display text for %s", key);
  return _file.getString(key);
}

}  // namespace zq
