// The player's own league, as the servers tell it. A request changes nothing here: its answer does. Rights
// are tested only to hide buttons and to refuse early. Positions are of ELeaguePosition, rights of
// ELeagueRight, and a record that a lookup gives is good until the next message.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "core/Throttle.h"
#include "league/LeagueRecords.h"
#include "protocol/league_protocol_fwd.h"

namespace zq {

class LeagueBuilding;

// As the servers tell it to whoever enters the world.
struct ToldLeague {
  int iLeagueID = 0;     // 0 for none
  int iLeagueState = 0;  // ELeagueStatusType
  std::optional<league::Info> LeagueInfo;
  std::vector<league::Member> listLeagueMembers;

  std::vector<league::Listing> listCanApply, listCanReply;
  std::vector<league::Applicant> listApplyMembers;

  std::vector<league::Notice> listLeagueNotices;
  league::Election recommendInfo;
  int iMergeStatus = 0;

  int signin = 0;  // how many are left
  int signinlefttime = 0;
  double signinbegintime = 0;
  std::vector<league::Achievement> listAchievements;
  int iMusterCD = 0;
  bool bMusterUIBig = false;

  // The quiz at the bonfire.
  int iQuestionID = 0, iRound = 0;
  std::vector<std::string> listOptions;
  std::int64_t iAnswerEndTime = 0;
  int iAnswer = 0;  // 1 to 4; 0 before the player has answered
  bool bCorrect = false;
  int iRightNum = 0, iLeagueRightNum = 0;
  bool bQuestionEnd = false;

  // The city.
  std::vector<league::Building> listLeagueBuildings;
  std::vector<league::Manor> listLeagueManors;
  std::vector<league::DayTask> listCityDayTask;

 protected:
  int _nContribution = 0;
  bool bInitialOfferUpdate = true;
  bool _bShowUI = false;  // the main window waits for the members
  int _uimaintype = 0;
  Throttle _lastReqCanApplyListTime, _lastReqCanReplyListTime, _lastReqApplyListTime;
  double _iMusterStartTime = 0;
  bool _bShowApplyRP = false, _bShowSignRP = false, _bShowShopRP = false, _bShowSalaryRP = false,
       _bShowAchievementRP = false;
};

// What only this client knows of a role.
struct OwnLeague {
  int iDonateTimes = 0;  // today's; only the server sets it back

 protected:
  std::map<int, int> _risingTold;  // the buildings whose rise was news, and from which level
};

class ZQLeague final : public Singleton<ZQLeague>, public ToldLeague, public OwnLeague {
 public:
  void reset();
  void forgetRole() { static_cast<OwnLeague&>(*this) = {}; }

  // ---- membership, the league's data and its members
  bool IsInLeague() const;
  // On a page of uileaguemain; for a player without a league, the leagues to join.
  void openUI(std::optional<int> page = std::nullopt);
  // What the player may do is known only with the members.
  void initReq();
  void reqLeagueData();
  void reqLeagueMember();
  std::string getLeagueName() const;
  const league::Member* getMemberInfo(std::int64_t player) const;
  const league::Member* _getMyInfo() const;
  std::string getMyPositionText() const;
  bool haveRight(int right) const;
  static bool checkPositionRight(int position, int right);
  // The player's contribution.
  int getOffer() const { return _nContribution; }
  void setOffer(int offer);

  void onLeagueStatusNtfG2C(const LeagueStatusNtfG2C& msg);
  void onLeagueDataNtfG2C(const LeagueDataNtfG2C& msg);
  void onLeagueRefreshNtfG2C(const LeagueRefreshNtfG2C& msg);
  void onLeagueMemberAckG2C(const LeagueMemberAckG2C& msg);
  void onLeagueMemberChangeNtfG2C(const LeagueMemberChangeNtfG2C& msg);
  void onLeagueOfferG2C(const LeagueOfferG2C& msg);

  // ---- the members' order
  enum class eSortType {
    Sex = 1,
    Level,
    Profession,
    Contribution,
    Position,
    Online,
    Sign,
    Credits,
    Transmit,
    PrayTask
  };
  // Sorts listLeagueMembers. The flag is set for the key's usual direction; ties are never reversed.
  void sortMembers(eSortType key, bool flag);
  // Whether the player and this member can pass on experience now, in either direction.
  bool canTransmit(const league::Member& member) const;
  std::int64_t getMyLastTransmitTime() const;

  // ---- joining
  // False, with nothing sent, within a second of the last request.
  bool reqCanApplyList();
  bool reqCanRelpyList();
  bool reqApplyList();
  void reqCreate(const std::string& name, const std::string& declaration);
  // With 0 the server picks a league.
  void reqApply(int league);
  void reqReply(int league);
  void reqAgreeApply(std::int64_t player);
  void reqCleanApplyList();
  // Who may not admit applicants recommends the player instead.
  void invitePlayer(std::int64_t player);
  bool reqInviteFriend(std::int64_t player);
  bool reqOfferFriend(std::int64_t player);
  void friendInviteCallback(int result, std::int64_t session);
  void friendOfferCallback(int result, std::int64_t session);
  void reqFriendInvite(bool accept, std::int64_t session);
  void reqFriendOffer(bool accept, std::int64_t session);

