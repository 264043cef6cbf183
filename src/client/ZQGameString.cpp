/*
 * Loads gameconfig/gamestring.text through ZQGameClient's path lookup and logs success or failure;
 * the return value is true either way.
 */
#include "client/ZQGameString.h"

#include "client/ZQGameClient.h"
#include "common/Log.h"

bool ZQGameString::load() {
  const bool loaded = _file.load(ZQGameClient::Instance().getPath("gameconfig/gamestring.text"));
  print(loaded ? "GameString loaded" : "GameString load failed");
  return true;
}
