// One feature's part of the sample game's servers: a stand-in that keeps the least state that makes a
// player's story true. It lives in a file of its own, and joins the others there:
//
//   class SamplePets final : public SampleFeature, public Singleton<SamplePets> { ... };
//   const SampleFeature::Entry entry = SampleFeature::enter<SamplePets>("pet");
#pragma once

#include <functional>
#include <span>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "headless/HeadlessServer.h"
#include "headless/Terminal.h"
#include "protocol/item_define_fwd.h"
#include "sample/servers/SampleRole.h"

namespace zq {

class RoleData;

class SampleFeature {
 public:
  // Says what it answers, with `on`.
  virtual void serve() {}
  // Its lines are taken while the player is in the world.
  virtual void addLines(Terminal& terminal) {}

  // ---- what happens to the role
  // Before the answer that puts it into the world, and after.
  virtual void fillRole(RoleData& data) {}
  virtual void onEnterWorld() {}
  // The client has loaded this map.
  virtual void onEnterMap(int map) {}
  virtual void onLevelChange() {}
  // True when the feature takes the gain for itself: a currency of its own, or what doesn't pile up in the
  // bag.
  virtual bool onGive(int item, std::int64_t count, int reason) { return false; }
  // The stacks as they are now; one that is gone has the count 0.
  virtual void onBagChange(const std::vector<ItemData>& stacks, int reason) {}
  // The currency is named by its item id.
  virtual void onPurseChange(int currency, int reason) {}

  struct Entry {
    std::string_view name;
    SampleFeature& (*instance)();
    void (*forget)();  // all that it knows of the role
  };
  template <class Feature>
  static Entry enter(std::string_view name) {
    return enter({name, []() -> SampleFeature& { return Feature::Instance(); }, Feature::renew});
  }
  // In the order of their names.
  static std::span<const Entry> all();

 protected:
  ~SampleFeature() = default;

  static SampleRole& role() { return SampleRole::Instance(); }
  // on([](const PingReqC2G& req) { ... }); a request has one answerer, the last.
  template <class Answer>
  static void on(Answer answer) {
    HeadlessServer::Instance().on(std::function(std::move(answer)));
  }
  static void send(const Record& message, double seconds = 0) {
    HeadlessServer::Instance().send(message, seconds);
  }
  // For a line that can't be carried out.
  static bool refuse(std::string reason) { return Terminal::Instance().refuse(std::move(reason)); }

 private:
  static Entry enter(Entry entry);
};

}  // namespace zq
