// The help text of a dialog.
#pragma once

#include "ui/uiinquiryauto.h"

namespace zq {

struct ZQCsvUIInquiry;

class uiinquiry final : public uiinquiryauto<uiinquiry> {
 public:
  // Nothing happens for a dialog without a help text.
  void show(std::string_view dialog, const UIObject& button);
  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }

  const ZQCsvUIInquiry* _csv = nullptr;
};

}  // namespace zq
