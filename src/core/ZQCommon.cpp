/*
 * Turns the numbers that servers and tables use into what the player sees: names, colours, icons,
 * amounts and times. Most functions build a key from a number or an enum member's name and look it
 * up with gameText, so a new value usually needs a display text under the matching key. Lookups by
 * name walk the enum's members and leave out the markers at both ends. The time functions split
 * their seconds with Duration first and differ only in which parts they show.
 */
#include "core/ZQCommon.h"

#include "common/Text.h"
#include "core/Calendar.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {

constexpr int kMoneyUnit = 10000;
// Amounts below this are written out in full, larger ones in whole units of kMoneyUnit.
constexpr int kMoneyInUnitsFrom = 1000000;
// A day of the game begins this long after midnight UTC.
constexpr double kGameDayStart = 18000 + 57600;
// The colour goes in without its "#", which stands here already.
constexpr std::string_view kColored = "<color=#%s>%s</color>";

// A display text whose key ends in a number.
std::string numbered(std::string_view prefix, int number) {
  return gameText(std::string(prefix) + std::to_string(number));
}

std::string_view withoutPrefix(std::string_view text, std::string_view prefix) {
  return text.starts_with(prefix) ? text.substr(prefix.size()) : text;
}

// Tables call two attributes by other names than the servers do.
std::string_view attributeName(const EnumMember& member) {
  if (member.value == ECharAttr::CharAttr_MaxHP) return "HPMax";
  if (member.value == ECharAttr::CharAttr_MaxMP) return "MPMax";
  return withoutPrefix(member.name, "CharAttr_");
}
// The first and last members only mark the bounds, so both are excluded.
bool isAttribute(int value) { return value > ECharAttr::CharAttr_Invalid && value < ECharAttr::CharAttr_Max; }

// The names tell how values are shown.
bool isPercent(std::string_view name) { return name.ends_with("Percent"); }
// These are held in hundredths of a percent: getAttrValueText divides them by 100.
bool isHundredths(std::string_view name) {
  return name == "Crit" || name.ends_with("Resistance") || name.ends_with("Penetrate");
}
// Attributes with such names get an empty value text, even when a sign is asked for.
bool isHidden(std::string_view name) { return name.starts_with("Spec"); }
// A higher value of these is shown with "-" in front, where others get "+".
bool isReducing(int attribute) {
  return attribute == ECharAttr::CharAttr_CritDmgResistPercent ||
         attribute == ECharAttr::CharAttr_CritDmgResist || attribute == ECharAttr::CharAttr_PhyDefAdditonal ||
         attribute == ECharAttr::CharAttr_MagDefAdditonal;
}

// The kind as the item table writes it, in capitals.
std::string_view itemKindName(const EnumMember& member) {
  if (member.value == EItemType::ZQ_ITEM_TYPE_MANORITEM) return "MANOR";
  return withoutPrefix(member.name, "ZQ_ITEM_TYPE_");
}
bool isItemKind(int value) {
  return value > EItemType::ZQ_ITEM_TYPE_INVALID && value < EItemType::ZQ_ITEM_TYPE_MAX;
}

// A known code's name is itself the key of its text. For an unknown one the format is filled with
// the general error text, not with the code.
std::string codeText(const EnumMembers& members, int code, std::string_view unknown) {
  if (const auto name = members.name(code)) return gameText(*name);
  return formatText(unknown, gameText("Unknown_Error"));
}

// Splits seconds into parts, each rounded down. 93784 gives 1 day, 2 hours, 3 minutes and 4
// seconds, with 26 as totalHours, which counts the days in.
struct Duration {
  explicit Duration(double seconds)
      : days(whole(seconds / 86400)),
        hours(floored(seconds / 3600, 24)),
        minutes(floored(seconds / 60, 60)),
        seconds(floored(seconds, 60)),
        totalHours(whole(seconds / 3600)) {}

  std::int64_t days, hours, minutes, seconds, totalHours;

 private:
  // Servers send times too, which may be no number or none that fits.
  static std::int64_t whole(double value) {
    // NaN fails the comparison and reads 0, as do infinity and anything too large for 64 bits,
    // whose cast would be undefined.
    return std::abs(value) < 9e18 ? static_cast<std::int64_t>(std::floor(value)) : 0;
  }
  // The remainder is never negative, since the quotient is rounded down: -1 second gives 59
  // seconds, 59 minutes, 23 hours and -1 day.
  static std::int64_t floored(double value, double by) { return whole(value - std::floor(value / by) * by); }
};

