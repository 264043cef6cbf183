/*
 * Offers the league's present declaration for editing, and on confirmation sends the masked text
 * through ZQLeague and closes without waiting for an answer.
 */
#include "league/uileaguedeclarationedit.h"

#include "chat/maskInput.h"
#include "common/Text.h"
#include "league/ZQLeague.h"

namespace zq {

void uileaguedeclarationedit::onShow() {
  const auto& info = ZQLeague::Instance().LeagueInfo;
  // Until there is one, a draft stays.
  if (info && !info->declaration.empty()) _inputfield->SetPureText(defuse(info->declaration));
}

void uileaguedeclarationedit::onbutton_ok(const UIObject&) {
  ZQLeague::Instance().reqLeagueDeclaration(maskInput(_inputfield));
  SetShow(false);
}

}  // namespace zq
