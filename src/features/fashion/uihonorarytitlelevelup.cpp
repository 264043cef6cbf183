/*
 * Plays in two steps driven by timers: the pictures of the old and new title come first with the
 * role hidden, then the role appears in its action and falls back to idling. Showing again
 * restarts the sequence, and hiding stops it.
 */
#include "fashion/uihonorarytitlelevelup.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "fashion/TitleLevel.h"
#include "ui/ModelPreview.h"

namespace zq {
namespace {

constexpr double kPictureTime = 1.5, kActionTime = 0.5;

// Null for a profession or a sex without one.
const std::string* levelUpAction(const ZQActorMain& role) {
  const ZQConfig& config = ZQConfig::Instance();
  const std::string* actions[] = {
      &config.strHonoraryTitleLevelUpAction1, &config.strHonoraryTitleLevelUpAction2,
      &config.strHonoraryTitleLevelUpAction3, &config.strHonoraryTitleLevelUpAction4,
      &config.strHonoraryTitleLevelUpAction5, &config.strHonoraryTitleLevelUpAction6,
      &config.strHonoraryTitleLevelUpAction7, &config.strHonoraryTitleLevelUpAction8};
  // Two actions per profession, one for each sex: profession 2 with sex 1 gives 1 * 2 + 1 = 3, the
  // fourth entry.
  const std::int64_t index = (role.getProfession() - std::int64_t{1}) * 2 + role.getSex();
  return index >= 0 && index < std::ssize(actions) ? actions[index] : nullptr;
}

}  // namespace

void uihonorarytitlelevelup::onShow() {
  const ZQActorMain& role = ZQActorMain::Instance();
  const TitleLevel reached(role.getHonorID());
  if (!reached) return;
  const TitleLevel before(role.getHonorID() - 1);
  before.showPicture(_image_oldhonorarytitle);
  _text_empty->SetActive(!before);
  reached.showPicture(_image_newhonorarytitle);
  if (const int effect = TitleLevel(role.getHonorWeaponEffectID()).weaponEffect())
    _uiactor->PlayEffect(effect);
  // A redraw may come while the role is already on show, so it is hidden again and its pending
  // change to idling dropped.
  _uiactor->SetActive(false);
  _idleTimer.stop();
  _roleTimer.once(kPictureTime, [this] { showRole(); });
}

// Otherwise a pending step would still run on the hidden screen.
void uihonorarytitlelevelup::onHide() {
  _roleTimer.stop();
  _idleTimer.stop();
}

void uihonorarytitlelevelup::showRole() {
  const ZQActorMain& role = ZQActorMain::Instance();
  role.flushAvatarUIActor(_uiactor, role.getHonorWeaponEffectID());
  if (const std::string* action = levelUpAction(role)) playAction(_uiactor, *action);
  _uiactor->SetActive(true);
  // Counted from the role's appearance, so idling begins 2 seconds after the start.
  _idleTimer.once(kActionTime, [this] { playIdle(_uiactor); });
}

}  // namespace zq
