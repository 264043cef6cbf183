// Four of the paid awards in one window: the week card, the first growth fund, the daily packs and the awards
// for today's sum.
#pragma once

#include "award/uiawardcompilationauto.h"

namespace zq {

// Types are of EAwardCompilationType.
class uiawardcompilation final : public uiawardcompilationauto<uiawardcompilation> {
 public:
  void refreshCurAwardType();
  void onShow() override { initAwardTypes(); }

 private:
  static constexpr int kNoType = -1;
  static constexpr int kWeekCard = 9;  // a recharge id

  static bool _canAddType(int type);
  void initAwardTypes();
  void select(int type);
  void _refreshBySelectType();
  void _refreshAwardType1();
  void _refreshAwardType2();
  void _refreshAwardType3();
  void _refreshAwardType4();
  void onbutton_awardtype(int type);
  // They also reach the types that aren't listed.
  void onbutton_leftlip(const UIObject&) override { select(_iSelectType - 1); }
  void onbutton_rightlip(const UIObject&) override { select(_iSelectType + 1); }
  void onbutton_buyrechargeid8(const UIObject&) override;
  void onbutton_buyrechargeid9(const UIObject&) override;
  void onbutton_rechargeid10(const UIObject&) override;
  void onbutton_rechargeid11(const UIObject&) override;
  void onbutton_rechargeid12(const UIObject&) override;

  int _iSelectType = kNoType;
};

}  // namespace zq
