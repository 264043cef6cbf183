// What the dialogs of role creation share: the pieces that a profession and a sex can wear, and the preview.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/Dialogs.h"
#include "protocol/fashion_define.h"

namespace zq {
namespace RoleLook {

// The ids of a text such as "11;12;13"; 0 for a piece that is none.
std::vector<int> ids(std::string_view text);
// The colour sets of a piece, from the lists that stand in parallel; null when the piece isn't offered.
const std::string* colorSets(const std::vector<int>& pieces, const std::vector<std::string>& sets, int piece);
void wear(AvatarPiece worn, int fashion, std::optional<int> colorSet);
// Whether the field holds another name than the typed or the drawn one. A button takes it while the edit goes
// on, and the edit's end then brings nothing new.
bool hasNewName(const UIObject& field, const std::optional<std::string>& typed,
                const std::optional<std::string>& drawn);
void showSex(const UIObject& male, const UIObject& female, int profession, int sex);
// Shown while the toggle's choice is, or isn't, the selected one.
void showChosen(const UIObject& toggle, bool chosen);

}  // namespace RoleLook
}  // namespace zq
