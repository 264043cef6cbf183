// Models that stand on cells of the ground: the league's buildings and the decorations of manors. In edit
// mode the player selects, drags and turns them; each selection is told to ZQManor.onNotifyEdit.
#pragma once

#include <string>

namespace zq {

struct EditPlace {
  int x = 0, y = 0;
  int dir = 0;  // EManorDir
};

void CS_SetEditMode(bool edit);
void CS_SetEditArea(int x, int y, int width, int length);
void CS_ResetEdit();

// Its id, never 0. The selection of a new object is reported too, from the host's tick.
int CS_AddEditObject(const std::string& chunk, const std::string& model, double x, double y, int dir,
                     bool selected);
void CS_RemoveEditObject(int id);
void CS_SetEditObjectPos(int id, int x, int y, int dir);
// Where the player left it.
EditPlace CS_GetEditObejectPos(int id);
// 0 clears the selection.
void CS_SetSelectEditObject(int id);

}  // namespace zq
