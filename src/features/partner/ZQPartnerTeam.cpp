#include "partner/ZQPartnerTeam.h"

#include "common/NotBuilt.h"

void ZQPartnerTeam::reset() { NOT_BUILT; }
void ZQPartnerTeam::onPartnerReliveAckG2C(const PartnerReliveAckG2C&) { NOT_BUILT; }
void ZQPartnerTeam::onPartnerTeamInfoNtfG2C(const PartnerTeamInfoNtfG2C&) { NOT_BUILT; }
void ZQPartnerTeam::onPartnerTeamHPChangeNtfG2C(const PartnerTeamHPChangeNtfG2C&) { NOT_BUILT; }
void ZQPartnerTeam::onMapChangeStart() { NOT_BUILT; }
