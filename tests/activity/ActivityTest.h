/*
 * Logs in a role for the activity tests and gives them short helpers to set the server clock, feed
 * in activity data, run script lines and read what the player sees. The helpers work on the game's
 * singletons, so a derived SetUp calls this one first.
 */
#pragma once

#include "activity/ZQActivity.h"
#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "protocol/common_define.h"
#include "sample/servers/SampleWorld.h"
#include "tests/support/SampleGameTest.h"

namespace zq {

// A role of level 35 on server day 3, a Wednesday.
class ActivityTest : public SampleGameTest {
 protected:
  // The value needs 56 bits and a double holds 53, so a trip through a double would drop the final
  // 1.
  static constexpr std::int64_t kLongID = (std::int64_t{3} << 54) + 1;  // too long for a double
  using Texts = std::vector<std::string>;

  void SetUp() override {
    logIn({.level = 35});
    client->wait(1);
  }

  static ZQActivity& activities() { return ZQActivity::Instance(); }
  static ZQActorMain& player() { return ZQActorMain::Instance(); }
  static bool says(const std::string& dialog, const std::string& words) {
    return screen(dialog).find(words) != std::string::npos;
  }
  template <class Message>
  static Message last() {
    // EXPECT_FALSE records a failure but doesn't leave the function, so the empty case still needs
    // a value to return; back() on an empty vector is undefined.
    const auto all = sent<Message>();
    EXPECT_FALSE(all.empty());
    return all.empty() ? Message() : all.back();
  }
  static void setClock(int hour, int minute, int second = 0, int day = 11, int month = 3) {
    SystemTimeDetail time;
    time.set_sys_year(2026);
    time.set_sys_mon(month);
    time.set_sys_mday(day);
    time.set_sys_hour(hour);
    time.set_sys_min(minute);
    time.set_sys_sec(second);
    ZQGameClient::Instance().setServerTime(time);
  }
  // Hands the answer straight to its handler, without a request or the sample server.
  static void setCount(int activity, int count) {
    RefreshActivityDataAckG2C ack;
    ack.mutable_activitydata().set_activityid(activity);
    ack.mutable_activitydata().set_count(count);
    activities().onRefreshActivityDataAckG2C(ack);
  }

  bool told(std::string_view key) { return toast(gameText(key)); }
  // Settling after the script lets a test check the outcome on the next line.
  void act(std::string_view lines, Place place = Place::current()) {
    play(lines, place);
    settle();
  }
  void goTo(int map) {
    SampleWorld::Instance().changeMap(map);
    client->wait(3);
  }
};

}  // namespace zq
