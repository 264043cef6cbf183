/*
 * Turns the texts of a status row into lists, maps and bit masks when a `StatusRules` is built.
 * The readers split entries at "|" and fields at ";", and the constructor merges what they return
 * by attribute.
 */
#include "skill/StatusRules.h"

#include "common/Text.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "skill/ZQCsvStatus.h"

namespace zq {
namespace {

// One entry of "name;number;number|...".
struct Entry {
  std::string name;
  double first, second;
};

std::vector<Entry> readEntries(const std::string& text) {
  std::vector<Entry> entries;
  for (const std::string& entry : split(text, "|")) {
    std::vector<std::string> fields = split(entry, ";");
    // Pads short entries and cuts long ones, so that the three reads below stay in range. A number
    // that can't be read counts as 0.
    fields.resize(3);
    entries.push_back({fields[0], toNumber(fields[1]).value_or(0), toNumber(fields[2]).value_or(0)});
  }
  return entries;
}

std::vector<StateChange> readStateChanges(const std::string& text) {
  std::vector<StateChange> changes;
  // "HP;50;10" becomes an HP change of 50 and 10 percent; names other than HP and MP are dropped.
  for (const auto& [name, add, percent] : readEntries(text))
    if (name == "HP" || name == "MP") changes.push_back({name == "HP", add, percent});
  return changes;
}

std::map<int, int> getStackEffect(const std::string& text) {
  std::map<int, int> effects;
  for (const std::string& entry : split(text, "|")) {
    std::vector<std::string> fields = split(entry, ";");
    fields.resize(2);
    const auto count = toInteger(fields[0]), effect = toInteger(fields[1]);
    // An entry needs two whole numbers to count, and a later one for the same stack count replaces
    // the earlier.
    if (count && effect) effects[*count] = *effect;
  }
  return effects;
}

const BuffFormula::Formula* findFormula(const std::string& name) {
  return name.empty() ? nullptr : BuffFormula::find(name);
}

}  // namespace

StatusRules::StatusRules(const ZQCsvStatus& row)
    : startStateChange(readStateChanges(row.strBuffBeginEffect)),
      eachStateChange(readStateChanges(row.strBuffEveryTimeEffect)),
      endStateChange(readStateChanges(row.strBuffEndEffect)),
      beginFormula(findFormula(row.strBuffBeginFormula)),
      everyTimeFormula(findFormula(row.strBuffEveryTimeFormula)),
      endFormula(findFormula(row.strBuffEndFormula)),
      stackEffects(getStackEffect(row.strStackEffect)) {
  // A later entry for an attribute replaces an earlier one.
  std::map<int, AttrChange> byAttribute;
  for (const auto& [name, absolute, percent] : readEntries(row.strPercentAddAttr)) {
    // A zero leaves the earlier value alone: "a;50;0|a;0;10" ends with absolute 50 and percent 10.
    AttrChange& change = byAttribute[ZQCommon::getCharAttrByName(name)];
    if (absolute != 0) change.absolute = absolute;
    if (percent != 0) change.percent = percent;
  }
  for (const Entry& entry : readEntries(row.strSetAttr))
    byAttribute[ZQCommon::getCharAttrByName(entry.name)].set = entry.first;
  // Names that map to no attribute have gathered under this one key, so a single erase removes
  // them before the list is built.
  byAttribute.erase(ECharAttr::CharAttr_Invalid);
  for (const auto& [attribute, change] : byAttribute)
    attrs.push_back({attribute, change.absolute, change.percent, change.set});

  // Effect 3 sets the bit of value 4; numbers outside 1 to 64 set none.
  for (const int effect : row.listIEffectType) effects |= bit(effect);
  for (const int event : row.listIBreakType) cutEvents |= bit(event);
  // Of the trigger list, just the first number is an event.
  if (!row.listITrigger.empty()) cutEvents |= bit(row.listITrigger[0]);
}

}  // namespace zq
