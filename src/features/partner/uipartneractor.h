// A partner that the player doesn't own yet, as its rows tell it.
#pragma once

#include <vector>

#include "partner/uipartneractorauto.h"

namespace zq {

struct ZQCsvPartner;

class uipartneractor final : public uipartneractorauto<uipartneractor> {
 public:
  // Left and right browse the list.
  void showByPartnerID(int partnerID, std::vector<const ZQCsvPartner*> list);
  void refresh();

  void onShow() override { refresh(); }
  void onHide() override;

 private:
  void onbutton_close(const UIObject&) override;
  void onbutton_source(const UIObject& button) override;
  void onbutton_right(const UIObject&) override { browse(1); }
  void onbutton_left(const UIObject&) override { browse(-1); }
  void onbutton_voice(const UIObject&) override;
  void browse(int step);
  const ZQCsvPartner* row() const;

  int _nPartnerID = 0;
  std::vector<const ZQCsvPartner*> _listPartner;
};

}  // namespace zq