  void onLeagueCanApplyListNtfG2C(const LeagueCanApplyListNtfG2C& msg);
  void onLeagueCanReplyListAckG2C(const LeagueCanReplyListAckG2C& msg);
  void onLeagueCreateAckG2C(const LeagueCreateAckG2C& msg);
  void onLeagueApplyAckM2C(const LeagueApplyAckM2C& msg);
  void onLeagueReplyAckM2C(const LeagueReplyAckM2C& msg);
  void onLeagueApplyListAckG2C(const LeagueApplyListAckG2C& msg);
  void onLeagueMemberAgreeAckM2C(const LeagueMemberAgreeAckM2C& msg);
  void onLeagueApplyerClearAckM2C(const LeagueApplyerClearAckM2C& msg);
  void onLeagueInvitFriendAckM2C(const LeagueInvitFriendAckM2C& msg);
  void onLeagueOfferFriendAckM2C(const LeagueOfferFriendAckM2C& msg);
  void onLeagueFriendInvitAckM2C(const LeagueFriendInvitAckM2C& msg);
  void onLeagueFriendOfferAckM2C(const LeagueFriendOfferAckM2C& msg);

  // ---- management
  void reqMemberDetail(std::int64_t player);
  void reqAppoint(std::int64_t player, int position);
  void reqKickMember(std::int64_t player);
  void reqQuit();
  // Silences the member, or lifts the silence.
  void reqBanedMember(std::int64_t player);
  void reqLeagueDeclaration(const std::string& text);
  void reqLeagueNotice(const std::string& text);
  void reqLeagueNoticeList();
  void reqRename(const std::string& name);
  void reqSetStudentLevel(int level);
  void reqRecommendInfo();
  void reqSelfRecommend();
  // These three take 1 for yes and 0 for no.
  void reqRecommendVote(int votetype);
  void reqSetMergeStatus(int merge);
  void reqVoiceManager(int open);
  // Whether it went out.
  bool reqTransLeader(std::int64_t player);
  void reqTransReply(std::int64_t session, bool accept);
  void reqMergeStatus();

  void onLeagueMemberDetailNtfG2C(const LeagueMemberDetailNtfG2C& msg);
  void onLeagueAppointAckM2C(const LeagueAppointAckM2C& msg);
  void onLeagueMemberKickAckM2C(const LeagueMemberKickAckM2C& msg);
  void onLeagueMemberQuitAckM2C(const LeagueMemberQuitAckM2C& msg);
  void onLeagueBanedAckM2C(const LeagueBanedAckM2C& msg);
  void onLeagueReDeclarationAckM2C(const LeagueReDeclarationAckM2C& msg);
  void onLeagueNoticePublishAckM2C(const LeagueNoticePublishAckM2C& msg);
  void onLeagueNoticePublishListAckG2C(const LeagueNoticePublishListAckG2C& msg);
  void onLeagueReNameAckM2C(const LeagueReNameAckM2C& msg);
  void onLeagueRecommendInfoAckG2C(const LeagueRecommendInfoAckG2C& msg);
  void onLeagueSelfRecommendAckM2C(const LeagueSelfRecommendAckM2C& msg);
  void onLeagueRecommendVoteAckM2C(const LeagueRecommendVoteAckM2C& msg);
  void onLeagueTransferLeaderAckM2C(const LeagueTransferLeaderAckM2C& msg);
  void onLeagueLeaderTransferAckM2C(const LeagueLeaderTransferAckM2C& msg);
  void onLeagueGetMergeStatusAckG2C(const LeagueGetMergeStatusAckG2C& msg);
  void onLeagueVoiceAckM2C(const LeagueVoiceAckM2C& msg);
  void onLeagueTitleChangeNtfG2C(const LeagueTitleChangeNtfG2C& msg);

  // ---- activities, donations and musters
  static constexpr int RedPacketActivityID = 6, SignActivityID = 7, ShopActivityID = 8, SalaryActivityID = 9,
                       DonateActivityID = 10, AchievementID = 11;

  void reqLeagueActivityData();
  // Seconds until the next sign-in.
  double getSignWait() const;
  // `index` is 1 for the managers' button, 2 for everybody's.
  void reqActivityOpt(int activity, int index);
  int getCanDonateTimes() const;
  void reqDonate(int times);
  void reqAchievement();
  double getMusterCD() const;
  void reqMusterOther();
  void reqResponseMuster();
  void onMusterCallback(int result);
  void reqSetMusterUISmall();

  void onGetLeagueActivityDataAckG2C(const GetLeagueActivityDataAckG2C& msg);
  void onPerformLeagueActivityAckG2C(const PerformLeagueActivityAckG2C& msg);
  void onLeagueDonateG2C(const LeagueDonateG2C& msg);
  void onLeagueDonateTimeResG2C(const LeagueDonateTimeResG2C& msg);
  void onLeagueAchievementResM2C(const LeagueAchievementResM2C& msg);
  void onLeagueMusterReqG2C(const LeagueMusterReqG2C& msg);
  void onLeagueMusterCoolDownG2C(const LeagueMusterCoolDownG2C& msg);
  void onLeagueMusterReqAckG2C(const LeagueMusterReqAckG2C& msg);

