// What the runtime adds to the callbacks that it runs. Each figure is compared with calling the same
// callbacks from a plain vector in the same run: "times" must stay below 3, and "allocations" at 0.
#include <benchmark/benchmark.h>

#include <chrono>
#include <cstdlib>
#include <functional>
#include <memory>
#include <new>
#include <vector>

#include "Bench.h"
#include "common/TimerManager.h"
#include "core/ZQEventManager.h"

namespace zq {
namespace {

constexpr int kTimers = 10000;
constexpr int kEvents = 1000;
constexpr int kListeners = 10;

double seconds(auto&& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Both sides take turns, so that a busy machine slows them alike.
void compare(benchmark::State& state, auto&& measured, auto&& plain) {
  for (int warm = 0; warm < 10; ++warm) measured(), plain();
  double measuredTime = 0, plainTime = 0;
  const std::int64_t before = allocations;
  for (auto _ : state) {
    const double time = seconds(measured);
    state.SetIterationTime(time);
    measuredTime += time;
    plainTime += seconds(plain);
  }
  state.counters["allocations"] = static_cast<double>(allocations - before);
  state.counters["times"] = measuredTime / plainTime;
}

void TimerPass(benchmark::State& state) {
  singletons::destroyAll();
  std::int64_t calls = 0;
  std::vector<std::function<void()>> plain;
  for (int i = 0; i < kTimers; ++i) {
    const auto call = [&calls, i] { calls += i; };
    TimerManager::Instance().addTimer(call, 0.01, true);
    plain.emplace_back(call);
  }
  compare(
      state, [] { TimerManager::Instance().update(0.011); },
      [&] {
        for (const auto& call : plain) call();
      });
  benchmark::DoNotOptimize(calls);
  singletons::destroyAll();
}
BENCHMARK(TimerPass)->UseManualTime();

void PostAndDispatchEvents(benchmark::State& state) {
  singletons::destroyAll();
  std::int64_t heard = 0;
  std::vector<std::function<void(const ZQEvent&)>> plain;
  std::vector<std::unique_ptr<EventListener>> listeners;
  for (int i = 0; i < kListeners; ++i) {
    const auto call = [&heard, i](const ZQEvent& event) { heard += event.eEventConstants + i; };
    listeners.push_back(std::make_unique<EventListener>(call));
    ZQEventManager::Instance().addEventListener(ZQEventConstants::Money, *listeners.back());
    plain.emplace_back(call);
  }
  compare(
      state,
      [] {
        for (int i = 0; i < kEvents; ++i) ZQEventManager::Instance().postEasyEvent(ZQEventConstants::Money);
        ZQEventManager::Instance().update();
      },
      [&] {
        for (int i = 0; i < kEvents; ++i) {
          const ZQEvent event{ZQEventConstants::Money};
          for (const auto& call : plain) call(event);
        }
      });
  benchmark::DoNotOptimize(heard);
  listeners.clear();
  singletons::destroyAll();
}
BENCHMARK(PostAndDispatchEvents)->UseManualTime();

}  // namespace
}  // namespace zq

void* operator new(std::size_t size) {
  ++zq::allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
