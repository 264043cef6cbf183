// What the player's pet says.
#include "ai/ZQDesignerScriptRegistry.h"
#include "common/NotBuilt.h"

std::optional<DesignerScript> makePetScript(int id) { NOT_BUILT; }
