/*
 * Lists the star master levels with their icons and previews the effect and bonus of the chosen
 * one on the model. onShow() rebuilds the list items and the effect groups together, then previews
 * the current level; after that the toggles drive it, each hiding its own group when switched off.
 */
#include "equip/uiequipstarnewshow.h"

#include "actor/ZQActorMain.h"
#include "equip/ZQCsvStarset.h"
#include "ui/AttributeRows.h"
#include "ui/listen.h"
#include "ui/replayEffect.h"

namespace zq {

void uiequipstarnewshow::onShow() {
  const auto& table = ZQCsvStarsetManager::Instance();
  // A role without a master level yet gets level 1 as its preview.
  const int chosen = std::max(ZQActorMain::Instance().getStarMaster(), 1);
  _uilist_effect->RemoveAllListItem();
  _listGroupEffect.clear();
  for (int level = 1; level <= table.getDatasCount(); ++level) {
    // One group is stored per level even if its table row is missing, so that level 3 is always at
    // index 2. Each starts hidden and preview() turns the chosen one on.
    _listGroupEffect.push_back(_uiactor_main->FindChild("group_effect_" + std::to_string(level)));
    _listGroupEffect.back()->SetActive(false);
    const UIObject item = _uilist_effect->TryAddListItem();
    if (const auto* row = table.getDataByLevel(level))
      item->FindChild("image_icon")->SetUIImage(row->strIcon);
    setChoice(item->FindChild("toggle_chosen"), level == chosen, level,
              [this](const UIObject& toggle) { onToggleChoseEffect(toggle); });
  }
  _uilist_effect->EndTryAddListItem();
  _uilist_effect->SetListReposition(true);
  preview(chosen);
}

void uiequipstarnewshow::onToggleChoseEffect(const UIObject& toggle) {
  const int level = numberOf(toggle);
  // The toggle switched off hides its effect, which is why preview() never hides the previous
  // group.
  if (toggle->GetToggleOn())
    preview(level);
  else if (level >= 1 && level <= std::ssize(_listGroupEffect))
    _listGroupEffect[level - 1]->SetActive(false);
}

void uiequipstarnewshow::preview(int level) {
  const auto* row = ZQCsvStarsetManager::Instance().getDataByLevel(level);
  // Both the table row and the stored group must exist before the panel is touched.
  if (!row || level < 1 || level > std::ssize(_listGroupEffect)) return;
  _text_name->SetPureText(row->strEffectName);
  ZQActorMain::Instance().flushAvatarUIActor(_uiactor_main);
  const UIObject& group = _listGroupEffect[level - 1];
  group->SetActive(true);
  const UIObject effect = group->FindChild("fx_common_tianshenbuff");
  // Switched off first so that the replay starts from a hidden effect.
  effect->SetActive(false);
  replayEffect(effect);
  showAttributeTexts({{_text_pro1, _text_provalue1},
                      {_text_pro2, _text_provalue2},
                      {_text_pro3, _text_provalue3},
                      {_text_pro4, _text_provalue4},
                      {_text_pro5, _text_provalue5}},
                     bonusLines(row->listStrAttrName, row->listIAttrValue), {.afterName = ":"});
}

}  // namespace zq
