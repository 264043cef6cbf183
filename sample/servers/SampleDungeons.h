// The sample role's dungeons: their records, the begin and the end of those that the client runs, and the end
// of those that a real server would fight out.
#pragma once

#include <map>

#include "protocol/ectype_protocol.h"
#include "protocol/login_protocol_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleDungeons final : public SampleFeature, public Singleton<SampleDungeons> {
 public:
  // Rows of the table of screens.
  enum Screen { Adventure = 1401, Chapters, Equipment, Tower, Hunting, BossCard, BossWarning, Treasure };

  void serve() override;
  void addLines(Terminal& terminal) override;
  void fillRole(RoleData& data) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;
  static void open(Screen screen, int first = 0, int second = 0);
  // The end of the dungeon that the role is in, with the role's own figures.
  static EctypeEndNtfG2C endNotice(bool won);

  std::map<int, int> records;  // the best stars, by dungeon

 private:
  void begin(int dungeon);
  void end(const EndSingleEctypeReqC2G& req);
  void record(int dungeon, int stars);

  BeginSingleEctypeAckG2C _run = noRecord;
  int _begun = 0, _ended = 0, _lastStars = 0;
};

}  // namespace zq
