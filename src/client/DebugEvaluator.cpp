/*
 * Takes one console line apart and answers it with text, without any interpreter behind it. The
 * trimmed line is cut at its first bracket and its first dot. Without a bracket it can only be a
 * setting; with one it is tried as a listed operation, then as a dialog to show or hide, then as a
 * lookup in a configuration table. Arguments travel as text, numbers included. A line that fits
 * nowhere comes back with ran false and the reason as its text.
 */
#include "client/DebugEvaluator.h"

#include "common/Format.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQProfiler.h"
#include "csvtable/CsvTable.h"
#include "network/ZQDrovNetwork.h"
#include "ui/uibase.h"
#include "world/uiphoto.h"

namespace zq {
namespace {

using Arguments = std::vector<std::string>;

struct Operation {
  std::string_view name;
  std::size_t arguments;
  std::string (*run)(const Arguments&);
};

std::string flagText(bool value) { return value ? "true" : "false"; }

constexpr Operation kOperations[] = {
    {"ZQDrovNetwork.saveNetStat", 0,
     [](const Arguments&) { return flagText(ZQDrovNetwork::Instance().saveNetStat()); }},
    {"ZQProfiler.save", 0, [](const Arguments&) { return flagText(ZQProfiler::Instance().save()); }},
    {"ZQProfiler.reset", 0,
     [](const Arguments&) {
       ZQProfiler::Instance().reset();
       return std::string();
     }},
    {"uiphoto.enterPhotoMode", 0,
     [](const Arguments&) {
       uiphoto::Instance().enterPhotoMode();
       return std::string();
     }},
};

DebugAnswer failure(std::string text) { return {std::move(text), false}; }

bool isName(std::string_view text) {
  // The unsigned char keeps negative values out of isalnum, where they are undefined, and c < 128
  // limits names to ASCII whatever the locale.
  return !text.empty() && std::all_of(text.begin(), text.end(), [](unsigned char c) {
    return c == '_' || (c < 128 && std::isalnum(c));
  });
}

// What stands between the brackets; nothing when it is no list of numbers and quoted texts.
std::optional<Arguments> parseArguments(std::string_view text) {
  Arguments arguments;
  const auto skipBlanks = [&] {
    while (text.starts_with(' ')) text.remove_prefix(1);
  };
  skipBlanks();
  while (!text.empty()) {
    if (text[0] == '"' || text[0] == '\'') {
      // A text runs to the next quote of its own kind and there is no escape, so an apostrophe can
      // stand inside double quotes but a double quote can't.
      const std::size_t end = text.find(text[0], 1);
      if (end == std::string_view::npos) return std::nullopt;
      arguments.emplace_back(text.substr(1, end - 1));
      text.remove_prefix(end + 1);
    } else {
      const std::size_t end = std::min(text.find(','), text.size());
      const auto number = toNumber(text.substr(0, end));
      if (!number) return std::nullopt;
      arguments.push_back(numberText(*number));
      text.remove_prefix(end);
    }
    skipBlanks();
    // An end is welcome here, right after an argument, but not after a comma: "1, 2" gives two
    // arguments, "1," is refused, and empty brackets give an empty list.
    if (text.empty()) break;
    if (text[0] != ',') return std::nullopt;
    text.remove_prefix(1);
    skipBlanks();
    if (text.empty()) return std::nullopt;
  }
  return arguments;
}

DebugAnswer askTable(const CsvTable& table, std::string_view lookup, const Arguments& arguments) {
  if (lookup == "getDatasCount" && arguments.empty()) return {std::to_string(table.getDatasCount()), true};
  std::vector<int> rows;
  if (lookup == "getDataByCsvIndex" && arguments.size() == 1) {
    // The console counts rows from 1 and the table from 0. With 5 rows, 1 to 5 become 0 to 4,
    // while 0 and 6 leave the list empty and answer "nothing" instead of failing.
    const auto position = toInteger(arguments[0]);
    if (position && *position >= 1 && *position <= table.getDatasCount()) rows.push_back(*position - 1);
  } else if (auto found = table.search(lookup, arguments)) {
    rows = *std::move(found);
  } else {
    return failure(formatText("the table %s has no such lookup: %s", table.schema().logicalName, lookup));
  }
  std::string text;
  for (int row : rows) text.append(text.empty() ? "" : "\n").append(table.rowText(row));
  return {rows.empty() ? "nothing" : text, true};
}

}  // namespace

DebugAnswer evaluateDebugLine(std::string_view line) {
  const std::string plain = trim(line);
  const std::size_t bracket = plain.find('(');
  const std::string path = plain.substr(0, bracket);
  const std::size_t dot = path.find('.');
  const std::string name = path.substr(0, dot);
  const std::string member = dot == std::string::npos ? "" : path.substr(dot + 1);
  // A missing dot leaves the member empty, and a second dot or a blank before the bracket stays
  // inside it; isName turns all of these down.
  if (!isName(name) || !isName(member))
    return failure("expected a command, Name.operation(...) or Name.field: " + plain);

  if (bracket == std::string::npos) {
    if (name == "ZQConfig")
      if (auto value = ZQConfig::Instance().fieldText(member)) return {*std::move(value), true};
    return failure("no such field: " + plain);
  }
  if (!plain.ends_with(')')) return failure("a bracket isn't closed: " + plain);
  // The length leaves out both brackets: "A.b(1)" has size 6 and its bracket at 3, so one
  // character is taken from position 4.
  const auto arguments = parseArguments(plain.substr(bracket + 1, plain.size() - bracket - 2));
  if (!arguments) return failure("arguments are numbers and quoted texts: " + plain);
  for (const Operation& operation : kOperations)
    if (operation.name == path) {
      if (arguments->size() == operation.arguments) return {operation.run(*arguments), true};
      return failure(formatText("%s takes %d arguments", path, operation.arguments));
    }
  if (uibase* dialog = uibase::find(name); dialog && member == "SetShow" && arguments->size() == 1) {
    // Just the text "0" hides the dialog; any other argument shows it.
    dialog->SetShow(arguments->front() != "0");
    return {{}, true};
  }
  for (const CsvEntry& entry : csvEntries())
    if (entry.managerName == name) return askTable(entry.table(), member, *arguments);
  return failure("no such operation: " + std::string(path));
}

}  // namespace zq
