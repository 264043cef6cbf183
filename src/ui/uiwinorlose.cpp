/*
 * Shows the group for type 1 or 2, neither for another type, and asks UIManager to close the
 * dialog five seconds after a refresh.
 */
#include "ui/uiwinorlose.h"

#include "ui/UIManager.h"

namespace zq {

void uiwinorlose::show(int type) {
  _nType = type;
  showOrRedraw();
}

void uiwinorlose::refresh() {
  _group_win->SetActive(_nType == 1);
  _group_lose->SetActive(_nType == 2);
  _timer.once(5, [this] { UIManager::Instance().onDlgClose(*this); });
}

}  // namespace zq
