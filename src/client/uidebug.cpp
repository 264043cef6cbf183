/*
 * Opens the debug console and turns its buttons into actions: some flip a part of the panel, one
 * hands the typed line to ZQCommand, one opens the performance panel. Digits arrive singly through
 * addpassword, which shows the console as soon as the last eight equal the configured code. show
 * makes the same check unless the runtime is Windows or the editor.
 */
#include "client/uidebug.h"

#include "client/uiperformance.h"
#include "common/Text.h"
#include "core/ZQCommand.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"

namespace zq {
namespace {
constexpr int kPasswordEnd = 100000000;

void flip(const UIObject& control) { control->SetActive(!control->IsActive()); }
}  // namespace

bool uidebug::isUnlocked() const {
  // The code must lie between 10000000 and 99999999: one with a leading zero is too small, and a
  // longer one can't equal _password, which stays below kPasswordEnd.
  const auto code = toInteger(ZQConfig::Instance().tryGetString("DebugAccessCode").value_or(""));
  // Only whole codes count: an empty or short one would be met by what nobody typed.
  return code && *code >= kPasswordEnd / 10 && *code == _password;
}

void uidebug::show() {
  const int runtime = ZQGameClient::Instance().getRuntime();
  if (runtime == ZQConstants::OS_Win || runtime == ZQConstants::OS_Editor || isUnlocked()) SetShow(true);
}

void uidebug::addpassword(int digit) {
  // The remainder drops the oldest digit: 12345678 followed by 9 makes 123456789, which leaves
  // 23456789.
  _password = static_cast<int>((_password * std::int64_t{10} + digit) % kPasswordEnd);
  if (isUnlocked()) SetShow(true);
}

void uidebug::onInit() {
  _group_log->SetActive(false);
  _group_switch->SetActive(false);
  _text_top->SetActive(false);
}

void uidebug::onShow() {
  ZQCommand::Instance().loadCustomConfig();
  ZQDrovNetwork::Instance().bRecordNetStat = true;
}

void uidebug::onbutton_showhide(const UIObject&) { flip(_group_log); }
void uidebug::onbutton_fps(const UIObject&) { flip(_text_top); }
void uidebug::onbutton_switch(const UIObject&) { flip(_group_switch); }
void uidebug::onbutton_run(const UIObject&) { ZQCommand::Instance().process(_inputfield_command->GetText()); }
void uidebug::onbutton_perf(const UIObject&) { uiperformance::Instance().SetShow(true); }

}  // namespace zq
