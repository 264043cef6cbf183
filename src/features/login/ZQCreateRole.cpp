/*
 * Puts the player's actor on one of four places and gives it animation, effect and voice while a
 * role is created or chosen. start opens the stage and finish clears it; between them _bLoaded is
 * true, and play and resetState do nothing without it. play attaches the actor and may start the
 * show after a delay, while playAnimation and setParams pass an animation on with the effect that
 * getEffect finds. The voice depends on setProAndSex, the effect on what the creation dialog has
 * selected.
 */
#include "login/ZQCreateRole.h"

#include "actor/ZQActorMain.h"
#include "host/Camera.h"
#include "host/CreateRole.h"
#include "host/Effects.h"
#include "login/ZQCsvCreateRoleDiy.h"
#include "login/uichooserole.h"
#include "login/uicreaterole.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {
constexpr double kFirstShowTime = 1.5;
constexpr int kPlaces = 4;
constexpr int kFollowCamera = 1;

struct ShowEffect {
  int profession;
  int show[2];  // male, female
  int leave;    // played on the role itself
};
// A 0 stands for no effect.
constexpr ShowEffect kEffects[] = {
    {EProfessionIdx::EProfessionIdx_SwordMan, {10087, 10088}, 0},
    {EProfessionIdx::EProfessionIdx_Assassin, {10089, 10090}, 10091},
    {EProfessionIdx::EProfessionIdx_Performer, {10173, 10174}, 10175},
    {EProfessionIdx::EProfessionIdx_Doctor, {0, 10183}, 0},
};

// Professions 1 to 4 take places 0 to 3; any other number falls back to place 0.
int placeOf(int profession) { return profession >= 1 && profession <= kPlaces ? profession - 1 : 0; }
void setCamera() { CS_SetFixedCamera(31.023, 30.864, 27.864, 4, 0, 0); }
bool creating() { return UIManager::Instance().getUIState() == UIConstants::UISTATE_CREATE; }
}  // namespace

void ZQCreateRole::reset() {
  _bLoaded = false;
  _nIndex = _iPro = _iSex = -1;
  _nSoundID = 0;
}

void ZQCreateRole::onMapChangeStart() {
  // A change to the creation scene itself must not clear the stage.
  if (ZQSceneManager::Instance().getSceneState() != ZQSceneManager::ESceneState::Create) finish();
}

void ZQCreateRole::start() {
  // Must come before play, which returns at once while this is false.
  _bLoaded = true;
  _nIndex = -1;
  play(kFirstShowTime);
  setCamera();
}

void ZQCreateRole::finish() {
  // Lets finish be called at any map change without touching the camera when no stage is open.
  if (!_bLoaded) return;
  _bLoaded = false;
  _nIndex = -1;
  _delayTimer.stop();
  CS_CRAttachRole(-1);
  CS_SetCameraMode(kFollowCamera);
}

void ZQCreateRole::resetState() {
  if (!_bLoaded) return;
  _nIndex = 0;
  CS_CRAttachRole(0);
  setCamera();
}

bool ZQCreateRole::isRunning() { return _bLoaded && !uichooserole::Instance().IsShow(); }

void ZQCreateRole::setProAndSex(int profession, int sex) {
  _iPro = profession;
  _iSex = sex;
}

void ZQCreateRole::play(std::optional<double> delay, int profession) {
  if (!_bLoaded) return;
  // A profession below 1 leaves no place chosen and ends here, while one above 4 still gets place
  // 0.
  _nIndex = profession < 1 ? -1 : placeOf(profession);
  if (_nIndex < 0) return;
  CS_CRAttachRole(_nIndex);
  setParams(false, "");
  // A show that is still to come was for the profession before.
  _delayTimer.stop();
  // Outside creation the actor is shown at once with no animation, and the delay is ignored.
  if (!creating() && !uicreaterole::Instance().IsShow()) return setParams(true, "");
  // Without a delay the role is only attached, and its show is left to a later playAnimation.
  if (delay) _delayTimer.once(*delay, [this] { playAnimation("show"); });
}

void ZQCreateRole::setParams(bool show, const std::string& animation, std::optional<int> profession,
                             bool voice) {
  CS_CRNeedPlayShow(show, animation, getEffect(animation));
  // The voice belongs to "show" alone and has to be asked for here, whereas playAnimation always
  // adds it.
  if (show && voice && animation == "show") playVoice();
  if (profession) CS_CRAttachRole(placeOf(*profession));
}

void ZQCreateRole::playAnimation(const std::string& animation) {
  CS_CRPlayAnimation(animation, getEffect(animation));
  if (animation == "show") playVoice();
}

void ZQCreateRole::stopCREffect() { CS_CRStopEffect(); }

int ZQCreateRole::getEffect(const std::string& animation) {
  if (!creating()) return 0;
  const int profession = uicreaterole::Instance().getPro(), sex = uicreaterole::Instance().getSex();
  for (const ShowEffect& effect : kEffects) {
    if (effect.profession != profession) continue;
    // For a male Assassin, "show" returns 10089. "show_go" instead plays 10091 on the player's own
    // actor right here and returns 0, so calling this has an effect beyond its result.
    if (animation == "show") return effect.show[sex == EActorSex::EActorSex_Male ? 0 : 1];
    if (animation == "show_go" && effect.leave) ZQActorMain::Instance().playEffect(effect.leave);
  }
  return 0;
}

void ZQCreateRole::playVoice() {
  // Uses the pair from setProAndSex, so that must be called before the show for the voice to fit
  // the role.
  const auto* row = ZQCsvCreateRoleDiyManager::Instance().getDataByPro_Sex(_iPro, _iSex);
  if (!row) return;
  // The former voice is cut off, so that quick changes of profession don't sound over each other.
  if (_nSoundID > 0) CS_StopSound(_nSoundID);
  _nSoundID = CS_PlaySound(row->strVoice);
}

}  // namespace zq
