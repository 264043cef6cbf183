/*
 * Notes what role creation asks of its stage in the fields of HeadlessStage, where each value
 * stays until another call changes it.
 */
#include "headless/HeadlessStage.h"

#include "host/CreateRole.h"

namespace zq {
namespace {
HeadlessStage& stage() { return HeadlessStage::Instance(); }
}  // namespace

void CS_CRAttachRole(int slot) { stage().place = slot; }
void CS_CRResetAttachIndex() { stage().place = -1; }
// With `play` false, the animation and effect noted before stay.
void CS_CRNeedPlayShow(bool play, const std::string& animation, int effect) {
  if (play) CS_CRPlayAnimation(animation, effect);
}
void CS_CRPlayAnimation(const std::string& animation, int effect) {
  stage().animation = animation;
  stage().effect = effect;
}
void CS_CRStopEffect() { stage().effect = 0; }
// Turns add up: 30 and then -10 leave 20.
void CS_CRSetRoleDir(double turn) { stage().turn += turn; }
void CS_CRResetRoleDir() { stage().turn = 0; }

}  // namespace zq
