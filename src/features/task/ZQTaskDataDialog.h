// A task's texts. They are kept as written: tags are resolved when a line or the description is asked for,
// since the same task serves every role.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "task/task.enums.h"

namespace zq {

class ZQTaskDataDialog {
 public:
  using Places = std::array<std::string, TaskConstant::MaxDialogNum>;
  struct Line {
    int state = TaskConstant::eDlgStateError;  // who speaks
    std::string text;
  };

  // False when the task has no text file; every text is empty then.
  bool load(int task);

  const std::string& getName() const { return _name; }
  std::string getDesc() const { return resolveRoleTags(_taskDesc); }
  const std::string& getFulfilDesc() const { return _fulfilDesc; }
  const std::string& getHint() const { return _taskPrompt; }
  const std::string& getGuide() const { return _guide; }
  const std::string& getFulfilGuide() const { return _fulfilGuide; }
  const std::string& getBulletin() const { return _announcement; }

  // ---- what stands in the place of a reward's number
  const std::string& getMoney() const { return _moneyDesc; }
  const std::string& getLockGold() const { return _bandGoldDesc; }
  const std::string& getExp() const { return _expDesc; }
  const std::string& getSkillExp() const { return _skillExpDesc; }

  // ---- dialogues. `kind` is an eDlgType of TaskConstant; lines count from 1 and end at the first gap.
  Line getLines(int kind, int index) const;
  const Places& getNpcDialog() const { return _dialogueUntake; }
  const Places& getSuccess() const { return _dialogueSuccess; }
  // What the player may answer in a talk task.
  const std::vector<std::string>& getAnswers() const { return _answers; }
  const std::string& getAcceptableHello() const { return _taskUntakeOpening; }
  const std::string& getAcceptedHello() const { return _taskTakenOpening; }
  const std::string& getCompleteHello() const { return _taskFulfilOpening; }
  const std::string& getTalkFailed() const { return _talkFailedGuide; }

  // <name> and <sex>. The name is the player's own word: it goes in last, and defused.
  static std::string resolveRoleTags(const std::string& text);
  static std::string resolveRoleName(const std::string& text);

 private:
  std::string _name, _taskDesc, _fulfilDesc, _taskPrompt, _guide, _fulfilGuide, _announcement;
  std::string _moneyDesc, _bandGoldDesc, _expDesc, _skillExpDesc;
  Places _dialogueUntake, _dialogueSuccess;
  std::vector<std::string> _answers;
  std::string _taskUntakeOpening, _taskTakenOpening, _taskFulfilOpening, _talkFailedGuide;
};

}  // namespace zq
