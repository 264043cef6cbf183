#pragma once

#include "host/Dialogs.h"

namespace zq {

// Shows an effect, with its particles and its default animation from their start.
inline void replayEffect(const UIObject& effect) {
  effect->SetActive(true);
  effect->ReplayParticle();
  effect->PlayAnimator("");
}

}  // namespace zq
