// Experience, levels, currencies and attributes.
#include "activity/ZQActivity.h"
#include "actor/ZQActorHandler.h"
#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "actor/ZQActorPlayer.h"
#include "actor/uiactornumberexp.h"
#include "award/ZQAward.h"
#include "award/uiaward.h"
#include "award/uineweventleaveexp.h"
#include "award/uineweventlevelupaward.h"
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQEventManager.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "core/ZQGameString.h"
#include "equip/ZQLegendWeapon.h"
#include "host/Platform.h"
#include "item/ZQCsvShoptoken.h"
#include "item/uipackage.h"
#include "login/ZQLogin.h"
#include "mainscreen/uifightpowerpopup.h"
#include "network/protocol.enums.h"
#include "partner/ZQPartnerManager.h"
#include "protocol/character_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/player_protocol.h"
#include "ui/UIManager.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uinotification.h"
#include "ui/uiscreeneffect.h"

namespace zq {
namespace {

constexpr int kLevelUpEffect = 10026;
constexpr double kSkillExpTipTime = 600;

// Does nothing while the package is closed, so callers needn't check. The attributes are refreshed
// only on request, as changes of experience or fight power don't touch them.
void refreshPackage(bool attributes = false) {
  uipackage& dialog = uipackage::Instance();
  if (!dialog.IsShow()) return;
  dialog.refreshBase();
  if (attributes) dialog.refreshAttr();
}

std::string gainText(std::string_view key, const Int64& gain) {
  // The product is above 0 only if both the coefficient and the gain count: with a coefficient of
  // 0 the text about the server level is left off.
  const bool bonus = player().getExpCoefficient() * gain.toNumber() > 0;
  return gameText(key, gain.toString()) + (bonus ? gameText("chat_addexpserverlevel") : "");
}

template <class List>
void applyAttributes(ZQActor& actor, const List& attributes) {
  for (const AttributeData& attribute : attributes) {
    actor.setAttr(attribute.attrtype(), attribute.attrvalue());
    // The move speed is kept twice, as an attribute and as the speed the actor walks with, so both
    // have to follow a change.
    if (attribute.attrtype() == ECharAttr::CharAttr_MoveSpeed) actor.setMoveSpeed(attribute.attrvalue());
  }
}

}  // namespace

void ZQActorHandler::onExpedNtfG2C(const ExpedNtfG2C& msg) {
  player().setExp(msg.exp());
  // Depends on the reason alone, so it is also set when the message brings no gain.
  if (msg.reason() == EItemChange::EItemChange_StoreExp) bMaxExp = true;
  // A change of zero or less still sets the new total above, but shows no text or number.
  if (msg.expchange() > Int64::zero) {
    if (msg.reason() == EItemChange::EItemChange_OfflineExp) {
      // The text is stored first because the main screen may not be up yet. A second offline gain
      // before it was shown replaces the first.
      _strOfflineExp = gainText("chat_addofflineexp", msg.expchange());
      checkShowOfflineexp();
    } else {
      showGainedExp(msg.expchange(), msg.reason());
    }
  }
  refreshPackage();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainExped);
}

// Shows a gain in up to three places: the number that pops up comes for every gain, the chat line
// from a configured amount on, the notification only for tasks. With a limit of 1000, a gain of
// 1000 gets the chat line and 999 doesn't.
void ZQActorHandler::showGainedExp(const Int64& gain, int reason) {
  uiactornumberexp::Instance().addPopNumber(uiactornumberexp::Exp, gain.toString());
  if (gain >= Int64(std::int64_t{ZQConfig::Instance().nChatShowStartExp}))
    ZQChat::Instance().addChatData(gainText("chat_addexp", gain), EChatChannel::EChatChannel_Person, true);
  if (reason == EItemChange::EItemChange_Task)
    uinotification::Instance().addText(gameText("chat_addexp", gain.toString()), ZQConstants::ExpItemID);
}

