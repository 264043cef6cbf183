/*
 * Fills what speaking dialogs have in common: the speaker's head and name, and the buttons for
 * answers. showSpeakerHead tells whether there is a head at all, and poseSpeakerHead is meant to
 * follow only when there is.
 */
#include "task/talkViews.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQAvatar.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "task/ZQCsvPlotDialog.h"
#include "ui/ModelPreview.h"
#include "ui/listen.h"

namespace zq {

bool showSpeakerHead(const UIObject& head, bool fromAvatar, int avatar, const std::string& model) {
  const bool shown = fromAvatar ? avatar > 0 : !isNullorEmpty(model);
  head->SetActive(shown);
  if (!shown) return false;
  if (fromAvatar) {
    ZQAvatar::changeUIActorByAvatarSetting(avatar, head);
    playIdle(head);
  } else {
    head->SetActorModel(ZQCommon::nomalizePath(model));
  }
  return true;
}

void poseSpeakerHead(const UIObject& head, double scale, const std::vector<float>& offset) {
  // A scale of zero or less counts as unset and becomes 1.
  head->SetActorScale(scale > 0 ? scale : 1);
  // Any list that isn't three numbers puts the head back at the origin, so a reused control
  // doesn't keep the previous speaker's shift.
  if (offset.size() == 3)
    head->SetActorOffset(offset[0], offset[1], offset[2]);
  else
    head->SetActorOffset(0, 0, 0);
}

std::string ownSpeakerName() { return defuse(ZQActorMain::Instance().getName()); }

std::string speakerName(const ZQCsvPlotDialog& line) {
  return line.bIsSelf ? ownSpeakerName() : line.strName;
}

UIObject addTalkOption(const UIObject& list, int number, std::function<void()> choose) {
  const UIObject button = list->TryAddListItem()->FindChild("button_option");
  button->SetUserDataNumber(number);
  onClick(button, std::move(choose));
  return button->FindChild("text_option");
}

}  // namespace zq
