// The screens that need more than being shown when they are opened by name.
#include "activity/ZQActivityBoss.h"
#include "activity/uiactivitylist.h"
#include "activity/uiblinddatematch.h"
#include "activity/uidayquestion.h"
#include "activity/uigreenmapboss.h"
#include "actor/ZQActorMain.h"
#include "arena/ZQArena.h"
#include "arena/uipvpkill.h"
#include "arena/uisectwarranklist.h"
#include "arena/uisectwarresult.h"
#include "award/uichargeremind.h"
#include "award/uimallrecharge.h"
#include "award/uineweventmain.h"
#include "core/ZQGameClient.h"
#include "ectype/uibossinfo.h"
#include "ectype/uiectypebattlemain.h"
#include "ectype/uitreasure.h"
#include "ectype/uiwildkillmonster.h"
#include "equip/uiequipmain.h"
#include "equip/uiequiprandompro.h"
#include "item/uiproduce.h"
#include "league/ZQLeague.h"
#include "league/ZQLeagueWar.h"
#include "league/ZQLeagueWar2.h"
#include "league/uifactionchoose.h"
#include "league/uileaguecreate.h"
#include "league/uileaguemain.h"
#include "login/uishare.h"
#include "partner/uipartnermain.h"
#include "pet/uipetbirth.h"
#include "pet/uipetmain.h"
#include "relation/ZQRedPacket.h"
#include "relation/uifriends.h"
#include "relation/uipresent.h"
#include "relation/uipresenteffect.h"
#include "skill/uiplayerskill.h"
#include "task/ZQPrayTask.h"
#include "task/uidatebriefdialog.h"
#include "task/uitaskfullscreendialog.h"
#include "team/ZQTeam.h"
#include "trade/uimallmain.h"
#include "trade/uishop.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/uibase.h"
#include "ui/uiwinorlose.h"

namespace zq {
namespace {

// Reads the arguments that came with a screen's name, by position. A position past the end gives
// nothing instead of reading out of bounds: with the single argument 5, first() is 5 and second()
// is empty. Hooks can therefore pass on whatever was given and leave it to the screen to deal with
// a gap.
class Given {
 public:
  explicit Given(const ZQOpenUIAction::Arguments& arguments) : _arguments(arguments) {}
  std::optional<int> at(std::size_t position) const {
    return position < _arguments.size() ? std::optional(_arguments[position]) : std::nullopt;
  }
  // These three keep "not given" apart from a given 0, which id() below does not.
  std::optional<int> first() const { return at(0); }
  std::optional<int> second() const { return at(1); }
  std::optional<int> third() const { return at(2); }
  // For screens that can't open without one; 0 names nothing.
  int id() const { return first().value_or(0); }

