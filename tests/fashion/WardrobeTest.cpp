/*
 * Tests the wardrobe's data without its dialog: order, attribute marks, scores, dye colours, the
 * badge and what the role wears. Pieces enter through own as a full list or through gain one by
 * one, and the answer helpers play the server. Each test then reads the wardrobe or the town's
 * main actor. Bad ids, unknown kinds and refusals are mixed in with good data, because they must
 * leave the rest untouched.
 */
#include "fashion/WardrobeTest.h"

#include <gmock/gmock.h>

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "headless/HeadlessActors.h"
#include "shared/ZQRPManager.h"

namespace zq {

using testing::ElementsAre;

namespace {

TEST_F(WardrobeTest, ListsByPriorityAndMarksAsManyAsTheVipLevelAllows) {
  own({{9, Robe}, {8, Silk}, {3, Silk}, {5, Coat}, {6, kWomansSilk}, {7, kNoKind}, {4, Tail}});
  // A plus marks a piece whose attributes count. Level 0 allows one, level 2 three and level 3 all
  // four here, while 50 gives one again. The order is by kind and then by id, whatever order the
  // server sent, and the other sex's silk, the unknown kind and the hair are left out.
  const std::pair<int, const char*> cases[] = {
      {0, "5+ 3 8 9 "}, {2, "5+ 3+ 8+ 9 "}, {3, "5+ 3+ 8+ 9+ "}, {50, "5+ 3 8 9 "}};
  for (const auto& [vip, expected] : cases) {
    ZQActorMain::Instance().setVIPLevel(vip);
    std::string listed;
    for (const ZQFashionData* piece : wardrobe.getDataListByFuncType(kCloth))
      listed += std::to_string(piece->nOnlyID) + (piece->bAddAttr ? "+ " : " ");
    EXPECT_EQ(listed, expected) << "VIP " << vip;
  }
  EXPECT_EQ(wardrobe.getFashionSumScore(), 80 + 40 + 10 + 40 + 5) << "copies count once, the other sex's too";
  // Piece 3 has a second copy, 9 is the only one of its kind, and 99 isn't owned.
  EXPECT_EQ(std::tuple(wardrobe.canDestroy(3), wardrobe.canDestroy(9), wardrobe.canDestroy(99)),
            std::tuple(true, false, false));
  EXPECT_FALSE(wardrobe.existFashionData(kNoKind));

  // An empty list has to clear everything held before.
  own({});
  EXPECT_FALSE(wardrobe.existFashionData(Silk));
  EXPECT_FALSE(wardrobe.getPreviewCsvList(FashionPart::Fashion_Max + 1));
}

TEST_F(WardrobeTest, ColoursOutsideTheDyesAreAbsent) {
  const auto* dyes = ZQCsvDyeskinconfigManager::Instance().getDataByName("dyes_robe");
  EXPECT_EQ(ZQFashion::getDyeColor(dyes, 3, 2), "0xAED6F1FF");
  // Undyed needs no dye table and no valid slot, so it works even with null and slot 4.
  EXPECT_EQ(ZQFashion::getDyeColor(nullptr, 4, 999), "0x00000000");
  // Slots 0 and 4 lie outside the robe's three, -1 and 0 are no dyes, and slot 3 has a dye 2 but
  // no dye 3.
  for (const auto& [slot, color] : {std::pair(0, 1), {4, 1}, {1, -1}, {1, 0}, {3, 3}})
    EXPECT_EQ(ZQFashion::getDyeColor(dyes, slot, color), std::nullopt) << slot << ", " << color;
  EXPECT_EQ(ZQFashion::getDyePartNum(ZQCsvFashionManager::Instance().getDataByID(Calm)), 0);
}

TEST_F(WardrobeTest, TheBadgeFollowsThePiecesThatCanBeLookedAt) {
  const auto lit = [] {
    // Refreshes the badges first, so the check doesn't read an old state.
    ZQRPManager::Instance().updateRP(true);
    return ZQRPManager::Instance().checkRP(RPSystem::Fashion);
  };
  own({{1, Tail}, {2, kWomansSilk, {}, false, true}, {3, kNoKind, {}, false, true}});
  EXPECT_FALSE(lit());

  gain({4, kMask, {}, false, true});
  EXPECT_TRUE(toast("New in your wardrobe: Lantern Mask"));
  EXPECT_TRUE(lit());
  EXPECT_EQ(std::pair(wardrobe.getRedPoint(FashionPart::Fashion_Face), wardrobe.getRedPoint(kHair)),
            std::pair(true, false));
  // The first look reports the piece and returns true; the second finds nothing new and sends
  // nothing.
  EXPECT_TRUE(wardrobe.reqHitNewFahion(4));
  EXPECT_FALSE(wardrobe.reqHitNewFahion(4));
  EXPECT_THAT(requests<HitOneFashionReqC2G>(), ElementsAre("onlyid: 4"));
  EXPECT_FALSE(lit());

  gain({1, Silk, {}, false, true});
  EXPECT_EQ(wardrobe.getDataByOnlyID(1)->nItemID, Tail) << "an id that is owned already";
  gain({5, Tail, {}, false, true});
  EXPECT_TRUE(lit());
  // Destroying the only new piece has to put the badge out, though it was never looked at.
  answerDestroyed(5);
  EXPECT_FALSE(lit());
}

TEST_F(WardrobeTest, TheRoleWearsWhatTheServerLists) {
  own({{1, Coat, {999, 999}, true}, {2, Silk, {2, 4}}, {3, Tail}, {4, Smile, {}}, {5, kNoKind}});
  HeadlessActor& role = *HeadlessActors::Instance().main();
  // Piece 5 is of an unknown kind and 99 isn't owned; neither may stop the others from being put
  // on.
  answerWorn({2, 3, 4, 5, 99});
  EXPECT_EQ(std::tuple(role.parts[ZQAvatarPart::Armour], role.parts[ZQAvatarPart::Hair], role.emotion),
            std::tuple("fashion_1102", "fashion_1201", "fashion_1401"));
  EXPECT_EQ((role.colors[{ZQAvatarPart::Armour, 2}]), "0xF4D03FFF");
  EXPECT_EQ(logged("fashion: "), 1) << "a desktop prints the look";

  answerWorn({1});
  EXPECT_EQ(std::pair(wardrobe.getEquipFashion(kCloth), wardrobe.getEquipFashion(kHair)), std::pair(1, 0));
  EXPECT_EQ(role.parts[ZQAvatarPart::Hair], "fashion_1201") << "a part that isn't listed keeps its look";

  // Piece 2 is owned but no longer worn, so its new colours must not reach the role. The same
  // answer for the worn coat does, and dye 3 appears in slot 1.
  answerDyed({2, Silk, {5, 5}});
  EXPECT_EQ((role.colors[{ZQAvatarPart::Armour, 1}]), "0x00000000") << "that one isn't worn";
  answerDyed({1, Coat, {3, 999}, true});
  EXPECT_EQ((role.colors[{ZQAvatarPart::Armour, 1}]), "0x239B56FF");
}

TEST_F(WardrobeTest, RefusalsAndUnknownPiecesChangeNothing) {
  own({{1, Coat, {1, 2}, true}, {2, Coat}});
  answerWorn({2}, kRefusal);
  EXPECT_TRUE(toast(ZQCommon::getSysErrorText(kRefusal)));
  answerDyed({1, Coat, {3, 3}}, kRefusal);
  answerDestroyed(2, kRefusal);
  // These two succeed by their result but name a piece that isn't owned. Each logs one line, which
  // makes the two counted below; the refusals above add none.
  answerDyed({99, Silk});
  answerDestroyed(99);
  EXPECT_EQ(wardrobe.getEquipFashion(kCloth), 1);
  EXPECT_THAT(wardrobe.getDataByOnlyID(1)->listIColor, ElementsAre(1, 2));
  EXPECT_EQ(wardrobe.getDataListByFuncType(kCloth).size(), 2);
  EXPECT_EQ(logged("the wardrobe holds no piece 99"), 2);
}

}  // namespace
}  // namespace zq
