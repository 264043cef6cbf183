// What the game server tells of actors, applied to them. An actor that isn't in sight is passed over, and so
// is one of another kind than the message speaks of.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <unordered_set>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "core/ZQEventManager.h"
#include "protocol/character_protocol_fwd.h"
#include "protocol/common_protocol_fwd.h"
#include "protocol/ectype_protocol_fwd.h"
#include "protocol/fashion_protocol_fwd.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/item_protocol_fwd.h"
#include "protocol/login_protocol_fwd.h"
#include "protocol/other_protocol_fwd.h"
#include "protocol/player_protocol_fwd.h"

namespace zq {

// Keeps the client's actors in step with the server, with one method for each message type. What
// comes into sight is split by kind, and each newcomer goes through add(), which makes the actor
// or hands back null before its values are filled in. Leaving sight removes actors at once, except
// for ids put into _dicDelayRemoveNpc, which wait for update() or the next map change. Two
// listeners tie notices to events of the client rather than to the message that caused them.
class SnapShotCharacterData;
class SnapShotPlayerData;

// One instance serves the whole client, so what it holds lasts from message to message and across
// maps. reset() clears only the waiting offline text and the tip flag.
class ZQActorHandler final : public Singleton<ZQActorHandler> {
 public:
  void reset();
  // Removes the characters that wait for the player to walk away.
  void update();
  // Has to run before the new map is loaded: it removes the characters still waiting and starts
  // listening for the end of the loading screen.
  void onMapChangeStart();
  // Takes one player's data, either from a sight message or from another caller. It may be called
  // again for a player who is already in sight, whose hug and buffs are then ended first.
  void onPlayerEnter(const SnapShotPlayerData& data);
  // Marks a one-time setting of the role as done, by ERoleSettings.
  void reqSetFirstTimeFlag(int setting);

  // A tip waits for the end of the next loading screen.
  bool bMaxExp = false;

