/*
 * Draws the pet slots, keeps track of the selected pet and shows one of four pages about it. show
 * stores the wanted page and pet, and onShow turns them into a tab and a selection. Filling the
 * slots can itself choose the pet, so the slots are drawn before the pages, which read the
 * selection from here. Red points are worked out from the selected pet and the battle pet, and are
 * redone when the selection changes.
 */
#include "pet/uipetmain.h"

#include "actor/ZQActorMain.h"
#include "core/ZQConfig.h"
#include "item/ZQPackageMain.h"
#include "manor/ZQManor.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetData.h"
#include "pet/ZQPetManager.h"
#include "pet/uipetattr.h"
#include "pet/uipetegg.h"
#include "pet/uipetrebirth.h"
#include "pet/uipetskill.h"
#include "pet/uipetstrengthen.h"
#include "shared/ZQRPManager.h"
#include "ui/ask.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

// The pages have different types, so the callable is instantiated for each of them. A lambda with
// auto& reaches a page's own methods, one with uibase& just those of the base.
template <class Call>
void eachPage(Call call) {
  call(uipetmain::Attr, uipetattr::Instance());
  call(uipetmain::Rebirth, uipetrebirth::Instance());
  call(uipetmain::Strengthen, uipetstrengthen::Instance());
  call(uipetmain::Skill, uipetskill::Instance());
}

ZQPetManager& pets() { return ZQPetManager::Instance(); }

// An absent id gives false before it would be dereferenced.
bool canSetFree(const std::optional<UInt64>& dbid, bool recheck) {
  return dbid && ZQRPManager::Instance().checkCondition(RPSystem::PetSetFree, Int64(*dbid).value(), recheck);
}

// No pet counts as the battle pet while none fights: the conditions are then those of the last that did.
bool canRaiseSkill(const std::optional<UInt64>& dbid, bool recheck) {
  return dbid == pets().getBattlePetDBID() &&
         ZQRPManager::Instance().checkRP(RPSystem::PetSkillLevelup, recheck);
}

void showRedPoint(const UIObject& slot, const std::optional<UInt64>& dbid, bool recheck) {
  // The test of dbid keeps an empty slot dark, because canRaiseSkill can accept an absent id while
  // no pet fights.
  slot->FindChild("image_redpoint_petlist")
      ->SetActive(dbid && (canRaiseSkill(dbid, recheck) || canSetFree(dbid, recheck)));
}

}  // namespace

void uipetmain::show(int page, const std::optional<UInt64>& dbid) {
  _iUIType = page;
  _showDBID = dbid;
  showOrRedraw();
}

const ZQPetData* uipetmain::getSelectedPet() const { return pets().getPetByDBID(_selectedPetDBID); }

void uipetmain::onShow() {
  const ZQConfig& config = ZQConfig::Instance();
  const int level = ZQActorMain::Instance().getLevel();
  // The three images show below their opening level: with a threshold of 30 the image is there at
  // level 29 and gone at 30.
  _image_skill->SetActive(level < config.iPetTabOpenLv2);
  _image_strengthen->SetActive(level < config.iPetTabOpenLv3);
  _image_rebirth->SetActive(level < config.iPetTabOpenLv4);
  _content_petlist->ScrollListToTop();
  // Shown anew while open, it must not lose the choices made since.
  if (_selectedPetDBID) pets().serializeCostGoldPetIDs();
  pets().deserializeCostGoldPetIDs();
  // This may be absent; the first pet drawn by _fillSlot then becomes the selection.
  _selectedPetDBID = _showDBID;

  // The list gets its full number of slots here, and refreshPetList relies on that when it fetches
  // them by index.
  _content_petlist->RemoveAllListItem();
  for (int i = 0; i < config.iPetHoleMaxNum; ++i) _content_petlist->AddListItem();

  // None is 0 and so lies below Attr; a number above Skill is sent to the default tab in the same
  // way.
  if (_iUIType < Attr || _iUIType > Skill) _iUIType = _getDefaultTab();
  // The page waits until the slots have settled the selection.
  _settingTab = true;
  _toggleOf(_iUIType)->SetToggleOn(true);
  _settingTab = false;
  refresh();
  refreshRP(true);
}

