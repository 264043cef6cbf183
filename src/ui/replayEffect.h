#pragma once

#include "host/Dialogs.h"

// Shows an effect, with its particles and its default animation from their start.
inline void replayEffect(const UIObject& effect) {
  effect->SetActive(true);
  effect->ReplayParticle();
  effect->PlayAnimator("");
}
