/*
 * Defines the members of ZQActorHandler, nearly all of them taking one message type by const
 * reference. Each body consists of NOT_BUILT alone, and no message is read here.
 */
#include "actor/ZQActorHandler.h"

#include "common/NotBuilt.h"

void ZQActorHandler::reset() { NOT_BUILT; }
void ZQActorHandler::update() { NOT_BUILT; }
void ZQActorHandler::onOfflineExpPlusNtfG2C(const OfflineExpPlusNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onRoleSettingsNtfG2C(const RoleSettingsNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onGetOfflineExpAckG2C(const GetOfflineExpAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onEnterSightNtfG2C(const EnterSightNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onExitSightNtfG2C(const ExitSightNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeMapNtfG2C(const ChangeMapNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangePosNtfG2C(const ChangePosNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharMoveNtfG2C(const CharMoveNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharMoveWithSpeedNtfG2C(const CharMoveWithSpeedNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharReliveNtfG2C(const CharReliveNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharStopMoveNtfG2C(const CharStopMoveNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharMoveEndNtfG2C(const CharMoveEndNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeVIPLevelNtfG2C(const ChangeVIPLevelNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onReliveCostNtfG2C(const ReliveCostNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeReliveTimesNtfG2C(const ChangeReliveTimesNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeDirNtfG2C(const ChangeDirNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onRoleAvatarNtfG2C(const RoleAvatarNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onEnterStageVehicleInfoG2C(const EnterStageVehicleInfoG2C&) { NOT_BUILT; }
void ZQActorHandler::onEnterVehiclePlayerG2C(const EnterVehiclePlayerG2C&) { NOT_BUILT; }
void ZQActorHandler::onLeaveVehiclePlayerG2C(const LeaveVehiclePlayerG2C&) { NOT_BUILT; }
void ZQActorHandler::onVehicleStatusNtfG2C(const VehicleStatusNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onFlyPosNtfG2C(const FlyPosNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onJumpNtfG2C(const JumpNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onOnboardVehicleAckG2C(const OnboardVehicleAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onUnboardVehicleAckG2C(const UnboardVehicleAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onResetAllChannelNtfG2C(const ResetAllChannelNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeMapByFollowAckM2C(const ChangeMapByFollowAckM2C&) { NOT_BUILT; }
void ZQActorHandler::onPvpPlayerFactionNtfG2C(const PvpPlayerFactionNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCloseNoticeBoardNtfG2C(const CloseNoticeBoardNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onInteractReqG2C(const InteractReqG2C&) { NOT_BUILT; }
void ZQActorHandler::onInteractResG2C(const InteractResG2C&) { NOT_BUILT; }
void ZQActorHandler::onInteractNtfG2C(const InteractNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onMovingMapIDNtfG2C(const MovingMapIDNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onStatusTitleNtfG2C(const StatusTitleNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onSectWarShowPlayerNtfG2C(const SectWarShowPlayerNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onRageChangeNtfG2C(const RageChangeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onAttrChangedMeNtfG2C(const AttrChangedMeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onAttrChangedOtherNtfG2C(const AttrChangedOtherNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onHPChangeNtfG2C(const HPChangeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onMPChangeNtfG2C(const MPChangeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharBattleInfoNtfG2C(const CharBattleInfoNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onExpedNtfG2C(const ExpedNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onLevelUpNtfG2C(const LevelUpNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onSkillExpedNtfG2C(const SkillExpedNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onFightPowerNtfG2C(const FightPowerNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onDetailAttributeNtfG2C(const DetailAttributeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharHoldKillAckG2C(const CharHoldKillAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onCharHoldAssistAckG2C(const CharHoldAssistAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onLevelUpToOtherNtfG2C(const LevelUpToOtherNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onUpdateHPNtfG2C(const UpdateHPNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCarryMovableObjG2C(const CarryMovableObjG2C&) { NOT_BUILT; }
void ZQActorHandler::onPutMovableObjSuccG2C(const PutMovableObjSuccG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeBattleStatusNtfG2C(const ChangeBattleStatusNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onFactionCoinNtfG2C(const FactionCoinNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onTransformSkillExpedNtfG2C(const TransformSkillExpedNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onAutoAttackSwitchNtfG2C(const AutoAttackSwitchNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onTotalRechargeNtfG2C(const TotalRechargeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onSendAutoRestoreItemSettingAckG2C(const SendAutoRestoreItemSettingAckG2C&) {
  NOT_BUILT;
}
void ZQActorHandler::onSendAutoRestoreItemColdDownNtfG2C(const SendAutoRestoreItemColdDownNtfG2C&) {
  NOT_BUILT;
}
void ZQActorHandler::onVirtualCoinNtfG2C(const VirtualCoinNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onCloseUINtfG2C(const CloseUINtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onOpenUINtfG2C(const OpenUINtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onFindPathNtfG2C(const FindPathNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onPlayerAvatarChangeNtfG2C(const PlayerAvatarChangeNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeNameAckG2C(const ChangeNameAckG2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeNameAckA2C(const ChangeNameAckA2C&) { NOT_BUILT; }
void ZQActorHandler::onChangeNameCostNtfG2C(const ChangeNameCostNtfG2C&) { NOT_BUILT; }
void ZQActorHandler::onMapChangeStart() { NOT_BUILT; }
void ZQActorHandler::reqSetFirstTimeFlag(int setting) { NOT_BUILT; }
