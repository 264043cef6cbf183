#include "league/uileaguedeclarationedit.h"

#include "common/Text.h"
#include "league/ZQLeague.h"
#include "league/maskInput.h"

void uileaguedeclarationedit::onShow() {
  const auto& info = ZQLeague::Instance().LeagueInfo;
  _inputfield->SetPureText(info ? defuse(info->declaration) : "");
}

void uileaguedeclarationedit::onbutton_ok(const UIObject&) {
  ZQLeague::Instance().reqLeagueDeclaration(maskInput(_inputfield));
  SetShow(false);
}
