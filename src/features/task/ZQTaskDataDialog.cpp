/*
 * Reads a task's text file into strings and turns them into lines ready to show. Loading keeps the
 * tags as they are; getLines picks a line by kind and index, decides from its tags who speaks, and
 * fills in the button texts and then the player's sex and name. Missing keys are handled in two
 * ways: single texts become empty, while dialogue lines are stored as read and sorted out by
 * isLine when asked for.
 */
#include "task/ZQTaskDataDialog.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"

namespace zq {
namespace {

bool has(const std::string& text, std::string_view tag) { return text.find(tag) != text.npos; }

// A key that the file lacks reads as a notice of that.
bool isLine(const std::string& text) { return !isNullorEmpty(text) && !has(text, "Null = "); }

}  // namespace

bool ZQTaskDataDialog::load(int task) {
  const std::string path = ZQGameClient::Instance().getPath(formatText("gameconfig/task/%d.string", task));
  ZQStringFile file;
  if (!file.load(path)) {
    print(path + " not found");
    return false;
  }
  // tryGetString is used here because these texts are handed out without a check by isLine; a
  // missing key must become an empty text, not a notice.
  for (const auto& [key, text] : {std::pair{"TaskName", &_name},
                                  {"TaskDesc", &_taskDesc},
                                  {"FulfilDesc", &_fulfilDesc},
                                  {"TaskPrompt", &_taskPrompt},
                                  {"Guide", &_guide},
                                  {"FulfilGuide", &_fulfilGuide},
                                  {"MoneyDesc", &_moneyDesc},
                                  {"BandGoldDesc", &_bandGoldDesc},
                                  {"ExpDesc", &_expDesc},
                                  {"SkillExpDesc", &_skillExpDesc},
                                  {"Announcement", &_announcement}})
    *text = file.tryGetString(key).value_or("");
  for (int i = 0; i < TaskConstant::MaxDialogNum; ++i) {
    _dialogueUntake[i] = file.getString("DialogueUntake" + std::to_string(i));
    _dialogueSuccess[i] = file.getString("DialogueSuccess" + std::to_string(i));
  }
  // Answers end at the first one that is missing or empty: with 0, 1 and 3 in the file, two are
  // kept. They are appended, so load expects a fresh object.
  for (int i = 0; i < TaskConstant::MaxTalkTaskDialogCount; ++i) {
    std::string answer = file.getString("Answer" + std::to_string(i));
    if (!isLine(answer)) break;
    _answers.push_back(std::move(answer));
  }
  _taskUntakeOpening = file.getString("TaskUntakeOpening");
  _taskTakenOpening = file.getString("TaskTakenOpening");
  _taskFulfilOpening = file.getString("TaskFulfilOpening");
  _talkFailedGuide = file.getString("TalkFailedGuide");
  return true;
}

ZQTaskDataDialog::Line ZQTaskDataDialog::getLines(int kind, int index) const {
  const Places* places = kind == TaskConstant::eDlgTypeNpc       ? &_dialogueUntake
                         : kind == TaskConstant::eDlgTypeSuccess ? &_dialogueSuccess
                                                                 : nullptr;
  // Index 1 is slot 0 of the array. The range is tested before the slot is read, and a bad kind, a
  // bad index or a gap gives a default Line, whose state is the error state.
  if (!places || index < 1 || index > TaskConstant::MaxDialogNum || !isLine((*places)[index - 1])) return {};
  std::string text = (*places)[index - 1];
  if (!has(text, "<me>")) return {TaskConstant::eDlgStateNpc, resolveRoleTags(text)};
  text = replace(text, "<me>", "");
  // Button tags are resolved only in the player's own lines, and accept is tried first. A line
  // "<me><accept>" becomes just the TaskDialog_Accept text, spoken by the player.
  if (has(text, "<accept>"))
    text = replace(text, "<accept>", gameText("TaskDialog_Accept"));
  else if (has(text, "<complete>"))
    text = replace(text, "<complete>", gameText("TaskDialog_Complete"));
  return {TaskConstant::eDlgStateActorMain, resolveRoleTags(text)};
}

std::string ZQTaskDataDialog::resolveRoleTags(const std::string& text) {
  if (!has(text, "<sex>")) return resolveRoleName(text);
  // The sex goes in before the name, so a name that contains "<sex>" is not itself rewritten.
  return resolveRoleName(
      replace(text, "<sex>", gameText(ZQActorMain::Instance().getSex() == 0 ? "Male" : "Female")));
}

std::string ZQTaskDataDialog::resolveRoleName(const std::string& text) {
  return replace(text, "<name>", defuse(ZQActorMain::Instance().getName()));
}

}  // namespace zq
