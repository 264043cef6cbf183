// Game values as dialogs show them: names, icons, colours, amounts and times. Most are display texts whose
// key is built from the value, so a missing one shows as the display texts' own notice. What stands in the
// features' tables is read in features/shared/ZQCommonTables.cpp.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/ZQInt64.h"
#include "common/ZQVector2.h"

namespace zq {

class ZQActor;
struct ZQCsvConfig;

namespace ZQCommon {

// The colour of a cost or a material that is short.
inline constexpr std::string_view LackMaterialColor = "F76565FF";
inline constexpr std::string_view PackageLockIcon = "locking1";

// ---- attributes, by ECharAttr or by the name that tables use for them
int getCharAttrByName(std::string_view name);
std::optional<std::string> getAttrString(int attribute);
std::string getCharAttrText(int attribute);
std::string getCharAttrText(std::string_view name);
std::string getAttrIcon(int attribute);
std::string getAttrIcon(std::string_view name);
std::string getAttrValueText(int attribute, double value, bool withSign = false);
std::string getAttrValueText(std::string_view name, double value, bool withSign = false);

// ---- quality, stars and colour
std::string getQulityColor(int quality);
std::string getQulityColorText(int quality);
std::string getQualityColoredText(int quality, const std::string& text, bool plainForFirst = false);
// Atlas and sprite, joined by ":".
std::string getQulityUIFrame(int quality);
std::string getQualityIcon(int quality);
// Ten levels share an icon.
std::string getStarIcon(int star);
std::string getHtmlTextByColor(std::string_view color, std::string_view text);

// ---- partners
std::string getPartnerStarIcon(int star);
std::string getPartnerTypeIcon(int type);
std::string getPartnerBgIcon(int quality);
std::string getPartnerNameBgIcon(int quality);
std::string getPartnerHeadBgIcon(int quality);
std::string getPartnerTalent(int talent);
std::string getPartnerTalentBg(int talent);
std::string getPartnerElementIcon(int element);

// ---- professions, sex and heads
std::string getActorProfessionText(int profession);
std::string getActorProfessionIcon(int profession);
std::string getPlayerHeadIcon(int profession, int sex);
std::string getPlayerChatHeadIcon(int profession, int sex);
std::string getSexIcon(int sex);

// ---- currencies and money
std::string getCurrencyIcon(int currency);
std::string getCurrencyText(int currency);
std::string getMallCurrencyIcon(int currency);
// From a million on in units of ten thousand.
std::string getMoneyText(double amount);
std::string getMoneyText(const ZQInt64& amount);

// ---- kinds of items and equipment
int getItemTypeByName(std::string_view name);
std::optional<std::string> getItemTypeText(int type);
std::string getItemFunctionText(int function);
int getEquipTypeByName(std::string_view name);
std::string getEquipTypeText(int part);
std::string getEquipDefaultIcon(int part);

// ---- codes from the servers
std::string getSysErrorText(int code);
std::string getMsgResultText(int code);

// ---- chat, league and faction
std::string getChatChannelText(int channel);
std::string getChatChannelTextColor(int channel);
std::string getChatChannelBg(int channel);
std::optional<double> getDefaultHeadFrameWidth();
std::optional<double> getDefaultHeadFrameHeight();
std::string getLeaguePositionText(int position);
std::string getFactionText(int faction);
std::string getFactionIcon(int faction);

// ---- durations in seconds
// Only the units that aren't zero, or all from the hours on when `full`.
std::string getTimeStr(double seconds, bool full = false);
// The two largest units.
std::string getTimeShortStr(double seconds);
// The largest unit.
std::string getTimeVeryShortStr(double seconds);
struct TimeDetail {
  int seconds, minutes, hours;  // hours go on beyond a day
};
TimeDetail getTimeDetail(double seconds);
std::string getTimeMiniStr(double seconds);
std::string getColonTimeStr(double seconds, bool omitZeroHours = false);

// ---- moments, in the device's time zone
std::string getServerDateStr(double time);
// 1 for Monday to 7 for Sunday.
int getWeekDay(double time);
// Days of the game don't begin at midnight. Only the difference of two of these numbers means anything.
int getFormatGameDay(double time);
std::string getLevelFormat(int level);

// ---- shared
// The one row of settings that come as a table; null when there is none.
const ZQCsvConfig* getSharedConfig();
std::string getRandomName(int sex);
// -1 when either is missing.
double getDistance(const ZQActor* a, const ZQActor* b);
double getDistanceByPos(const ZQVector2& a, const ZQVector2& b);
// Pieces that are no numbers are left out.
std::vector<double> getNumberListByString(std::string_view text, std::string_view separator);
std::string nomalizePath(std::string_view path);

}  // namespace ZQCommon
}  // namespace zq
