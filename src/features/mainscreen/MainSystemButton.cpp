/*
 * Builds the table behind the main screen's system buttons: for each one, when it shows, what a
 * press does and what lights it. Nearly everything in it is a function and not a value, so the
 * table can be built once and asked again as the player's level, awards and badges change. The
 * small helpers above it make those functions: unlocked() and paid() for showing, shows() for
 * pressing and badge() for lighting. Conditions that need several sources have named functions of
 * their own.
 */
#include "mainscreen/MainSystemButton.h"

#include "activity/ZQActivity.h"
#include "activity/uiactivitylist.h"
#include "actor/ZQActorMain.h"
#include "award/ZQAward.h"
#include "award/ZQAwardRecharge.h"
#include "award/ZQDayRoll.h"
#include "award/award.enums.h"
#include "award/uimallrecharge.h"
#include "award/uineweventmain.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "equip/ZQEquipStarNew.h"
#include "equip/ZQLegendWeapon.h"
#include "equip/uiequipmain.h"
#include "equip/uiequipstarnew.h"
#include "equip/uilegendweapon.h"
#include "fashion/uifashion.h"
#include "host/Platform.h"
#include "item/uipackage.h"
#include "item/uiproduce.h"
#include "item/uirecycle.h"
#include "league/ZQLeague.h"
#include "login/ZQCsvPlatformconfig.h"
#include "mainscreen/mainscreen.enums.h"
#include "manor/ZQManor.h"
#include "partner/uipartnermain.h"
#include "pet/uipetmain.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "skill/uiplayerskill.h"
#include "task/ZQJourney.h"
#include "trade/ZQAuction.h"
#include "trade/uimallmain.h"
#include "trade/uitrade.h"

