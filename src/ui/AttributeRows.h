// Attributes as names with values, in the rows of a list or in a dialog's fixed lines.
#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

struct AttributeLine {
  std::string name;  // as tables write it: "HPMax". Empty for a position without a line.
  std::int64_t value = 0;
};
using AttributeLines = std::vector<AttributeLine>;

// A row's two lists, a line for each name. A value that is missing reads 0.
AttributeLines attributeLines(std::span<const std::string> names, std::span<const int> values);
// The same with no line where the value isn't above 0.
AttributeLines bonusLines(std::span<const std::string> names, std::span<const int> values);

struct AttributeStyle {
  std::string_view color = {};      // of both texts
  std::string_view afterName = {};  // a colon, say
  bool withUnit = false;            // as the attribute is measured, "1.50%" for 150, in place of plain digits
};

// A row for each line, with the texts in its children of these names.
void fillAttributeList(const UIObject& list, const AttributeLines& lines, const std::string& nameChild,
                       const std::string& valueChild, const AttributeStyle& style = {});

struct AttributeTexts {
  UIObject name, value;
};
// Position by position; texts without a line hide.
void showAttributeTexts(std::span<const AttributeTexts> texts, const AttributeLines& lines,
                        const AttributeStyle& style = {});
inline void showAttributeTexts(std::initializer_list<AttributeTexts> texts, const AttributeLines& lines,
                               const AttributeStyle& style = {}) {
  showAttributeTexts(std::span(texts.begin(), texts.size()), lines, style);
}

}  // namespace zq
