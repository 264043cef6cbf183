// What the dialogs in which somebody speaks show alike.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

struct ZQCsvPlotDialog;

// False, and the head is hidden, for a speaker who has neither.
bool showSpeakerHead(const UIObject& head, bool fromAvatar, int avatar, const std::string& model);
void poseSpeakerHead(const UIObject& head, double scale, const std::vector<float>& offset);

// By the row of an NPC or of a plot's line, which have these columns in common.
template <class Row>
void showPosedSpeaker(const UIObject& head, const Row& row) {
  if (showSpeakerHead(head, row.bChangeAvatar, row.iAvatarID, row.strModel))
    poseSpeakerHead(head, row.fUIScale, row.listFUIOffset);
}

std::string ownSpeakerName();
std::string speakerName(const ZQCsvPlotDialog& line);

// The next row of a list of options that is being refilled. Gives its label.
UIObject addTalkOption(const UIObject& list, int number, std::function<void()> choose);

}  // namespace zq
