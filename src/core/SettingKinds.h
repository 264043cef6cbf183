// How the text of a setting becomes its field, and back for the debug console.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace zq {

class ZQStringFile;

// The type of the field picks the overload. As the field is a non-const reference, nothing is
// converted: a new kind of field needs an overload of its own.
void readSetting(const ZQStringFile& file, std::string_view key, int& field);
void readSetting(const ZQStringFile& file, std::string_view key, double& field);
void readSetting(const ZQStringFile& file, std::string_view key, bool& field);
void readSetting(const ZQStringFile& file, std::string_view key, std::string& field);
void readSetting(const ZQStringFile& file, std::string_view key, std::vector<std::string>& field);
void readSetting(const ZQStringFile& file, std::string_view key, std::vector<std::optional<double>>& field);

std::string settingText(double value);
std::string settingText(bool value);
// Without this one an int would fit double and bool equally well, and the call would be ambiguous.
inline std::string settingText(int value) { return std::to_string(value); }
// Pass a std::string: a bare literal would pick the bool overload.
inline std::string settingText(const std::string& value) { return value; }
std::string settingText(const std::vector<std::string>& values);
std::string settingText(const std::vector<std::optional<double>>& values);

}  // namespace zq
