// What stands between the player and a dungeon of the chapter map.
#pragma once

namespace zq {

struct ZQCsvEctypeBaseInfo;
struct ZQCsvEctypechapterui;

// The player is told when level or power fall short.
bool meetsEntryNeeds(const ZQCsvEctypeBaseInfo& dungeon);
// Below the advised power the player is asked first: false then, and the dungeon waits for the answer.
bool startAsAdvised(const ZQCsvEctypechapterui& place);

}  // namespace zq