std::string dayText(const Duration& d) { return std::to_string(d.days) + gameText("TimeStr_Day"); }
std::string hourText(const Duration& d) { return std::to_string(d.hours) + gameText("TimeStr_Hour"); }
std::string minuteText(const Duration& d) { return std::to_string(d.minutes) + gameText("TimeStr_Min"); }
std::string secondText(const Duration& d) { return std::to_string(d.seconds) + gameText("TimeStr_Sec"); }

}  // namespace

// Expects the tables' spelling: "HPMax" stands for CharAttr_MaxHP. A name that matches nothing
// gives CharAttr_Invalid, which callers here pass on as a number.
int ZQCommon::getCharAttrByName(std::string_view name) {
  for (const EnumMember& member : ECharAttr::members())
    if (isAttribute(member.value) && attributeName(member) == name) return member.value;
  return ECharAttr::CharAttr_Invalid;
}

// The way back from getCharAttrByName, in the same spelling. The bounds and unknown numbers give
// nothing.
std::optional<std::string> ZQCommon::getAttrString(int attribute) {
  for (const EnumMember& member : ECharAttr::members())
    if (member.value == attribute && isAttribute(member.value)) return std::string(attributeName(member));
  return std::nullopt;
}

std::string ZQCommon::getCharAttrText(int attribute) {
  // An unknown attribute still gets a text, the one under "CharAttr_NotExist".
  return gameText("CharAttr_" + getAttrString(attribute).value_or("NotExist"));
}
std::string ZQCommon::getCharAttrText(std::string_view name) {
  return getCharAttrText(getCharAttrByName(name));
}

std::string ZQCommon::getAttrIcon(int attribute) { return numbered("icons_stats_", attribute); }
std::string ZQCommon::getAttrIcon(std::string_view name) { return getAttrIcon(getCharAttrByName(name)); }

std::string ZQCommon::getAttrValueText(int attribute, double value, bool withSign) {
  const std::string name = getAttrString(attribute).value_or("");
  if (isHidden(name)) return "";
  // The ending of the name picks the format: 12.5 of a Percent attribute and 1250 of Crit both
  // read "12.50%". Others are shown as plain numbers.
  const std::string text = isPercent(name)      ? formatText("%.2f%%", value)
                           : isHundredths(name) ? formatText("%.2f%%", value / 100)
                                                : numberText(value);
  if (!withSign) return text;
  // The sign depends on the attribute, not on the value: 5 of CharAttr_CritDmgResistPercent reads
  // "-5.00%".
  return (isReducing(attribute) ? "-" : "+") + text;
}
std::string ZQCommon::getAttrValueText(std::string_view name, double value, bool withSign) {
  return getAttrValueText(getCharAttrByName(name), value, withSign);
}

std::string ZQCommon::getQulityColor(int quality) { return numbered("QualityColor", quality); }
std::string ZQCommon::getQulityColorText(int quality) { return numbered("QualityColorText", quality); }
std::string ZQCommon::getQualityColoredText(int quality, const std::string& text, bool plainForFirst) {
  // Lets a caller keep quality 1 in the label's own colour.
  if (plainForFirst && quality == 1) return text;
  const std::string color = getQulityColor(quality);
  // A quality whose colour text is empty leaves the text without a tag.
  return color.empty() ? text : getHtmlTextByColor(color, text);
}
std::string ZQCommon::getQulityUIFrame(int quality) {
  // Two lookups joined as "atlas:sprite".
  return numbered("QualityFrameAtlas", quality) + ":" + numbered("QualityFrameSprite", quality);
}
std::string ZQCommon::getQualityIcon(int quality) { return numbered("qualityicon", quality); }
std::string ZQCommon::getStarIcon(int star) {
  // Ten stars share an icon: 1 to 10 take the first, 11 to 20 the second. 0 would round to an icon
  // 0, so it takes the first too.
  return gameText("EquipStar_Icon" + numberText(star == 0 ? 1 : std::ceil(star / 10.0)));
}
std::string ZQCommon::getHtmlTextByColor(std::string_view color, std::string_view text) {
  return formatText(kColored, color, text);
}

std::string ZQCommon::getPartnerStarIcon(int star) { return numbered("icons_partnerstar_", star); }
std::string ZQCommon::getPartnerTypeIcon(int type) { return numbered("icons_partnertype_", type); }
std::string ZQCommon::getPartnerBgIcon(int quality) { return numbered("icons_partnerbg_", quality); }
std::string ZQCommon::getPartnerNameBgIcon(int quality) { return numbered("icons_partnernamebg_", quality); }
std::string ZQCommon::getPartnerHeadBgIcon(int quality) { return numbered("icons_partnerheadbg_", quality); }
std::string ZQCommon::getPartnerTalent(int talent) { return numbered("icons_partnertalent_", talent); }
std::string ZQCommon::getPartnerTalentBg(int talent) { return numbered("icons_partnertalentbg_", talent); }
std::string ZQCommon::getPartnerElementIcon(int element) {
  return numbered("icons_partner_element_", element);
}

