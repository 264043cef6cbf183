/*
 * Shows what a new name costs and sends the name once it has passed the mask.
 */
#include "league/uileaguenameedit.h"

#include "chat/maskInput.h"
#include "league/ZQLeague.h"
#include "league/leagueRules.h"
#include "ui/notify.h"

namespace zq {

void uileaguenameedit::onShow() {
  if (const auto* rules = leagueRules()) _text_spend->SetPureText(std::to_string(rules->iChangeNameCost));
}

void uileaguenameedit::onbutton_ok(const UIObject&) {
  const std::string name = maskInput(_inputfield);
  // A single '*' in the masked text refuses the name before any request.
  if (name.find('*') != std::string::npos) return notify("name_forbidden");
  ZQLeague::Instance().reqRename(name);
}

}  // namespace zq
