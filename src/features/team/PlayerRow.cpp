/*
 * Fills one list row from the player's record and hooks its button to the caller's callback, which
 * gets that button as its argument.
 */
#include "team/PlayerRow.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "fashion/showTitleImage.h"
#include "ui/listen.h"

namespace zq {

UIObject PlayerRow::addTo(const UIObject& list, const std::string& titleImage,
                          std::function<void(const UIObject&)> onYes) const {
  const UIObject row = list->TryAddListItem();
  row->FindChild("text_name")->SetPureText(defuse(name));
  row->FindChild("text_level")->SetPureText(ZQCommon::getLevelFormat(level));
  row->FindChild("text_pro")->SetPureText(ZQCommon::getActorProfessionText(profession));
  row->FindChild("image_head")->SetUIImage(ZQCommon::getPlayerHeadIcon(profession, sex));
  showTitleImage(row->FindChild(titleImage), title);
  const UIObject button = row->FindChild("button_yes");
  button->SetActive(true);
  // The closure owns the callback and its own copy of the button's handle, so both outlive this
  // call.
  onClick(button, [onYes = std::move(onYes), button] { onYes(button); });
  return row;
}

}  // namespace zq
