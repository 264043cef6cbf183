/*
 * Binds incoming protocol messages to the game systems that process them. One function makes a
 * flat run of registrations, each naming its handler as a compile-time member pointer. No message
 * id or object is passed, so whatever the registration needs has to be derived from that pointer's
 * type. Most handlers go through on, while a small set for errors, the connection and login goes
 * through onSession. The system headers are needed because taking a member's address requires its
 * class to be complete.
 */
#include "activity/ZQActivity.h"
#include "activity/ZQActivityBlindDate.h"
#include "activity/ZQActivityBoss.h"
#include "activity/ZQActivitySect.h"
#include "activity/ZQQuestion.h"
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQSimpleActorManager.h"
#include "ai/ZQBulletManager.h"
#include "arena/ZQArena.h"
#include "arena/ZQPvpShow.h"
#include "arena/ZQPvpbattle.h"
#include "arena/ZQRanking.h"
#include "award/ZQAward.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQDayRoll.h"
#include "award/ZQNewEvent.h"
#include "award/ZQPhaseAward.h"
#include "chat/ZQChat.h"
#include "chat/ZQLinkManager.h"
#include "core/ZQGameManager.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQParkour.h"
#include "ectype/ZQSpecFbEnter.h"
#include "ectype/ZQTower.h"
#include "ectype/ZQTreasureMap.h"
#include "ectype/ZQWildKillMonster.h"
#include "equip/ZQEquipMain.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/ZQLegendWeapon.h"
#include "fashion/ZQFashion.h"
#include "fashion/ZQHonararyTitle.h"
#include "item/ZQItemChoose.h"
#include "item/ZQPackageMain.h"
#include "item/ZQProduce.h"
#include "item/ZQRecycle.h"
#include "league/ZQFaction.h"
#include "league/ZQLeague.h"
#include "league/ZQLeagueWar.h"
#include "league/ZQLeagueWar2.h"
#include "login/ZQGameSetting.h"
#include "login/ZQLogin.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "partner/ZQPartnerItemManager.h"
#include "partner/ZQPartnerLottery.h"
#include "partner/ZQPartnerManager.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/ZQPartnerTaskManager.h"
#include "partner/ZQPartnerTeam.h"
#include "pet/ZQPetManager.h"
#include "protocol/EProtocolType.h"
#include "protocol/achievement_protocol.h"
#include "protocol/activity_protocol.h"
#include "protocol/arena_protocol.h"
#include "protocol/auction_protocol.h"
#include "protocol/award_protocol.h"
#include "protocol/boss_protocol.h"
#include "protocol/card_protocol.h"
#include "protocol/character_protocol.h"
#include "protocol/charge_protocol.h"
#include "protocol/chat_protocol.h"
#include "protocol/common_protocol.h"
#include "protocol/ectype_protocol.h"
#include "protocol/faction_protocol.h"
#include "protocol/fashion_protocol.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/league_protocol.h"
#include "protocol/livingskill_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/mail_protocol.h"
#include "protocol/mall_protocol.h"
#include "protocol/manor_protocol.h"
#include "protocol/other_protocol.h"
#include "protocol/partner_protocol.h"
#include "protocol/pet_protocol.h"
#include "protocol/player_protocol.h"
#include "protocol/praytask_protocol.h"
#include "protocol/relation_protocol.h"
#include "protocol/reward_protocol.h"
#include "protocol/sdk_protocol.h"
#include "protocol/skill_protocol.h"
#include "protocol/task_protocol.h"
#include "protocol/team_protocol.h"
#include "protocol/tower_protocol.h"
#include "protocol/vip_protocol.h"
#include "protocol/war_protocol.h"
#include "protocol/wing_protocol.h"
#include "relation/ZQFriend.h"
#include "relation/ZQMail.h"
#include "relation/ZQMarriage.h"
#include "relation/ZQPhotoManager.h"
#include "relation/ZQPresent.h"
#include "relation/ZQRedPacket.h"
#include "relation/ZQTeacher.h"
#include "shared/ZQRPManager.h"
#include "skill/ZQPlayerSkill.h"
#include "task/ZQJourney.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQPrayTask.h"
#include "task/ZQTask.h"
#include "team/ZQTeam.h"
#include "team/ZQTeamFollow.h"
#include "trade/ZQAuction.h"
#include "trade/ZQMall.h"
#include "trade/ZQShop.h"
#include "trade/ZQVip.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQDropManager.h"
#include "world/ZQSceneManager.h"

