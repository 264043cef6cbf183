/*
 * Reads setting fields from the texts of a ZQStringFile, one overload for each field type, and
 * turns fields back into text. Numbers share one helper that logs what it can't parse, and lists
 * share the separator ";" in both directions.
 */
#include "core/SettingKinds.h"

#include "common/Log.h"
#include "common/Text.h"
#include "common/ZQStringFile.h"

namespace zq {
namespace {
// A number that is missing or is none reads 0 and is named in the log: every key is expected in the file.
double number(const ZQStringFile& file, std::string_view key) {
  // For a missing key getString gives "Null = " and the key, which is no number either, so both
  // cases end in the same warning.
  const auto value = toNumber(file.getString(key));
  if (!value) printLog("warn", "setting %s is no number", key);
  return value.value_or(0);
}

template <class Values, class Convert>
std::string joined(const Values& values, Convert convert) {
  std::string text;
  // The separator goes before each value but the first, so an empty list gives an empty text.
  for (std::size_t i = 0; i < values.size(); ++i) text.append(i ? ";" : "").append(convert(values[i]));
  return text;
}
}  // namespace

void readSetting(const ZQStringFile& file, std::string_view key, int& field) {
  // Clamped while still a double, because casting a value outside the range of int is undefined. A
  // fraction is cut off: 2.9 reads 2.
  field = static_cast<int>(std::clamp(number(file, key), -2147483648.0, 2147483647.0));
}
void readSetting(const ZQStringFile& file, std::string_view key, double& field) { field = number(file, key); }
void readSetting(const ZQStringFile& file, std::string_view key, bool& field) {
  // Only the exact text "1" is true, and a missing key reads false.
  field = file.getString(key) == "1";
}
void readSetting(const ZQStringFile& file, std::string_view key, std::string& field) {
  field = file.getString(key);
}
void readSetting(const ZQStringFile& file, std::string_view key, std::vector<std::string>& field) {
  field = split(file.getString(key), ";");
}
void readSetting(const ZQStringFile& file, std::string_view key, std::vector<std::optional<double>>& field) {
  // Cleared first, so a missing key leaves an empty list rather than the former values.
  field.clear();
  // Positions matter: a piece that is no number keeps its place.
  if (const auto text = file.tryGetString(key))
    for (const auto& piece : split(*text, ";")) field.push_back(toNumber(piece));
}

std::string settingText(double value) { return numberText(value); }
std::string settingText(bool value) { return value ? "true" : "false"; }
std::string settingText(const std::vector<std::string>& values) {
  return joined(values, [](const std::string& value) { return value; });
}
std::string settingText(const std::vector<std::optional<double>>& values) {
  // An entry without a number becomes an empty piece, which keeps the places of the others: 1,
  // nothing, 3 gives "1;;3".
  return joined(values,
                [](std::optional<double> value) { return value ? numberText(*value) : std::string(); });
}

}  // namespace zq
