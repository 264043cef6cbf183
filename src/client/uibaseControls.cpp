// What the usual controls do in every dialog.
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "common/Text.h"
#include "trade/uimallmain.h"
#include "ui/UIManager.h"
#include "ui/uibase.h"
#include "ui/uiinquiry.h"
#include "ui/uiintroduction.h"

namespace zq {

// The tests run from top to bottom and the first match returns, so only a name that no test claims
// reaches the log line.
void uibase::defaultHandler(std::string_view control, const UIObject& object) {
  constexpr std::string_view kIntroduction = "button_introduction";
  if (control == "button_close") return UIManager::Instance().onDlgClose(*this);
  if (control == "button_inquiry") return uiinquiry::Instance().show(_name, object);
  // What follows the prefix is the number to show: "button_introduction12" shows 12, and a tail
  // that toInteger gives no value for shows 0.
  if (control.starts_with(kIntroduction))
    return uiintroduction::Instance().show(toInteger(control.substr(kIntroduction.size())).value_or(0),
                                           object);
  if (control.starts_with("button_addmoney")) return uimallmain::Instance().jumpToMoney(*this);
  if (control == "button_addlockgold") return uimallmain::Instance().jumpToLockgold(*this);
  if (control == "button_addgold") return uimallmain::Instance().jumpToRecharge(*this);
  // The masked text is written back into the field itself. A name such as "inputfield2", without
  // the underscore, isn't matched.
  if (control == "inputfield" || control.starts_with("inputfield_"))
    return object->SetText(ZQChat::Instance().maskWord(object->GetText()));
  print(formatText("%s.on%s(uiobj), no custom function override!", _name, control));
}

}  // namespace zq
