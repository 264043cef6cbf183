// The bag with 200 stacks. A frame with 10 offers allocates nothing, and lookups cost what they do with 20.
#include <benchmark/benchmark.h>

#include "Bench.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQPackageMain.h"
#include "item/uipackage.h"
#include "item/uiquickuse.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleGame.h"

namespace zq {
namespace {

// Of the sample game.
constexpr int kWornSword = 10001, kBetterSword = 10004;
constexpr int kStock[] = {101, 103, 201, 202, 211, 212, 221, 313, 10401, 10501};
// Above the 32-bit range, so the lookups work with guids that need all of their 64-bit type.
constexpr std::uint64_t kFirstGuid = std::uint64_t{5} << 32;

ZQPackageMain& bag() { return ZQPackageMain::Instance(); }

// A number of -1 is fine: the unsigned sum wraps to the guid just below the first, which no stack
// in the bag has.
ItemData stack(int number, int item, int count) {
  ItemData data;
  data.set_guid(UInt64(kFirstGuid + number));
  data.set_itemid(item);
  data.set_itemnum(count);
  return data;
}

// The ten items repeat, so stack 23 holds kStock[3], and 200 stacks hold each item 20 times. The
// number must not be negative here, as it becomes an index.
ItemData stock(int number, int count) { return stack(number, kStock[number % std::size(kStock)], count); }

// Logs in first and then sends the whole bag, so the stacks given here come after whatever the
// log-in brings.
struct Stocked : BenchClient {
  explicit Stocked(int stacks) {
    SampleGame::Instance().logIn(*this, {.level = 60});
    AllBagItemAckG2C all;
    all.set_playerenabled(stacks);
    for (int i = 0; i < stacks; ++i) all.add_item(stock(i, 5));
    bag().onAllBagItemAckG2C(all);
  }
};

void BagFrameWithTenOffers(benchmark::State& state) {
  // Leaves room in the count for the ten swords below, which make it 200 stacks.
  Stocked game(190);
  EquipInfoNtfG2C worn;
  // The worn sword has to be there before the better ones arrive, since they are offers only in
  // comparison with it.
  worn.add_equis(stack(-1, kWornSword, 1));
  ZQEquipMain::Instance().onEquipInfoNtfG2C(worn);
  ItemChangeAckG2C gains;
  for (int i = 190; i < 200; ++i) gains.add_changeitem(stack(i, kBetterSword, 1));
  bag().onItemChangeAckG2C(gains);
  game.wait(1);
  // Without an offer the frame would have nothing to do, and zero allocations would prove nothing.
  if (!uiquickuse::Instance().IsShow()) return state.SkipWithError("nothing is on offer");
  std::int64_t made = 0;
  for (auto _ : state) {
    // Only the bag's own update is counted, summed over all rounds.
    const std::int64_t before = allocations;
    bag().update(kFrame);
    made += allocations - before;
  }
  state.counters["allocations"] = static_cast<double>(made);
}
BENCHMARK(BagFrameWithTenOffers);

// Every second change is a gain, which is announced. The in-memory host's drawing is part of the figure.
void BagChangeOfFiftyStacks(benchmark::State& state) {
  Stocked game(200);
  uipackage::Instance().show();
  if (!uipackage::Instance().IsShow()) return state.SkipWithError("the bag isn't open");
  // Both messages name the same 50 stacks, every fourth of 200, with 6 and with 5 pieces. The bag
  // starts with 5, so taking them in turn makes each one a real change: first a gain, then a loss.
  ItemChangeAckG2C changes[2];
  for (int i = 0; i < 200; i += 4) {
    changes[0].add_changeitem(stock(i, 6));
    changes[1].add_changeitem(stock(i, 5));
  }
  int turn = 0;
  for (auto _ : state) {
    bag().onItemChangeAckG2C(changes[turn++ % 2]);
    // The announcements are thrown away and a frame is run outside the measured time, so they
    // don't pile up from round to round.
    state.PauseTiming();
    bag().listFlyItems.clear();
    game.frame();
    state.ResumeTiming();
  }
}
// An even number of rounds keeps gains and losses at 200 each.
BENCHMARK(BagChangeOfFiftyStacks)->Iterations(400)->Unit(benchmark::kMicrosecond);

void BagCountByItem(benchmark::State& state) {
  Stocked game(static_cast<int>(state.range(0)));
  std::size_t i = 0;
  // Goes round the ten items, all of them in the bag: each has 2 stacks of 20, or 20 of 200.
  for (auto _ : state) benchmark::DoNotOptimize(bag().getItemNumber(kStock[i++ % std::size(kStock)]));
}
BENCHMARK(BagCountByItem)->Arg(20)->Arg(200);

void BagLookupByGuid(benchmark::State& state) {
  const int stacks = static_cast<int>(state.range(0));
  Stocked game(stacks);
  int i = 0;
  // Steps of 7 share no factor with 20 or 200, so the lookups reach every stack before they
  // repeat: 7, 14, 1, 8 and so on with 20 stacks.
  for (auto _ : state)
    benchmark::DoNotOptimize(bag().getItemByOnlyId(UInt64(kFirstGuid + (i = (i + 7) % stacks))));
}
BENCHMARK(BagLookupByGuid)->Arg(20)->Arg(200);

}  // namespace
}  // namespace zq
