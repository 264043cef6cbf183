/*
 * Lists the pets that the manager holds and hands the one picked to the training window, for the
 * slot whose index show was given. The index is stored before the window is drawn and waits there
 * for the click. Rows stay as they were drawn until the next refresh, so the click looks up again
 * whether its pet fights or trains.
 */
#include "pet/uipetlist.h"

#include "common/Text.h"
#include "manor/ZQManor.h"
#include "pet/ZQCsvPet.h"
#include "pet/ZQPetManager.h"
#include "pet/uipettrain.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

std::string listedName(const ClientPetData& record) {
  const std::string name = defuse(record.name());
  return record.strengthlvl() > 0 ? gameText("uipetlist_name", name, record.strengthlvl()) : name;
}

}  // namespace

void uipetlist::show(int index) {
  _index = index;
  showOrRedraw();
}

void uipetlist::refresh() {
  const ZQPetManager& pets = ZQPetManager::Instance();
  // Anew, so that the row of an unknown kind doesn't offer the pet that stood there before.
  _uilist_petlist->RemoveAllListItem();
  for (const ZQPetData* pet : pets.getPetDataList()) {
    const UIObject item = _uilist_petlist->AddListItem();
    // A pet without a table row still takes up a list item, but gets no texts and no click
    // handler.
    if (!pet->petCsv) continue;
    const ClientPetData& record = pet->clientPetData;
    const UInt64 dbid = record.dbid();
    const bool fighting = dbid == pets.getBattlePetDBID();
    // Fighting goes before training, so one label shows at most, and the name takes their place
    // when neither applies.
    const bool training = !fighting && ZQManor::Instance().isPetTraining(dbid);
    item->FindChild("image_pethead")->SetSprite(pet->petCsv->strPetHeadIcon);
    item->FindChild("text_fighting")->SetActive(fighting);
    item->FindChild("text_training")->SetActive(training);
    const UIObject name = item->FindChild("text_petname");
    name->SetActive(!fighting && !training);
    name->SetPureText(listedName(record));
    item->FindChild("text_petlevel")->SetPureText(std::to_string(record.level()));
    bindButton(item->FindChild("button_petitem"), dbid, [this](const UInt64& pet) { onbutton_petitem(pet); });
  }
}

// The window closes after a refusal too, so another pick needs it opened again.
void uipetlist::onbutton_petitem(const UInt64& dbid) {
  if (dbid == ZQPetManager::Instance().getBattlePetDBID())
    notify("uipetlist_errorbattle");
  else if (ZQManor::Instance().isPetTraining(dbid))
    notify("uipetlist_errortrain");
  else
    uipettrain::Instance().setWaitTrainPet(_index, dbid);
  SetShow(false);
}

}  // namespace zq