std::string ZQCommon::getActorProfessionText(int profession) {
  const auto name = EProfessionIdx::members().name(profession);
  // This answer is fixed and isn't looked up among the display texts.
  if (!name) return "Error: Key is nil";
  return gameText("Profession_" + std::string(withoutPrefix(*name, "EProfessionIdx_")));
}
std::string ZQCommon::getActorProfessionIcon(int profession) {
  return numbered("icons_profession_", profession);
}
std::string ZQCommon::getPlayerHeadIcon(int profession, int sex) {
  // Profession 2 and sex 1 make the key "PlayerHeadIcon_2_1".
  return numbered("PlayerHeadIcon_" + std::to_string(profession) + "_", sex);
}
std::string ZQCommon::getPlayerChatHeadIcon(int profession, int sex) {
  return numbered("PlayerChatHeadIcon_" + std::to_string(profession) + "_", sex);
}
// The name is built directly, with no display text behind it.
std::string ZQCommon::getSexIcon(int sex) { return "icon_sex_" + std::to_string(sex); }

std::string ZQCommon::getMallCurrencyIcon(int currency) {
  switch (currency) {
    case MallItemCurrencyType::CurrencyType_Money:
      return gameText("icons_mallmoney");
    case MallItemCurrencyType::CurrencyType_Gold:
      return gameText("icons_mallgold");
    case MallItemCurrencyType::CurrencyType_LockGold:
      return gameText("icons_malllockgold");
    default:
      // Other currencies have no icon.
      return "";
  }
}
std::string ZQCommon::getMoneyText(double amount) {
  if (amount < kMoneyInUnitsFrom) return numberText(amount);
  // Rounded down, so the text never promises more than there is: 1234567 is shown as 123 units,
  // while 999999 is still written out.
  return gameText("money_text_format", std::floor(amount / kMoneyUnit));
}
std::string ZQCommon::getMoneyText(const ZQInt64& amount) {
  // The limits are those of the overload for double, wrapped as UInt64.
  if (amount < UInt64(0, kMoneyInUnitsFrom)) return amount.toString();
  return gameText("money_text_format", std::floor(amount / UInt64(0, kMoneyUnit)));
}

// Only the member's name is put in lower case, so the name passed must be so already: "manor"
// finds ZQ_ITEM_TYPE_MANORITEM.
int ZQCommon::getItemTypeByName(std::string_view name) {
  for (const EnumMember& member : EItemType::members())
    if (isItemKind(member.value) && toLower(itemKindName(member)) == name) return member.value;
  return EItemType::ZQ_ITEM_TYPE_INVALID;
}
// The key is put together from the table's spelling, so ZQ_ITEM_TYPE_MANORITEM looks up
// "ZQ_ITEM_TYPE_MANOR".
std::optional<std::string> ZQCommon::getItemTypeText(int type) {
  for (const EnumMember& member : EItemType::members())
    if (member.value == type && isItemKind(member.value))
      return gameText("ZQ_ITEM_TYPE_" + std::string(itemKindName(member)));
  return std::nullopt;
}
std::string ZQCommon::getItemFunctionText(int function) { return numbered("ItemFunction_", function); }
// As with item kinds, the name must come in lower case and without the prefix. No match gives
// Equip_ErrorPart.
int ZQCommon::getEquipTypeByName(std::string_view name) {
  for (const EnumMember& member : EquipPart::members())
    if (member.value > EquipPart::Equip_ErrorPart && member.value < EquipPart::Equip_Max &&
        toLower(withoutPrefix(member.name, "Equip_")) == name)
      return member.value;
  return EquipPart::Equip_ErrorPart;
}
std::string ZQCommon::getEquipTypeText(int part) { return numbered("EquipeType_", part); }
std::string ZQCommon::getEquipDefaultIcon(int part) { return "equipment_" + std::to_string(part); }

std::string ZQCommon::getSysErrorText(int code) {
  return codeText(ESysErrorType::members(), code, "No errorcode: %s");
}
std::string ZQCommon::getMsgResultText(int code) {
  return codeText(EMsgResult::members(), code, "No result: %s");
}

