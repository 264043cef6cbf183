/*
 * Turns parallel columns of names and values into lines, and writes lines into text controls. An
 * empty name marks a position without a line. The list filler skips such positions, while the
 * fixed texts hide there, so later lines keep their place.
 */
#include "ui/AttributeRows.h"

#include "core/ZQCommon.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

void write(const AttributeTexts& texts, const AttributeLine& line, const AttributeStyle& style) {
  const std::string name = ZQCommon::getCharAttrText(std::string_view(line.name)).append(style.afterName);
  // The value is formatted by the raw name, without the suffix that the shown name gets.
  const std::string value = style.withUnit ? ZQCommon::getAttrValueText(std::string_view(line.name),
                                                                        static_cast<double>(line.value))
                                           : std::to_string(line.value);
  texts.name->SetText(UIManager::getColorString(name, style.color));
  texts.value->SetText(UIManager::getColorString(value, style.color));
}

}  // namespace

AttributeLines attributeLines(std::span<const std::string> names, std::span<const int> values) {
  AttributeLines lines;
  // The names set the length; values beyond them are dropped.
  for (std::size_t i = 0; i < names.size(); ++i)
    lines.push_back({names[i], i < values.size() ? values[i] : 0});
  return lines;
}

AttributeLines bonusLines(std::span<const std::string> names, std::span<const int> values) {
  AttributeLines lines = attributeLines(names, values);
  // Only the name is cleared, since erasing would shift the rest: values 5, 0, 7 leave lines at
  // positions 0 and 2, and the third pair of texts still shows 7.
  for (AttributeLine& line : lines)
    if (line.value <= 0) line.name.clear();
  return lines;
}

void fillAttributeList(const UIObject& list, const AttributeLines& lines, const std::string& nameChild,
                       const std::string& valueChild, const AttributeStyle& style) {
  for (const AttributeLine& line : lines) {
    if (line.name.empty()) continue;
    const UIObject row = list->TryAddListItem();
    write({row->FindChild(nameChild), row->FindChild(valueChild)}, line, style);
  }
  list->EndTryAddListItem();
}

void showAttributeTexts(std::span<const AttributeTexts> texts, const AttributeLines& lines,
                        const AttributeStyle& style) {
  for (std::size_t i = 0; i < texts.size(); ++i) {
    const bool shown = i < lines.size() && !lines[i].name.empty();
    texts[i].name->SetActive(shown);
    texts[i].value->SetActive(shown);
    if (shown) write(texts[i], lines[i], style);
  }
}

}  // namespace zq
