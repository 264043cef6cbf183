/*
 * Tests the terminal's lines against a dialog whose controls the tests set up through uibase. A
 * line goes through client->run or play, the listeners note in heard what reached the controls,
 * and the terminal's reason tells why a line was refused. The screen lines print controls as text,
 * on which the expect lines after them then rely.
 */
#include <gmock/gmock.h>

#include "headless/Terminal.h"
#include "support/SampleGameTest.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// A dialog whose controls the test makes itself, as a feature's code would.
class TerminalTest : public SampleGameTest {
 protected:
  TerminalTest() {
    startUp();
    dialog.SetShow(true);
  }
  void listen(const UIObject& control, int event, const std::string& name) {
    // The name is captured by copy, because the listener is called long after listen() has
    // returned. It also holds this, so it mustn't be called once the test object is gone.
    control->RegListener(event, [this, name](const UIEvent&) { heard.push_back(name); });
  }
  std::string refusal(const std::string& line) {
    // An accepted line gives an empty text, which fails a check for a reason.
    return client->run(line) ? "" : Terminal::Instance().reason();
  }

  // Bound before the constructor's body runs, so find must know this dialog before startUp() is
  // called. It is dereferenced unchecked.
  uibase& dialog = *uibase::find("uiserverlevelinfo");
  std::vector<std::string> heard;
};

TEST_F(TerminalTest, ATypoIsAnError) {
  // Has to come first: once a line has printed something, expect has a text to search and would
  // give another reason.
  EXPECT_EQ(refusal("expect anything"), "nothing has been looked at yet");
  logIn();
  dialog.SetShow(true);
  // These two controls are there and refuse because of their state, whereas toggle_made_up is
  // refused for not being there.
  dialog.GetUIObjectByPath("toggle_hidden")->SetActive(false);
  dialog.GetUIObjectByPath("toggle_locked")->SetEnabled(false);
  // The second text need only be part of the reason. Several lines differ in one detail from a
  // right one: February has no 30th, and the joystick's last number is a time, which can't be
  // negative.
  const std::pair<const char*, const char*> cases[] = {
      {"screen uilogn", "there is no dialog uilogn"},
      {"screen uiserverlevelinfo txet", "txet isn't there"},
      {"toggle uisetting toggle_volume of", "it is written: toggle DIALOG CONTROL on|off"},
      {"toggle uisetting toggle_volume on", "uisetting isn't shown"},
      {"toggle uiserverlevelinfo text/toggle_made_up on", "isn't there"},
      {"toggle uiserverlevelinfo toggle_hidden on", "is hidden"},
      {"toggle uiserverlevelinfo toggle_locked on", "doesn't take that"},
      {"toggle uiserverlevelinfo text on", "doesn't take that"},
      {"type uiserverlevelinfo text words", "doesn't take that"},
      {"tap uiserverlevelinfo button_close 2", "it is written"},
      {"wait soon", "it is written: wait SECONDS"},
      {"await uisetting", "didn't come"},
      {"map 999", "there is no such map"},
      {"map 1.5", "it is written"},
      {"give 987654", "there is no such item"},
      {"take 1 2501", "hasn't so many"},
      {"level 0", "isn't within"},
      {"clock 2026-02-30 10:00", "that is no time"},
      {"meet Nobody", "nobody of that name"},
      {"world 1 2 777", "nobody of that id"},
      {"joystick 1 0 -2", "doesn't run backwards"},
      {"wiat 2", "try help"},
  };
  for (const auto& [line, reason] : cases) EXPECT_THAT(refusal(line), HasSubstr(reason)) << line;
}

TEST_F(TerminalTest, AServersLinesWaitForThePlayerAndStandInTheHelp) {
  SampleGame::Instance().addLines(*client);
  // Before the login, hunt is known but refused with a hint at the line that has to come first.
  EXPECT_THAT(refusal("hunt"), HasSubstr("try login"));
  // The help is itself printed text, so the expect lines search it for the lines that the sample
  // game has added. The clock is then set, and the map has to show the same time.
  play(R"(help
          expect map MAP [LINE]
          expect slide DIALOG CONTROL VALUE
          login 9 3 1
          clock 2027-01-02 03:04
          await uimapinfo text_time: 03:04)");
  // The three numbers after login are the level, the profession and the sex, in this order.
  EXPECT_EQ(std::tuple(role().level, role().profession, role().sex), std::tuple(9, 3, 1));
}

TEST_F(TerminalTest, ExpectTakesWholeWordsWithTheirMarkupOrWithout) {
  dialog.GetUIObject("text")->SetText("<color=#ff0000ff>30</color>/50 at 2.5");
  play("screen uiserverlevelinfo text");
  // The slash parts words and the dot doesn't: 30 and 50 are words, 2.5 is a single one. So 3, 2
  // and 5 alone aren't there, and the lines with no succeed.
  for (const char* words :
       {"text: 30/50", "<color=#ff0000ff>30<", "2.5", "no 3", "no 2", "no 5", "no button_close"})
    EXPECT_TRUE(client->run(std::string("expect ") + words)) << words;
  // These fail because 3 is only the beginning of 30, 50 is a whole word after the slash, and
  // capitals matter.
  for (const char* words : {"text: 3", "no 50", "Text"})
    EXPECT_FALSE(client->run(std::string("expect ") + words)) << words;
}

