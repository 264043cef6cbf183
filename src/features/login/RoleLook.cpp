/*
 * Helpers without state of their own for the dialogs of role creation. ids and colorSets read
 * lists that match by position, wear puts a piece and its colours on an avatar, and the others set
 * toggles or compare names.
 */
#include "login/RoleLook.h"

#include "common/Text.h"
#include "login/ZQCsvCreateRoleColor.h"
#include "network/protocol.enums.h"

namespace zq {
namespace RoleLook {

std::vector<int> ids(std::string_view text) {
  std::vector<int> numbers;
  // A bad piece becomes 0 and isn't left out, so later ones keep their positions: "11;x;13" gives
  // 11, 0, 13.
  for (const auto& piece : split(text, ";")) numbers.push_back(toInteger(piece).value_or(0));
  return numbers;
}

const std::string* colorSets(const std::vector<int>& pieces, const std::vector<std::string>& sets,
                             int piece) {
  // Only positions present in both lists count, and the search runs from the end, so the last
  // duplicate wins. For pieces 5, 7, 5 and three sets, piece 5 takes the third set; with two sets
  // it takes the first.
  for (std::size_t at = std::min(pieces.size(), sets.size()); at-- > 0;)
    if (pieces[at] == piece) return &sets[at];
  return nullptr;
}

void wear(AvatarPiece worn, int fashion, std::optional<int> colorSet) {
  worn.set_itemid(fashion);
  // Without a colour set, or without a row for it, only the item is set.
  if (!colorSet) return;
  if (const auto* row = ZQCsvCreateRoleColorManager::Instance().getDataByColorID(*colorSet))
    for (const int color : row->listIColorList) worn.add_colors(color);
}

void showChosen(const UIObject& toggle, bool chosen) {
  toggle->SetToggleOn(chosen);
  toggle->FindChild("group_a")->SetActive(!chosen);
  toggle->FindChild("group_b")->SetActive(chosen);
}

bool hasNewName(const UIObject& field, const std::optional<std::string>& typed,
                const std::optional<std::string>& drawn) {
  // A typed name goes before a drawn one, even if it is empty. With neither, any text in the field
  // is new.
  return field->GetText() != (typed ? *typed : drawn.value_or(""));
}

void showSex(const UIObject& male, const UIObject& female, int profession, int sex) {
  male->SetActive(profession != EProfessionIdx::EProfessionIdx_Doctor);
  showChosen(male, sex == EActorSex::EActorSex_Male);
  showChosen(female, sex == EActorSex::EActorSex_Female);
}

}  // namespace RoleLook
}  // namespace zq
