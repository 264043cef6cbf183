// A line into a full history costs at most 1.5 times one into an empty history, and masking with 5,000 words
// at most 5 times that with 50.
#include <benchmark/benchmark.h>

#include <random>

#include "Bench.h"
#include "chat/ZQChat.h"
#include "chat/uichatmain.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleChat.h"
#include "sample/servers/SampleGame.h"
#include "sample/servers/SampleWorld.h"
#include "support/GameTables.h"

namespace zq {
namespace {

constexpr int kLines = 1000;

// With 100 expressions, and so many words of four to nine letters.
std::string gameWith(int words) {
  std::string expressions = "iExpressionNum,strExpressionMark,strExpressionCode,strExpressionCodeSmall\n";
  for (int i = 1; i <= 100; ++i) {
    const std::string n = std::to_string(i);
    expressions += n + ",(face" + n + "),<quad name=big" + n + ">,<quad name=small" + n + ">\n";
  }
  std::string undue = "strWord\nfreegold\n";
  std::minstd_rand letters(1);
  for (int i = 1; i < words; ++i) {
    for (int length = 4 + i % 6; length > 0; --length) undue += static_cast<char>('a' + letters() % 26);
    undue += '\n';
  }
  return packTablesOverSample("game-bench-chat", {{"expression", expressions}, {"undueword", undue}});
}

struct Town : BenchClient {
  explicit Town(const std::string& game) : BenchClient(game) {
    SampleGame::Instance().logIn(*this, {.level = 30});
  }
};

RecSayNtfG2C worldLine() {
  return SampleChat::lineOf(
      SampleWorld::kLinnet, EChatChannel::EChatChannel_World,
      "Who wants my <color=#C080FFFF><a href=item:2001:77>[Riverlight Sword]</a></color>? "
      "(face17) Cheap today (face93)");
}

// The strip and the window are open; the in-memory host's drawing is part of the figure.
void ChatThousandLinesAfter(benchmark::State& state) {
  Town town(gameWith(50));
  ZQChat& chat = ZQChat::Instance();
  uichatmain::Instance().show(EChatChannel::EChatChannel_World);
  const RecSayNtfG2C line = worldLine();
  for (auto _ : state) {
    state.PauseTiming();
    chat.reset();
    for (int i = 0; i < state.range(0); ++i) chat.onRecSayNtfG2C(line);
    state.ResumeTiming();
    for (int i = 0; i < kLines; ++i) chat.onRecSayNtfG2C(line);
  }
}
BENCHMARK(ChatThousandLinesAfter)->Arg(0)->Arg(1001)->Iterations(20)->Unit(benchmark::kMillisecond);

// From the bytes of its message to its file.
void ChatVoiceOf16KB(benchmark::State& state) {
  Town town(SAMPLE_DIR);
  const RecSayNtfG2C line = worldLine();
  SampleChat::addVoice(line, 16 * 1024);
  const std::string bytes = *line.serialize();
  for (auto _ : state) {
    RecSayNtfG2C received;
    received.parse(bytes);
    ZQChat::Instance().onRecSayNtfG2C(received);
  }
  ZQChat::Instance().reset();
}
BENCHMARK(ChatVoiceOf16KB)->Iterations(200)->Unit(benchmark::kMicrosecond);

void ChatMaskingWithWords(benchmark::State& state) {
  Town town(gameWith(static_cast<int>(state.range(0))));
  const std::string text =
      "does anybody want to come along to the marsh tonight and hunt the old wolf with us";
  if (ZQChat::Instance().maskWord(text + "freegold") != text + "**")
    return state.SkipWithError("wrong words");
  for (auto _ : state) benchmark::DoNotOptimize(ZQChat::Instance().maskWord(text));
}
BENCHMARK(ChatMaskingWithWords)->Arg(50)->Arg(5000);

}  // namespace
}  // namespace zq
