// One more star for a pet of the first generation.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "pet/PetCostCell.h"
#include "pet/uipetstarauto.h"

namespace zq {

class ZQPetData;
struct ZQCsvPetstar;

class uipetstar final : public uipetstarauto<uipetstar> {
 public:
  void show(const UInt64& dbid);
  void refresh();
  void refreshItem();
  void onStarUp();

  void onShow() override;
  void onHide() override { showPageModels(true); }
  void onDestroy() override { _onMoney.remove(); }

 private:
  void onInit() override;
  void onbutton_starrising(const UIObject&) override;

  void refreshMoney();
  // Null when it has left, or its kind is unknown.
  const ZQPetData* pet() const;
  static void showPageModels(bool shown);

  std::optional<UInt64> _dbid;
  const ZQCsvPetstar* _petStarCsv = nullptr;
  // The star that the effect plays on. The pet's update may come after the answer, and moves it there.
  std::optional<int> _raisedStar;
  PetCostCell _cost;
  EventListener _onMoney{[this](const ZQEvent&) { refreshMoney(); }};
};

}  // namespace zq