namespace zq {
namespace {

using Button = EMainSystemButton;
using Module = ZQGameModuleID;
using Test = std::function<bool()>;

constexpr int kMallSubPage = 2;

ZQRPManager& badges() { return ZQRPManager::Instance(); }
ZQAwardRecharge& recharge() { return ZQAwardRecharge::Instance(); }

bool always() { return true; }

Test unlocked(int module) {
  // The module is looked up at each call, so a button can appear when its module unlocks without
  // the table being built again.
  return [module] { return ZQGameModule::Instance().isUnlock(module); };
}

Test paid(Test test) {
  // Wraps another test, and the hidden state of paid features goes first: while they are hidden
  // the inner test isn't run at all. Every entry that should vanish with them has to go through
  // here.
  return [test = std::move(test)] { return !ZQGameClient::Instance().getPaidHidden() && test(); };
}

Test badge(int system) {
  return [system] { return badges().checkRP(system, true); };
}

std::function<void()> shows(const char* name) {
  // The dialog is looked up by name when the button is pressed, and a name that isn't found makes
  // the press do nothing. Only the pointer is kept, so the name must outlive the table, as the
  // string literals used here do.
  return [name] {
    if (uibase* dialog = uibase::find(name)) dialog->SetShow(true);
  };
}

// Shared by the Package and SubPackage entries. The first shows at all times and the second only
// once its module is unlocked.
void openBag() { uipackage::Instance().show(); }

void openEquipment() {
  // Opens the page that has something to do, with strengthening first. If only a gem badge is lit
  // the gem page opens; if both kinds are lit, or neither, the strengthening page does.
  const bool gems = !badges().checkRP(RPSystem::EquipStrengthen) &&
                    (badges().checkRP(RPSystem::EquipGem) || badges().checkRP(RPSystem::EquipGemCompose));
  uiequipmain::Instance().showUI(gems ? uiequipmain::Gem : uiequipmain::Strengthen);
}

bool isFirstChargeOffered() {
  // The offer stays until its award has been taken, not merely until the player has paid.
  return !recharge().isFirstChargeGotAward() && recharge().isFirstChargeUnlocked();
}

bool isAwardRechargeOffered() {
  // The last condition makes this button give way to the one for the first charge, so the two
  // never show together. Once the first award is taken this one can come up, if its work time
  // allows it and its awards aren't finished.
  return recharge().getWorkTimeControl(EAwardWork::AwardRecharge) && !recharge().getFinishedAwardrecharge() &&
         !isFirstChargeOffered();
}

void openAwardRecharge() {
  // Set before the mall opens, so that the recharge page finds the wanted part already chosen when
  // it is shown.
  uimallrecharge::Instance().emallrecharge = EMallRecharge::AwardRecharge;
  uimallmain::Instance().show(EMallMain::Recharge);
}

bool isLuckDrawOffered() {
  // Both are needed: the player must have unlocked the module, and the event must be running. The
  // entry adds the test for paid features through paid().
  return ZQGameModule::Instance().isUnlock(Module::Luckdraw) &&
         recharge().getWorkTimeControl(EAwardWork::LuckDraw);
}

bool hasActivityNews() {
  // Below the configured level, news is held back even if there is some. With a level of 20
  // configured, a player at 19 sees none and one at 20 does.
  return ZQActorMain::Instance().getLevel() >= ZQConfig::Instance().iShowActivityKuangLevel &&
         ZQActivity::Instance().getShowNew();
}

bool platformHasPage() {
  const auto* row = ZQCsvPlatformconfigManager::Instance().getDataByPlatformid(CS_GetPlatformId());
  // The same test as in uitofacebook::onbutton_go(), so the button only shows where the dialog
  // behind it has a page to open. A platform without a row in the table counts as having none.
  // Change the two together.
  return row && row->bFacebookwork;
}

}  // namespace

// The type, when it shows, what a press does, and what lights it besides its badge systems.
std::vector<MainSystemButton> mainSystemButtons() {
  // An entry may stop after the press, as Equip does, and its light then comes from its badge
  // systems alone. Activity is the one entry with a fifth part, its news test, kept apart from its
  // red point. A new entry for something paid needs paid() around its show test, as LuckDraw has.
  return {
      {Button::Package, always, openBag, badge(RPSystem::EquipRecast)},
      {Button::Equip, unlocked(Module::Equip), openEquipment},
      {Button::Fashion, unlocked(Module::Fashion), [] { uifashion::Instance().show(); }},
      {Button::Skill, unlocked(Module::Skill), [] { uiplayerskill::Instance().show(); }},
      {Button::Pet, unlocked(Module::Pet), [] { uipetmain::Instance().show(); }},
      {Button::Partner, unlocked(Module::Partner), [] { uipartnermain::Instance().show(); }},
      {Button::League, unlocked(Module::League), [] { ZQLeague::Instance().openUI(); }},
      {Button::Rank, unlocked(Module::Rank), shows("uirank")},
      {Button::Production, unlocked(Module::Produce), [] { uiproduce::Instance().show(); },
       badge(RPSystem::Produce)},
      {Button::HonorTitle, unlocked(Module::HonorTitle), shows("uihonorarytitle")},
      {Button::House, unlocked(Module::House),
       [] { ZQManor::Instance().reqEnter(ZQActorMain::Instance().getID()); }},
      {Button::Recycle, unlocked(Module::Recycle), [] { uirecycle::Instance().show(); },
       badge(RPSystem::Recycle)},
      {Button::Setting, always, shows("uisetting")},
      {Button::Award, unlocked(Module::Award),
       [] { uineweventmain::Instance().showByType(uineweventmain::Award); }},
      {Button::Trade, unlocked(Module::Trade), [] { uitrade::Instance().show(); },
       [] { return ZQAuction::Instance().getRedpoint(); }},
      {Button::Recharge, paid(isAwardRechargeOffered), openAwardRecharge,
       [] { return recharge().getAwardrechargeRedpoint(); }},
      {Button::Compilation, [] { return recharge().isCompilationUnlocked(); }, shows("uiawardcompilation")},
      {Button::Chargefirst, paid(isFirstChargeOffered), shows("uichargefirsttime")},
      {Button::SubPackage, unlocked(Module::Package), openBag},
      {Button::Mall, always, [] { uimallmain::Instance().show(EMallMain::Gold, kMallSubPage); }},
      {Button::Activity, unlocked(Module::Activity), [] { uiactivitylist::Instance().show(); },
       [] { return ZQActivity::Instance().getRedPoint(); }, hasActivityNews},
      {Button::Award7Day, [] { return ZQAward::Instance().is7DayShow(); }, shows("uiaward7day"),
       [] { return ZQAward::Instance().getAward7DayRedpoint(); }},
      {Button::SecondDay, [] { return ZQAward::Instance().getSecondDay(); },
       [] { ZQAward::Instance().reqFetchTomorrowAward(); }},
      {Button::NewEvent, unlocked(Module::NewEvent),
       [] { uineweventmain::Instance().showByType(uineweventmain::Event); }},
      {Button::LuckDraw, paid(isLuckDrawOffered), shows("uiluckdraw"),
       [] { return ZQDayRoll::Instance().getRedpoint(); }},
      {Button::Social, always, [] { uifriends::Instance().show(EFriends::Friends); }},
      {Button::Journey, [] { return ZQJourney::Instance().isOpen(); }, shows("uijourney"),
       badge(RPSystem::JourneyPoint)},
      {Button::LegendWeapon, [] { return ZQLegendWeapon::Instance().isUnLock(); },
       [] { uilegendweapon::Instance().show(); }, [] { return ZQLegendWeapon::Instance().isShowRedPoint(); }},
      {Button::BreakStar, unlocked(Module::Equip_Star), [] { uiequipstarnew::Instance().show(); },
       [] { return ZQEquipStarNew::Instance().isShowRedPoint(); }},
      {Button::Chargeback, paid(unlocked(Module::ChargeBack)), shows("uichargeback")},
      {Button::Specialrecharge, paid([] { return recharge().getSpecialRechargeShow(); }),
       shows("uispecialrecharge")},
      {Button::Facebook, platformHasPage, shows("uitofacebook")},
  };
}

}  // namespace zq
