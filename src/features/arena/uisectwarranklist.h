// The sixteen matches of the sect war's last stage, and the ways to where they are fought.
#pragma once

#include "arena/uisectwarranklistauto.h"
#include "common/Timer.h"

namespace zq {

class uisectwarranklist final : public uisectwarranklistauto<uisectwarranklist> {
 public:
  void show();
  void refresh();
  void onShow() override;
  void onHide() override { _nextTimer.stop(); }

 private:
  void onInit() override;
  void setUpdateTimer();
  void onUpdate();
  void onButtonSeekpos(int index);

  UIObject _numbered(const char* prefix, int number) { return GetUIObject(prefix + std::to_string(number)); }
  void _showMatch(int slot, const std::string& first, const std::string& second, bool fighting);

  Timer _nextTimer;
};

}  // namespace zq
