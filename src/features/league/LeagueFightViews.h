// What the dialogs of the league fight draw alike.
#pragma once

#include <optional>

#include "host/Dialogs.h"

namespace zq {

void showMyLeague(const UIObject& name, const UIObject& factionIcon);
// Of FightResultState; without one, none of the three shows.
void showFightResult(std::optional<int> result, const UIObject& win, const UIObject& draw,
                     const UIObject& lose);

}  // namespace zq
