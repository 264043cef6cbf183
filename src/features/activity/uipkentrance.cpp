/*
 * Binds eight entrance buttons to positions and sends the player walking to the NPC configured for
 * the chosen one. The entrances start folded and fold again on a choice.
 */
#include "activity/uipkentrance.h"

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "ui/listen.h"

namespace zq {

void uipkentrance::onShow() {
  _group_entrance->SetActive(false);
  int position = 0;
  // The pre-increment numbers the buttons from 1 to 8 in this order, which must match the order of
  // listWarriorPKNPC.
  for (const UIObject& entrance :
       {_template_entrance1, _template_entrance2, _template_entrance3, _template_entrance4,
        _template_entrance5, _template_entrance6, _template_entrance7, _template_entrance8})
    bindButton(entrance->FindChild("button_white"), ++position,
               [this](int chosen) { onClickEntrance(chosen); });
}

void uipkentrance::onClickEntrance(int position) {
  _group_entrance->SetActive(false);
  // A missing or non-numeric entry becomes 0, and then the player stays put.
  const int npc = toInteger(entryOf(ZQConfig::Instance().listWarriorPKNPC, position)).value_or(0);
  if (npc != 0) ZQActorMain::Instance().findPathCsv(npc, EDstCharType::NPC);
}

}  // namespace zq