// The choices are saved first. The selection is cleared before the pages are hidden, so a page
// that asks for the selected pet while closing finds none. The null pointer matches no page, so
// whichever is showing gets closed.
void uipetmain::onHide() {
  pets().serializeCostGoldPetIDs();
  _iUIType = None;
  _selectedPetDBID = _showDBID = std::nullopt;
  ZQRPManager::Instance().updateRP(true);
  hidePagesBut(nullptr);
  uipetegg::Instance().SetShow(false);
}

// Letting the pet go comes first, then raising a skill, then the tab whose toggle is still on.
// Attr is missing from the loop because it is the fallback anyway. The pet tested is the one asked
// for, as the slots haven't chosen one yet.
int uipetmain::_getDefaultTab() const {
  if (canSetFree(_showDBID, true)) return Attr;
  if (canRaiseSkill(_showDBID, true)) return Skill;
  for (const int tab : {Rebirth, Strengthen, Skill})
    if (_toggleOf(tab)->GetToggleOn()) return tab;
  return Attr;
}

const UIObject& uipetmain::_toggleOf(int tab) const {
  switch (tab) {
    case Rebirth:
      return _toggle_rebirth;
    case Strengthen:
      return _toggle_strengthen;
    case Skill:
      return _toggle_skill;
  }
  // Other values land here too, so the reference returned is to a real toggle in every case.
  return _toggle_attr;
}

void uipetmain::_onToggleTab(int chosen) {
  // A toggle that isn't on is ignored, so switching one off opens no page.
  if (_settingTab || !_toggleOf(chosen)->GetToggleOn()) return;
  eachPage([&](int tab, auto& page) {
    if (tab == chosen) page.show(true);
  });
}

void uipetmain::hidePagesBut(const uibase* kept) {
  eachPage([&](int, uibase& page) {
    if (&page != kept && page.IsShow()) page.SetShow(false);
  });
}

void uipetmain::refresh() {
  // The slots go first, because they may replace a selection that has gone, and the pages draw
  // whatever is selected.
  refreshPetList();
  refreshToggleGroup();
}

void uipetmain::refreshToggleGroup() {
  if (IsShow()) eachPage([&](int tab, auto& page) { page.show(_toggleOf(tab)->GetToggleOn()); });
}

void uipetmain::refreshPetList(const std::optional<UInt64>& dbid) {
  if (!IsShow()) return;
  const auto selected = _selectedPetDBID;
  // When the selected pet has gone, the first pet drawn below takes over. The player may still be
  // touching for the old one, which isTouchLate lets others find out.
  if (selected && !getSelectedPet()) {
    _selectedPetDBID.reset();
    _lateTouch.expect();
  }
  pets().beginJudgeCostPetID();
  const auto roster = pets().getPetDataList();
  for (int i = 0; i < ZQConfig::Instance().iPetHoleMaxNum; ++i) {
    const UIObject slot = _content_petlist->GetListItemByIndex(i);
    const ZQPetData* pet = i < std::ssize(roster) ? roster[i] : nullptr;
    const UInt64 id = pet ? UInt64(pet->clientPetData.dbid()) : UInt64::zero;
    // This stands before the filter on dbid, so that redrawing one slot still judges the pets of
    // all slots between beginJudgeCostPetID and the end of the loop.
    if (pet) pets().judgeCostGoldPetID(id);
    slot->SetUserDataNumber(pet && pet->petCsv ? pet->petCsv->iPetID : 0);
    // A full pass stores the ids in the slots, with zero for an empty one. A pass for one pet
    // compares against these stored ids and leaves the other slots undrawn.
    if (!dbid)
      slot->SetUserDataUInt64(id.value());
    else if (slot->GetUserDataUInt64() != dbid->value())
      continue;
    // With 3 pets, 5 available holes and 8 slots, slots 0 to 2 hold pets, 3 and 4 are open and
    // empty, and 5 to 7 are locked.
    _fillSlot(slot, pet, i < pets().iAvailableHoleNum);
  }
  // The selection differs if its pet went or if _fillSlot chose one; the red points of the tabs
  // then belong to another pet.
  if (_selectedPetDBID != selected) refreshRP();
}

