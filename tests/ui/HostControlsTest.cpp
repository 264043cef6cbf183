// What dialogs rely on in the host's controls, as the in-memory host has it.
#include "support/ClientTest.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

class HostControlsTest : public ClientTest {
 protected:
  // The list is taken from a dialog that is shown, because visibility depends on everything above
  // a control.
  HostControlsTest() {
    startUp();
    uimessagebox::Instance().show("?");
    list = HeadlessUI::Instance().dialog("uimessagebox")->GetUIObjectByPath("group/list");
  }
  UIObject list;
};

TEST_F(HostControlsTest, ControlsKnowWhereTheyLie) {
  const UIObject button = list->AddMultiItem("line")->FindChild("button");
  EXPECT_EQ(button->GetFullPath(), "uimessagebox/group/list/0/button");
  // The path is worked out at each call, so a row put in front moves the button from 0 to 1.
  list->AddMultiItemFront("notice");
  EXPECT_EQ(button->GetFullPath(), "uimessagebox/group/list/1/button");
  EXPECT_TRUE(button->IsActiveInHierarchy());
  list->SetActive(false);
  EXPECT_FALSE(button->IsActiveInHierarchy());
  list->SetActive(true);
  // Hiding the dialog has the same effect as hiding the list, though the button itself was never
  // switched off.
  uimessagebox::Instance().SetShow(false);
  EXPECT_FALSE(button->IsActiveInHierarchy());
}

TEST_F(HostControlsTest, IdleItemsComeBackAndRemovedOnesDont) {
  list->AddMultiItem("line")->SetText("old");
  // Idle items are kept by template with their texts. The notice is therefore new and blank, while
  // the line still says "old".
  list->IdleAllListItem();
  EXPECT_EQ(list->GetListItemCount(), 0);
  EXPECT_EQ(list->AddMultiItem("notice")->GetText(), "");
  EXPECT_EQ(list->AddMultiItem("line")->GetText(), "old");
  // Removal empties the store of idle items as well, so the next line starts blank.
  list->RemoveAllListItem();
  EXPECT_EQ(list->AddMultiItem("line")->GetText(), "");
  EXPECT_EQ(list->GetListItemCount(), 1);
}

TEST_F(HostControlsTest, ALongListScrollsARowIntoSight) {
  // Registered before the number of rows is set, so no filling can go by unheard.
  list->RegListener(UIConstants::EVENT_LoopSetData,
                    [](const UIEvent& event) { event.item->SetText(std::to_string(event.index)); });
  list->SetListLoopModeCount(30);
  for (const int row : {2, 15, 29}) {
    // The call returns the position of the item that now carries the row, which can differ from
    // the row in a looping list.
    EXPECT_EQ(list->GetListItemByIndex(list->SetListItemInMaskCenter(row))->GetText(), std::to_string(row));
    EXPECT_EQ(list->IsListAtEnd(), row == 29);
  }
  // Rows run from 0 to 29, so 30 is refused with -1.
  EXPECT_EQ(list->SetListItemInMaskCenter(30), -1);
  list->ScrollListToTop();
  EXPECT_EQ(list->GetListItemByIndex(0)->GetText(), "0");
  list->RemoveListLoopMode();
  EXPECT_FALSE(list->IsListLoopMode());
  EXPECT_EQ(list->GetListItemCount(), 0);
}

}  // namespace
}  // namespace zq
