#include "core/ZQGameString.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"

bool ZQGameString::load() {
  const bool loaded = _file.load(ZQGameClient::Instance().getPath("gameconfig/gamestring.text"));
  print(loaded ? "GameString loaded" : "GameString load failed");
  return true;
}
