#pragma once

#include <cstdint>
#include <optional>

#include "common/Singleton.h"
#include "protocol/messages.h"

class LeagueBuilding;
class LeagueMemberData;

class ZQLeague final : public Singleton<ZQLeague> {
 public:
  bool haveRight(int right) const;
  void openUI(std::optional<int> page = std::nullopt);
  bool reqCanApplyList();
  bool reqCanRelpyList();
  void reqAchievement();
  void reset();
  void update();
  void initRPCondition();
  bool IsInLeague();
  void setMsgApplyRP(bool on);
  void setMsgSignRP(bool on);
  void setMsgShopRP(bool on);
  void setMsgSalaryRP(bool on);
  void setOffer(int offer);

  int iLeagueID = 0;  // 0 for none
  int iLeagueState = 0;

  void onLeagueCanApplyListNtfG2C(const LeagueCanApplyListNtfG2C& msg);
  void onLeagueCanReplyListAckG2C(const LeagueCanReplyListAckG2C& msg);
  void onLeagueCreateAckG2C(const LeagueCreateAckG2C& msg);
  void onLeagueDataNtfG2C(const LeagueDataNtfG2C& msg);
  void onLeagueMemberAckG2C(const LeagueMemberAckG2C& msg);
  void onLeagueApplyAckM2C(const LeagueApplyAckM2C& msg);
  void onLeagueApplyListAckG2C(const LeagueApplyListAckG2C& msg);
  void onLeagueReplyAckM2C(const LeagueReplyAckM2C& msg);
  void onLeagueMemberChangeNtfG2C(const LeagueMemberChangeNtfG2C& msg);
  void onLeagueAppointAckM2C(const LeagueAppointAckM2C& msg);
  void onLeagueMemberDetailNtfG2C(const LeagueMemberDetailNtfG2C& msg);
  void onLeagueMemberAgreeAckM2C(const LeagueMemberAgreeAckM2C& msg);
  void onLeagueApplyerClearAckM2C(const LeagueApplyerClearAckM2C& msg);
  void onLeagueMemberQuitAckM2C(const LeagueMemberQuitAckM2C& msg);
  void onLeagueMemberKickAckM2C(const LeagueMemberKickAckM2C& msg);
  void onLeagueReNameAckM2C(const LeagueReNameAckM2C& msg);
  void onLeagueReDeclarationAckM2C(const LeagueReDeclarationAckM2C& msg);
  void onLeagueBanedAckM2C(const LeagueBanedAckM2C& msg);
  void onLeagueGotoLeagueMapAckM2C(const LeagueGotoLeagueMapAckM2C& msg);
  void onLeagueNoticePublishListAckG2C(const LeagueNoticePublishListAckG2C& msg);
  void onLeagueNoticePublishAckM2C(const LeagueNoticePublishAckM2C& msg);
  void onLeagueBuildLevelUpAckM2C(const LeagueBuildLevelUpAckM2C& msg);
  void onLeagueBuildAccelerateAckM2C(const LeagueBuildAccelerateAckM2C& msg);
  void onLeagueGetMergeStatusAckG2C(const LeagueGetMergeStatusAckG2C& msg);
  void onLeagueRecommendInfoAckG2C(const LeagueRecommendInfoAckG2C& msg);
  void onLeagueSelfRecommendAckM2C(const LeagueSelfRecommendAckM2C& msg);
  void onLeagueRecommendVoteAckM2C(const LeagueRecommendVoteAckM2C& msg);
  void onPerformLeagueActivityAckG2C(const PerformLeagueActivityAckG2C& msg);
  void onLeagueTransferLeaderAckM2C(const LeagueTransferLeaderAckM2C& msg);
  void onLeagueLeaderTransferAckM2C(const LeagueLeaderTransferAckM2C& msg);
  void onLeagueInvitFriendAckM2C(const LeagueInvitFriendAckM2C& msg);
  void onLeagueFriendInvitAckM2C(const LeagueFriendInvitAckM2C& msg);
  void onLeagueOfferFriendAckM2C(const LeagueOfferFriendAckM2C& msg);
  void onLeagueFriendOfferAckM2C(const LeagueFriendOfferAckM2C& msg);
  void onLeagueRefreshNtfG2C(const LeagueRefreshNtfG2C& msg);
  void onLeagueVoiceAckM2C(const LeagueVoiceAckM2C& msg);
  void onLeagueStatusNtfG2C(const LeagueStatusNtfG2C& msg);
  void onLeagueTitleChangeNtfG2C(const LeagueTitleChangeNtfG2C& msg);
  void onLeagueBuildNoticeNtfM2C(const LeagueBuildNoticeNtfM2C& msg);
  void onLeagueBuildNoticeAckG2C(const LeagueBuildNoticeAckG2C& msg);
  void onGetLeagueActivityDataAckG2C(const GetLeagueActivityDataAckG2C& msg);
  void onAnswerResultAckG2C(const AnswerResultAckG2C& msg);
  void onQuestionNtfG2C(const QuestionNtfG2C& msg);
  void onQuestionEndNtfG2C(const QuestionEndNtfG2C& msg);
  void onLeagueOfferG2C(const LeagueOfferG2C& msg);
  void onLeagueDonateG2C(const LeagueDonateG2C& msg);
  void onLeagueDonateTimeResG2C(const LeagueDonateTimeResG2C& msg);
  void onLeagueAchievementResM2C(const LeagueAchievementResM2C& msg);
  void onLeagueMusterReqG2C(const LeagueMusterReqG2C& msg);
  void onLeagueMusterCoolDownG2C(const LeagueMusterCoolDownG2C& msg);
  void onLeagueMusterReqAckG2C(const LeagueMusterReqAckG2C& msg);
  void onLeagueBuildCreateAckM2C(const LeagueBuildCreateAckM2C& msg);
  void onMoveLeagueBuildingAckM2C(const MoveLeagueBuildingAckM2C& msg);
  void onLeagueCityFarmPlantAckM2C(const LeagueCityFarmPlantAckM2C& msg);
  void onLeagueCityFarmHarvestAckM2C(const LeagueCityFarmHarvestAckM2C& msg);
  void onLeagueCityDayTaskAckG2C(const LeagueCityDayTaskAckG2C& msg);
  void onLeagueCityDayTaskAwardGetAckG2C(const LeagueCityDayTaskAwardGetAckG2C& msg);
  void onLeagueManorChangeOwnerNtfG2C(const LeagueManorChangeOwnerNtfG2C& msg);
  void resetForChangeMap();
  void onMapChangeFinish();
  void reqEnterMap(bool keepPath);
  std::optional<LeagueBuilding> getBuildingInfo(int building);
  int getOffer();
  int getBuild4Level();
  std::optional<LeagueMemberData> getMemberInfo(std::int64_t player);
  void reqLeagueBuildNotice(std::optional<int> building);
  // The quiz at the bonfire.
  static constexpr int BonfireMapID = 100;
  bool bQuestionEnd = false;
  int iQuestionID = 0;
  void onLinkGoToBonfireConfirm(int result);
};
