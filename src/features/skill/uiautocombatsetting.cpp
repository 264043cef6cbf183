#include "skill/uiautocombatsetting.h"

#include "common/NotBuilt.h"

void uiautocombatsetting::refresh() { NOT_BUILT; }
void uiautocombatsetting::onShow() { NOT_BUILT; }
void uiautocombatsetting::onHide() { NOT_BUILT; }
void uiautocombatsetting::choose(int button, const UIObject& toggle) { NOT_BUILT; }
void uiautocombatsetting::ontoggle_target_all(const UIObject& toggle) { NOT_BUILT; }
void uiautocombatsetting::ontoggle_target_player(const UIObject& toggle) { NOT_BUILT; }
void uiautocombatsetting::ontoggle_target_monster(const UIObject& toggle) { NOT_BUILT; }
