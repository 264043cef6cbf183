// A picture over the world while the player's HP is low; the player's actor shows and hides it.
#pragma once

#include "skill/uideadwarningauto.h"

namespace zq {

class uideadwarning final : public uideadwarningauto<uideadwarning> {};

}  // namespace zq
