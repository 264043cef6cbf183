// The handbook of all kinds of pets, and where each is to be had.
#pragma once

#include "pet/uipetgalleryauto.h"

namespace zq {

// A forward declaration is enough here, since the class handles the row just through a pointer.
struct ZQCsvPet;

class uipetgallery final : public uipetgalleryauto<uipetgallery> {
 public:
  void refresh();

  void onShow() override;

 private:
  // Counted from 1, so Special is 2 and Strengthen is 3. The three toggle handlers pass their own
  // value to onToggleTab together with the toggle, so one method serves them all.
  enum Tab { Common = 1, Special, Strengthen };

  void ontoggle_common(const UIObject& toggle) override { onToggleTab(toggle, Common); }
  void ontoggle_special(const UIObject& toggle) override { onToggleTab(toggle, Special); }
  void ontoggle_strengthen(const UIObject& toggle) override { onToggleTab(toggle, Strengthen); }
  // The four buttons pass their place counted from 1, not from 0.
  void onbutton_showskill1(const UIObject&) override { showSkillTip(1); }
  void onbutton_showskill2(const UIObject&) override { showSkillTip(2); }
  void onbutton_showskill3(const UIObject&) override { showSkillTip(3); }
  void onbutton_showskill4(const UIObject&) override { showSkillTip(4); }
  void onbutton_source(const UIObject&) override;
  void onToggleTab(const UIObject& toggle, Tab tab);
  void onToggleKind(int id);

  const ZQCsvPet* selectedKind() const;
  void drawPanel();
  void showSkillTip(int index) const;

  Tab _nTab = Common;
  // Holds 0 until a kind has been set.
  int _nSelectedPetCsvID = 0;
};

}  // namespace zq
