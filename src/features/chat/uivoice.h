// Tells the player who is recording what letting go will do.
#pragma once

#include "chat/uivoiceauto.h"

namespace zq {

class uivoice final : public uivoiceauto<uivoice> {
 public:
  enum EShowType { Record = 1, Cancel };

  void show(EShowType type) {
    nShowType = type;
    showOrRedraw();
  }
  void onShow() override {
    _group_record->SetActive(nShowType == Record);
    _group_cancel->SetActive(nShowType == Cancel);
  }

  EShowType nShowType = Record;
};

}  // namespace zq
