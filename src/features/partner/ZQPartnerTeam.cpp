/*
 * Keeps the team list that the server sends, with its hp up to date. A team notice replaces the
 * list, an hp notice changes the matching entry, and both post TeamInfo afterwards, so that
 * listeners find the new values in getPartnerList. A relive answer leaves the list alone.
 */
#include "partner/ZQPartnerTeam.h"

#include "actor/ZQActorMain.h"
#include "core/ZQEventManager.h"
#include "core/core.enums.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "partner/PartnerNotices.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/partner_protocol.h"

namespace zq {

void ZQPartnerTeam::reqPartnerRelive(int partnerID) {
  PartnerReliveReqC2G req;
  req.set_partnerid(partnerID);
  send(req);
}

void ZQPartnerTeam::onPartnerReliveAckG2C(const PartnerReliveAckG2C& msg) {
  notifyMember(EPartnerReliveResult::members(), msg.result());
}

void ZQPartnerTeam::onPartnerTeamInfoNtfG2C(const PartnerTeamInfoNtfG2C& msg) {
  _msgTeamInfo.clear();
  for (const PartnerTeamMember& member : msg.partnerlist())
    _msgTeamInfo.push_back({member.partnerid(), member.hp(), member.maxhp(), member.level()});
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TeamInfo);
}

void ZQPartnerTeam::onPartnerTeamHPChangeNtfG2C(const PartnerTeamHPChangeNtfG2C& msg) {
  for (Member& member : _msgTeamInfo)
    if (member.partnerid == msg.partnerid()) member.hp = msg.hp();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TeamInfo);
  // The list above takes the hp of whoever is in it; from here on the notice must ask for the
  // tower hp and name this player as the master.
  if (!msg.synctowerhp() || Int64(msg.masterid()).value() != ZQActorMain::Instance().getID()) return;
  if (const ZQPartnerData* partner = ZQPartnerManager::Instance().getPartner(msg.partnerid()))
    partner->getClientPartnerData().set_towerhp(msg.hp());
}

}  // namespace zq
