/*
 * Writes the total percentage, then the share and count for friends and for the league, all
 * computed afresh by TeamBonus; without a team the line is emptied.
 */
#include "team/uiteamexpadd.h"

#include "core/ZQGameString.h"
#include "team/TeamBonus.h"
#include "team/ZQTeam.h"

namespace zq {

void uiteamexpadd::refreshExpAdd() {
  if (!IsShow() || !_image_expadd->IsActive()) return;
  if (!ZQTeam::Instance().inTeam()) return _text_expadd->SetText("");
  const TeamBonus bonus = TeamBonus::ofTeam();
  _text_expadd->SetText(gameText("uiteam_expadd", bonus.percent(), bonus.friends.percent, bonus.friends.count,
                                 bonus.league.percent, bonus.league.count));
}

}  // namespace zq
