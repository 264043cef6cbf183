// Places in a ranking, and other pictures of which a design has one for each number.
#pragma once

#include <string>

#include "host/Dialogs.h"

namespace zq {

// Of the children `prefix`1 to `prefix``count`, only the one with this number shows.
void showNumbered(const UIObject& parent, const std::string& prefix, int number, int count);

// The first three places show their medal, the others their number in the child `label`.
void showPlace(const UIObject& row, int rank, const std::string& medalPrefix = "image_rank",
               const std::string& label = "text_rank");

}  // namespace zq
