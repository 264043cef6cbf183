// Each figure has the library's own beside it: the ratio is what counts.
#include <benchmark/benchmark.h>
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>

#include "Bench.h"
#include "network/ZQProtoHandler.h"
#include "network/ZQProtoRegister.h"
#include "protocol/gameworld_protocol.h"

namespace zq {
namespace {

namespace pb = google::protobuf;

// The library alone, reading the same schemas.
struct Library {
  Library() : importer(&tree, nullptr) { tree.MapPath("", SAMPLE_DIR "gameconfig/drov/protobuf/protos"); }
  const pb::Message& prototype(const std::string& name) {
    return *factory.GetPrototype(importer.Import("gameworld_protocol.proto")->FindMessageTypeByName(name));
  }
  pb::compiler::DiskSourceTree tree;
  pb::compiler::Importer importer;
  pb::DynamicMessageFactory factory;
};

std::string sightOfThirty() {
  EnterSightNtfG2C sight;
  for (int i = 1; i <= 30; ++i) {
    SnapShotPlayerData player = sight.add_playerinfo();
    SnapShotFighterData fighter = player.mutable_fighterdata();
    SnapShotCharacterData character = fighter.mutable_characterdata();
    character.set_id(Int64(0, i));
    character.set_name("player " + std::to_string(i));
    character.set_posx(i);
    character.set_posy(i);
    fighter.set_level(i);
    fighter.set_hp(i);
    fighter.set_hpmax(i);
    fighter.set_movespeed(i);
    fighter.set_attackspeed(i);
    fighter.set_factionid(i);
    player.set_profession(i);
    player.set_sex(i);
    player.mutable_avatar().set_weapon(i);
    player.mutable_titleinfo().set_leagueid(i);
    player.mutable_titleinfo().set_leaguename("league");
    player.mutable_honor().set_honorid(i);
    player.set_pvpfaction(i);
  }
  return sight.serialize().value();
}

void BM_SightByTheLibrary(benchmark::State& state) {
  const BenchClient client;
  const std::string bytes = sightOfThirty();
  Library library;
  const pb::Message& prototype = library.prototype("EnterSightNtfG2C");
  for (auto _ : state) {
    std::unique_ptr<pb::Message> message(prototype.New());
    benchmark::DoNotOptimize(message->ParseFromString(bytes));
  }
}
BENCHMARK(BM_SightByTheLibrary);

// What receive does up to the call of the handler, which is the feature's own cost.
void BM_SightToItsHandler(benchmark::State& state) {
  const BenchClient client;
  const std::string bytes = sightOfThirty();
  for (auto _ : state) {
    benchmark::DoNotOptimize(ZQProtoHandler::Instance().getFunc(EnterSightNtfG2C::kProtocol));
    Record message = ZQProtoRegister::getProto(EnterSightNtfG2C::kProtocol);
    benchmark::DoNotOptimize(message.parse(bytes));
  }
}
BENCHMARK(BM_SightToItsHandler);

void BM_FieldByTheLibrary(benchmark::State& state) {
  Library library;
  std::unique_ptr<pb::Message> message(library.prototype("SwitchMapReqC2G").New());
  const auto* field = message->GetDescriptor()->FindFieldByName("serverid");
  const pb::Reflection* reflection = message->GetReflection();
  reflection->SetInt32(message.get(), field, 7);
  for (auto _ : state) benchmark::DoNotOptimize(reflection->GetInt32(*message, field));
}
BENCHMARK(BM_FieldByTheLibrary);

void BM_Field(benchmark::State& state) {
  const BenchClient client;
  SwitchMapReqC2G message;
  message.set_serverid(7);
  for (auto _ : state) benchmark::DoNotOptimize(message.serverid());
}
BENCHMARK(BM_Field);

}  // namespace
}  // namespace zq