  void onOfflineExpPlusNtfG2C(const OfflineExpPlusNtfG2C& msg);
  void onRoleSettingsNtfG2C(const RoleSettingsNtfG2C& msg);
  void onGetOfflineExpAckG2C(const GetOfflineExpAckG2C& msg);
  // Players are handled first, so that an owner who arrives in the same message exists before its
  // pets, partners and monsters.
  void onEnterSightNtfG2C(const EnterSightNtfG2C& msg);
  // Carries two lists: ids to remove now, and ids whose removal waits for distance. The player's
  // own id is skipped in both.
  void onExitSightNtfG2C(const ExitSightNtfG2C& msg);
  void onChangeMapNtfG2C(const ChangeMapNtfG2C& msg);
  void onChangePosNtfG2C(const ChangePosNtfG2C& msg);
  void onCharMoveNtfG2C(const CharMoveNtfG2C& msg);
  void onCharMoveWithSpeedNtfG2C(const CharMoveWithSpeedNtfG2C& msg);
  void onCharReliveNtfG2C(const CharReliveNtfG2C& msg);
  void onCharStopMoveNtfG2C(const CharStopMoveNtfG2C& msg);
  void onCharMoveEndNtfG2C(const CharMoveEndNtfG2C& msg);
  void onChangeVIPLevelNtfG2C(const ChangeVIPLevelNtfG2C& msg);
  // These three join the dispatch table once the servers have given their messages type ids.
  void onAPNtfG2C(const APNtfG2C& msg);
  void onAPBuyInfoNtfG2C(const APBuyInfoNtfG2C& msg);
  void onAPBuyAckG2C(const APBuyAckG2C& msg);
  void onReliveCostNtfG2C(const ReliveCostNtfG2C& msg);
  void onChangeReliveTimesNtfG2C(const ChangeReliveTimesNtfG2C& msg);
  void onChangeDirNtfG2C(const ChangeDirNtfG2C& msg);
  void onRoleAvatarNtfG2C(const RoleAvatarNtfG2C& msg);
  void onEnterStageVehicleInfoG2C(const EnterStageVehicleInfoG2C& msg);
  void onEnterVehiclePlayerG2C(const EnterVehiclePlayerG2C& msg);
  // Taken and deliberately without effect here; the empty body leaves the actor's state as it is.
  void onLeaveVehiclePlayerG2C(const LeaveVehiclePlayerG2C&) {}
  void onVehicleStatusNtfG2C(const VehicleStatusNtfG2C& msg);
  void onFlyPosNtfG2C(const FlyPosNtfG2C& msg);
  void onJumpNtfG2C(const JumpNtfG2C& msg);
  // This answer and the next change nothing on arrival, so no caller can rely on them to move an
  // actor on or off a vehicle.
  void onOnboardVehicleAckG2C(const OnboardVehicleAckG2C&) {}
  void onUnboardVehicleAckG2C(const UnboardVehicleAckG2C&) {}
  void onResetAllChannelNtfG2C(const ResetAllChannelNtfG2C& msg);
  void onChangeMapByFollowAckM2C(const ChangeMapByFollowAckM2C& msg);
  void onPvpPlayerFactionNtfG2C(const PvpPlayerFactionNtfG2C& msg);
  void onCloseNoticeBoardNtfG2C(const CloseNoticeBoardNtfG2C& msg);
  void onInteractReqG2C(const InteractReqG2C& msg);
  void onInteractResG2C(const InteractResG2C& msg);
  void onInteractNtfG2C(const InteractNtfG2C& msg);
  void onMovingMapIDNtfG2C(const MovingMapIDNtfG2C& msg);
  void onStatusTitleNtfG2C(const StatusTitleNtfG2C& msg);
  void onSectWarShowPlayerNtfG2C(const SectWarShowPlayerNtfG2C& msg);
  void onRageChangeNtfG2C(const RageChangeNtfG2C& msg);
  void onAttrChangedMeNtfG2C(const AttrChangedMeNtfG2C& msg);
  void onAttrChangedOtherNtfG2C(const AttrChangedOtherNtfG2C& msg);
  void onHPChangeNtfG2C(const HPChangeNtfG2C& msg);
  void onMPChangeNtfG2C(const MPChangeNtfG2C& msg);
  void onCharBattleInfoNtfG2C(const CharBattleInfoNtfG2C& msg);
  void onExpedNtfG2C(const ExpedNtfG2C& msg);
  void onLevelUpNtfG2C(const LevelUpNtfG2C& msg);
  void onSkillExpedNtfG2C(const SkillExpedNtfG2C& msg);
  void onFightPowerNtfG2C(const FightPowerNtfG2C& msg);
  void onDetailAttributeNtfG2C(const DetailAttributeNtfG2C& msg);
  void onCharHoldKillAckG2C(const CharHoldKillAckG2C& msg);
  void onCharHoldAssistAckG2C(const CharHoldAssistAckG2C& msg);
  void onLevelUpToOtherNtfG2C(const LevelUpToOtherNtfG2C& msg);
  void onUpdateHPNtfG2C(const UpdateHPNtfG2C& msg);
  void onCarryMovableObjG2C(const CarryMovableObjG2C& msg);
  void onPutMovableObjSuccG2C(const PutMovableObjSuccG2C& msg);
  void onChangeBattleStatusNtfG2C(const ChangeBattleStatusNtfG2C& msg);
  void onFactionCoinNtfG2C(const FactionCoinNtfG2C& msg);
  void onTransformSkillExpedNtfG2C(const TransformSkillExpedNtfG2C& msg);
  void onAutoAttackSwitchNtfG2C(const AutoAttackSwitchNtfG2C& msg);
  void onTotalRechargeNtfG2C(const TotalRechargeNtfG2C& msg);
  void onSendAutoRestoreItemSettingAckG2C(const SendAutoRestoreItemSettingAckG2C& msg);
  void onSendAutoRestoreItemColdDownNtfG2C(const SendAutoRestoreItemColdDownNtfG2C& msg);
  void onVirtualCoinNtfG2C(const VirtualCoinNtfG2C& msg);
  void onCloseUINtfG2C(const CloseUINtfG2C& msg);
  void onOpenUINtfG2C(const OpenUINtfG2C& msg);
  void onFindPathNtfG2C(const FindPathNtfG2C& msg);
  void onPlayerAvatarChangeNtfG2C(const PlayerAvatarChangeNtfG2C& msg);
  void onChangeNameAckG2C(const ChangeNameAckG2C& msg);
  void onChangeNameAckA2C(const ChangeNameAckA2C& msg);
  void onChangeNameCostNtfG2C(const ChangeNameCostNtfG2C& msg);

 private:
  // This and the next three are called only for entries of a sight message. Each gives up without
  // a trace if add() returns null.
  void onMonsterEnter(const SnapShotMonsterData& data);
  void onNpcEnter(const SnapShotNpcData& data);
  void onPetEnter(const SnapShotPetData& data);
  void onPartnerEnter(const SnapShotPartnerData& data);
  // The body is in the source file, so it can be used only there. Leaving out dead makes a living
  // actor, as is done for NPCs.
  template <class Actor>
  Actor* add(const SnapShotCharacterData& character, int type, bool dead = false);
  // Shows the tip if bMaxExp is set and clears the flag. Without the flag it does nothing, so it
  // may run after every loading.
  void onLoadingFinish();
  void showGainedExp(const Int64& gain, int reason);
  void checkShowOfflineexp();
  void onCallbackInteract(int answer, std::int64_t inviter, int action);

  // A set, so an id announced twice is still removed once. add() takes an id out again when its
  // character returns.
  std::unordered_set<std::int64_t> _dicDelayRemoveNpc;
  // Empty as long as nothing waits, which is not the same as holding an empty text.
  std::optional<std::string> _strOfflineExp;
  double _timeTransformSkillExped = 0;
  // Captures this, which holds as long as the listener lives in the object it points to. It is
  // registered anew at each start of a map change.
  EventListener _loadingFinish{[this](const ZQEvent&) { onLoadingFinish(); }};
  // Runs the check for offline experience on an event instead of straight from a message. Creating
  // the listener doesn't register it.
  EventListener _mapChangeFinish{[this](const ZQEvent&) { checkShowOfflineexp(); }};
};

}  // namespace zq