namespace zq {

// Adding a message takes a handler in its owning class plus a line here. A misspelt, removed or
// inaccessible handler stops the build, but a forgotten line does not: the code still compiles and
// this function simply leaves the handler unconnected. Handler names must stay unique within their
// class, because the address of an overloaded member cannot be deduced from its name alone;
// endings such as G2C and M2C keep otherwise equal names apart.
void ZQProtoHandler::registerHandle() {
  on<&ZQGameManager::onServerlevelNtfG2C>();
  // Whether on or onSession is used is decided per handler, not per class: ZQGameManager appears
  // with both. Keep the call in step with the handler it names when moving or copying a line.
  onSession<&ZQGameManager::onErrorNtfM2C>();

  on<&ZQRPManager::onSystemStateNtfM2C>();

  // Heartbeat, clock and ping messages end in the network class itself. By name the heartbeat is
  // an incoming request while the ping is an answer, so the two exchanges start from opposite
  // sides.
  onSession<&ZQDrovNetwork::onHeartBeatReqA2C>();
  onSession<&ZQDrovNetwork::onSystemTimeDetailNtfG2C>();
  onSession<&ZQDrovNetwork::onPingAckG2C>();

  // Login handlers are registered through onSession as a block, from the version check to entering
  // the world.
  onSession<&ZQLogin::onVersionAckA2C>();
  onSession<&ZQLogin::onLoginAckA2C>();
  onSession<&ZQLogin::onRoleListNtfA2C>();
  onSession<&ZQLogin::onCreateRoleAckA2C>();
  onSession<&ZQLogin::onEnterWorldAckA2C>();
  onSession<&ZQLogin::onKickClientNtfA2C>();
  // The suffix does not select the registration function. This entry is M2C and the next is G2C,
  // yet both use onSession like the A2C ones around them, and A2C handlers further down use on.
  onSession<&ZQLogin::onStageListAckM2C>();
  onSession<&ZQLogin::onCardActiveAckG2C>();
  onSession<&ZQLogin::onPlataccidNtfA2C>();

  // From here to the end of the function every registration uses on.
  on<&ZQGameSetting::onGameSettingAckG2C>();

  // Channels, ladders and dynamic map units are handled by the scene manager. An actor's own map
  // and position changes are bound to ZQActorHandler instead, so work on map switching may involve
  // both classes.
  on<&ZQSceneManager::onChannelStatusNtfG2C>();
  on<&ZQSceneManager::onTaskChangeWorldAckG2C>();
  on<&ZQSceneManager::onDynamicMapUnitNtfG2C>();
  on<&ZQSceneManager::onLadderStatusNtfG2C>();

  // Cut scenes shared by several players have a binding of their own rather than passing through
  // ZQSceneManager.
  on<&ZQCutSceneManager::onMultiPlayerCSNtfG2C>();

  // Dropped items and bag contents are separate messages: this one feeds ZQDropManager, while item
  // changes in the bag go to ZQPackageMain.
  on<&ZQDropManager::onDropItemsNtfG2C>();

  // The largest block in the table. When a message is not bound to the class its name suggests,
  // look here: VIP level, total recharge and faction coin notices go to ZQActorHandler and not to
  // ZQVip, ZQAwardRecharge or ZQFaction.
  on<&ZQActorHandler::onOfflineExpPlusNtfG2C>();
  on<&ZQActorHandler::onRoleSettingsNtfG2C>();
  on<&ZQActorHandler::onGetOfflineExpAckG2C>();
  // Entering and leaving sight form a pair. Entering also has a simple variant, which is bound to
  // ZQSimpleActorManager below.
  on<&ZQActorHandler::onEnterSightNtfG2C>();
  on<&ZQActorHandler::onExitSightNtfG2C>();
  on<&ZQActorHandler::onChangeMapNtfG2C>();
  on<&ZQActorHandler::onChangePosNtfG2C>();
  // Plain movement and movement with a speed are separate messages, and so are stopping and ending
  // a move. A change to how movement is applied has to be considered for each of them.
  on<&ZQActorHandler::onCharMoveNtfG2C>();
  on<&ZQActorHandler::onCharMoveWithSpeedNtfG2C>();
  on<&ZQActorHandler::onCharReliveNtfG2C>();
  on<&ZQActorHandler::onCharStopMoveNtfG2C>();
  on<&ZQActorHandler::onCharMoveEndNtfG2C>();
  on<&ZQActorHandler::onChangeVIPLevelNtfG2C>();
  // Relive cost and relive count arrive apart from the relive event itself. Partners have their
  // own relive replies, bound to ZQPartnerManager and ZQPartnerTeam.
  on<&ZQActorHandler::onReliveCostNtfG2C>();
  on<&ZQActorHandler::onChangeReliveTimesNtfG2C>();
  on<&ZQActorHandler::onChangeDirNtfG2C>();
  on<&ZQActorHandler::onRoleAvatarNtfG2C>();
  on<&ZQActorHandler::onEnterStageVehicleInfoG2C>();
  // Enter and Leave are bound separately from the Onboard and Unboard replies below, so the
  // arrival of one pair says nothing here about the other.
  on<&ZQActorHandler::onEnterVehiclePlayerG2C>();
  on<&ZQActorHandler::onLeaveVehiclePlayerG2C>();
  on<&ZQActorHandler::onVehicleStatusNtfG2C>();
  on<&ZQActorHandler::onFlyPosNtfG2C>();
  on<&ZQActorHandler::onJumpNtfG2C>();
  on<&ZQActorHandler::onOnboardVehicleAckG2C>();
  on<&ZQActorHandler::onUnboardVehicleAckG2C>();
  on<&ZQActorHandler::onResetAllChannelNtfG2C>();
  // Changing map by following has its own M2C reply, distinct from the G2C map change registered
  // above.
  on<&ZQActorHandler::onChangeMapByFollowAckM2C>();
  on<&ZQActorHandler::onPvpPlayerFactionNtfG2C>();
  on<&ZQActorHandler::onCloseNoticeBoardNtfG2C>();
  // One interaction uses three handlers, for request, result and notification. The request is
  // itself an incoming message, so an interaction can be started from the other side.
  on<&ZQActorHandler::onInteractReqG2C>();
  on<&ZQActorHandler::onInteractResG2C>();
  on<&ZQActorHandler::onInteractNtfG2C>();
  on<&ZQActorHandler::onMovingMapIDNtfG2C>();
  on<&ZQActorHandler::onStatusTitleNtfG2C>();
  // Sect war is divided among classes: showing players is bound here, the battle reply goes to
  // ZQActorEctype and the ranking to ZQActivitySect.
  on<&ZQActorHandler::onSectWarShowPlayerNtfG2C>();
  on<&ZQActorHandler::onRageChangeNtfG2C>();
  // Attribute changes are split by whose they are, one handler for the own player and one for
  // others. Level-ups follow the same split with onLevelUpNtfG2C and onLevelUpToOtherNtfG2C, so a
  // display change may need both halves.
  on<&ZQActorHandler::onAttrChangedMeNtfG2C>();
  on<&ZQActorHandler::onAttrChangedOtherNtfG2C>();
  // HP has two routes into this class, this one and onUpdateHPNtfG2C below; MP has one.
  on<&ZQActorHandler::onHPChangeNtfG2C>();
  on<&ZQActorHandler::onMPChangeNtfG2C>();
  on<&ZQActorHandler::onCharBattleInfoNtfG2C>();
  on<&ZQActorHandler::onExpedNtfG2C>();
  on<&ZQActorHandler::onLevelUpNtfG2C>();
  // Stays with the actor rather than ZQPlayerSkill, as does onTransformSkillExpedNtfG2C below.
  on<&ZQActorHandler::onSkillExpedNtfG2C>();
  on<&ZQActorHandler::onFightPowerNtfG2C>();
  on<&ZQActorHandler::onDetailAttributeNtfG2C>();
  on<&ZQActorHandler::onCharHoldKillAckG2C>();
  on<&ZQActorHandler::onCharHoldAssistAckG2C>();
  on<&ZQActorHandler::onLevelUpToOtherNtfG2C>();
  on<&ZQActorHandler::onUpdateHPNtfG2C>();
  on<&ZQActorHandler::onCarryMovableObjG2C>();
  on<&ZQActorHandler::onPutMovableObjSuccG2C>();
  on<&ZQActorHandler::onChangeBattleStatusNtfG2C>();
  // Easily confused with onFactionChangeCoinNtfG2C, which is a different handler bound to
  // ZQFaction.
  on<&ZQActorHandler::onFactionCoinNtfG2C>();
  on<&ZQActorHandler::onTransformSkillExpedNtfG2C>();
  on<&ZQActorHandler::onAutoAttackSwitchNtfG2C>();
  on<&ZQActorHandler::onTotalRechargeNtfG2C>();
  on<&ZQActorHandler::onSendAutoRestoreItemSettingAckG2C>();
  on<&ZQActorHandler::onSendAutoRestoreItemColdDownNtfG2C>();
  // Virtual coin goes to the actor, whereas money, gold and locked gold go to ZQPackageMain.
  on<&ZQActorHandler::onVirtualCoinNtfG2C>();
  // General messages for closing and opening UI. Narrower ones for particular panels are bound to
  // the systems that own them, such as ZQTask, ZQMall and ZQActivity.
  on<&ZQActorHandler::onCloseUINtfG2C>();
  on<&ZQActorHandler::onOpenUINtfG2C>();
  on<&ZQActorHandler::onFindPathNtfG2C>();
  on<&ZQActorHandler::onPlayerAvatarChangeNtfG2C>();
  // The rename reply exists in a G2C and an A2C form. They are separate member functions with
  // separate registrations, so a change to rename behaviour may be needed in both.
  on<&ZQActorHandler::onChangeNameAckG2C>();
  on<&ZQActorHandler::onChangeNameAckA2C>();
  on<&ZQActorHandler::onChangeNameCostNtfG2C>();

  // Variable values are delivered to ZQActorMain, a different class from the ZQActorHandler that
  // takes the block above.
  on<&ZQActorMain::onPlayerVariableValueAckG2C>();

  // Simple counterpart of onEnterSightNtfG2C; it does not pass through ZQActorHandler.
  on<&ZQSimpleActorManager::onEnterSightSimpleNtfG2C>();

  // Effects and statuses are bound together with skills, so this class receives more than the
  // replies to skill use.
  on<&ZQPlayerSkill::onCharEffectFlagNtfG2C>();
  on<&ZQPlayerSkill::onSkillReplyAckG2C>();
  on<&ZQPlayerSkill::onSkillCallActionAckG2C>();
  on<&ZQPlayerSkill::onSkillCallCutAckG2C>();
  // Statuses reach this class by four handlers: add, remove, onStatusDataNtfG2C and
  // onUpdateStatusNtfG2C. Code that tracks statuses has to stay consistent across all of them.
  on<&ZQPlayerSkill::onAddStatusAckG2C>();
  on<&ZQPlayerSkill::onRemoveStatusAckG2C>();
  on<&ZQPlayerSkill::onSkillErrorAckG2C>();
  on<&ZQPlayerSkill::onLevelupMartialartAckG2C>();
  on<&ZQPlayerSkill::onForgetSkillAckG2C>();
  on<&ZQPlayerSkill::onSkillDataNtfG2C>();
  on<&ZQPlayerSkill::onStatusDataNtfG2C>();
  on<&ZQPlayerSkill::onSkillCDNtfG2C>();
  on<&ZQPlayerSkill::onUpdateStatusNtfG2C>();
  on<&ZQPlayerSkill::onAdvanceSkillAckG2C>();
  on<&ZQPlayerSkill::onLevelUpTalentAckG2C>();
  // Collecting is reported in two steps, start and finish, and both end in the skill class.
  on<&ZQPlayerSkill::onCollectStartNtfG2C>();
  on<&ZQPlayerSkill::onCollectFinishNtfG2C>();
  on<&ZQPlayerSkill::onUpdatePassiveSkillNtfG2C>();
  // A simplified form of onSkillReplyAckG2C. Both are registered, so a change to one reply does
  // not carry over to the other by itself.
  on<&ZQPlayerSkill::onSimplifySkillReplyAckG2C>();
  on<&ZQPlayerSkill::onSelectSkillAckG2C>();
  on<&ZQPlayerSkill::onResetSkillAckG2C>();

  // Bullets have their own pair for entering and leaving view and do not use the actor sight
  // messages.
  on<&ZQBulletManager::onBulletEnterViewNtfG2C>();
  on<&ZQBulletManager::onBulletExitViewNtfG2C>();
  on<&ZQBulletManager::onBulletChangeTargetPosNtfG2C>();

  // Currency updates share a class with the bag, so shops and other spenders have no balance
  // notice of their own in this table.
  on<&ZQPackageMain::onMoneyNtfG2C>();
  on<&ZQPackageMain::onLockGoldChangeNtfG2C>();
  on<&ZQPackageMain::onGoldChangeNtfG2C>();
  on<&ZQPackageMain::onPreUseItemAckG2C>();
  // The bag as a whole and changes to its items are handled separately. Partner items and manor
  // items repeat this pair in ZQPartnerItemManager and ZQManor.
  on<&ZQPackageMain::onAllBagItemAckG2C>();
  on<&ZQPackageMain::onItemChangeAckG2C>();
  on<&ZQPackageMain::onSplitItemAckG2C>();
  on<&ZQPackageMain::onBuyBagAckG2C>();
  on<&ZQPackageMain::onComposeItemAckG2C>();
  on<&ZQPackageMain::onAddBagPlaceNtfG2C>();
  on<&ZQPackageMain::onAddBagPlaceIntervalNtfG2C>();
  on<&ZQPackageMain::onRefreshSendItemsNumNtfG2C>();
  // Score shop purchases are answered here, while the other shop replies go to ZQShop and ZQMall.
  on<&ZQPackageMain::onBuyScoreShopItemAckG2C>();
  on<&ZQPackageMain::onGainItemTableAckG2C>();
  on<&ZQPackageMain::onItemCDAckG2C>();

  // Two families share this class: decomposing items and exchanging recycled ones. The automatic
  // decompose setting at the end of the block belongs to the first.
  on<&ZQRecycle::onRoleDecomposeDailyLimitNtfG2C>();
  // Decomposing a single item and decomposing a list have separate replies, so both need attention
  // when the result handling changes.
  on<&ZQRecycle::onDecomposeItemAckG2C>();
  on<&ZQRecycle::onDecomposeItemListAckG2C>();
  on<&ZQRecycle::onGetRecycleItemListAckG2C>();
  on<&ZQRecycle::onRecycleItemChangeAckG2C>();
  on<&ZQRecycle::onOpenRecycleItemChangeAckG2C>();
  on<&ZQRecycle::onRecycleChangeOnceAckG2C>();
  on<&ZQRecycle::onRecycleGainOnceAckG2C>();
  on<&ZQRecycle::onRecycleGainAckG2C>();
  on<&ZQRecycle::onSetAutoDecomposeItemAckG2C>();

  // Living skills go to the production class and not to ZQPlayerSkill, despite the word Skill in
  // their names.
  on<&ZQProduce::onLivingSkillInfoAckG2C>();
  on<&ZQProduce::onDoLivingSkillAckG2C>();
  on<&ZQProduce::onLevelUpLivingSkillAckG2C>();

  // The reply to picking an item on the client is kept apart from the item use reply in
  // ZQPackageMain.
  on<&ZQItemChoose::onUseClientSelectItemAckG2C>();

  on<&ZQEquipMain::onEquipInfoNtfG2C>();
  on<&ZQEquipMain::onPartChangeNtfG2C>();
  on<&ZQEquipMain::onEquipTransSkillAckG2C>();
  // Star work spans two classes: this reply is bound here, and the star master reply goes to
  // ZQEquipStarNew.
  on<&ZQEquipMain::onStarAckG2C>();
  on<&ZQEquipMain::onStrengthenAckG2C>();
  // Putting a gem in and taking it out have a reply each, and the smart upgrade at the end of the
  // block has a third.
  on<&ZQEquipMain::onGemUpAckG2C>();
  on<&ZQEquipMain::onGemDownAckG2C>();
  // Recasting has three replies, for the old data, the save and the recast itself. The order of
  // these lines does not express the order in which they arrive.
  on<&ZQEquipMain::onEquipRecastOldDataAckG2C>();
  on<&ZQEquipMain::onEquipRecastSaveAckG2C>();
  on<&ZQEquipMain::onEquipRecastAckG2C>();
  on<&ZQEquipMain::onSmartUpgradeGemAckG2C>();

  on<&ZQEquipStarNew::onSyncClientEffectTimeAckG2C>();
  on<&ZQEquipStarNew::onStartStarMasterAckG2C>();

  // The handlers say LeagueWeapon while the class says LegendWeapon, so a search may need both
  // words. ZQLeague takes no part in them.
  on<&ZQLegendWeapon::onLeagueWeaponInfoNtfG2C>();
  on<&ZQLegendWeapon::onLeagueWeaponActiveAckG2C>();

  // Dialogs and message boxes are bound to the task class alongside the task messages proper.
  on<&ZQTask::onShowDefaultUINtfG2C>();
  on<&ZQTask::onFullScreenDialogNtfG2C>();
  on<&ZQTask::onMessageBoxNtfG2C>();
  // The list, the single update and the accept, cancel and done replies are separate entries, so a
  // task's state can be touched from several handlers.
  on<&ZQTask::onTaskListAckG2C>();
  on<&ZQTask::onTaskNpcAckG2C>();
  on<&ZQTask::onTaskAcceptAckG2C>();
  on<&ZQTask::onTaskCancelAckG2C>();
  on<&ZQTask::onTaskDoneAckG2C>();
  on<&ZQTask::onTaskUpdateTaskNtfG2C>();
  on<&ZQTask::onTaskDialogQuestionNtfG2C>();
  on<&ZQTask::onOpenDialogNtfG2C>();
  on<&ZQTask::onTaskNpcStateNtfG2C>();
  on<&ZQTask::onUpdateTaskOfOpenSystemNtfG2C>();
  on<&ZQTask::onScrollButtonNtfG2C>();
  on<&ZQTask::onShowTaskScrollNextTurnNtfG2C>();
  on<&ZQTask::onShowTaskChapterNtfG2C>();
  // Guiding the player to a place has several routes: this one for tasks, onEctypeSeekPosNtfG2C in
  // ZQActorEctype and onFindPathNtfG2C in ZQActorHandler.
  on<&ZQTask::onDoTaskSeekPosNtfG2C>();

  // Achievement messages belong to ZQJourney. The award for a single achievement and the award for
  // points have separate replies.
  on<&ZQJourney::onAchievementDetailDataAckG2C>();
  on<&ZQJourney::onAchievementAwardAckG2C>();
  on<&ZQJourney::onAchievementStateNtfG2C>();
  // An M2C entry among G2C ones; the class takes a random online player's name besides its
  // achievement data.
  on<&ZQJourney::onRandOnlinePlayerNameAckM2C>();
  on<&ZQJourney::onAchievementPointAwardAckG2C>();

  // Pray tasks do not pass through ZQTask; their submit reply is separate from its
  // onTaskDoneAckG2C.
  on<&ZQPrayTask::onPrayTaskAckG2C>();
  on<&ZQPrayTask::onPrayTaskSubmitAckG2C>();
  on<&ZQPrayTask::onPunlishPrayTaskNtfG2C>();

  on<&ZQNoviceManager::onCallNoviceHelpNtfG2C>();

  // The S2C suffix appears nowhere else in this function.
  on<&ZQActorEctype::onShowTextNtfS2C>();
  on<&ZQActorEctype::onEctypeBeginNtfG2C>();
  on<&ZQActorEctype::onEctypeEndNtfG2C>();
  // The single ectype start has both an Ack here and a Ntf a few lines below. The names differ in
  // that one part, so check which is meant before editing.
  on<&ZQActorEctype::onBeginSingleEctypeAckG2C>();
  on<&ZQActorEctype::onEndSingleEctypeAckG2C>();
  // The full record set and the update of a record are separate replies, in the same manner as the
  // bag.
  on<&ZQActorEctype::onAllEctypeRecordAckG2C>();
  on<&ZQActorEctype::onUpdateEctypeRecordAckG2C>();
  on<&ZQActorEctype::onBeginSingleEctypeNtfG2C>();
  on<&ZQActorEctype::onSingleEctypeRobberyAckG2C>();
  on<&ZQActorEctype::onEctypeTimesAckG2C>();
  on<&ZQActorEctype::onEctypeSeekPosNtfG2C>();
  on<&ZQActorEctype::onEctypeCountDownNtfG2C>();
  on<&ZQActorEctype::onEctypeRaceResultNtfG2C>();
  on<&ZQActorEctype::onEctypeFlowInfoNtfG2C>();
  on<&ZQActorEctype::onSingleEctypeStatusNtfG2C>();
  on<&ZQActorEctype::onSectWarBattleAckG2C>();

  // Tower progress has its own class, but partner HP recovery and partner selection for the tower
  // are bound to ZQPartnerManager.
  on<&ZQTower::onSendTowerInfoNtfG2C>();
  on<&ZQTower::onChallengeNextFloorAckG2C>();
  on<&ZQTower::onSendChallengeResultAckG2C>();
  on<&ZQTower::onTowerBuffAckG2C>();
  on<&ZQTower::onTowerBuffSelectAckG2C>();
  on<&ZQTower::onSweepTowerAckG2C>();

  // Multiple experience is announced, added and frozen through three handlers, so its remaining
  // state can change in any of them.
  on<&ZQWildKillMonster::onMultipleExpNtfG2C>();
  on<&ZQWildKillMonster::onAddMultipleExpAckG2C>();
  on<&ZQWildKillMonster::onFrozenMultipleExpAckG2C>();

  // Material information and the reward claim for it are bound here and not to ZQActorEctype.
  on<&ZQSpecFbEnter::onMaterialInfoNtfG2C>();
  on<&ZQSpecFbEnter::onMaterialGetRewardAckG2C>();

  on<&ZQTreasureMap::onOpenTreasureMapUsePanelNtfG2C>();
  on<&ZQTreasureMap::onTreasureMapDataNtfG2C>();

  on<&ZQParkour::onParkourResultNtfG2C>();

  // Partner features are spread over six classes from here to ZQPartnerStoryManager: roster,
  // tasks, items, team, lottery and story.
  on<&ZQPartnerManager::onPartnerListNtfG2C>();
  on<&ZQPartnerManager::onAddPartnerNtfG2C>();
  on<&ZQPartnerManager::onUpdatePartnerNtfG2C>();
  // Choosing a partner for battle has this general reply and a separate tower one,
  // onPartnerSetBattleTowerAckG2C.
  on<&ZQPartnerManager::onPartnerSetBattleAckG2C>();
  on<&ZQPartnerManager::onPartnerAddStarAckG2C>();
  on<&ZQPartnerManager::onPartnerAdvancedAckG2C>();
  on<&ZQPartnerManager::onPartnerAddExpNtfG2C>();
  on<&ZQPartnerManager::onPartnerLevelUpNtfG2C>();
  on<&ZQPartnerManager::onPartnerAddEquipAckG2C>();
  // Partner soul and common soul are separate notices; the second is registered further down in
  // this block.
  on<&ZQPartnerManager::onPartnerAddSoulNtfG2C>();
  on<&ZQPartnerManager::onPartnerRecoverTowerHPNtfG2C>();
  on<&ZQPartnerManager::onPartnerActiveAckG2C>();
  on<&ZQPartnerManager::onPartnerSingleEctypeReliveAckG2C>();
  on<&ZQPartnerManager::onPartnerSetBattleTowerAckG2C>();
  on<&ZQPartnerManager::onPartnerAddCommonSoulNtfG2C>();
  on<&ZQPartnerManager::onPartnerStoneComoseAckG2C>();

  // Partner tasks have their own list, accept and done replies and share none of ZQTask's
  // handlers.
  on<&ZQPartnerTaskManager::onPartnerTaskListAckG2C>();
  on<&ZQPartnerTaskManager::onPartnerTaskAcceptAckG2C>();
  on<&ZQPartnerTaskManager::onPartnerTaskDoneAckG2C>();
  on<&ZQPartnerTaskManager::onPartnerUnlockTaskLibNtfG2C>();
  on<&ZQPartnerTaskManager::onPartnerTaskLibActiveAckG2C>();

  // Partner items have a bag of their own, so ZQPackageMain's item handlers are not the place to
  // look for them.
  on<&ZQPartnerItemManager::onComposePartnerItemAckG2C>();
  on<&ZQPartnerItemManager::onPartnerItemBagAckG2C>();
  on<&ZQPartnerItemManager::onPartnerItemChangeAckG2C>();

  // Relive replies depend on the situation: the single ectype one is bound to ZQPartnerManager,
  // this one to the team.
  on<&ZQPartnerTeam::onPartnerReliveAckG2C>();
  on<&ZQPartnerTeam::onPartnerTeamInfoNtfG2C>();
  on<&ZQPartnerTeam::onPartnerTeamHPChangeNtfG2C>();

  // Lottery state and the lottery result arrive in separate messages.
  on<&ZQPartnerLottery::onPartnerLotteryInfoNtfG2C>();
  on<&ZQPartnerLottery::onParterLotteryResultNtfG2C>();

  // Unlocking a story and the story reply itself are answered separately.
  on<&ZQPartnerStoryManager::onPartnerUnlockStoryAckG2C>();
  on<&ZQPartnerStoryManager::onPartnerStoryAckG2C>();

  // Pets use one class for the roster, growth, skills and breeding, where partners are divided
  // among several.
  on<&ZQPetManager::onPetListAckG2C>();
  on<&ZQPetManager::onAddPetAckG2C>();
  on<&ZQPetManager::onSetBattleAckG2C>();
  on<&ZQPetManager::onCallBackAckG2C>();
  on<&ZQPetManager::onRemovePetAckG2C>();
  on<&ZQPetManager::onUpdatePetAckG2C>();
  on<&ZQPetManager::onStrengthenPetAckG2C>();
  on<&ZQPetManager::onRebirthPetAckG2C>();
  on<&ZQPetManager::onLearnPetSkillAckG2C>();
  on<&ZQPetManager::onSetPetRebirthDataAckG2C>();
  // Renaming has two replies, one for a pet and one for the battle pet, so a rename change may be
  // needed in both.
  on<&ZQPetManager::onPetChangeNameAckG2C>();
  on<&ZQPetManager::onBattlePetChangeNameAckG2C>();
  on<&ZQPetManager::onLevelUpPetSkillAckG2C>();
  on<&ZQPetManager::onAddPetExpAckG2C>();
  on<&ZQPetManager::onOpenPetHoleResG2C>();
  on<&ZQPetManager::onPetChangeNtfG2C>();
  on<&ZQPetManager::onFirstPetNtfG2C>();
  on<&ZQPetManager::onUsePetFruitAckG2C>();
  // Breeding between two parties goes through lock and commit, which can be taken back by unlock
  // and uncommit, plus a cancel. The names with Target are all Ntf; the ones without it are Ack
  // for lock, commit and unlock, and Ntf for uncommit and cancel.
  on<&ZQPetManager::onMultiPetBreedTargetLockNtfG2C>();
  on<&ZQPetManager::onMultiPetBreedTargetCommitNtfG2C>();
  on<&ZQPetManager::onMultiPetBreedTargetUnlockNtfG2C>();
  // Breeding without Multi in the name has this single reply and none of the lock and commit steps
  // around it.
  on<&ZQPetManager::onPetBreedAckG2C>();
  on<&ZQPetManager::onMultiPetBreedCancelNtfG2C>();
  on<&ZQPetManager::onMultiPetBreedLockAckG2C>();
  on<&ZQPetManager::onMultiPetBreedCommitAckG2C>();
  on<&ZQPetManager::onMultiPetBreedUnlockAckG2C>();
  on<&ZQPetManager::onPetStarUpAckG2C>();
  on<&ZQPetManager::onMultiPetBreedUncommitNtfG2C>();
  on<&ZQPetManager::onMultiPetBreedTargetUncommitNtfG2C>();

  on<&ZQTeam::onCreateTeamAckG2C>();
  // Joining a team works in two directions, by invitation and by application. Each has an incoming
  // request to accept and an Ack for the side that began it.
  on<&ZQTeam::onAcceptInviteTeamReqG2C>();
  on<&ZQTeam::onInviteTeamAckG2C>();
  on<&ZQTeam::onDisbandTeamAckG2C>();
  on<&ZQTeam::onTeamInfoSyncG2C>();
  on<&ZQTeam::onAcceptApplyTeamReqG2C>();
  on<&ZQTeam::onApplyTeamAckG2C>();
  on<&ZQTeam::onQuitTeamAckG2C>();
  on<&ZQTeam::onExpelTeamAckG2C>();
  on<&ZQTeam::onTeamInfoAckG2C>();
  on<&ZQTeam::onPlayerSignInSyncG2C>();
  on<&ZQTeam::onPlayerSignOutSyncG2C>();
  // Automatic teaming is mostly M2C, but its state reply and its open notice are G2C.
  on<&ZQTeam::onAutoCreateTeamAckM2C>();
  on<&ZQTeam::onAutoJoinTeamAckM2C>();
  on<&ZQTeam::onAutoTeamStateAckG2C>();
  // Differs from onAutoTeamInfoNtfM2C below in the Ack and Ntf part alone; both are registered.
  on<&ZQTeam::onAutoTeamInfoAckM2C>();
  on<&ZQTeam::onAutoTeamCancelAckM2C>();
  on<&ZQTeam::onAutoTeamInfoNtfM2C>();
  on<&ZQTeam::onOpenAutoTeamNtfG2C>();
  on<&ZQTeam::onAcceptInviteTeamResultAckM2C>();
  on<&ZQTeam::onAutoJionTeamSuccessAckM2C>();
  on<&ZQTeam::onApplyTeamLeaderNtfM2C>();
  on<&ZQTeam::onGetNearbySinglePlayerAckG2C>();
  // Cancelling a follow is bound to ZQTeam, while following itself is bound to ZQTeamFollow, so
  // follow state involves both classes.
  on<&ZQTeam::onCancelTeamFollowNtfM2C>();
  on<&ZQTeam::onSyncPlayerMapNtfM2C>();
  on<&ZQTeam::onSynPlayerAvatarNtfG2C>();
  on<&ZQTeam::onGetNearbyTeamAckG2C>();
  on<&ZQTeam::onGetAutoTeamCountAckM2C>();

  // Follower updates cover position, target and jumps separately. The jump here is not the
  // onJumpNtfG2C that ZQActorHandler receives.
  on<&ZQTeamFollow::onTeamFollowPosNtfG2C>();
  on<&ZQTeamFollow::onSynLeaderPositionNtfG2C>();
  on<&ZQTeamFollow::onSynLeaderTargetNtfG2C>();
  on<&ZQTeamFollow::onSynJumpNtfG2C>();
  // The call to team members and the response to it are separate notices.
  on<&ZQTeamFollow::onCallTeamMemberNtfG2C>();
  on<&ZQTeamFollow::onRspCallTeamMemberNtfG2C>();

  on<&ZQChat::onSayAckG2C>();
  // Received speech has its own handler, apart from the reply to the player's own message on the
  // line above.
  on<&ZQChat::onRecSayNtfG2C>();
  // System chat, the scroll bar and system messages are three M2C handlers, so text meant for
  // everyone can enter by different routes.
  on<&ZQChat::onSystemChatAckM2C>();
  on<&ZQChat::onScrollbarAckM2C>();
  on<&ZQChat::onSystemMsgNtfM2C>();
  // A chat exhibition can be unlocked, chosen and expire, each with its own handler.
  on<&ZQChat::onChatExhibitionNtfG2C>();
  on<&ZQChat::onUnlockChatExhibitionNtfG2C>();
  on<&ZQChat::onChatExhibitionExpireNtfG2C>();
  on<&ZQChat::onChooseChatExhibitionAckG2C>();
  // Bubble end and bubble begin are a pair, although only the first carries Ntf in its name.
  on<&ZQChat::onShowHeadBubbleEndNtfG2C>();
  on<&ZQChat::onShowHeadBubbleBeginG2C>();
  on<&ZQChat::onStoreExpressionBagAckG2C>();
  on<&ZQChat::onExpressionBagDataAckG2C>();
  on<&ZQChat::onOperateExpressionBagAckG2C>();

  // Looking at another player's details is split by subject: item, pet, base information,
  // equipment and partner. Items have both an Ack and a Ntf form.
  on<&ZQLinkManager::onCatPlayerItemAckG2C>();
  on<&ZQLinkManager::onCatPlayerPetAckG2C>();
  on<&ZQLinkManager::onCatPlayerItemNtfG2C>();
  on<&ZQLinkManager::onCatPlayerBaseInfoAckG2C>();
  on<&ZQLinkManager::onCatPlayerEquipInfoAckG2C>();
  // Base information comes in this M2C form as well as the G2C form registered above, and the two
  // are separate functions.
  on<&ZQLinkManager::onCatPlayerBaseInfoAckM2C>();
  on<&ZQLinkManager::onCatPlayerPartnerAckG2C>();

  // The relation list and the refresh of relation data are separate messages, so an entry can
  // change without a new list.
  on<&ZQFriend::onRelationListNtfG2C>();
  on<&ZQFriend::onAddFriendAckG2C>();
  // An incoming friend request, the reply to adding and the result of adding each have a handler.
  on<&ZQFriend::onRequestAddFriendNtfG2C>();
  on<&ZQFriend::onAddFriendResultAckG2C>();
  on<&ZQFriend::onAddBlackAckG2C>();
  on<&ZQFriend::onRefreshRelationDataNtfG2C>();
  on<&ZQFriend::onFindFriendAckG2C>();
  on<&ZQFriend::onDeleteFriendAckG2C>();
  on<&ZQFriend::onDeleteBlackAckG2C>();
  // Friend space replies, including signature, tags and messages, go to the friend class.
  on<&ZQFriend::onFriendSpaceAckG2C>();
  on<&ZQFriend::onFriendSpaceChangeSignAckG2C>();
  on<&ZQFriend::onFriendSpaceChangeTagsAckG2C>();
  on<&ZQFriend::onFriendAddMessageAckG2C>();
  on<&ZQFriend::onFriendDeleteMessageAckG2C>();

  // Adding a teacher and adding a student are answered separately, one handler for each direction
  // of the relation.
  on<&ZQTeacher::onAddTeacherAckG2C>();
  on<&ZQTeacher::onAddStudentAckG2C>();
  on<&ZQTeacher::onShiTuPlayerListAckM2C>();
  on<&ZQTeacher::onShiTuInfoAckG2C>();
  on<&ZQTeacher::onAskRelationAgreeNtfG2C>();
  on<&ZQTeacher::onApplyListAckM2C>();
  on<&ZQTeacher::onStudentTaskStateNtfG2C>();
  on<&ZQTeacher::onDeleteShituAckG2C>();
  // Claiming a stage award and asking about stage awards are separate replies with closely similar
  // names.
  on<&ZQTeacher::onFetchShituTaskStageAwdAckG2C>();
  on<&ZQTeacher::onShituTaskStageAwdInfoAckG2C>();

  on<&ZQMarriage::onMarriageProposeStartNtfG2C>();
  on<&ZQMarriage::onMarriageProposeAckG2C>();
  on<&ZQMarriage::onMarriageRejectAckG2C>();
  // Completion and the public broadcast are separate notices, and divorce repeats the pair below.
  // Keep effects for the couple apart from the announcement.
  on<&ZQMarriage::onMarriageDoneNtfG2C>();
  on<&ZQMarriage::onMarriageBroadcastNtfG2C>();
  on<&ZQMarriage::onMarriageDivorceApplyAckG2C>();
  on<&ZQMarriage::onMarriageDivorceReplyAckG2C>();
  on<&ZQMarriage::onMarriageDivorceDoneNtfG2C>();
  on<&ZQMarriage::onMarriageDivorceBroadcastNtfG2C>();

  // The list and a newly added mail arrive separately, and reading, deleting and taking the
  // attachment are each answered on their own.
  on<&ZQMail::onMailListNtfG2C>();
  on<&ZQMail::onMailAddNtfG2C>();
  on<&ZQMail::onMailReadAckG2C>();
  on<&ZQMail::onMailDeleteAckG2C>();
  on<&ZQMail::onMailGetAttachmentAckG2C>();
  // Global mail is the M2C entry in this block; the others are G2C.
  on<&ZQMail::onMailGlobalNtfM2C>();

  on<&ZQPresent::onShowEffectNtfG2C>();
  // The gift reply has this G2C form and an M2C form below, each with its own function.
  on<&ZQPresent::onGiftAckG2C>();
  on<&ZQPresent::onPopularityNtfG2C>();
  on<&ZQPresent::onFriendlinessNtfG2C>();
  on<&ZQPresent::onGiftAckM2C>();
  on<&ZQPresent::onGenerousNtfG2C>();

  on<&ZQRedPacket::onLeagueGetRedPacketListAckM2C>();
  on<&ZQRedPacket::onLeagueGetRedPacketInfoAckM2C>();
  // Named a request yet received here, unlike the other entries in the block, which are Ack or
  // Ntf.
  on<&ZQRedPacket::onSendRedPacketReqM2C>();
  on<&ZQRedPacket::onLeagueGetSendRedPacketNtfM2C>();
  // Picking up a packet and the end of the pickup are separate events.
  on<&ZQRedPacket::onPickupRedPacketAckM2C>();
  on<&ZQRedPacket::onPickupRedPacketEndNtfM2C>();

  // The upload policy reply exists in an A2C form here and a G2C form at the end of the block; the
  // upload result comes as a separate notice.
  on<&ZQPhotoManager::onHeadPicUploadPolicyAckA2C>();
  on<&ZQPhotoManager::onHeadPicUploadResultNtfG2C>();
  on<&ZQPhotoManager::onHeadPicAckG2C>();
  on<&ZQPhotoManager::onHeadPicUploadPolicyAckG2C>();

  // The second largest block after the actor's. Membership, buildings, recruitment, quiz questions
  // and city farming are all bound to ZQLeague, while the league wars have classes of their own.
  on<&ZQLeague::onLeagueCanApplyListNtfG2C>();
  on<&ZQLeague::onLeagueCanReplyListAckG2C>();
  on<&ZQLeague::onLeagueCreateAckG2C>();
  on<&ZQLeague::onLeagueDataNtfG2C>();
  on<&ZQLeague::onLeagueMemberAckG2C>();
  on<&ZQLeague::onLeagueApplyAckM2C>();
  // The applicant list is G2C while the reply to applying is M2C, so one application flow draws on
  // both suffixes.
  on<&ZQLeague::onLeagueApplyListAckG2C>();
  on<&ZQLeague::onLeagueReplyAckM2C>();
  on<&ZQLeague::onLeagueMemberChangeNtfG2C>();
  on<&ZQLeague::onLeagueAppointAckM2C>();
  on<&ZQLeague::onLeagueMemberDetailNtfG2C>();
  on<&ZQLeague::onLeagueMemberAgreeAckM2C>();
  on<&ZQLeague::onLeagueApplyerClearAckM2C>();
  on<&ZQLeague::onLeagueMemberQuitAckM2C>();
  on<&ZQLeague::onLeagueMemberKickAckM2C>();
  on<&ZQLeague::onLeagueReNameAckM2C>();
  on<&ZQLeague::onLeagueReDeclarationAckM2C>();
  on<&ZQLeague::onLeagueBanedAckM2C>();
  on<&ZQLeague::onLeagueGotoLeagueMapAckM2C>();
  on<&ZQLeague::onLeagueNoticePublishListAckG2C>();
  on<&ZQLeague::onLeagueNoticePublishAckM2C>();
  on<&ZQLeague::onLeagueBuildLevelUpAckM2C>();
  on<&ZQLeague::onLeagueBuildAccelerateAckM2C>();
  // Querying merge status is answered here; no other handler in this block names merging.
  on<&ZQLeague::onLeagueGetMergeStatusAckG2C>();
  on<&ZQLeague::onLeagueRecommendInfoAckG2C>();
  on<&ZQLeague::onLeagueSelfRecommendAckM2C>();
  on<&ZQLeague::onLeagueRecommendVoteAckM2C>();
  on<&ZQLeague::onPerformLeagueActivityAckG2C>();
  // Leadership transfer has two replies whose names differ in word order. The friend invitation
  // and friend offer pairs below do the same, so compare the whole name before editing.
  on<&ZQLeague::onLeagueTransferLeaderAckM2C>();
  on<&ZQLeague::onLeagueLeaderTransferAckM2C>();
  on<&ZQLeague::onLeagueInvitFriendAckM2C>();
  on<&ZQLeague::onLeagueFriendInvitAckM2C>();
  on<&ZQLeague::onLeagueOfferFriendAckM2C>();
  on<&ZQLeague::onLeagueFriendOfferAckM2C>();
  on<&ZQLeague::onLeagueRefreshNtfG2C>();
  on<&ZQLeague::onLeagueVoiceAckM2C>();
  on<&ZQLeague::onLeagueStatusNtfG2C>();
  on<&ZQLeague::onLeagueTitleChangeNtfG2C>();
  // The building notice has an M2C Ntf and a G2C Ack, each with its own function.
  on<&ZQLeague::onLeagueBuildNoticeNtfM2C>();
  on<&ZQLeague::onLeagueBuildNoticeAckG2C>();
  on<&ZQLeague::onGetLeagueActivityDataAckG2C>();
  // League quiz messages stay with ZQLeague and are not shared with ZQQuestion's daily questions.
  on<&ZQLeague::onAnswerResultAckG2C>();
  on<&ZQLeague::onQuestionNtfG2C>();
  on<&ZQLeague::onQuestionEndNtfG2C>();
  on<&ZQLeague::onLeagueOfferG2C>();
  on<&ZQLeague::onLeagueDonateG2C>();
  on<&ZQLeague::onLeagueDonateTimeResG2C>();
  on<&ZQLeague::onLeagueAchievementResM2C>();
  // The muster request and the reply to it differ by Ack in their names, and the cooldown is a
  // third message.
  on<&ZQLeague::onLeagueMusterReqG2C>();
  on<&ZQLeague::onLeagueMusterCoolDownG2C>();
  on<&ZQLeague::onLeagueMusterReqAckG2C>();
  on<&ZQLeague::onLeagueBuildCreateAckM2C>();
  on<&ZQLeague::onMoveLeagueBuildingAckM2C>();
  // Planting and harvesting are M2C, while the city's daily task replies are G2C.
  on<&ZQLeague::onLeagueCityFarmPlantAckM2C>();
  on<&ZQLeague::onLeagueCityFarmHarvestAckM2C>();
  on<&ZQLeague::onLeagueCityDayTaskAckG2C>();
  on<&ZQLeague::onLeagueCityDayTaskAwardGetAckG2C>();
  on<&ZQLeague::onLeagueManorChangeOwnerNtfG2C>();

  // Two league war classes are registered side by side: the LeagueFight messages go to this one
  // and the LeagueWar messages to ZQLeagueWar2.
  on<&ZQLeagueWar::onLeagueFightAckM2C>();
  on<&ZQLeagueWar::onLeagueFightResourceNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightScoreNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightEndNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightFlyToMapNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightTimeNtfG2C>();
  // Grabbing and giving up a grab are paired notices, so state set by one has to be considered in
  // the other.
  on<&ZQLeagueWar::onLeagueFightGrabNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightGrabGiveUpNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightAwardNtfM2C>();
  on<&ZQLeagueWar::onLeagueFightEnlistAckG2C>();
  on<&ZQLeagueWar::onLeagueFightTimeApplyNtfG2C>();
  on<&ZQLeagueWar::onLeagueFightAllInAckM2C>();
  on<&ZQLeagueWar::onLeagueFightAllInNtfM2C>();

  on<&ZQLeagueWar2::onLeagueWarSetionInfoAckM2C>();
  on<&ZQLeagueWar2::onLeagueWarEditSetionAckM2C>();
  on<&ZQLeagueWar2::onLeagueWarEnterAckM2C>();
  on<&ZQLeagueWar2::onLeagueWarFightInfoAckM2C>();
  // The current damage and the next damage have separate notices.
  on<&ZQLeagueWar2::onLeagueWarDamageNtfG2C>();
  on<&ZQLeagueWar2::onLeagueWarNextDamageNtfG2C>();
  on<&ZQLeagueWar2::onLeagueWarAwardNtfM2C>();

  // ChangeFaction and FactionChange are different messages with their own replies, both in this
  // class.
  on<&ZQFaction::onChangeFactionAckG2C>();
  on<&ZQFaction::onChangeFactionNtfG2C>();
  on<&ZQFaction::onJoinFactionAckG2C>();
  on<&ZQFaction::onFactionChangeAckG2C>();
  on<&ZQFaction::onFactionChangeCoinNtfG2C>();

  // Manor messages cover the auction, decoration, pets, drinking and awards in one class.
  on<&ZQManor::onManorInfoAckG2C>();
  // Bidding is answered by this G2C handler and by an M2C one further down.
  on<&ZQManor::onManorBidAckG2C>();
  on<&ZQManor::onManorShowPetsAckG2C>();
  on<&ZQManor::onManorEnterAckG2C>();
  on<&ZQManor::onManorOnEnterNtfG2C>();
  on<&ZQManor::onManorCallTeamAckG2C>();
  on<&ZQManor::onManorLevelUpAckG2C>();
  on<&ZQManor::onManorPutDecorationAckG2C>();
  on<&ZQManor::onManorDrinkAckG2C>();
  on<&ZQManor::onManorCallTeamateNtfG2C>();
  on<&ZQManor::onManorBagItemAckG2C>();
  // Training a pet at the manor and taking it back are answered here and not by ZQPetManager.
  on<&ZQManor::onManorTrainPetAckG2C>();
  on<&ZQManor::onManorGetBackPetAckG2C>();
  on<&ZQManor::onManorDecorationGetBackAckG2C>();
  on<&ZQManor::onManorItemChangeAckG2C>();
  on<&ZQManor::onManorBidAckM2C>();
  on<&ZQManor::onManorMyManorIDNtfG2C>();
  on<&ZQManor::onManorInfoListAckG2C>();
  // Drinking yields separate messages for the action, added experience, its end and the time left.
  on<&ZQManor::onManorDrinkExpAddAckG2C>();
  on<&ZQManor::onManorDrinkEndNtfG2C>();
  on<&ZQManor::onFetchManorItemAwardAckG2C>();
  on<&ZQManor::onManorAwardInfoAckG2C>();
  on<&ZQManor::onDrinkLeftTimeNtfG2C>();
  on<&ZQManor::onShowManorAwardNoticeNtfG2C>();
  on<&ZQManor::onManorComfortNtfG2C>();

  // Player auctions are bound here; the boss auctions belong to ZQActivityBoss.
  on<&ZQAuction::onAuctionSellItemAckG2C>();
  on<&ZQAuction::onAuctionBuyItemAckG2C>();
  on<&ZQAuction::onAuctionReSellItemAckG2C>();
  on<&ZQAuction::onAuctionDeleteSellItemNtfM2C>();
  on<&ZQAuction::onAuctionSaleListAckG2C>();
  on<&ZQAuction::onAuctionSaleItemDetailAckG2C>();
  on<&ZQAuction::onAuctionMySaleListAckG2C>();
  on<&ZQAuction::onAuctionOpenSlotAckG2C>();
  on<&ZQAuction::onAuctionUpdateSaleItemDetailNtfG2C>();
  on<&ZQAuction::onAuctionRefreshItemAckG2C>();
  // Two market price replies exist, this one and the OnSell form on the next line.
  on<&ZQAuction::onAuctionGetMarketPriceAckM2C>();
  on<&ZQAuction::onAuctionGetOnSellMarketPriceAckM2C>();
  on<&ZQAuction::onAuctionSaleSampleListAckM2C>();

  // The requested mall list and the refreshed item list come in separate messages.
  on<&ZQMall::onMallGetListAckG2C>();
  on<&ZQMall::onMallRefreshItemListNtfG2C>();
  on<&ZQMall::onMallBuyAckG2C>();
  on<&ZQMall::onOpenMallItemUINtfG2C>();

  // Besides VIP data, this class receives the reply to buying arena attempts and the VIP notice
  // for equipment ectypes; neither goes to ZQArena or ZQActorEctype.
  on<&ZQVip::onVIPInfoAckG2C>();
  on<&ZQVip::onBuyVipBagAckG2C>();
  on<&ZQVip::onBuyArenaTimeAckG2C>();
  on<&ZQVip::onEquipEctypeVipTimeNtfG2C>();

  // A direct shop purchase and the purchase list with its own buy reply are separate flows in one
  // class.
  on<&ZQShop::onShopBuyAckG2C>();
  on<&ZQShop::onPurchaseListAckG2C>();
  on<&ZQShop::onPurchaseBuyAckG2C>();

  // Period, day, fund and month card awards each have a separate fetch reply, so a fix to claim
  // handling does not spread from one to the others.
  on<&ZQAwardRecharge::onPeriodChargeAwardListAckG2C>();
  on<&ZQAwardRecharge::onFetchPeriodChargeAwardAckG2C>();
  on<&ZQAwardRecharge::onFetchDayChargeAwardAckG2C>();
  on<&ZQAwardRecharge::onDayLimitBoughtItemsNtfG2C>();
  on<&ZQAwardRecharge::onFetchFundAwardAckG2C>();
  on<&ZQAwardRecharge::onAllChargeInfoNtfG2C>();
  on<&ZQAwardRecharge::onFundBoughtNtfG2C>();
  on<&ZQAwardRecharge::onLuckCatIDAckG2C>();
  on<&ZQAwardRecharge::onLuckCatRollAckG2C>();
  on<&ZQAwardRecharge::onFetchMonthCardAwdAckG2C>();
  on<&ZQAwardRecharge::onStartSpecialRechargeNtfG2C>();
  // Res and Ntf forms of the charge message are both registered, and onChargeInfoResG2C is a third
  // handler.
  on<&ZQAwardRecharge::onChargeResG2C>();
  on<&ZQAwardRecharge::onChargeNtfG2C>();
  on<&ZQAwardRecharge::onChargeInfoResG2C>();
  on<&ZQAwardRecharge::onShowChargeRemindNtfG2C>();

  // Level rush and ExpTransRush each have an information reply and an award reply. The latter is
  // not the ExpTransmit flow, which is bound to ZQActivity.
  on<&ZQNewEvent::onLevelRushInfoAckG2C>();
  on<&ZQNewEvent::onFetchLevelRushAwardAckG2C>();
  on<&ZQNewEvent::onExpTransRushInfoAckG2C>();
  on<&ZQNewEvent::onFetchExpTransRushAwardAckG2C>();
  on<&ZQNewEvent::onServiceTimeAckM2C>();
  on<&ZQNewEvent::onGetChestEventInfoAckG2C>();
  on<&ZQNewEvent::onGetChestEventRewardAckG2C>();
  on<&ZQNewEvent::onNewEventAckG2C>();
  on<&ZQNewEvent::onGroupChampionAckG2C>();
  on<&ZQNewEvent::onBetaWelfareAckG2C>();
  on<&ZQNewEvent::onChargeWelfareAckG2C>();

  // Login and online awards follow the same pattern of an information reply and a claim reply.
  on<&ZQAward::onLoginAwardInfoAckG2C>();
  on<&ZQAward::onLoginAwardAckG2C>();
  on<&ZQAward::onOnLineAwardInfoAckG2C>();
  on<&ZQAward::onOnLineAwardAckG2C>();
  on<&ZQAward::onFetchLevelAwardAckG2C>();
  on<&ZQAward::onLevelAwardListAckG2C>();
  // Showing and hiding tomorrow's login award are separate notices, so the display is switched
  // explicitly in both directions.
  on<&ZQAward::onShowTomorrowLoginAwardNtfG2C>();
  on<&ZQAward::onHideTomorrowLoginAwardNtfG2C>();

  // Day roll state and the roll reply are bound apart from the general award class.
  on<&ZQDayRoll::onDayRollInfoNtfG2C>();
  on<&ZQDayRoll::onDayRollAckG2C>();

  on<&ZQPhaseAward::onPhaseRewardInfoNtfG2C>();

  // Energy, data, score award and total score are refreshed by separate handlers, so one refresh
  // need not bring the others.
  on<&ZQActivity::onRefreshActivityEnergyAckG2C>();
  on<&ZQActivity::onActivityListAckG2C>();
  on<&ZQActivity::onRefreshActivityDataAckG2C>();
  on<&ZQActivity::onRefreshActivityScoreAwardAckG2C>();
  on<&ZQActivity::onRefreshActivityTotalScoreNtfG2C>();
  on<&ZQActivity::onActivityFindListAckG2C>();
  // Taking one found award and taking all of them have separate replies.
  on<&ZQActivity::onTakeActivityFindAwardAckG2C>();
  on<&ZQActivity::onTakeActivityFindAwardAllAckG2C>();
  on<&ZQActivity::onDoDropPlanNtfG2C>();
  on<&ZQActivity::onAskToEnterRoomEctypeNtfG2C>();
  on<&ZQActivity::onTakeRoomActivityAckM2C>();
  on<&ZQActivity::onDanceStepNtfG2C>();
  // Exp transmit has a G2C and an M2C Ack, an incoming request, a finish notice and a check
  // notice. Changes to the flow should be followed through each of them.
  on<&ZQActivity::onExpTransmitAckG2C>();
  on<&ZQActivity::onAskExpTransmitReqG2C>();
  on<&ZQActivity::onFireActivityInfoNtfG2C>();
  on<&ZQActivity::onExpTransmitAckM2C>();
  on<&ZQActivity::onExpTransmitFinishNtfM2C>();
  on<&ZQActivity::onExpTransmitCheckOKNtfG2C>();
  on<&ZQActivity::onDanceShowUINtfG2C>();
  on<&ZQActivity::onNoticeActivityNtfG2C>();
  // The capital O at the start is part of the member's name and must match its declaration.
  on<&ZQActivity::OnOnloginActivityScoreAwardAckG2C>();
  on<&ZQActivity::onActivityListSateNtfG2C>();
  on<&ZQActivity::onLeaveActivityQueueNtfG2C>();

  // White boss, green boss and boss auction messages share this class.
  on<&ZQActivityBoss::onWhiteBossRecordAckG2C>();
  on<&ZQActivityBoss::onGetBossAuctionItemListAckM2C>();
  on<&ZQActivityBoss::onBidBossAuctionItemAckG2C>();
  on<&ZQActivityBoss::onActivityAuctionRecordAckM2C>();
  on<&ZQActivityBoss::onWhiteBossBattleBalanceNtfG2C>();
  on<&ZQActivityBoss::onWhiteBossInfoAckG2C>();
  on<&ZQActivityBoss::onGreenBossDpsNtfG2C>();
  on<&ZQActivityBoss::onWhiteBossEnterAckG2C>();
  on<&ZQActivityBoss::onWhiteBossStartNtfG2C>();
  on<&ZQActivityBoss::onWhiteBossStatisticsNtfG2C>();
  // The general and the personal rank lists arrive as two M2C replies.
  on<&ZQActivityBoss::onWhiteBossRankListAckM2C>();
  on<&ZQActivityBoss::onWhiteBossPersonalRankListAckM2C>();
  on<&ZQActivityBoss::onWhiteBossStateAckM2C>();
  on<&ZQActivityBoss::onGreenBossInfoAckG2C>();
  on<&ZQActivityBoss::onWhiteBossCancelNtfM2C>();
  on<&ZQActivityBoss::onGreenBossFlyResNtfG2C>();
  on<&ZQActivityBoss::onGetAliveAuctionListAckM2C>();

  // Daily questions and help from others are bound here; the final award has its own fetch reply.
  on<&ZQQuestion::onDayQuestionNtfG2C>();
  on<&ZQQuestion::onFetchFinalAwardAckG2C>();
  // Help has an Ack for the request and a separate notice for success, so a positive reply need
  // not mean the help is complete.
  on<&ZQQuestion::onHelpAnswerAckG2C>();
  on<&ZQQuestion::onHelpAnswerSuccessNtfG2C>();
  on<&ZQQuestion::onAnswerDayQuestionAckG2C>();
  on<&ZQQuestion::onDayQuestionInitAckG2C>();
  on<&ZQQuestion::onHelpTimesNtfG2C>();
  on<&ZQQuestion::onHelpPreCheckAckG2C>();

  on<&ZQActivityBlindDate::onBlindDateStatusNtfG2C>();
  // Named after partner information but bound to the blind date activity, not to the partner
  // classes.
  on<&ZQActivityBlindDate::onPartnerInfoAckM2C>();

  on<&ZQActivitySect::onSectRankNtfG2C>();

  // Arena data, opponents, the own team and records arrive in separate replies; the rank list is
  // the M2C one.
  on<&ZQArena::onArenaInfoAckG2C>();
  on<&ZQArena::onRefreshArenaOpponentsAckG2C>();
  on<&ZQArena::onMyArenaTeamInfoAckG2C>();
  on<&ZQArena::onSetMyArenaPetAckG2C>();
  on<&ZQArena::onArenaRankListAckM2C>();
  on<&ZQArena::onArenaRecordAckG2C>();
  on<&ZQArena::onUpdateFeatNtfG2C>();
  // The challenge reply and the end of the arena are separate messages, so starting and finishing
  // are handled apart.
  on<&ZQArena::onArenaChallengeAckG2C>();
  on<&ZQArena::onArenaEndNtfG2C>();
  on<&ZQArena::onArenaFeatBuyAckG2C>();
  on<&ZQArena::onArenaGroupRaiseNtfG2C>();
  on<&ZQArena::onArenaSetFightPositionAckG2C>();

  // Pvp battle information and its end go to this class, and the target notice goes to ZQPvpShow.
  on<&ZQPvpbattle::onPvpBattleInfoNtfG2C>();
  on<&ZQPvpbattle::onPvpEndNtfG2C>();

  on<&ZQPvpShow::onPvpTargetNtfG2C>();

  // General rank lists are bound here, while arena, boss and sect rankings stay with their own
  // systems.
  on<&ZQRanking::onRankListAckM2C>();

  // The whole fashion set and an addition to it are separate messages; equipping, colouring and
  // decomposing each have a reply.
  on<&ZQFashion::onFashionDataAckG2C>();
  on<&ZQFashion::onFashionEquipAckG2C>();
  on<&ZQFashion::onFashionColorAckG2C>();
  on<&ZQFashion::onFashionDecomposeAckG2C>();
  on<&ZQFashion::onFashionDataAddNtfG2C>();

  // Honor title upgrades and honor equipment activation close the table and are separate from the
  // fashion handlers above.
  on<&ZQHonararyTitle::onHonorTitleUpgradeAckG2C>();
  on<&ZQHonararyTitle::onHonorEquipActiveAckG2C>();
}

}  // namespace zq
