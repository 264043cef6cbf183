/*
 * Gives short bodies to some members of UIManager: both start-up steps report success at once, the
 * UI mode allows every dialog, and the rest hold just NOT_BUILT.
 */
#include "ui/UIManager.h"

#include "common/NotBuilt.h"

bool UIManager::init() { return true; }
bool UIManager::preloadUI() { return true; }
void UIManager::update(double) { NOT_BUILT; }
void UIManager::gc() { NOT_BUILT; }
void UIManager::setUIState(int) { NOT_BUILT; }
bool UIManager::isAllowedByUIMode(std::string_view) { return true; }
void UIManager::onDlgClose(uibase&) { NOT_BUILT; }
void UIManager::enterTemporaryState(int state) { NOT_BUILT; }
void UIManager::leaveTemporaryState(int state) { NOT_BUILT; }
void UIManager::setListSelect(const UIObject&, int, bool) { NOT_BUILT; }