  // ---- badges
  void initRPCondition();
  void setMsgApplyRP(bool on);
  void setMsgSignRP(bool on) { _bShowSignRP = on; }
  void setMsgShopRP(bool on) { _bShowShopRP = on; }
  void setMsgSalaryRP(bool on) { _bShowSalaryRP = on; }
  void setMsgAchievementRP(bool on) { _bShowAchievementRP = on; }
  bool checkApplyRPCondition() const { return _bShowApplyRP; }
  bool checkSignRPCondition() const { return (signin > 0 && getSignWait() <= 0) || _bShowSignRP; }
  bool checkShopRPCondition() const { return _bShowShopRP; }
  bool checkSalaryRPCondition() const { return _bShowSalaryRP; }
  bool checkDonateRPCondition() const { return IsInLeague() && iDonateTimes == 0; }
  bool checkAchievementRPCondition() const { return IsInLeague() && _bShowAchievementRP; }

  // ---- the quiz at the bonfire, in the city
  static constexpr int BonfireActivityID = 14;
  void reqAnswerQuestion(int question, int answer);
  void onLinkGoToBonfireConfirm(int result);

  void onQuestionNtfG2C(const QuestionNtfG2C& msg);
  void onAnswerResultAckG2C(const AnswerResultAckG2C& msg);
  void onQuestionEndNtfG2C(const QuestionEndNtfG2C& msg);

  // ---- the city
  static constexpr int CityMapId = 100;
  struct BuildingPosType {
    enum { Building = 1, Manor = 2 };
  };
  void update();
  void resetForChangeMap();
  void onMapChangeFinish();

  const league::Building* getBuildingInfo(int building) const;
  const league::Building* getBuildingInfoByPos(int position) const;
  const league::Manor* getManorInfo(int courtyard) const;
  const league::Manor* getManorInfoByPos(int position) const;
  // The store's level, 0 without one.
  int getBuild4Level() const;
  std::int64_t getMaintainCostPerHour() const;
  bool isBuildingLevelUping() const;
  // Tells the player when too few buildings are high enough.
  bool canHallLevelUp() const;
  bool isLeagueManorOpen() const;
  int getCurTaskDay() const;
  const league::DayTask* getDayTaskState(int day) const;

  void reqEnterMap(bool keepFind = false);
  // `type` is 0 to found the building, 1 for a step of its construction.
  void reqCreateBuilding(int building, int type);
  // `type` is of LeagueBuildLevelUpType.
  void reqBuildingLevelUp(int building, int type);
  void reqBuildingSpeedUp(int building, int speedUpType);
  void reqMoveBuilding(int building, int position);
  void reqLeagueBuildNotice(std::optional<int> building);
  void reqLeagueBuildTask();
  void reqGetLeagueBuildTaskAward(int day);
  void reqPlant(int plant, int position);
  void reqHarvest(int position);

  void onLeagueGotoLeagueMapAckM2C(const LeagueGotoLeagueMapAckM2C& msg);
  void onLeagueBuildCreateAckM2C(const LeagueBuildCreateAckM2C& msg);
  void onLeagueBuildLevelUpAckM2C(const LeagueBuildLevelUpAckM2C& msg);
  void onLeagueBuildAccelerateAckM2C(const LeagueBuildAccelerateAckM2C& msg);
  void onMoveLeagueBuildingAckM2C(const MoveLeagueBuildingAckM2C& msg);
  void onLeagueBuildNoticeNtfM2C(const LeagueBuildNoticeNtfM2C& msg);
  void onLeagueBuildNoticeAckG2C(const LeagueBuildNoticeAckG2C& msg);
  void onLeagueCityDayTaskAckG2C(const LeagueCityDayTaskAckG2C& msg);
  void onLeagueCityDayTaskAwardGetAckG2C(const LeagueCityDayTaskAwardGetAckG2C& msg);
  void onLeagueCityFarmPlantAckM2C(const LeagueCityFarmPlantAckM2C& msg);
  void onLeagueCityFarmHarvestAckM2C(const LeagueCityFarmHarvestAckM2C& msg);
  void onLeagueManorChangeOwnerNtfG2C(const LeagueManorChangeOwnerNtfG2C& msg);

 private:
  // Every dialog that is of no use without a league.
  static void hideLeagueDialogs();
  // Draws anew what depends on the player's position.
  void refreshRights();
  // For whoever may call the members, where the bonfire burns.
  void offerMuster();

  // The city's share of the league's data, and of a refresh.
  void takeCity(const LeagueDataNtfG2C& msg);
  void mergeBuildings(const LeagueRefreshNtfG2C& msg);
  static league::Building buildingOf(const LeagueBuilding& data);
  static void postBuildingNews(int building);
};
extern template class Singleton<ZQLeague>;

}  // namespace zq
