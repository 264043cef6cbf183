// The experience that the player just gained, as lines that slide up and fade.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "actor/uiactornumberexpauto.h"
#include "common/Timer.h"

namespace zq {

class uiactornumberexp final : public uiactornumberexpauto<uiactornumberexp> {
 public:
  enum ENumberType { Exp = 1, SkillExp = 2 };
  void addPopNumber(int kind, const std::string& text);

  bool IsPersist() const override { return true; }
  void onShow() override;
  void forgetRole();
  void onHide() override { _updateTimer.stop(); }
  void onDestroy() override { _updateTimer.stop(); }

 private:
  struct Line {
    UIObject item;
    double y = 0, alpha = 0, fadeTime = 0;  // no alpha: it doesn't show
  };
  struct Waiting {
    int kind;
    std::string text;
  };
  void onInit() override;
  void showLine(const Waiting& waiting);
  void update();

  std::array<Line, 10> _lines;  // the newest first
  std::vector<Waiting> _waiting;
  double _slideEnd = 0;
  Timer _updateTimer;
};

}  // namespace zq
