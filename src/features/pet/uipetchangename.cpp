/*
 * Sends the typed name for the pet given to show, once its length and its words have passed.
 */
#include "pet/uipetchangename.h"

#include "chat/ZQChat.h"
#include "common/Text.h"
#include "core/ZQConstants.h"
#include "pet/ZQPetManager.h"
#include "ui/notify.h"

namespace zq {

void uipetchangename::show(const UInt64& dbid) {
  _dbid = dbid;
  SetShow(true);
}

void uipetchangename::onbutton_yes(const UIObject&) {
  const std::string typed = _inputfield->GetText();
  if (utf8len(typed) > ZQConstants::MaxNameLength) return notify("uipetchangeanme_nametoolong");
  // The button can be touched before the editing has ended.
  const std::string name = ZQChat::Instance().maskWord(typed);
  // The masked text goes back into the field, and a refusal below leaves the dialog open for
  // another try.
  if (name != typed) _inputfield->SetText(name);
  if (name.find('*') != std::string::npos) return notify("name_forbidden");
  if (ZQPetManager& pets = ZQPetManager::Instance(); pets.getPetByDBID(_dbid))
    pets.reqChangeName(*_dbid, name);
  SetShow(false);
}

}  // namespace zq
