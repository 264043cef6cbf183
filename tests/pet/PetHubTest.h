// The hub and its dialogs over a roster that the test itself sends. No request gets an answer.
#pragma once

#include <gmock/gmock.h>

#include "network/protocol.enums.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "protocol/pet_protocol.h"
#include "support/Bag.h"
#include "support/SampleGameTest.h"

namespace zq {

// Fixture with a player of level 30. A test calls own() before it opens the hub, then update() or
// release() to change the roster; each hands the client a finished message, as if the server had
// sent it.
class PetHubTest : public SampleGameTest {
 protected:
  static constexpr int kFox = 1, kCrane = 2, kTurtle = 1003;
  static constexpr int kPounce = 21011, kFire = 21012, kFur = 21101;
  static constexpr int kNotes = 1013, kFruit = 1014, kGift = 1016;

  struct Socket {
    int skill = 0, level = 0;
    bool open = true;
  };
  struct Pet {
    int id = 1, kind = kFox;
    std::string name = "Ash";
    int seniority = 2, level = 12, star = 3, strength = 0, fruitStep = 0;
    bool fights = false;
    std::vector<Socket> sockets = {};
  };

  PetHubTest() {
    logIn({.level = 30});
    // Keeps the sample server from answering, since its answers would change a roster that it
    // knows nothing of.
    leaveUnanswered<SetBattleReqC2G, CallBackReqC2G, RemovePetReqC2G, PetChangeNameReqC2G, OpenPetHoleC2G,
                    UsePetFruitReqC2G, LevelUpPetSkillReqC2G, LearnPetSkillReqC2G>();
    settle();
  }

  // Beyond 32 bits, and beyond what a double holds.
  static UInt64 dbid(int id) { return UInt64(0x71000000u, id); }
  // An attribute's value is 100 more than its number.
  static void describe(ClientPetData record, const Pet& pet) {
    // The record is a handle: though passed by value, it writes into the message that it was added
    // to.
    record.set_dbid(dbid(pet.id));
    record.set_petid(pet.kind);
    record.set_name(pet.name);
    record.set_seniority(pet.seniority);
    record.set_level(pet.level);
    record.set_star(pet.star);
    record.set_strengthlvl(pet.strength);
    record.set_fruitstep(pet.fruitStep);
    record.set_position(pet.fights ? EPetPosition::ePetPos_Battle : EPetPosition::ePetPos_Default);
    record.set_quality(3);
    record.set_nature(2);
    record.set_petpower(4321);
    record.set_growthvalue(987);
    record.set_exp(130);
    record.set_hp(75);
    // Counts down, so the attributes arrive in falling order and a reader that goes by position
    // instead of type shows wrong values.
    for (int type = ECharAttr::CharAttr_KnockdownResistance; type > 0; --type) {
      PetAttrData attribute = record.add_attrdata();
      attribute.set_attrtype(type);
      // Type 5 would get 105. The maximum of HP is 300 instead, which makes the 75 above a quarter
      // of it.
      attribute.set_attrvalue(type == ECharAttr::CharAttr_MaxHP ? 300 : 100 + type);
    }
    for (const Socket& socket : pet.sockets) {
      PetSkillInfo info = record.add_skillinfo();
      // A closed socket has state 0 but still carries its skill and level.
      info.set_socketstate(socket.open ? EPetSocketState::ePetSocket_Open : 0);
      info.set_skillid(socket.skill);
      info.set_skilllevel(socket.level);
    }
  }
  // Sends the whole roster at once. The places include those taken by pets: two pets and three
  // places leave one open.
  void own(const std::vector<Pet>& pets, int places = 4) {
    PetListAckG2C list;
    for (const Pet& pet : pets) describe(list.add_petdata(), pet);
    list.set_availableholenum(places);
    receive(list);
  }
  void update(const Pet& pet) {
    UpdatePetAckG2C message;
    describe(message.add_petlist(), pet);
    receive(message);
  }
  // Reports a success that no request came before, so the pet leaves without a tap or a question.
  void release(int id) {
    RemovePetAckG2C message;
    message.set_result(EPetRemoveResult::ePetRemove_Success);
    message.set_dbid(dbid(id));
    receive(message);
  }

  static uipetmain& hub() { return uipetmain::Instance(); }
  // Rows count from 0, in the order in which own() lists the pets.
  static std::string slot(int row, const std::string& child) {
    return "content_petlist/" + std::to_string(row) + "/" + child;
  }
  void select(int row) { play("toggle uipetmain " + slot(row, "toggle_select") + " on"); }
  // "**-" for three places of which two are lit.
  static std::string stars(const std::string& dialog) {
    std::string row;
    // Reads the lit image of each place, so the length of the result is the number of places and
    // not of stars.
    for (const auto& place : control(dialog, "uilist_star").items())
      row += place->FindChild("image_star")->IsActive() ? '*' : '-';
    return row;
  }

 private:
};

}  // namespace zq
