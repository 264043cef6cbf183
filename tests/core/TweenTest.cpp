/*
 * Moves one control of the login dialog with tweens and checks its position frame by frame. A
 * frame lasts half a second, so a tween of one second is halfway after the first and done after
 * the second.
 */
#include "core/ZQTween.h"
#include "support/ClientTest.h"

namespace zq {
namespace {

class TweenTest : public ClientTest {
 protected:
  TweenTest() {
    frame = 0.5;
    start();
    startUp();
  }
};

TEST_F(TweenTest, AControlTravelsAlongItsCurve) {
  ZQTween& tweens = ZQTween::Instance();
  const UIObject control = HeadlessUI::Instance().dialog("uilogin")->GetUIObject("button_loginwindows");
  ASSERT_TRUE(control);
  const auto expectAt = [&](double x, double y) {
    EXPECT_NEAR(control->GetPosX(), x, 0.01);
    EXPECT_NEAR(control->GetPosY(), y, 0.01);
  };
  // The eased halves are 1 - cos(45°) and sin(45°). An unknown type, 9, moves evenly.
  const struct {
    int ease;
    double half;  // of the way, at half the time
  } cases[] = {{ZQTweenConst::TYPE_LINEAR, 0.5},
               {ZQTweenConst::TYPE_EASEIN, 0.2929},
               {ZQTweenConst::TYPE_EASEOUT, 0.7071},
               {9, 0.5}};
  for (const auto& [ease, half] : cases) {
    SCOPED_TRACE(ease);
    tweens.startTweenEase(control, 100, 0, 300, -40, 1, ease);
    client->frame();
    expectAt(100 + 200 * half, -40 * half);
    client->frame();
    expectAt(300, -40);
    client->frame();
    // A finished tween must let go: a position set by hand stays.
    control->SetPos(7, 8);
    client->frame();
    expectAt(7, 8);
  }
  const int stopped = tweens.startTweenEase(control, 0, 0, 0, 800, 2, ZQTweenConst::TYPE_LINEAR);
  client->frame();
  tweens.removeZQTween(stopped);
  client->frame();
  // One frame is a quarter of two seconds, 200 of 800, and the control stays where the tween was
  // removed.
  expectAt(0, 200);
}

}  // namespace
}  // namespace zq
