/*
 * Holds the objects being edited by id and plays the player's hand on them. A selection by the
 * player, or by adding an object as selected, goes through report, which tells ZQManor in the next
 * tick; CS_SetSelectEditObject changes the selection silently. Ids start at 1, so 0 stands for no
 * selection.
 */
#include "headless/HeadlessEditObjects.h"

#include "headless/HeadlessHost.h"
#include "headless/HeadlessScene.h"
#include "host/EditObjects.h"
#include "manor/ZQManor.h"

namespace zq {
namespace {
HeadlessEditObjects& edit() { return HeadlessEditObjects::Instance(); }

HeadlessEditObjects::Object* find(int id) {
  const auto at = edit().objects.find(id);
  return at == edit().objects.end() ? nullptr : &at->second;
}
}  // namespace

int HeadlessEditObjects::add(Object object, bool select) {
  objects[++_last] = std::move(object);
  if (select) report(_last);
  return _last;
}

bool HeadlessEditObjects::select(int id) {
  if (!editing || !objects.contains(id)) return false;
  report(id);
  return true;
}

// The selection changes at once and the notice follows. If another object is selected or this one
// is removed before then, the notice is dropped.
void HeadlessEditObjects::report(int id) {
  selected = id;
  HeadlessHost::Instance().later(0, [this, id] {
    if (selected == id) ZQManor::Instance().onNotifyEdit(id);
  });
}

// Moves the object without telling the logic, which reads the new place through
// CS_GetEditObejectPos.
bool HeadlessEditObjects::dragTo(int x, int y) {
  Object* object = editing ? find(selected) : nullptr;
  if (object) object->x = x, object->y = y;
  return object != nullptr;
}

void CS_SetEditMode(bool on) { edit().editing = on; }
void CS_SetEditArea(int x, int y, int width, int length) { edit().area = {x, y, width, length}; }
void CS_ResetEdit() { edit().area = {}, edit().selected = 0; }

int CS_AddEditObject(const std::string& chunk, const std::string& model, double x, double y, int dir,
                     bool selected) {
  return edit().add({chunk, model, x, y, dir}, selected);
}

void CS_RemoveEditObject(int id) {
  edit().objects.erase(id);
  if (edit().selected == id) edit().selected = 0;
}

void CS_SetEditObjectPos(int id, int x, int y, int dir) {
  if (auto* object = find(id)) object->x = x, object->y = y, object->dir = dir;
}

EditPlace CS_GetEditObejectPos(int id) {
  const auto* object = find(id);
  if (!object) return {};
  // floor rather than a bare cast, which rounds towards zero: -0.5 belongs to cell -1, not 0.
  return {static_cast<int>(std::floor(object->x)), static_cast<int>(std::floor(object->y)), object->dir};
}

void CS_SetSelectEditObject(int id) { edit().selected = find(id) ? id : 0; }

double CS_GetEditPosHeight(double x, double y) {
  return HeadlessScene::Instance().cell({x, y}).height + HeadlessEditObjects::Instance().groundOffset;
}

}  // namespace zq
