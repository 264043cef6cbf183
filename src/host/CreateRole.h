// The host's staging of role creation: four places, one for each profession, at which the player's own actor
// is shown.
#pragma once

#include <string>

namespace zq {

// 0 to 3; -1 ends the staging.
void CS_CRAttachRole(int slot);
// Forgets which place was shown last.
void CS_CRResetAttachIndex();
// Whether the role at the place shows itself off, with which animation and effect; 0 for none.
void CS_CRNeedPlayShow(bool play, const std::string& animation, int effect);
void CS_CRPlayAnimation(const std::string& animation, int effect);
void CS_CRStopEffect();
// Turns the role by this much.
void CS_CRSetRoleDir(double turn);
void CS_CRResetRoleDir();

}  // namespace zq
