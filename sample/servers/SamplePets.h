// The sample role's pets: the roster, the one that fights, and how they grow. Nothing here is left to chance.
#pragma once

#include <optional>
#include <vector>

#include "protocol/pet_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SamplePets final : public SampleFeature, public Singleton<SamplePets> {
 public:
  struct Recipe {
    int kind = 1, level = 1, seniority = 1, stars = 1;
  };

  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;
  bool onGive(int item, std::int64_t count, int reason) override;

  // One that is in no roster yet, with a dbid of its own. It knows the first skill of its kind, and has two
  // more sockets open.
  ClientPetData make(const Recipe& recipe);
  // These two tell the client.
  void add(const ClientPetData& pet);
  // After a change to the record; its attributes and power are worked out anew.
  void report(ClientPetData pet);
  // Empty when the role has none with this dbid.
  ClientPetData find(const UInt64& dbid) const;
  bool hasRoom() const { return std::ssize(pets) < holes; }
  // The reason is of EPetCallBackReason. False when no pet fights.
  bool callBack(int reason);

  std::vector<ClientPetData> pets;
  int holes = 4;
  bool lucky = true;                       // whether strengthening works
  std::optional<ClientPetData> candidate;  // of the last rebirth
  std::int64_t actor = 6000;               // the battle pet's id; each time it comes out it has the next

 private:
  // Answers with what `act` gives for the pet of the request, and then reports the pet.
  template <class Request, class Ack, class Act>
  void onRaise(int noPet, Act act);
  ClientPetData fighter() const;
  void showFighter();
  void hideFighter();
  void setBattle(const UInt64& dbid);
  void release(const UInt64& dbid);
  void rename(const PetChangeNameReqC2G& req);
  bool feed(ClientPetData pet, int item);
  void reportMeal(const ClientPetData& pet);
  void rebirth(const RebirthPetReqC2G& req);
  void applyRebirth();

  bool _rescue = false;
  std::uint64_t _lastDBID = std::uint64_t{9} << 32;
};

}  // namespace zq
