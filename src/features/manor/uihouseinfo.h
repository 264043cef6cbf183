// All courtyards with their renters, and the way to each.
#pragma once

#include "manor/uihouseinfoauto.h"
#include "protocol/manor_protocol.h"

namespace zq {

struct ZQCsvCourtyard;

class uihouseinfo final : public uihouseinfoauto<uihouseinfo> {
 public:
  void show(const ManorInfoListAckG2C& msg);
  void onShow() override { refresh(); }
  void refresh();

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_check(const ZQCsvCourtyard& courtyard);

  ManorInfoListAckG2C _msg = noRecord;
};

}  // namespace zq
