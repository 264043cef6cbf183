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
#include "fashion/ZQFashion.h"
#include "fashion/ZQHonararyTitle.h"
#include "fashion/uifashion.h"
#include "host/Platform.h"
#include "item/ZQProduce.h"
#include "item/ZQRecycle.h"
#include "item/uipackage.h"
#include "item/uiproduce.h"
#include "item/uirecycle.h"
#include "league/ZQLeague.h"
#include "login/ZQCsvPlatformconfig.h"
#include "mainscreen/mainscreen.enums.h"
#include "manor/ZQManor.h"
#include "partner/uipartnermain.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetmain.h"
#include "relation/relation.enums.h"
#include "relation/uifriends.h"
#include "shared/ZQGameModule.h"
#include "shared/ZQRPManager.h"
#include "skill/ZQPlayerSkill.h"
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
bool none() { return false; }

Test unlocked(int module) {
  return [module] { return ZQGameModule::Instance().isUnlock(module); };
}

Test paid(Test test) {
  return [test = std::move(test)] { return !ZQGameClient::Instance().getPaidHidden() && test(); };
}

template <class... Systems>
Test badge(Systems... systems) {
  return [=] { return (badges().checkRP(systems, true) || ...); };
}

std::function<void()> shows(const char* name) {
  return [name] {
    if (uibase* dialog = uibase::find(name)) dialog->SetShow(true);
  };
}

void openBag() { uipackage::Instance().show(); }

void openEquipment() {
  const bool gems = !badges().checkRP(RPSystem::EquipStrengthen) &&
                    (badges().checkRP(RPSystem::EquipGem) || badges().checkRP(RPSystem::EquipGemCompose));
  uiequipmain::Instance().showUI(gems ? uiequipmain::Gem : uiequipmain::Strengthen);
}

bool isFirstChargeOffered() {
  return !recharge().isFirstChargeGotAward() && recharge().isFirstChargeUnlocked();
}

bool isAwardRechargeOffered() {
  return recharge().getWorkTimeControl(EAwardWork::AwardRecharge) && !recharge().getFinishedAwardrecharge() &&
         !isFirstChargeOffered();
}

void openAwardRecharge() {
  uimallrecharge::Instance().emallrecharge = EMallRecharge::AwardRecharge;
  uimallmain::Instance().show(EMallMain::Recharge);
}

bool isLuckDrawOffered() {
  return ZQGameModule::Instance().isUnlock(Module::Luckdraw) &&
         recharge().getWorkTimeControl(EAwardWork::LuckDraw);
}

bool hasActivityNews() {
  return ZQActorMain::Instance().getLevel() >= ZQConfig::Instance().iShowActivityKuangLevel &&
         ZQActivity::Instance().getShowNew();
}

bool platformHasPage() {
  const auto* row = ZQCsvPlatformconfigManager::Instance().getDataByPlatformid(CS_GetPlatformId());
  return row && row->bFacebookwork;
}

}  // namespace

