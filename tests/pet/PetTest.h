// The sample game, and a short way to pets in it.
#pragma once

#include <gmock/gmock.h>

#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"
#include "protocol/other_define_fwd.h"
#include "sample/servers/SamplePets.h"
#include "support/SampleGameTest.h"

namespace zq {

class PetTest : public SampleGameTest {
 protected:
  enum Kind { Fox = 1, Crane, Lamb, Cat, Turtle = 1003 };
  enum Item {
    Biscuit = 1001,
    Pie,
    Feast,
    BeastStone = 1011,
    RebirthPill,
    Notes,
    Fruit,
    StarFeather,
    PartingGift
  };
  enum Skill { Nip = 21001, Pounce = 21011, MarshFire, ThickFur = 21101, SharpClaws };

  static ZQPetManager& pets() { return ZQPetManager::Instance(); }
  static SamplePets& petServer() { return SamplePets::Instance(); }

  // The server's own record of a pet that the client has too. After changing it, call `update`.
  ClientPetData givePet(const SamplePets::Recipe& recipe = {}) {
    const ClientPetData pet = petServer().make(recipe);
    petServer().add(pet);
    settle();
    return pet;
  }
  void update(const ClientPetData& pet) {
    petServer().report(pet);
    settle();
  }
  void sendToBattle(const ClientPetData& pet) {
    pets().reqSetBattle(pet.dbid());
    settle();
  }
  void giveItem(int item, int count) {
    role().give(item, count);
    settle();
  }
  // Sockets count from 1.
  static void setSocket(const ClientPetData& pet, int socket, int skill, int level,
                        int state = EPetSocketState::ePetSocket_Open) {
    PetSkillInfo info = pet.skillinfo()[socket - 1];
    info.set_socketstate(state);
    info.set_skillid(skill);
    info.set_skilllevel(level);
  }
};

}  // namespace zq
