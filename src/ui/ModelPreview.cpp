/*
 * Puts a body into a model control, dresses it part by part and starts its animations. Idling runs
 * at normal priority and actions at high, which keeps an idle call from cutting an action short.
 */
#include "ui/ModelPreview.h"

#include "core/ZQCommon.h"
#include "core/core.enums.h"

namespace zq {

void showModel(const UIObject& model, const std::string& file, const ModelPose& pose) {
  model->SetActorModel(ZQCommon::nomalizePath(file));
  if (pose.scale) model->SetActorScale(*pose.scale);
  if (const auto& at = pose.offset) model->SetActorOffset((*at)[0], (*at)[1], (*at)[2]);
  if (const auto& turn = pose.rotation) model->SetActorRotation((*turn)[0], (*turn)[1], (*turn)[2]);
  playIdle(model);
}

void wearOnModel(const UIObject& model, int part, const std::string& file,
                 const std::optional<std::string>& tile, std::span<const std::optional<std::string>> colors) {
  model->ChangeAvatar(part, ZQCommon::nomalizePath(file));
  int slot = 0;
  // The slot is counted before the colour is tested, so slots start at 1 and gaps count too: with
  // only the second colour set, slot 2 is dyed.
  for (const auto& color : colors)
    if (++slot; color) model->ChangeColor(part, slot, *color);
  if (tile) model->ChangeTextureTile(part, *tile);
}

void playIdle(const UIObject& model) { model->PlayActorAnimation("u_idle", EAnimationPriority::Normal); }

void playAction(const UIObject& model, const std::string& action) {
  model->PlayActorAnimation(action, EAnimationPriority::High);
}

}  // namespace zq
