// The hub's strengthen page: the pet's attributes beside what one more level would make of them.
#pragma once

#include <array>

#include "pet/PetCostCell.h"
#include "pet/PetPage.h"
#include "pet/uipetstrengthenauto.h"

namespace zq {

struct ZQCsvPetGrowthStrengthen;

class uipetstrengthen final : public PetPage<uipetstrengthenauto<uipetstrengthen>> {
 public:
  void refreshItem();
  // Not if the player has chosen another pet since.
  void refreshEffect(bool success);

  // As the server will work it out for the selected pet. Quality and strengthening count in hundredths of a
  // percent, nature and growth in percent.
  static std::int64_t getFinalAttr(int attribute, double base, double perLevel, int level, int quality,
                                   int nature, double growth, int strengthen);
  // The server's own value for the selected pet, times a factor.
  static std::string getValueStr(int attribute, double factor);

  void onShow() override;

 private:
  struct SkillAdd {
    double flat = 0, percent = 0;
  };
  using Column = std::array<UIObject, 7>;

  void onbutton_strengthen(const UIObject&) override;
  void _refresh() override;
  void _refreshRP() override { _image_redpoint_strengthen->SetActive(false); }

  static SkillAdd _getSkillAdd(int attribute);
  static void drawColumn(const ZQPetData& pet, const ZQCsvPetGrowthStrengthen* step, const UIObject& title,
                         const Column& texts);

  const ZQCsvPetGrowthStrengthen* _strengthenCsv = nullptr;
  PetCostCell _cost;
  UInt64 _strengthened;  // the last that was sent
};

}  // namespace zq
