#include "chat/uichatbubble.h"

#include "common/NotBuilt.h"
void uichatbubble::addBubble(std::int64_t actor, const std::string& text, std::optional<double> seconds,
                             bool pet) {
  NOT_BUILT;
}
bool uichatbubble::exist(std::int64_t actor) { NOT_BUILT; }
void uichatbubble::removeBubble(std::int64_t actor) { NOT_BUILT; }
void uichatbubble::removeHeadExpression(std::int64_t actor) { NOT_BUILT; }
