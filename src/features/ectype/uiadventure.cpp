/*
 * Lists the adventures as entries with a button each, and a click opens the matching dialog and
 * closes this one.
 */
#include "ectype/uiadventure.h"

#include "core/ZQGameString.h"
#include "ectype/ectype.enums.h"
#include "ectype/uiectypebattlemain.h"
#include "ectype/uitower.h"
#include "ui/listen.h"

namespace zq {
namespace {

// The order here is the order of the entries on screen; each kind comes back to open when its
// button is clicked.
constexpr struct {
  int kind;
  const char* label;
} kEntries[] = {
    {EAdventureButton::Ectype, "uiadventure_ectype"},
    {EAdventureButton::Tower, "uiadventure_tower"},
    {EAdventureButton::FactionBattle, "uiadventure_factionbattle"},
    {EAdventureButton::Shipping, "uiadventure_shipping"},
    {EAdventureButton::Arena, "uiadventure_arena"},
};

}  // namespace

void uiadventure::onShow() {
  for (const auto& entry : kEntries) {
    const UIObject item = _uilist_adventure->TryAddListItem();
    item->FindChild("text_adventurename")->SetText(gameText(entry.label));
    item->FindChild("text_unlock")->SetActive(false);
    // The kind is copied into the handler, which runs only after this loop has ended.
    onClick(item->FindChild("button_story"), [this, kind = entry.kind] { open(kind); });
  }
  _uilist_adventure->EndTryAddListItem();
}

void uiadventure::open(int kind) {
  if (kind == EAdventureButton::Ectype) uiectypebattlemain::Instance().show();
  if (kind == EAdventureButton::Tower) uitower::Instance().show();
  SetShow(false);
}

}  // namespace zq