 private:
  // Only a reference, so a Given must not outlive the arguments it was made from. The hooks get it
  // for the length of their call and must not keep it.
  const ZQOpenUIAction::Arguments& _arguments;
};

// Create opens the window straight away, while Apply and Reply go through ask. With no argument,
// or with any other value, nothing opens, though open still reports the name as known.
void createLeague(const Given& given) {
  uileaguecreate& window = uileaguecreate::Instance();
  if (given.first() == uileaguecreate::Create) window.show(uileaguecreate::Create);
  // An empty optional equals none of the values, so once a comparison holds there is a value to
  // take out.
  if (given.first() == uileaguecreate::Apply || given.first() == uileaguecreate::Reply)
    window.ask(*given.first());
}

void givePresent(const Given& given) {
  // The bag is closed before the present window opens. It is looked up by name and may not be
  // found, hence the test of the pointer before IsShow.
  if (uibase* bag = uibase::find("uipackage"); bag && bag->IsShow()) bag->SetShow(false);
  // The argument goes into the second place; the first is passed as not given.
  uipresent::Instance().showFriend(std::nullopt, given.first());
}

// For dialogs that must stay away while getPaidHidden is true. Neither that case nor an unknown
// name is reported to the caller, so a hook that uses this looks the same from outside whether or
// not the dialog came up.
void showPaid(const char* name) {
  uibase* dialog = uibase::find(name);
  if (dialog && !ZQGameClient::Instance().getPaidHidden()) dialog->SetShow(true);
}

void showRechargeGifts() {
  // The same condition as in showPaid, repeated because this one opens a page of the mall and not
  // a dialog by its name.
  if (ZQGameClient::Instance().getPaidHidden()) return;
  // The part of the recharge page is chosen before the mall is shown, so that it is already set
  // when the page opens.
  uimallrecharge::Instance().emallrecharge = EMallRecharge::AwardRecharge;
  uimallmain::Instance().show(EMallMain::Recharge);
}

// Screens that need a page, a parameter or a request first. A name need not be a dialog's.
using Hook = void (*)(const Given& given);
// Each entry is a lambda without captures or a plain function, which is what lets it turn into a
// Hook pointer. The keys are views of literals, which last as long as the program, and a name must
// be listed once, since the map keeps one entry per key. Entries differ in how they treat a
// missing argument: first() passes the gap on, id() makes it 0, and the comparison for uipvpkill
// makes it false. The entry for uishop passes the first and third arguments and drops the second.
// Those that call a req method ask for data instead of showing a dialog themselves.
const std::unordered_map<std::string_view, Hook> kHooks = {
    // Equipment, items and shops
    {"uiequipstrengthen", [](const Given&) { uiequipmain::Instance().showUI(uiequipmain::Strengthen); }},
    {"uiequipstar", [](const Given&) { uiequipmain::Instance().showUI(uiequipmain::Star); }},
    {"uiequiprandompro", [](const Given&) { uiequiprandompro::Instance().showPart(); }},
    {"uiequipgem", [](const Given&) { uiequipmain::Instance().showUI(uiequipmain::Gem); }},
    {"uiequipchangeskill", [](const Given&) { uiequipmain::Instance().showUI(uiequipmain::Transfer); }},
    {"uiproduce", [](const Given&) { uiproduce::Instance().show(); }},
    {"uishop",
     [](const Given& given) { uishop::Instance().show(given.first(), std::nullopt, given.third()); }},
    {"uimallmain",
     [](const Given& given) { uimallmain::Instance().show(given.first(), given.second(), given.third()); }},
    {"uimallrechargegift", [](const Given&) { showRechargeGifts(); }},
    {"uispecialrecharge", [](const Given&) { showPaid("uispecialrecharge"); }},
    {"uichargeremind", [](const Given& given) { uichargeremind::Instance().show(given.first()); }},
    {"uineweventmain", [](const Given& given) { uineweventmain::Instance().show(given.first()); }},

    // Skills, pets and partners
    {"uiplayerskilllevelup", [](const Given&) { uiplayerskill::Instance().show(uiplayerskill::Levelup); }},
    {"uiplayerskillset", [](const Given&) { uiplayerskill::Instance().show(uiplayerskill::Set); }},
    {"uiplayerskilladvance", [](const Given&) { uiplayerskill::Instance().show(uiplayerskill::Advance); }},
    {"uipetattr", [](const Given&) { uipetmain::Instance().show(uipetmain::Attr); }},
    {"uipetrebirth", [](const Given&) { uipetmain::Instance().show(uipetmain::Rebirth); }},
    {"uipetstrengthen", [](const Given&) { uipetmain::Instance().show(uipetmain::Strengthen); }},
    {"uipetskill", [](const Given&) { uipetmain::Instance().show(uipetmain::Skill); }},
    {"uipetbirth", [](const Given& given) { uipetbirth::Instance().show(given.first()); }},
    {"uipartnermain", [](const Given&) { uipartnermain::Instance().show(EPartnerMain::List); }},
    {"uipartnerlottery", [](const Given&) { showPaid("uipartnerlottery"); }},

    // Leagues and factions
    {"uifactionchoose", [](const Given& given) { uifactionchoose::Instance().show(given.first()); }},
    {"uileaguemain", [](const Given&) { ZQLeague::Instance().openUI(); }},
    {"uileaguemain_member", [](const Given&) { ZQLeague::Instance().openUI(uileaguemain::Member); }},
    {"uileaguecreate", createLeague},
    {"uileagueachievement", [](const Given&) { ZQLeague::Instance().reqAchievement(); }},
    {"uileaguefight", [](const Given&) { ZQLeagueWar::Instance().reqWarInfo(); }},
    {"uileaguewar", [](const Given&) { ZQLeagueWar2::Instance().reqSectionInfo(); }},

    // Friends, teams and sharing
    {"uifriends", [](const Given& given) { uifriends::Instance().show(given.first()); }},
    {"uipresent", givePresent},
    {"uipresenteffect", [](const Given& given) { uipresenteffect::Instance().show(given.id()); }},
    {"uiredpacketmain", [](const Given&) { ZQRedPacket::Instance().reqRedPacketList(); }},
    {"uiteam", [](const Given& given) { ZQTeam::Instance().showUI(given.first(), given.second()); }},
    {"uishare", [](const Given&) { uishare::Instance().show(); }},

    // Activities, fights and dungeons
    {"uiactivitylist", [](const Given& given) { uiactivitylist::Instance().show(given.first()); }},
    {"uidayquestion", [](const Given& given) { uidayquestion::Instance().show(given.id()); }},
    {"uiblinddatematch", [](const Given&) { uiblinddatematch::Instance().show(); }},
    {"uiwhitemapboss", [](const Given&) { ZQActivityBoss::Instance().openUI(); }},
    {"uigreenmapboss", [](const Given&) { uigreenmapboss::Instance().show(); }},
    {"uiarena", [](const Given&) { ZQArena::Instance().reqInfo(); }},
    {"uipvpkill", [](const Given& given) { uipvpkill::Instance().show(given.first() == 1); }},
    {"uisectwarresult", [](const Given&) { uisectwarresult::Instance().show(); }},
    {"uisectwarranklist", [](const Given&) { uisectwarranklist::Instance().show(); }},
    {"uiwildkillmonster", [](const Given&) { uiwildkillmonster::Instance().show(); }},
    {"uiectypebattlemain", [](const Given& given) { uiectypebattlemain::Instance().show(given.first()); }},
    {"uibossinfo", [](const Given& given) { uibossinfo::Instance().show(given.id(), given.second()); }},
    {"uitreasure", [](const Given& given) { uitreasure::Instance().show(given.id(), given.second()); }},
    {"uiwinorlose", [](const Given& given) { uiwinorlose::Instance().show(given.id()); }},

    // Tasks and stories
    {"uishipping",
     [](const Given&) { ZQPrayTask::Instance().reqPrayTaskList(ZQActorMain::Instance().getID()); }},
    {"uitaskfullscreendialog",
     [](const Given& given) { uitaskfullscreendialog::Instance().show(given.id()); }},
    {"uidatebriefdialog", [](const Given& given) { uidatebriefdialog::Instance().showDialog(given.id()); }},
};

}  // namespace

// Returns whether the name is known, not whether a screen came up: a hook may decide to show
// nothing and the answer is still true. False is left for a name that has neither a hook nor a
// dialog.
bool ZQOpenUIAction::open(std::string_view name, const Arguments& arguments) {
  // Hooks come first, so a dialog listed in kHooks is never simply shown from here, even if uibase
  // could find it by the same name.
  if (const auto hook = kHooks.find(name); hook != kHooks.end()) {
    // The temporary Given lives until the hook returns, and the arguments it refers to belong to
    // the caller.
    hook->second(Given(arguments));
    return true;
  }
  // Without a hook there is nobody to take the arguments, so they are dropped and the dialog is
  // just shown.
  uibase* dialog = uibase::find(name);
  if (dialog) dialog->SetShow(true);
  return dialog != nullptr;
}

}  // namespace zq
