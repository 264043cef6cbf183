// A model in a dialog: a pet, a partner, or the role trying something on. For the role as it is, there is
// ZQActorPlayer::flushAvatarUIActor.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>

#include "host/Dialogs.h"

namespace zq {

// What isn't set stays as the dialog's design has it.
struct ModelPose {
  std::optional<double> scale;
  std::optional<std::array<double, 3>> offset, rotation;
};
// Another body, which wears nothing yet and stands idle.
void showModel(const UIObject& model, const std::string& file, const ModelPose& pose = {});

// A part of ZQAvatarPart, with its colours by dye slot. A slot without a colour stays as it is.
void wearOnModel(const UIObject& model, int part, const std::string& file,
                 const std::optional<std::string>& tile, std::span<const std::optional<std::string>> colors);

void playIdle(const UIObject& model);
// One that the idle action doesn't cut short.
void playAction(const UIObject& model, const std::string& action);

}  // namespace zq