// Waits for the main screen.
void ZQActorHandler::checkShowOfflineexp() {
  // Empty means that nothing waits, so the method can be called at any time.
  if (!_strOfflineExp) return;
  // Outside the main screen the text stays stored, and the listener is set for the end of the map
  // change instead.
  if (UIManager::Instance().getUIState() != UIConstants::UISTATE_MAIN)
    return ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _mapChangeFinish);
  uimessagebox::Instance().show(*_strOfflineExp);
  ZQChat::Instance().addChatData(*_strOfflineExp, EChatChannel::EChatChannel_Person);
  // Cleared only once it was shown, so that another call doesn't show it again.
  _strOfflineExp.reset();
}

void ZQActorHandler::onLevelUpNtfG2C(const LevelUpNtfG2C& msg) {
  // Level and experience are stored before anything else is told, because the dialogs, the event
  // and the checks below work with the player's new state. What is added here and reads the level
  // has to come after these two lines.
  player().setLevel(msg.level());
  player().setExp(msg.exp());
  player().playEffect(kLevelUpEffect);
  uiscreeneffect::Instance().show(uiscreeneffect::EFFECT_LEVELUP);
  refreshPackage();
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainLevelUp);
  ZQPartnerManager::Instance().onLevelUp();
  uineweventlevelupaward::Instance().refresh();
  uiaward::Instance().refresh();
  ZQAward::Instance().checkRedpoint();
  ZQActivity::Instance().checkLevelActivityNews();
  // The role info is passed on here for this one platform, while the command below goes out on all
  // of them.
  if (CS_GetPlatformId() == EPlatformType::EPlatformType_Velmara) ZQLogin::Instance().setSdkRoleInfo();
  ZQGameManager::Instance().doSdkCommand(ESdkCommand::OnLevelUp);
  ZQLegendWeapon::Instance().refreshLegendWeaponAfterLvUp();
}

void ZQActorHandler::onLevelUpToOtherNtfG2C(const LevelUpToOtherNtfG2C& msg) {
  if (ZQActor* actor = findActor(msg.charid())) actor->setLevel(msg.level());
}

void ZQActorHandler::onFightPowerNtfG2C(const FightPowerNtfG2C& msg) {
  // Read before the new value replaces it, since the popup needs both. A rise from 1000 to 1200
  // opens it, a fall or an equal value doesn't.
  const int before = player().getFightPower();
  player().setFightPower(msg.fightpower());
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainFightPower);
  if (before < msg.fightpower()) uifightpowerpopup::Instance().show(before, msg.fightpower());
  refreshPackage();
}

void ZQActorHandler::onCharBattleInfoNtfG2C(const CharBattleInfoNtfG2C& msg) {
  // Without values it would read as a death.
  if (!msg.has_battleinfo()) return;
  const CharBattleInfo info = msg.battleinfo();
  // The attributes hold the maxima, which cut HP and MP.
  for (const AttributeData& attribute : info.attrdata())
    player().setAttr(attribute.attrtype(), attribute.attrvalue());
  // With an old maximum of 100 and a new one of 150, HP of 140 set before the attributes would be
  // cut to 100.
  player().setHP(info.curhp());
  player().setMP(info.curmp());
  player().setFightPower(info.fightpower());
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::MainFightPower);
  refreshPackage(true);
}

void ZQActorHandler::onAttrChangedMeNtfG2C(const AttrChangedMeNtfG2C& msg) {
  applyAttributes(player(), msg.attrdata());
  refreshPackage(true);
}

void ZQActorHandler::onAttrChangedOtherNtfG2C(const AttrChangedOtherNtfG2C& msg) {
  ZQActor* actor = findActor(msg.charid());
  // An empty list ends here, so it doesn't refresh the package for nothing.
  if (!actor || msg.attrdata().empty()) return;
  applyAttributes(*actor, msg.attrdata());
  // In spite of the name the id can be the main player's, and then the open package has to follow.
  if (actor->isMain()) refreshPackage(true);
}

void ZQActorHandler::onDetailAttributeNtfG2C(const DetailAttributeNtfG2C& msg) {
  // Without this an empty message would still fill HP and MP at the end.
  if (msg.attrdetaildata().empty()) return;
  for (const AttributeDetailData& attribute : msg.attrdetaildata()) {
    // Each attribute comes in three parts, fixed, percent and extra, which are stored separately
    // under the same type.
    player().setFixedAttr(attribute.attrtype(), attribute.attrfixedvalue());
    player().setPercentAttr(attribute.attrtype(), attribute.attrpercentvalue());
    player().setExtraAttr(attribute.attrtype(), attribute.attrextravalue());
  }
  // Read back from the player, so it has to wait until the loop has stored all parts. HP and MP
  // are then filled to the maxima that hold after the change.
  player().setMoveSpeed(player().getAttr(ECharAttr::CharAttr_MoveSpeed));
  player().setHP(player().getHPMax());
  player().setMP(player().getMPMax());
}