TEST_F(TerminalTest, ReachesRowsInRowsAndRowsOutOfSight) {
  const UIObject outer = dialog.GetUIObjectByPath("uilist_outer");
  // The outer list gets row 0 for ore and row 1 for herb, each with an inner list of 40 rows.
  for (const std::string kind : {"ore", "herb"}) {
    const UIObject inner = outer->AddListItem()->FindChildEX("group/viewport/uilist_inner");
    // The list calls this for a row that it fills, with the row's index. The kind is captured by
    // copy, as the loop's variable is gone by then.
    inner->RegListener(UIConstants::EVENT_LoopSetData, [this, kind](const UIEvent& row) {
      const std::string name = formatText("%s %d/40", kind, row.index);
      row.item->FindChild("text_name")->SetText(name);
      listen(row.item->FindChildEX("cell/button_item"), UIConstants::EVENT_ButtonClick, name);
    });
    inner->SetListLoopModeCount(40);
    // A scroll must reach the group around the inner list and not this child; heard would
    // otherwise contain its words.
    listen(inner->FindChild("unused"), UIConstants::EVENT_ScrollRectValueChanged, "another view");
  }
  listen(outer->GetListItemByIndex(0)->FindChild("group"), UIConstants::EVENT_ScrollRectValueChanged,
         "scrolled");
  // The same kind of button is reached by its full path, by a path that leaves out the groups
  // between, and by the text of a row in brackets. Row 31 and herb 17 needn't be in view. After
  // scrolling to 12, ore 11 is no longer printed.
  play(R"(tap uiserverlevelinfo uilist_outer/1/group/viewport/uilist_inner/2/cell/button_item
          tap uiserverlevelinfo uilist_outer/0/uilist_inner/31/button_item
          tap uiserverlevelinfo uilist_outer/[herb]/uilist_inner/[herb 17/40]/button_item
          scroll uiserverlevelinfo uilist_outer/0/uilist_inner 12
          screen uiserverlevelinfo uilist_outer/0
          expect uilist_inner [40 rows]
          expect ore 12/40
          expect no ore 11/40)");
  EXPECT_THAT(heard, ElementsAre("herb 2/40", "ore 31/40", "herb 17/40", "scrolled"));
  // Rows count from 0, so 39 is the last of the 40.
  EXPECT_FALSE(client->run("tap uiserverlevelinfo uilist_outer/0/uilist_inner/40/button_item"));
}

TEST_F(TerminalTest, EachTouchRaisesItsEvents) {
  const UIObject button = dialog.GetUIObjectByPath("button_hold"),
                 slider = dialog.GetUIObjectByPath("slider_n");
  listen(button, UIConstants::EVENT_PointerDown, "down");
  listen(button, UIConstants::EVENT_PointerUp, "up");
  listen(button, UIConstants::EVENT_ButtonClick, "click");
  button->RegListener(UIConstants::EVENT_Drag,
                      [this](const UIEvent& drag) { heard.push_back(formatText("%d,%d", drag.x, drag.y)); });
  listen(slider, UIConstants::EVENT_SliderValueChanged, "slid");
  slider->SetSliderMax(10);
  dialog.GetUIObject("text")->SetText("<a href=item:1:2>[Sword]</a> or <a href=join:7>the team</a>");
  // A tap raises down, up and click; press raises down alone, and release raises up without a
  // click. The last two lines touch links: with a word the one whose text has it, without one the
  // first.
  play(R"(tap uiserverlevelinfo button_hold
          press uiserverlevelinfo button_hold
          drag uiserverlevelinfo button_hold 3 -4
          release uiserverlevelinfo button_hold
          slide uiserverlevelinfo slider_n 7.5
          link uiserverlevelinfo text team
          link uiserverlevelinfo text)");
  // 11 is beyond the maximum of 10. The refused line raises no event either, for heard has slid
  // just once.
  EXPECT_FALSE(client->run("slide uiserverlevelinfo slider_n 11"));
  EXPECT_THAT(heard, ElementsAre("down", "up", "click", "down", "3,-4", "up", "slid"));
  EXPECT_THAT(HeadlessUI::Instance().linksTouched, ElementsAre("join:7", "item:1:2"));

  // Disabled and grey are set separately, and the screen prints a mark for each.
  button->SetEnabled(false);
  button->SetImageGray(true);
  const UIObject model = dialog.GetUIObjectByPath("uiactor");
  model->SetActorModel("body");
  // The robe and the colour go to the same part, 2, and so are printed together as robe blue.
  model->ChangeAvatar(2, "robe");
  model->ChangeColor(2, 1, "blue");
  model->PlayActorAnimation("bow");
  play(R"(screen uiserverlevelinfo
          expect slider_n = 7.5
          expect button_hold [disabled] [grey]
          expect uiactor {body, robe blue, plays bow})");
}

TEST_F(TerminalTest, AControlLiesInItsGroup) {
  uibase& login = *uibase::find("uilogin");
  // The group and the whole dialog give the same object, so a control found either way has the
  // same state.
  EXPECT_EQ(login.GetUIObject("group_loginphone")->FindChild("button_loginphone"),
            login.GetUIObject("button_loginphone"));
  EXPECT_EQ(refusal("tap uilogin button_loginphone"), "button_loginphone is hidden");
  EXPECT_EQ(uibase::find("uimapinfo")->GetCanvasType(), UIConstants::CANVAS_HUD);
}

}  // namespace
}  // namespace zq
