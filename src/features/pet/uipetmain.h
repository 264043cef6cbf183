// The pet hub: the slots on the left, and beside them one of four pages on the selected pet.
#pragma once

#include <optional>

#include "common/ZQInt64.h"
#include "core/LateTouch.h"
#include "pet/uipetmainauto.h"

namespace zq {

class ZQPetData;

class uipetmain final : public uipetmainauto<uipetmain> {
 public:
  enum UIType { None, Attr, Rebirth, Strengthen, Skill };

  // With None it opens where there is something to do, or else where it was left.
  void show(int page = None, const std::optional<UInt64>& dbid = std::nullopt);
  // Absent while the hub is hidden.
  std::optional<UInt64> getSelectedPetDBID() const { return _selectedPetDBID; }
  const ZQPetData* getSelectedPet() const;
  // A touch is still meant for the pet that was selected before it went.
  bool isTouchLate() const { return _lateTouch.isExpected(); }

  // All of these do nothing while it is hidden.
  void refresh();
  // Every slot, or that of one pet.
  void refreshPetList(const std::optional<UInt64>& dbid = std::nullopt);
  void refreshPetListItem(const UInt64& dbid) { refreshPetList(dbid); }
  void refreshToggleGroup();
  void refreshRP(bool recheck = false);

  // For the pages.
  void hidePagesBut(const uibase* kept);

  void onShow() override;
  void onHide() override;

 private:
  void ontoggle_attr(const UIObject&) override { _onToggleTab(Attr); }
  void ontoggle_rebirth(const UIObject&) override { _onToggleTab(Rebirth); }
  void ontoggle_strengthen(const UIObject&) override { _onToggleTab(Strengthen); }
  void ontoggle_skill(const UIObject&) override { _onToggleTab(Skill); }
  void ontoggle_select(const UInt64& dbid);
  static void onClicktoggle_selectWhenOpen();
  static void onClicktoggle_selectWhenLocked();
  static void onMessageBoxOpenHole(int price);

  const UIObject& _toggleOf(int tab) const;
  void _onToggleTab(int tab);
  int _getDefaultTab() const;
  void _fillSlot(const UIObject& slot, const ZQPetData* pet, bool open);

  int _iUIType = None;
  std::optional<UInt64> _showDBID, _selectedPetDBID;
  bool _settingTab = false;
  LateTouch _lateTouch;
};

}  // namespace zq
