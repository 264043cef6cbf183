// The hub's skill page: reading and raising the skill of a socket, and the way to the skill books.
#pragma once

#include <array>
#include <optional>

#include "pet/PetCostCell.h"
#include "pet/PetPortraitPage.h"
#include "pet/uipetskillauto.h"

namespace zq {

struct ZQCsvPetSkillLevelUp;

class uipetskill final : public PetPortraitPage<uipetskillauto<uipetskill>> {
 public:
  void refreshSkill();
  void refreshItem();
  void refreshMoney();

  void onHide() override;

 private:
  void _refresh() override;
  void _refreshRP() override;
  void _playChanges(const ZQPetData& pet);
  bool _fillPanel();

  void _onSocket(int index) override;
  void onbutton_skilllevelup(const UIObject&) override;
  void onbutton_learnnewskill(const UIObject&) override;

  struct ShownSkill {
    int id = 0, level = 0;
  };

  std::optional<UInt64> _shownDBID;
  // What the sockets showed last; nothing until they have been drawn for this pet.
  std::optional<std::array<ShownSkill, 8>> _shownSkills;
  int _selectSkillIndex = 1;
  const ZQCsvPetSkillLevelUp* _skillLevelUpCsv = nullptr;
  PetCostCell _cost;
};

}  // namespace zq
