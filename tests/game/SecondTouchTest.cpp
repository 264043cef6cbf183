// On a slow connection players touch again before the answer comes. In any playthrough, such a touch costs
// nothing, but for the few that each take one more piece. New features take part by themselves.
#include "WholeGameTest.h"
#include "core/ZQConstants.h"
#include "network/RecordTypes.h"
#include "network/ZQProtoRegister.h"
#include "protocol/activity_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/partner_protocol.h"
#include "protocol/pet_protocol.h"
#include "protocol/player_protocol.h"
#include "support/Stories.h"

namespace zq {
namespace {

constexpr int kByThePiece[] = {
    AddFireReqC2G::kProtocol,       AddMultipleExpReqC2G::kProtocol,    GemUpReqC2G::kProtocol,
    PartnerAddExpReqC2G::kProtocol, RecycleItemChangeReqC2G::kProtocol, UseItemReqC2G::kProtocol,
    UsePetExpItemReqC2G::kProtocol,
};

class SecondTouchTest : public WholeGameTest, public testing::WithParamInterface<std::string> {
 protected:
  using Belongings = std::map<int, std::int64_t>;  // by item id

  static Belongings belongings() {
    Belongings all;
    for (const int item : {ZQConstants::MoneyItemID, ZQConstants::GoldItemID, ZQConstants::LockGoldItemID})
      all[item] = role().count(item);
    for (const ItemData& stack : role().bag) all[stack.itemid()] += stack.itemnum();
    return all;
  }

  void onHandled(const Record& request) {
    const Belongings before = std::exchange(_belongings, belongings());
    const bool costs = std::ranges::any_of(
        before, [&](const auto& owned) { return _belongings[owned.first] < owned.second; });
    const int typeId = *ZQProtoRegister::getType(request.name());
    if (!costs && ZQProtoRegister::getMessage(typeId)->answers.empty()) return;
    const std::string text = std::string(request.name()) + " " + request.debugText();
    EXPECT_EQ(++_payments[text], 1) << text;
  }

  void touchTwice(const std::string& line) {
    _payments.clear();
    server().forget();
    play(line);
    const auto asked = server().receivedTypes();
    if (!asked.empty() && std::ranges::find_first_of(asked, kByThePiece) == asked.end()) client->run(line);
  }

 private:
  Belongings _belongings;
  std::map<std::string, int> _payments;  // how often each request has cost something since the last touch
};

TEST_P(SecondTouchTest, CostsNothing) {
  SampleGame::Instance().addLines(*client);
  server().onHandled = [this](const Record& request) { onHandled(request); };
  for (const std::string& line : actionsOf(GetParam()))
    line.starts_with("tap ") ? touchTwice(line) : play(line);
}

// Each story is played whole, so half of them are sampled, not their lines; ALL_LINES=1 takes all.
std::vector<std::string> sampledStories() {
  constexpr std::size_t kSeed = 4;
  std::vector<std::string> stories = storiesOfOneRole();
  std::erase_if(stories, [](const std::string& story) { return !isSampled(story, kSeed, 2); });
  return stories;
}

INSTANTIATE_TEST_SUITE_P(, SecondTouchTest, testing::ValuesIn(sampledStories()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq
