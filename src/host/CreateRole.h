// The host's staging of role creation: four places, one for each profession, at which the player's own actor
// is shown.
#pragma once

#include <string>

// 0 to 3; -1 ends the staging.
void CS_CRAttachRole(int slot);
void CS_CRResetAttachIndex();
void CS_CRNeedPlayShow(bool play, const std::string& animation, int effect);
void CS_CRPlayAnimation(const std::string& animation, int effect);
void CS_CRStopEffect();
// Turns the role by this much.
void CS_CRSetRoleDir(double turn);
void CS_CRResetRoleDir();
