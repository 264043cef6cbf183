/*
 * Pins down what clearing does to records: other fields keep their values, and a handle taken from
 * a list can still be read and added again afterwards.
 */
#include "protocol/gameworld_protocol.h"
#include "support/ClientTest.h"

namespace zq {

using RecordTest = ClientTest;

TEST_F(RecordTest, ClearingAFieldLeavesTheOthers) {
  ExitSightNtfG2C exit;
  exit.add_charid(Int64(5));
  exit.add_manorid(6);
  exit.clear_charid();
  EXPECT_EQ(exit.debugText(), "manorid: 6");

  PlayerAvatar avatar;
  avatar.set_weapon(3);
  avatar.set_emotion(4);
  avatar.mutable_cloth();
  avatar.clear_weapon();
  avatar.clear_cloth();
  EXPECT_EQ(avatar.debugText(), "emotion: 4");
  // On a handle without a record the clearing has to do nothing; returning is the whole check.
  PlayerAvatar(noRecord).clear_cloth();
}

TEST_F(RecordTest, AHandleOutlivesTheClearingOfItsList) {
  EnterSightNtfG2C sight;
  SnapShotMonsterData first = sight.add_monsterinfo();
  first.set_monsterid(7);
  sight.clear_monsterinfo();
  sight.add_monsterinfo().set_monsterid(8);
  EXPECT_EQ(first.monsterid(), 7);
  sight.add_monsterinfo(first);
  EXPECT_EQ(sight.debugText(), "monsterinfo { monsterid: 8 } monsterinfo { monsterid: 7 }");
}

}  // namespace zq
