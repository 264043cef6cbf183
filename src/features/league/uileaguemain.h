#pragma once

#include "ui/uibase.h"

class uileaguemain final : public uibase, public Singleton<uileaguemain> {
 public:
  enum ShowType { Info = 1, Member, Activity, Welfare, ApplyList };

  uileaguemain() : uibase("uileaguemain") {}
  void show(int page);
  void refresh();
  void refreshRP();
  int getShowType() const;
  bool showsApplicants() const;
  void refreshMember(bool keepSelection = false);
  void refreshShowMemberByMsg(std::int64_t player);
};
