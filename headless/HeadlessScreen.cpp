// What the dialogs show, as text.
#include "common/Format.h"
#include "headless/HeadlessUI.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

// Keeps two decimals: 0.3333 becomes 33.33, is rounded to 33 and ends as 0.33.
std::string shortNumber(double value) { return numberText(std::round(value * 100) / 100); }

// The pieces are joined with commas in a fixed order: file, parts, emotion, effect, animation. A
// model that has none of them gives an empty text, and state() then leaves out its braces.
std::string modelText(const HeadlessModel& model) {
  std::string text = model.file;
  // Skips empty pieces and sets the comma only once something stands before it, so the text
  // neither begins with a comma nor has two in a row.
  const auto add = [&](const std::string& more) {
    if (!more.empty()) text += (text.empty() ? "" : ", ") + more;
  };
  for (const auto& [part, file] : model.parts) {
    std::string worn = file;
    // Colors are keyed by part and place. A part without a file gets none, so that worn stays
    // empty and add() drops it.
    for (const auto& [place, color] : model.colors)
      if (place.first == part && !file.empty()) worn += " " + color;
    add(worn);
  }
  add(model.emotion);
  if (model.effect != 0) add("effect " + std::to_string(model.effect));
  if (!model.animation.empty()) add("plays " + model.animation);
  return text;
}

// Collects the marks behind a control's name. An empty result matters: write() takes it to mean
// that the control itself has nothing to say.
std::string state(HeadlessControl& control) {
  std::string text;
  if (control.GetToggleOn()) text += " [on]";
  if (!control.isEnabled()) text += " [disabled]";
  if (control.isGray()) text += " [grey]";
  if (control.alpha < 1) text += " [dim]";
  // Said only when there are more rows than GetListItemCount() gives: 50 against 8 adds " [50
  // rows]".
  if (control.rowCount() > control.GetListItemCount()) text += formatText(" [%d rows]", control.rowCount());
  // A control named as a slider shows its value even at 0; another one shows it only when it isn't
  // 0.
  if (control.name.starts_with("slider") || control.slider() != 0)
    text += " = " + shortNumber(control.slider());
  if (!control.image().empty()) text += " <" + control.image() + ">";
  if (const std::string model = modelText(control.model); !model.empty()) text += " {" + model + "}";
  if (!control.GetText().empty()) text += ": " + control.GetText();
  return text;
}

// A mark that the logic switches on and off says something by being there. The rest of a design's pictures
// and groups have nothing to show.
void write(HeadlessControl& control, const std::string& name, int depth, std::string& text) {
  // Ends the whole branch, so what lies under a hidden control isn't written either.
  if (!control.isVisible()) return;
  // The children are written first, into a text of their own, because whether this control gets a
  // line depends on whether they have any.
  std::string inner;
  for (const auto& child : control.children()) write(*child, child->name, depth + 1, inner);
  // Numbered from the first row in view, not from 0, so a number on the screen is the one to use
  // in a path: with firstRow() at 20 the items are 20, 21 and so on.
  int row = control.firstRow();
  for (const auto& item : control.items()) write(*item, std::to_string(row++), depth + 1, inner);
  const std::string shown = state(control);
  if (shown.empty() && inner.empty() && !control.isTouchable() && !control.isSwitched()) return;
  // The inner lines come with their indent already, since they were written with depth + 1.
  text.append(depth * 2, ' ').append(name).append(shown).append("\n").append(inner);
}

// Drops the known tags and keeps what they enclose. Other text in angle brackets stays as it is.
std::string withoutMarkup(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    // A tag counts only if its closing bracket follows. The removal below relies on that, and a
    // tag cut off at the end stays in the text.
    const bool tag = std::ranges::any_of(
        std::array{"<color=", "</color>", "<a ", "</a>", "<size=", "</size>", "<b>", "</b>"},
        [&](const char* start) { return text.starts_with(start) && text.find('>') != text.npos; });
    if (!tag) plain += text[0];
    text.remove_prefix(tag ? text.find('>') + 1 : 1);
  }
  return plain;
}

// "3" isn't found in "30", "0.3" or "3.5".
bool holds(std::string_view text, std::string_view words) {
  // Reads a space beyond either end. For i = 0 the index i - 1 wraps round to the largest size_t,
  // which is beyond the end too, so the callers need no check of their own.
  const auto at = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : ' '; };
  // A point belongs to a word only between two digits: the one in "3.5" does, the one that ends a
  // sentence doesn't.
  const auto isLetter = [&](std::size_t i) {
    return std::isalnum(at(i)) || at(i) == '_' ||
           (at(i) == '.' && std::isdigit(at(i - 1)) && std::isdigit(at(i + 1)));
  };
  // True when the characters on both sides of position i belong to one word. For "3" in "0.3"
  // these are the point and the 3, so the match is refused.
  const auto splitsWord = [&](std::size_t i) { return isLetter(i - 1) && isLetter(i); };
  // A refused match doesn't end the search: in "30 3" the first 3 fails at its end and the second
  // is found. Empty words match any text.
  for (std::size_t start = text.find(words); start != text.npos; start = text.find(words, start + 1))
    if (!splitsWord(start) && !splitsWord(start + words.size())) return true;
  return false;
}

// Lists a control before what lies in it and builds its path as find() reads it, with rows as
// numbers. A hidden control hides all below it.
void collect(const std::string& dialog, const std::string& path,
             const std::shared_ptr<HeadlessControl>& control, std::vector<HeadlessUI::Touchable>& found) {
  if (!control->isVisible()) return;
  if (control->isTouchable()) found.push_back({dialog, path, control});
  for (const auto& child : control->children()) collect(dialog, path + "/" + child->name, child, found);
  int row = control->firstRow();
  for (const auto& item : control->items()) collect(dialog, path + "/" + std::to_string(row++), item, found);
}

}  // namespace

// Empty for a hidden control and for one with nothing to show.
std::string HeadlessUI::describe(HeadlessControl& control) {
  std::string text;
  write(control, control.name, 0, text);
  return text;
}

// Starts from the controls without a parent, as write() reaches the others through them. An empty
// `only` takes every visible dialog.
std::string HeadlessUI::screenText(const std::string& only) const {
  std::string text;
  for (HeadlessDialog* dialog : shown()) {
    if (!isVisible(*dialog) || (!only.empty() && dialog->name != only)) continue;
    text += dialog->name + '\n';
    for (const auto& control : dialog->controls())
      if (!control->parent()) write(*control, control->name, 1, text);
  }
  return text;
}

// Looks in the raw text first, so that words holding markup can be found, then in the plain one,
// where "Level 12" is found though the 12 is set in bold.
bool HeadlessUI::shows(std::string_view description, std::string_view words) {
  return holds(description, words) || holds(withoutMarkup(description), words);
}

// Only controls without a parent are starting points; collect() would otherwise list a child once
// for itself and again for each control above it.
std::vector<HeadlessUI::Touchable> HeadlessUI::touchables() const {
  std::vector<Touchable> found;
  for (HeadlessDialog* dialog : shown())
    for (const auto& control : dialog->controls())
      if (isVisible(*dialog) && !control->parent()) collect(dialog->name, control->name, control, found);
  return found;
}

}  // namespace zq
