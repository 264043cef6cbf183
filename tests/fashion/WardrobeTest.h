// A swordsman in the town whose wardrobe the test fills, and whose requests it answers itself.
#pragma once

#include "fashion/ZQFashion.h"
#include "fashion/uifashion.h"
#include "network/protocol.enums.h"
#include "protocol/fashion_protocol.h"
#include "support/SampleGameTest.h"

namespace zq {

class WardrobeTest : public SampleGameTest {
 protected:
  // Kinds of the sample game. The robe has three dye slots, the leather one, faces none and the others two.
  enum Kind { Coat = 1101, Silk, Robe, Leather, Tail = 1201, Waves, Calm = 1301, Bold, Smile = 1401 };
  static constexpr int kWomansSilk = 2102, kMask = 3303, kNoKind = 77;
  static constexpr int kCloth = FashionPart::Fashion_Cloth, kHair = FashionPart::Fashion_Hair;
  static constexpr int kRefusal = 1000;

  struct Piece {
    int id, kind;
    std::vector<int> colors = {999, 999};
    bool worn = false, isNew = false;

    FashionData record() const {
      FashionData data;
      data.set_onlyid(id);
      data.set_itemid(kind);
      for (const int color : colors) data.add_colors(color);
      data.set_show(worn);
      if (!isNew) data.set_hit(true);
      return data;
    }
  };

  WardrobeTest() {
    logIn({.level = 30});
    server().on<FashionEquipReqC2G>([](const auto&) {});
    server().on<FashionColorReqC2G>([](const auto&) {});
    server().on<FashionDecomposeReqC2G>([](const auto&) {});
  }

  void own(const std::vector<Piece>& pieces) {
    FashionDataAckG2C all;
    for (const Piece& piece : pieces) all.add_data(piece.record());
    receive(all);
  }
  void gain(const Piece& piece) {
    FashionDataAddNtfG2C ntf;
    ntf.add_addlist(piece.record());
    receive(ntf);
  }
  void answerWorn(const std::vector<int>& ids, int result = 0) {
    FashionEquipAckG2C ack;
    ack.set_ret(result);
    for (const int id : ids) ack.add_onlyid(id);
    receive(ack);
  }
  void answerDyed(const Piece& piece, int result = 0) {
    FashionColorAckG2C ack;
    ack.set_ret(result);
    ack.mutable_data().copy(piece.record());
    receive(ack);
  }
  void answerDestroyed(int id, int result = 0) {
    FashionDecomposeAckG2C ack;
    ack.set_ret(result);
    ack.set_onlyid(id);
    receive(ack);
  }
  // What the client has sent of a kind, as text.
  template <class Message>
  static std::vector<std::string> requests() {
    std::vector<std::string> texts;
    for (const Message& message : sent<Message>()) texts.push_back(message.debugText());
    return texts;
  }

  ZQFashion& wardrobe = ZQFashion::Instance();
  uifashion& dialog = uifashion::Instance();
};

}  // namespace zq
