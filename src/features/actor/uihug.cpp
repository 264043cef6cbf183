#include "actor/uihug.h"

#include "actor/ZQActorMain.h"

namespace zq {

void uihug::refresh() {
  if (!IsShow()) return;
  const ZQActorMain& main = ZQActorMain::Instance();
  _button_stopme->SetActive(main.isHugged());
  _button_stopother->SetActive(main.isHugging());
}

// The dialog stays until the server says that the hug is over.
void uihug::onbutton_stopme(const UIObject&) { ZQActorMain::Instance().reqQuitInteract(); }
void uihug::onbutton_stopother(const UIObject&) { ZQActorMain::Instance().reqQuitInteract(); }

}  // namespace zq