// The type, when it shows, when it has a red point, and what a press does.
std::vector<MainSystemButton> mainSystemButtons() {
  return {
      {Button::Package, always, badge(RPSystem::EquipRecast), openBag},
      {Button::Equip, unlocked(Module::Equip), [] { return badges().checkEquipRP(true); }, openEquipment},
      {Button::Fashion, unlocked(Module::Fashion), [] { return ZQFashion::Instance().getRedPoint(); },
       [] { uifashion::Instance().show(); }},
      {Button::Skill, unlocked(Module::Skill), [] { return ZQPlayerSkill::Instance().getRedPoint(); },
       [] { uiplayerskill::Instance().show(); }},
      {Button::Pet, unlocked(Module::Pet), [] { return ZQPetManager::Instance().getRedPoint(); },
       [] { uipetmain::Instance().show(); }},
      {Button::Partner, unlocked(Module::Partner), badge(RPSystem::PartnerSystem),
       [] { uipartnermain::Instance().show(); }},
      {Button::League, unlocked(Module::League), [] { return badges().checkLeagueRP(true); },
       [] { ZQLeague::Instance().openUI(); }},
      {Button::Rank, unlocked(Module::Rank), none, shows("uirank")},
      {Button::Production, unlocked(Module::Produce), [] { return ZQProduce::Instance().getRedPoint(); },
       [] { uiproduce::Instance().show(); }},
      {Button::HonorTitle, unlocked(Module::HonorTitle),
       [] { return ZQHonararyTitle::Instance().getRedPoint(); }, shows("uihonorarytitle")},
      {Button::House, unlocked(Module::House), none,
       [] { ZQManor::Instance().reqEnter(ZQActorMain::Instance().getID()); }},
      {Button::Recycle, unlocked(Module::Recycle), [] { return ZQRecycle::Instance().getRedPoint(); },
       [] { uirecycle::Instance().show(); }},
      {Button::Setting, always, none, shows("uisetting")},
      {Button::Award, unlocked(Module::Award), badge(RPSystem::Award),
       [] { uineweventmain::Instance().showByType(uineweventmain::Award); }},
      {Button::Trade, unlocked(Module::Trade), [] { return ZQAuction::Instance().getRedpoint(); },
       [] { uitrade::Instance().show(); }},
      {Button::Recharge, paid(isAwardRechargeOffered), [] { return recharge().getAwardrechargeRedpoint(); },
       openAwardRecharge},
      {Button::Compilation, [] { return recharge().isCompilationUnlocked(); }, none,
       shows("uiawardcompilation")},
      {Button::Chargefirst, paid(isFirstChargeOffered), none, shows("uichargefirsttime")},
      {Button::SubPackage, unlocked(Module::Package), badge(RPSystem::EquipRecast, RPSystem::EquipCheckup),
       openBag},
      {Button::Mall, always, none, [] { uimallmain::Instance().show(EMallMain::Gold, kMallSubPage); }},
      {Button::Activity, unlocked(Module::Activity), [] { return ZQActivity::Instance().getRedPoint(); },
       [] { uiactivitylist::Instance().show(); }, hasActivityNews},
      {Button::Award7Day, [] { return ZQAward::Instance().is7DayShow(); },
       [] { return ZQAward::Instance().getAward7DayRedpoint(); }, shows("uiaward7day")},
      {Button::SecondDay, [] { return ZQAward::Instance().getSecondDay(); }, none,
       [] { ZQAward::Instance().reqFetchTomorrowAward(); }},
      {Button::NewEvent, unlocked(Module::NewEvent), badge(RPSystem::NewEvent),
       [] { uineweventmain::Instance().showByType(uineweventmain::Event); }},
      {Button::LuckDraw, paid(isLuckDrawOffered), [] { return ZQDayRoll::Instance().getRedpoint(); },
       shows("uiluckdraw")},
      {Button::Social, always, none, [] { uifriends::Instance().show(EFriends::Friends); }},
      {Button::Journey, [] { return ZQJourney::Instance().isOpen(); },
       badge(RPSystem::Journey, RPSystem::JourneyPoint), shows("uijourney")},
      {Button::LegendWeapon, [] { return ZQLegendWeapon::Instance().isUnLock(); },
       [] { return ZQLegendWeapon::Instance().isShowRedPoint(); }, [] { uilegendweapon::Instance().show(); }},
      {Button::BreakStar, unlocked(Module::Equip_Star),
       [] { return ZQEquipStarNew::Instance().isShowRedPoint(); }, [] { uiequipstarnew::Instance().show(); }},
      {Button::Chargeback, paid(unlocked(Module::ChargeBack)), none, shows("uichargeback")},
      {Button::Specialrecharge, paid([] { return recharge().getSpecialRechargeShow(); }), none,
       shows("uispecialrecharge")},
      {Button::Facebook, platformHasPage, none, shows("uitofacebook")},
  };
}

}  // namespace zq
