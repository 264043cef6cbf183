// What the windows of chat and of private talk draw alike.
#pragma once

#include <functional>
#include <optional>

#include "chat/ZQChatData.h"
#include "host/Dialogs.h"
#include "ui/PlayerCard.h"

namespace zq {

PlayerCard senderOf(const ZQChatData& line);
bool isOwnLine(const ZQChatData& line);
const char* playerLineTemplate(const ZQChatData& line);
// The head and the body of a player's line in an item of that template, but not his name or level. Answers
// the height that the item needs. `popupContext` is of ECheckFriendType.
double fillPlayerLine(const UIObject& item, const ZQChatData& line, int popupContext);

// An image that may be empty, and is hidden then.
void showImageIfAny(const UIObject& image, const std::string& name);
// A picture that the table lacks leaves the image as it was.
void showEmoticon(const UIObject& image, const UIObject& text, const Emoticon& emoticon);
// So many cells, for the entries of the emoticon bag from a position on; those beyond its end stay empty.
void fillEmoticonCells(const UIObject& list, int first, int cells,
                       const std::function<void(const Emoticon&)>& onPick);

}  // namespace zq
