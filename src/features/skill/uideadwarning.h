// A picture over the world while the player's HP is low; the player's actor shows and hides it.
#pragma once

#include "skill/uideadwarningauto.h"

class uideadwarning final : public uideadwarningauto<uideadwarning> {};
