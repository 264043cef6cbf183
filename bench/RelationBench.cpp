// Opening a conversation walks the history from its newest line and stops at the hundredth of its own; asking
// for the black list doesn't grow with the number of friends.
#include <benchmark/benchmark.h>

#include "Bench.h"
#include "chat/ZQChat.h"
#include "network/protocol.enums.h"
#include "relation/ZQFriend.h"
#include "relation/uifriends.h"
#include "sample/servers/SampleChat.h"
#include "sample/servers/SampleGame.h"
#include "sample/servers/SampleRelation.h"

namespace zq {
namespace {

struct Town : BenchClient {
  explicit Town(int friends) {
    SampleGame::Instance().logIn(*this, {.level = 30});
    RelationListNtfG2C list;
    for (int i = friends - 1; i >= 0; --i)
      SampleRelation::describe(list.add_relationlist(), SampleWorld::kLinnet + 10 * i)
          .set_relation(ERelationType::eRelationFriend);
    ZQFriend::Instance().onRelationListNtfG2C(list);
  }
};

// Every tenth line is hers, so the walk is a whole one. The in-memory host's drawing is part of the figure.
void RelationOpenConversation(benchmark::State& state) {
  Town town(200);
  for (int i = 0; i < 1001; ++i)
    ZQChat::Instance().onRecSayNtfG2C(
        SampleChat::lineOf(i % 10 == 1 ? SampleWorld::kLinnet : SampleWorld::kRook,
                           EChatChannel::EChatChannel_Whisper, "Seen any roses?"));
  uifriends& window = uifriends::Instance();
  for (auto _ : state) {
    window.showFriendChatByID(SampleWorld::kLinnet);
    window.SetShow(false);
  }
}
BENCHMARK(RelationOpenConversation)->Iterations(200)->Unit(benchmark::kMillisecond);

void RelationIsBlackList(benchmark::State& state) {
  Town town(static_cast<int>(state.range(0)));
  for (auto _ : state) benchmark::DoNotOptimize(ZQFriend::Instance().isBlackList(SampleWorld::kLinnet));
}
BENCHMARK(RelationIsBlackList)->Arg(2)->Arg(200)->Iterations(1'000'000);

}  // namespace
}  // namespace zq