std::string ZQCommon::getChatChannelText(int channel) {
  const auto name = EChatChannel::members().name(channel);
  return name ? gameText(*name) : "err";
}
std::string ZQCommon::getChatChannelTextColor(int channel) {
  const auto name = EChatChannel::members().name(channel);
  return name ? gameText(std::string(*name) + "_color") : "err";
}
std::string ZQCommon::getChatChannelBg(int channel) {
  // An unknown channel takes the background of EChatChannel_None, where the two functions above
  // answer "err".
  return gameText(std::string(EChatChannel::members().name(channel).value_or("EChatChannel_None")) + "_bg");
}
// Nothing when the display text is no number, so the caller needs a width of its own.
std::optional<double> ZQCommon::getDefaultHeadFrameWidth() {
  return toNumber(gameText("uichat_default_headframewidth"));
}
std::optional<double> ZQCommon::getDefaultHeadFrameHeight() {
  return toNumber(gameText("uichat_default_headframeheight"));
}
std::string ZQCommon::getFactionText(int faction) { return numbered("faction_name_", faction); }
std::string ZQCommon::getFactionIcon(int faction) { return numbered("icons_faction_", faction); }

// Parts that are 0 are left out unless `full` is set, and days are left out even then. Without
// `full`, 0 seconds gives an empty text.
std::string ZQCommon::getTimeStr(double seconds, bool full) {
  const Duration d(seconds);
  std::string text;
  if (d.days > 0) text += dayText(d);
  if (d.hours > 0 || full) text += hourText(d);
  if (d.minutes > 0 || full) text += minuteText(d);
  if (d.seconds > 0 || full) text += secondText(d);
  return text;
}
// The largest part and the one below it, even if that is 0: 86400 reads 1 day 0 hours. Under a
// minute it still starts with 0 minutes.
std::string ZQCommon::getTimeShortStr(double seconds) {
  const Duration d(seconds);
  if (d.days > 0) return dayText(d) + hourText(d);
  if (d.hours > 0) return hourText(d) + minuteText(d);
  return minuteText(d) + secondText(d);
}
// Only the largest part, rounded down: 119 seconds read as 1 minute.
std::string ZQCommon::getTimeVeryShortStr(double seconds) {
  const Duration d(seconds);
  return d.days > 0 ? dayText(d) : d.hours > 0 ? hourText(d) : d.minutes > 0 ? minuteText(d) : secondText(d);
}
ZQCommon::TimeDetail ZQCommon::getTimeDetail(double seconds) {
  const Duration d(seconds);
  // There is no field for days, so the hours run on past 24.
  return {static_cast<int>(d.seconds), static_cast<int>(d.minutes), static_cast<int>(d.totalHours)};
}
// Hours run past 24 here too: 93784 gives "26:03:04".
std::string ZQCommon::getTimeMiniStr(double seconds) {
  const Duration d(seconds);
  return formatText("%d:%02d:%02d", d.totalHours, d.minutes, d.seconds);
}
std::string ZQCommon::getColonTimeStr(double seconds, bool omitZeroHours) {
  const Duration d(seconds);
  const std::string rest = formatText("%02d:%02d", d.minutes, d.seconds);
  // 185 seconds give "03:05" when zero hours are omitted, otherwise "00:03:05".
  return d.totalHours == 0 && omitZeroHours ? rest : formatText("%02d:%s", d.totalHours, rest);
}

// Month and day have no leading zeros.
std::string ZQCommon::getServerDateStr(double time) {
  const Calendar::Date date = Calendar::toDate(time);
  return std::to_string(date.year) + gameText("DateStr_Year") + std::to_string(date.month) +
         gameText("DateStr_Mon") + std::to_string(date.day) + gameText("DateStr_Day");
}
int ZQCommon::getWeekDay(double time) { return Calendar::weekday(time); }
int ZQCommon::getFormatGameDay(double time) {
  const double since = time - kGameDayStart;
  // Anything before kGameDayStart is day 1. The starting moment itself is day 2, and the number
  // goes up by one with each full day after it.
  return since < 0 ? 1 : static_cast<int>(std::floor(since / ZQConstants::OneDaySceond)) + 2;
}
std::string ZQCommon::getLevelFormat(int level) { return gameText("level_format", level); }

const ZQCsvConfig* ZQCommon::getSharedConfig() { return ZQCsvConfigManager::Instance().getDataByCsvIndex(1); }

double ZQCommon::getDistanceByPos(const ZQVector2& a, const ZQVector2& b) { return (a - b).length(); }

// Pieces that are no number are dropped and later ones move up: "1;x;3" split at ";" gives 1 and
// 3. Don't use it where the position has a meaning.
std::vector<double> ZQCommon::getNumberListByString(std::string_view text, std::string_view separator) {
  std::vector<double> numbers;
  for (const auto& piece : split(text, separator))
    if (const auto number = toNumber(piece)) numbers.push_back(*number);
  return numbers;
}

// Only the slashes change: parts such as ".." stay as they are.
std::string ZQCommon::nomalizePath(std::string_view path) { return replace(path, "\\", "/"); }

}  // namespace zq
