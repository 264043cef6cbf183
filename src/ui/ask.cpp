/*
 * Shows a message box that keeps the callback and runs it for Answer_OK; other answers do nothing.
 */
#include "ui/ask.h"

#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {

void ask(const std::string& text, std::function<void()> onOK) {
  uimessagebox::Instance().show(text, [onOK = std::move(onOK)](int answer) {
    if (answer == UIConstants::Answer_OK) onOK();
  });
}

}  // namespace zq
