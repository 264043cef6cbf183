/*
 * Sends drop notices to the drop manager and inspects the pieces that then lie in the headless
 * world. The helper drop builds a notice, clears what lay there before and returns the new pieces
 * in the order of their keys. The tests then check number, order, labels, life time and spread.
 */
#include "core/ZQConfig.h"
#include "headless/HeadlessDrops.h"
#include "support/ClientTest.h"
#include "support/GameTables.h"
#include "world/ZQDropManager.h"

namespace zq {
namespace {

class DropTest : public ClientTest {
 protected:
  DropTest() {
    static const std::string game =
        packTables("drop-tables", {{"item/item",
                                    "iItemID,strType,strName,strDropModel,iQuality\n"
                                    "3,virtual,Gold,gold,2\n"
                                    "100,other,Herb,drop/herb,2\n"}});
    start(game);
    // Gives the started client a second to run before the first notice comes.
    client->wait(1);
  }
  // Items as id, count and pieces.
  std::vector<HostDrop> drop(int coins, int piles, std::vector<std::array<int, 3>> items = {}) {
    DropItemsNtfG2C notice;
    notice.set_roleid(Int64(9));
    notice.set_posx(10);
    notice.set_posy(20);
    notice.set_coinnum(coins);
    notice.set_coinsplitnum(piles);
    for (const auto& [id, count, pieces] : items) {
      DropItemData item = notice.add_dropitem();
      item.set_itemid(id);
      item.set_itemnum(count);
      item.set_splitnum(pieces);
    }
    lying().clear();
    ZQDropManager::Instance().onDropItemsNtfG2C(notice);
    std::vector<HostDrop> drops;
    for (const auto& entry : lying()) drops.push_back(entry.second);
    return drops;
  }
  static std::map<int, HostDrop>& lying() { return HeadlessDrops::Instance().lying; }
};

TEST_F(DropTest, CoinsComeFirstAndEachPieceAStepLater) {
  // Three piles of coins come first, 100 / 3 giving 33 each. Item 3 asks for 0 pieces but gets
  // one, the unknown 4711 gets none, and 100 gets two: 3 + 1 + 2 = 6. The unknown item uses up no
  // delay step either.
  const auto drops = drop(100, 3, {{3, 1, 0}, {4711, 1, 1}, {100, 2, 2}});
  ASSERT_EQ(drops.size(), 6);
  const double step = ZQConfig::Instance().fDropItemDelay;
  for (std::size_t i = 0; i < drops.size(); ++i) {
    EXPECT_EQ(drops[i].owner, 9);
    EXPECT_EQ(drops[i].start, (ZQVector2{10, 20}));
    EXPECT_DOUBLE_EQ(drops[i].delay, step * i);
  }
  EXPECT_EQ(drops[0].label, "33 coins");
  EXPECT_EQ(drops[3].kind, HostDrop::OnlyModel);
  EXPECT_EQ(drops[3].model, "effect/common_gold_coin2.bundle");
  EXPECT_EQ(drops[4].kind, HostDrop::AsTexture);
  EXPECT_EQ(drops[4].model, "drop/herb");
  // Nothing stays for ever.
  client->wait(ZQConfig::Instance().fDropItemLife + 1);
  EXPECT_TRUE(lying().empty());
}

TEST_F(DropTest, CountsAndLabelsFollowTheNotice) {
  EXPECT_TRUE(drop(0, 0).empty());
  // Coins without piles drop nothing.
  EXPECT_TRUE(drop(50, 0).empty());
  // Five coins in ten piles would be less than one each, so the label is raised to 1 and all ten
  // piles still drop.
  const auto poor = drop(5, 10);
  EXPECT_EQ(poor.size(), 10);
  EXPECT_EQ(poor[0].label, "1 coins");
  // More pieces than items: the notice is wrong from there on.
  EXPECT_EQ(drop(10, 1, {{100, 1, 1}, {100, 2, 3}, {100, 1, 1}}).size(), 2);
  // Huge counts from a notice must be capped, here at no more than 200 pieces, or the client would
  // try to create billions.
  EXPECT_LE(drop(2'000'000'000, 2'000'000'000, {{100, 2'000'000'000, 2'000'000'000}}).size(), 200);
}

TEST_F(DropTest, MorePiecesLieFurtherApart) {
  // Targets vary, so forty drops are sampled and the largest distance is taken. With at least 400
  // pieces it comes close to the limit.
  const auto furthest = [this](int piles) {
    double distance = 0;
    for (int i = 0; i < 40; ++i)
      for (const HostDrop& piece : drop(1, piles))
        distance = std::max(distance, (piece.target - piece.start).length());
    return distance;
  };
  // The radius grows in steps of five pieces: up to 10 it is 2.5, from 11 to 15 it is 3, and 16
  // gives 3.5. The lower bound of 0.4 below shows that the area is really used.
  for (const auto& [piles, radius] : {std::pair(10, 2.5), {11, 3.0}, {15, 3.0}, {16, 3.5}}) {
    const double distance = furthest(piles);
    EXPECT_LT(distance, radius);
    EXPECT_GT(distance, radius - 0.4);
  }
}

}  // namespace
}  // namespace zq
