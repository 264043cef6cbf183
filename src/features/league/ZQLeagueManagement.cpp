#include "common/NotBuilt.h"
#include "league/ZQLeague.h"

void ZQLeague::onLeagueCanApplyListNtfG2C(const LeagueCanApplyListNtfG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCanReplyListAckG2C(const LeagueCanReplyListAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueCreateAckG2C(const LeagueCreateAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueApplyAckM2C(const LeagueApplyAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueApplyListAckG2C(const LeagueApplyListAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueReplyAckM2C(const LeagueReplyAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueAppointAckM2C(const LeagueAppointAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMemberDetailNtfG2C(const LeagueMemberDetailNtfG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMemberAgreeAckM2C(const LeagueMemberAgreeAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueApplyerClearAckM2C(const LeagueApplyerClearAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMemberQuitAckM2C(const LeagueMemberQuitAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMemberKickAckM2C(const LeagueMemberKickAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueReNameAckM2C(const LeagueReNameAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueReDeclarationAckM2C(const LeagueReDeclarationAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueBanedAckM2C(const LeagueBanedAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueNoticePublishListAckG2C(const LeagueNoticePublishListAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueNoticePublishAckM2C(const LeagueNoticePublishAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueGetMergeStatusAckG2C(const LeagueGetMergeStatusAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueRecommendInfoAckG2C(const LeagueRecommendInfoAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueSelfRecommendAckM2C(const LeagueSelfRecommendAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueRecommendVoteAckM2C(const LeagueRecommendVoteAckM2C&) { NOT_BUILT; }
void ZQLeague::onPerformLeagueActivityAckG2C(const PerformLeagueActivityAckG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueTransferLeaderAckM2C(const LeagueTransferLeaderAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueLeaderTransferAckM2C(const LeagueLeaderTransferAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueInvitFriendAckM2C(const LeagueInvitFriendAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueFriendInvitAckM2C(const LeagueFriendInvitAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueOfferFriendAckM2C(const LeagueOfferFriendAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueFriendOfferAckM2C(const LeagueFriendOfferAckM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueVoiceAckM2C(const LeagueVoiceAckM2C&) { NOT_BUILT; }
void ZQLeague::onGetLeagueActivityDataAckG2C(const GetLeagueActivityDataAckG2C&) { NOT_BUILT; }
void ZQLeague::onAnswerResultAckG2C(const AnswerResultAckG2C&) { NOT_BUILT; }
void ZQLeague::onQuestionNtfG2C(const QuestionNtfG2C&) { NOT_BUILT; }
void ZQLeague::onQuestionEndNtfG2C(const QuestionEndNtfG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueDonateG2C(const LeagueDonateG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueDonateTimeResG2C(const LeagueDonateTimeResG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueAchievementResM2C(const LeagueAchievementResM2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMusterReqG2C(const LeagueMusterReqG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMusterCoolDownG2C(const LeagueMusterCoolDownG2C&) { NOT_BUILT; }
void ZQLeague::onLeagueMusterReqAckG2C(const LeagueMusterReqAckG2C&) { NOT_BUILT; }
void ZQLeague::initRPCondition() { NOT_BUILT; }
void ZQLeague::setMsgApplyRP(bool) { NOT_BUILT; }
bool ZQLeague::reqCanApplyList() { NOT_BUILT; }
bool ZQLeague::reqCanRelpyList() { NOT_BUILT; }
void ZQLeague::reqAchievement() { NOT_BUILT; }
void ZQLeague::onLinkGoToBonfireConfirm(int result) { NOT_BUILT; }
void ZQLeague::offerMuster() { NOT_BUILT; }
void ZQLeague::invitePlayer(std::int64_t) { NOT_BUILT; }
void ZQLeague::onLeagueTitleChangeNtfG2C(const LeagueTitleChangeNtfG2C&) { NOT_BUILT; }
