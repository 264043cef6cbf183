// The sample role's climb of the tower. Nobody fights there: a line of the terminal decides each floor.
#include "ectype/ZQCsvTower.h"
#include "ectype/ZQCsvTowerbuff.h"
#include "network/protocol.enums.h"
#include "protocol/tower_protocol.h"
#include "sample/servers/SampleDungeons.h"
#include "sample/servers/SampleWorld.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// Keeps the climb in three numbers. _floor is the last floor passed today and _highest the best so
// far; both grow together in endFloor(), sweeping stops at _highest, and a new day starts at 0, so
// _floor doesn't exceed _highest.
class SampleTower final : public SampleFeature, public Singleton<SampleTower> {
 public:
  void serve() override {
    on([this](const TowerBuffReqC2G&) { send(withBuffs(TowerBuffAckG2C())); });
    on([this](const TowerBuffSelectReqC2G& req) {
      // Stored before the answer is built, since withBuffs() reports _buff as the selected one.
      _buff = req.buffid();
      send(withBuffs(TowerBuffSelectAckG2C()));
    });
    on([this](const ChallengeNextFloorReqC2G&) {
      send(ChallengeNextFloorAckG2C());
      // Every floor is the same map, so the way to the next leads through the town. So does that from the
      // top.
      if (inTower()) SampleWorld::Instance().changeMap(SampleWorld::kTown);
      // With no row for the next floor, the role stays in the town.
      if (ZQCsvTowerManager::Instance().getDataByTowerLevel(_floor + 1))
        SampleWorld::Instance().changeMap(kMap);
    });
    on([this](const SweepTowerReqC2G&) {
      // Sweeping only repeats floors passed before. Once today's floor has caught up with the
      // highest, the request gets no answer.
      if (_floor >= _highest) return;
      SweepTowerAckG2C ack;
      // Raises the floor first, so the answer and the reward both use the new one: from floor 2,
      // with 5 as the highest, it reports 3 and gives 3 whetstones.
      ack.set_floor(++_floor);
      TowerDropItem drop = ack.add_dropitem();
      drop.set_id(kWhetstone);
      drop.set_num(_floor);
      role().give(drop.id(), drop.num());
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("towerday HIGHEST", "a new day in the tower, after a climb to that floor",
                 [this](int highest) {
                   _floor = 0;
                   // Holds the number between 0 and the count of the table's rows: -4 becomes 0,
                   // and with 50 rows 999 becomes 50.
                   _highest = std::clamp(highest, 0, ZQCsvTowerManager::Instance().getDatasCount());
                   sendInfo(true);
                 });
    terminal.add("floorwon", "the tower's floor is passed", [this] { return endFloor(true); });
    terminal.add("floorlost", "the team falls there", [this] { return endFloor(false); });
  }

  void onEnterWorld() override { sendInfo(false); }

 private:
  static constexpr int kMap = 1410, kWhetstone = 2001;

  // Asks the client's scene manager, not SampleWorld, for the map.
  static bool inTower() { return ZQSceneManager::Instance().getMapID() == kMap; }

  // Adds the rows of the whole buff table and the current choice to either answer type. It takes
  // the message by value and hands it back, so that the caller can send it in one expression.
  template <class Ack>
  Ack withBuffs(Ack ack) const {
    for (const ZQCsvTowerbuff* buff : ZQCsvTowerbuffManager::Instance().getDatas())
      ack.add_buff(buff->iIndex);
    ack.set_selbuff(_buff);
    return ack;
  }

  void sendInfo(bool newDay) const {
    SendTowerInfoNtfG2C ntf;
    ntf.mutable_towerdata().set_curfloor(_floor);
    ntf.mutable_towerdata().set_maxfloor(_highest);
    ntf.set_istodayfirst(newDay);
    send(ntf);
  }

  bool endFloor(bool won) {
    if (!inTower()) return refuse("the player isn't in the tower");
    // won counts as 1 or 0. With 3 as both floor and highest, a win makes both 4 and a loss leaves
    // them; with 7 as the highest, a win on 3 raises only the floor.
    _highest = std::max(_highest, _floor += won);
    send(SampleDungeons::endNotice(won));
    SendChallengeResultAckG2C ack;
    ack.set_result(won ? ETowerOperateResult::eTowerOperate_Success
                       : ETowerOperateResult::eTowerOperate_FailedByDead);
    ack.set_curfloor(_floor);
    ack.set_maxfloor(_highest);
    send(ack);
    return true;
  }

  // _buff is 0 until the client selects one. Neither a new day nor a lost floor clears it.
  int _floor = 0, _highest = 0, _buff = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleTower>("tower");

}  // namespace
}  // namespace zq
