// A change of map that begins after any line of a playthrough ends what was there, and nothing that has come
// since: not even when the player is called back before the other map is there. New features take part by
// themselves.
#include "WholeGameTest.h"
#include "headless/HeadlessScene.h"
#include "manor/ZQManor.h"
#include "network/ZQProtoHandler.h"
#include "protocol/ectype_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/manor_protocol.h"
#include "sample/servers/SampleWorld.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uiinquiry.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"
#include "world/uiloading.h"

namespace zq {
namespace {

constexpr int kMarsh = 2;

class MapChangeTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  static std::set<std::string> shown() {
    std::set<std::string> names;
    for (const HeadlessDialog* dialog : ui().shown()) names.insert(dialog->name);
    return names;
  }
  // What the servers have told last, told again, but for what moves the player.
  void hearAll() {
    constexpr int kMoves[] = {ChangeMapNtfG2C::kProtocol, BeginSingleEctypeAckG2C::kProtocol,
                              ManorOnEnterNtfG2C::kProtocol};
    for (const auto& [typeId, bytes] : std::map(server().latest()))
      if (!ZQProtoHandler::Instance().isOfSession(typeId) && !std::ranges::count(kMoves, typeId))
        server().sendBytes(typeId, bytes);
    client->wait(0.1);
  }
  void callAwayAndBack(const std::string& line) {
    const ZQSceneManager& scene = ZQSceneManager::Instance();
    if (scene.getSceneState() != ZQSceneManager::ESceneState::Game || !scene.bLoadFinished ||
        !server().isConnected() || ZQManor::Instance().isInHouse())  // it has its own way in
      return;
    const int map = scene.iCurMapID;
    uiinquiry::Instance().SetShow(true);
    ZQCameraManager::Instance().playAnimation("old");
    SampleWorld::Instance().changeMap(map == SampleWorld::kTown ? kMarsh : SampleWorld::kTown);
    client->wait(0.5);
    SampleWorld::Instance().changeMap(map);
    client->wait(0.1);
    server().forget();
    const std::set<std::string> before = shown();
    hearAll();
    ZQCameraManager::Instance().playAnimation("new");
    std::set<std::string> lost = shown();
    for (const std::string& name : before) lost.erase(name);
    lost.erase("uitrans");  // it ends by itself
    ASSERT_TRUE(client->waitUntil(10, [&] { return scene.bLoadFinished; })) << line;
    for (const std::string& name : shown()) lost.erase(name);
    EXPECT_EQ(lost, std::set<std::string>()) << line;
    EXPECT_FALSE(uiinquiry::Instance().IsShow()) << line;
    EXPECT_EQ(UIManager::Instance().getUIState(), UIConstants::UISTATE_VIDEO) << line;
    EXPECT_EQ(scene.iCurMapID, map) << line;
    EXPECT_EQ(HeadlessScene::Instance().sceneName(), scene.csvWorldMap->strModelPath) << line;
    EXPECT_EQ(sent<TaskChangeWorldReqC2G>().size(), 1u) << line;
    ZQCameraManager::Instance().stopAnimation();
    client->waitUntil(10, [] { return !uiloading::Instance().IsShow(); });
  }
};

TEST_P(MapChangeTest, EndsWhatWasThereAndNothingThatHasComeSince) {
  breakInto(GetParam(), 48, [this](const std::string& line) { callAwayAndBack(line); });
}

INSTANTIATE_TEST_SUITE_P(, MapChangeTest, testing::ValuesIn(storiesOfOneRole()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
