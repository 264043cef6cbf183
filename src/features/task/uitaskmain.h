// The journal: the tasks that the player has or may take, in groups of which one is open, and all about the
// one selected.
#pragma once

#include <optional>
#include <vector>

#include "task/task.enums.h"
#include "task/uitaskmainauto.h"

namespace zq {

class ZQTaskData;

class uitaskmain final : public uitaskmainauto<uitaskmain> {
 public:
  void refresh();
  void onShow() override;

 private:
  struct Row {
    int group;               // a type of TaskConstant
    const ZQTaskData* task;  // null for a group's heading
    UIObject item = {}, toggle = {};
  };
  void listRows();
  void draw(Row& row);
  void selectFirst(std::optional<int> group);
  void showSelection();
  void _refreshInfo(const ZQTaskData& task);
  void openGroup(int group);
  void selectTask(int task);
  void switchTab(const UIObject& toggle, int tab);
  void go();
  void ontoggle_token(const UIObject& toggle) override { switchTab(toggle, TaskConstant::STATE_ACCEPTED); }
  void ontoggle_nottoken(const UIObject& toggle) override {
    switchTab(toggle, TaskConstant::STATE_ACCEPTABLE);
  }
  void onbutton_go(const UIObject&) override { go(); }
  void onbutton_fulfil(const UIObject&) override { go(); }
  void onbutton_close(const UIObject&) override { SetShow(false); }

  int _iTaskState = TaskConstant::STATE_ACCEPTED;  // the tab
  std::optional<int> _iSelectTaskType, _iSelectTaskID;
  std::vector<Row> _rows;
};

}  // namespace zq
