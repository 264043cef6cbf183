// The UI with tables of the tests' own.
#pragma once

#include "support/ClientTest.h"
#include "support/GameTables.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "ui/uibase.h"

namespace zq {

// Packs one small set of tables, starts the client on them and gives tests short ways into the
// dialogs. UITables packs on its first construction and keeps the result in a static string, so
// later fixtures start from the same game without packing again. UITest adds look-ups that go from
// a dialog's name to its headless host, from there to a child control, and from the control to its
// text.
class UITables : public ClientTest {
 protected:
  UITables() {
    // The rows hold edge cases on purpose: uiinquiry,group stands twice with different texts,
    // uinotificationhuge has a row for both values of bDeactivedbymode, and item 200 holds 100 and
    // 101 twice each. Changing a row can change what a test proves.
    static const std::string game = packTables(
        "ui-tables",
        {
            {"uichanging",
             "iUIState,bAllClose,listStrUIKeep,listStrUIClose\n"
             "5,1,uitip;uinothing,\n"
             "8,0,,uitip;uinotificationhuge;uinothing\n"},
            {"uimode",
             "strUiname,bDeactivedbymode,listIUimode\n"
             "uinotificationboard,0,1;2\n"
             "uinothing,0,1\n"
             "uinotificationhuge,0,3\n"
             "uinotificationhuge,1,3\n"},
            {"uidlganimation",
             "strUidlg,strShowanimation,strShowanimator,strCloseanimation,strCloseanimator,fClosedelay\n"
             "uitip,open,null,close,shut,0.3\n"},
            {"openui",
             "iID,strUIName,strShowText\n"
             "1,uitip,Tip\n"
             "2,uileaguecreate,League\n"
             "3,uinothing,Nothing\n"
             "4,uiwinorlose,End\n"},
            {"uitip",
             "strUIName,strControlName,strTitle,strContent\n"
             "uiinquiry,group,Old,Old\n"
             "uiinquiry,group,Title,About the group\n"
             "uiinquiry,uiinquiry,Whole,About the dialog\n"},
            {"uiinquiry",
             "strUIName,strTitle,strContent\n"
             "uitower,Tower,Climb\n"
             "uitrade,Trade,Sell\n"},
            {"uiintroduction", "iID,strTitle,strContent\n2,Bag,Keep things\n3,Sort,By kind\n"},
            {"item/item",
             "iItemID,strType,strName,strIcon,strSpecialIcon,iQuality,iItemLevel,iImageSequenceType\n"
             "100,other,Herb,icon_herb,,2,0,1\n"
             "101,other,Root,icon_root,small_new,3,5,2\n"
             "200,virtual,Gift,icon_gift,,1,0,0\n"},
            {"item/itemcontainer", "iItemID,iPro1Item,iPro2Item,iPro3Item,iPro4Item\n200,100,101,101,100\n"},
            {"equip/equipfake", "iEquipID,listISkill\n100,1;2\n101,1\n"},
            {"partner/partner",
             "iPartnerID,strPartnerName,iPartnerProfession,iStar,strHead\n7,Lin,2,6,head_lin\n"},
            {"partner/partnerstar", "iStarLevel,iProfessional,iQuality\n6,2,4\n8,2,5\n"},
            {"chatexhibition", "iId,iType,strImage,strUpperimage\n9,1,frame_gold,frame_top\n"},
        });
    // The tables have to be in place before startUp runs the client on them.
    start(game);
    startUp();
  }
};

class UITest : public UITables {
 protected:
  // The look-up result is dereferenced unchecked, so HeadlessUI must already know the dialog by
  // its getName().
  static HeadlessDialog& host(const uibase& dialog) {
    return *HeadlessUI::Instance().dialog(dialog.getName());
  }
  // The child must exist as well; a test that expects a missing control can't use this.
  static HeadlessControl& control(const uibase& dialog, const std::string& name) {
    return *host(dialog).child(name);
  }
  static std::string text(const uibase& dialog, const std::string& name) {
    return control(dialog, name).GetText();
  }

  UIManager& manager = UIManager::Instance();
};

}  // namespace zq
