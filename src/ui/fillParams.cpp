/*
 * Replaces numbered placeholders in a text with coloured values.
 */
#include "ui/fillParams.h"

#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "ui/UIManager.h"

namespace zq {

std::string fillParams(std::string description, const std::vector<std::string>& values, int count) {
  const std::string& color = ZQConfig::Instance().strColorSkillParam;
  // Runs to `count`, not to the number of values: with 2 values and a count of 8, |Param3| to
  // |Param8| become empty.
  for (int n = 1; n <= count; ++n)
    description = replace(description, formatText("|Param%d|", n),
                          n <= std::ssize(values) ? UIManager::getColorString(values[n - 1], color) : "");
  return description;
}

}  // namespace zq
