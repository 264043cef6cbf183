/*
 * Shows the price of a new name, cleans what is typed and passes it on for the request.
 */
#include "login/uiplayerchangename.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQConstants.h"

namespace zq {

void uiplayerchangename::onShow() {
  _text_moneyvalue->SetPureText(std::to_string(ZQActorMain::Instance().iRenameCost));
}

void uiplayerchangename::onbutton_yes(const UIObject&) {
  // The edit may still go on.
  oninputfield(_inputfield);
  const std::string name = _inputfield->GetText();
  if (!name.empty()) ZQActorMain::Instance().reqRename(name);
}

void uiplayerchangename::oninputfield(const UIObject& field) {
  std::string name = field->GetText();
  // A name that the mask would change is dropped whole rather than kept in masked form, so the yes
  // button then finds it empty.
  if (ZQChat::Instance().maskWord(name) != name) name.clear();
  field->SetPureText(subUtf8(name, 1, ZQConstants::MaxNameLength));
}

}  // namespace zq