void ZQActorHandler::onSkillExpedNtfG2C(const SkillExpedNtfG2C& msg) { player().setSkillExp(msg.exp()); }

void ZQActorHandler::onTransformSkillExpedNtfG2C(const TransformSkillExpedNtfG2C& msg) {
  if (!(msg.changeexp() > Int64::zero)) return;
  const double now = playTime();
  // The two hints come at most once in each span of kSkillExpTipTime: shown at a play time of 100,
  // they come again from 700 on. The number below pops up for every gain.
  if (now >= _timeTransformSkillExped) {
    notify("SkillAddExp1");
    notify("SkillAddExp2");
    _timeTransformSkillExped = now + kSkillExpTipTime;
  }
  uiactornumberexp::Instance().addPopNumber(uiactornumberexp::SkillExp, msg.changeexp().toString());
}

void ZQActorHandler::onOfflineExpPlusNtfG2C(const OfflineExpPlusNtfG2C& msg) {
  player().setOfflineExp(msg.doubleexp());
  uineweventleaveexp::Instance().refresh();
  uiaward::Instance().refresh();
  ZQAward::Instance().checkRedpoint();
}

void ZQActorHandler::onGetOfflineExpAckG2C(const GetOfflineExpAckG2C& msg) {
  // A failure leaves the stored offline experience as it is, so the dialogs go on offering it.
  if (msg.result() != ESysErrorType::ESuccess) return notifySysError(msg.result());
  // Set to zero before the refreshes, so that the dialogs and the red point no longer count what
  // was just collected.
  player().setOfflineExp(UInt64::zero);
  uineweventleaveexp::Instance().refresh();
  uiaward::Instance().refresh();
  ZQAward::Instance().checkRedpoint();
  notify("uiaward_getofflineexp_success");
}

void ZQActorHandler::onFactionCoinNtfG2C(const FactionCoinNtfG2C& msg) {
  player().setFactionCoin(msg.factioncoin());
}

void ZQActorHandler::onVirtualCoinNtfG2C(const VirtualCoinNtfG2C& msg) {
  // The first notice tells what the player has, not what was gained.
  const bool known = player().isVirtualCoinInited();
  for (const VirtualCoinData& coin : msg.vals()) {
    // Taken before the new amount is stored, and signed so that a loss comes out negative: 30 held
    // and 50 sent gives 20, the reverse gives -20 and no text.
    const std::int64_t gain = static_cast<std::int64_t>(coin.value()) - player().getVirtualCoin(coin.index());
    const auto* row =
        known && gain > 0 ? ZQCsvShoptokenManager::Instance().getDataByID(coin.index()) : nullptr;
    // The row is missing on the first notice, without a gain, or for a coin the table doesn't
    // know. The amount is stored in all these cases; only the text is left out.
    if (row)
      uinotification::Instance().addText(
          gameText("AddVirtualCoinSoul", ZQCommon::getCurrencyText(coin.index()), gain), row->iItemID);
    player().setVirtualCoin(coin.index(), coin.value());
  }
}

void ZQActorHandler::onTotalRechargeNtfG2C(const TotalRechargeNtfG2C& msg) {
  printInfo("total recharge %d", msg.totalrecharge());
  player().setTotalRecharge(msg.totalrecharge());
  ZQEventManager::Instance().postEasyEvent(ZQEventConstants::TotalRecharge);
}

void ZQActorHandler::onChangeVIPLevelNtfG2C(const ChangeVIPLevelNtfG2C& msg) {
  printInfo("VIP level %d", msg.viplevel());
  // The id may belong to any player in sight, not just the main one.
  if (ZQActorPlayer* actor = asPlayer(findActor(msg.charid()))) actor->setVIPLevel(msg.viplevel());
}

}  // namespace zq