// Slots are reused, so each child is switched both on and off here; one left out would keep the
// state of the pet drawn before.
void uipetmain::_fillSlot(const UIObject& slot, const ZQPetData* pet, bool open) {
  const auto dbid = pet ? std::optional(UInt64(pet->clientPetData.dbid())) : std::nullopt;
  const bool fighting = pet && dbid == pets().getBattlePetDBID();
  const bool training = pet && ZQManor::Instance().isPetTraining(*dbid);
  const auto showIf = [&](bool shown, std::initializer_list<const char*> children) {
    for (const char* child : children) slot->FindChild(child)->SetActive(shown);
  };
  showIf(!open, {"image_locked", "text_locked"});
  showIf(open && !pet, {"image_open", "text_open"});
  showIf(!pet, {"button_petitem"});
  showIf(pet, {"text_petlevel", "text_petlevelstatic"});
  showIf(pet && pet->petCsv, {"image_pethead", "image_staricon"});
  showIf(pet && !fighting && !training, {"text_petname"});
  showIf(fighting, {"text_fighting"});
  showIf(training, {"text_training"});
  showRedPoint(slot, dbid, true);

  const UIObject toggle = slot->FindChild("toggle_select");
  toggle->SetEnabled(pet);
  if (!pet) {
    // Otherwise a slot whose pet has gone could stay marked as selected. The button then offers an
    // egg for an open slot and the purchase of a hole for a locked one.
    toggle->SetToggleOn(false);
    return onClick(slot->FindChild("button_petitem"),
                   open ? onClicktoggle_selectWhenOpen : onClicktoggle_selectWhenLocked);
  }
  slot->FindChild("text_petname")->SetPureText(petName(*pet));
  slot->FindChild("text_petlevel")->SetPureText(std::to_string(pet->clientPetData.level()));
  if (pet->petCsv)
    showPetHead(slot->FindChild("image_pethead"), slot->FindChild("image_staricon"), *pet->petCsv);
  // The selection is set before the toggle is turned on. ontoggle_select then finds the id already
  // selected and returns, instead of refreshing the pages in the middle of the list.
  if (!_selectedPetDBID) _selectedPetDBID = dbid;
  bindToggle(toggle, *dbid, [this](const UInt64& pet) { ontoggle_select(pet); });
  toggle->SetToggleOn(dbid == _selectedPetDBID);
}

void uipetmain::refreshRP(bool recheck) {
  if (!IsShow()) return;
  _image_redpoint_attr->SetActive(canSetFree(_selectedPetDBID, recheck));
  _image_redpoint_strengthen->SetActive(false);
  _image_redpoint_rebirth->SetActive(false);
  // The selection is tested here for the same reason as in showRedPoint.
  _image_redpoint_skill->SetActive(_selectedPetDBID && canRaiseSkill(_selectedPetDBID, recheck));
  eachPage([](int, auto& page) { page.refreshRP(); });

  // Raising a skill counts for the battle pet, so just its slot is brought up to date here. A
  // recheck, if asked for, has already been made for this pet above, hence the false.
  if (!_selectedPetDBID || _selectedPetDBID != pets().getBattlePetDBID()) return;
  for (int i = 0; i < _content_petlist->GetListItemCount(); ++i)
    if (const UIObject slot = _content_petlist->GetListItemByIndex(i);
        slot->GetUserDataUInt64() == _selectedPetDBID->value())
      showRedPoint(slot, _selectedPetDBID, false);
}

// A redraw of the slots turns on the selected pet's toggle, and so comes here too.
void uipetmain::ontoggle_select(const UInt64& dbid) {
  if (dbid == _selectedPetDBID || !pets().getPetByDBID(dbid)) return;
  _selectedPetDBID = dbid;
  // Choosing another pet by hand ends the wait for a late touch.
  _lateTouch.clear();
  eachPage([](int, auto& page) { page.refresh(); });
  refreshRP();
}

void uipetmain::onClicktoggle_selectWhenOpen() { uipetegg::Instance().show(EItemType::ZQ_ITEM_TYPE_PETEGG); }

void uipetmain::onClicktoggle_selectWhenLocked() {
  const int price = ZQConfig::Instance().iAddPetHoleCost;
  // The price is captured with the question, so the gold is later measured against the sum the
  // player agreed to, even if the setting has changed.
  ask(gameText("uipetmain_openhole", price), [price] { onMessageBoxOpenHole(price); });
}

void uipetmain::onMessageBoxOpenHole(int price) {
  // Gold equal to the price is enough.
  if (ZQPackageMain::Instance().getLockGold() < price) return notify("uipetmain_notenoughlockgold");
  pets().reqOpenPetHole();
}

}  // namespace zq
