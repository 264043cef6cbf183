// Whose rebirth may buy items with lock gold. The setting reads "role:high,low;high,low-role:...".
#include <algorithm>
#include <charconv>

#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "login/ZQUserConfig.h"
#include "pet/ZQPetManager.h"

namespace zq {
namespace {

// The cap applies to reading only; serializeCostGoldPetIDs() can write one role more.
constexpr std::size_t kRolesRead = 4;

std::int64_t currentRole() { return ZQActorMain::Instance().getID(); }
// A negative setting becomes 0; converted directly to an unsigned size it would be a huge limit.
std::size_t mostPets() { return std::max(0, ZQConfig::Instance().iPetHoleMaxNum); }

std::vector<std::string> firstOf(std::string_view text, std::string_view separator, std::size_t most) {
  std::vector<std::string> pieces = split(text, separator);
  // The smaller of the two sizes, since resizing upwards would add empty strings.
  pieces.resize(std::min(pieces.size(), most));
  return pieces;
}

// Nothing unless all of the text is a number that fits.
template <class Number>
std::optional<Number> read(std::string_view text) {
  Number number = 0;
  const char* end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, number);
  // "12x" stops before the end, an empty text has no digits, and 4294967296 does not fit 32 bits:
  // each gives nothing.
  return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

std::vector<UInt64> readPets(std::string_view text) {
  std::vector<UInt64> pets;
  // The limit counts entries before the malformed ones are skipped, so a bad entry still uses up a
  // place.
  for (const std::string& entry : firstOf(text, ";", mostPets())) {
    const auto halves = split(entry, ",");
    if (halves.size() != 2) continue;
    const auto high = read<std::uint32_t>(halves[0]), low = read<std::uint32_t>(halves[1]);
    if (high && low) pets.emplace_back(*high, *low);
  }
  return pets;
}

// Role 12 with the pets (0, 7) and (0, 9) gives "12:0,7;0,9", high half first, as readPets()
// expects.
std::string writeRole(std::int64_t role, const std::vector<UInt64>& pets) {
  std::string text = std::to_string(role) + ":";
  for (std::size_t i = 0; i < std::min(pets.size(), mostPets()); ++i)
    text += (i > 0 ? ";" : "") + std::to_string(pets[i].getH()) + "," + std::to_string(pets[i].getL());
  return text;
}

}  // namespace

ZQPetManager::PetsByRole& ZQPetManager::savedChoices() {
  if (_dicConfigCostGoldPetIDs) return *_dicConfigCostGoldPetIDs;
  // The setting is parsed once, on first use. Later calls share this map, and changes to it reach
  // the device only through serializeCostGoldPetIDs().
  PetsByRole& saved = _dicConfigCostGoldPetIDs.emplace();
  for (const std::string& entry : firstOf(ZQUserConfig::Instance().getCostGoldPetIDs(), "-", kRolesRead)) {
    const auto parts = split(entry, ":");
    if (parts.size() != 2) continue;
    if (const auto role = read<std::int64_t>(parts[0])) saved[*role] = readPets(parts[1]);
  }
  return saved;
}

void ZQPetManager::deserializeCostGoldPetIDs() {
  _listCostGoldPetIDs.clear();
  savedChoices();
}

void ZQPetManager::judgeCostGoldPetID(const UInt64& dbid) {
  const PetsByRole& saved = savedChoices();
  // Looked up with find(), because operator[] would add an empty entry for the role.
  const auto role = saved.find(currentRole());
  if (role != saved.end() && std::ranges::count(role->second, dbid)) addJudgeCostPetID(dbid);
}

bool ZQPetManager::containJudgeCostPetID(const std::optional<UInt64>& dbid) const {
  return dbid && std::ranges::count(_listCostGoldPetIDs, *dbid);
}

void ZQPetManager::addJudgeCostPetID(const UInt64& dbid) {
  // The hub judges a pet again at each redraw, so without this test it would be listed twice.
  if (!containJudgeCostPetID(dbid)) _listCostGoldPetIDs.push_back(dbid);
}

void ZQPetManager::removeJudgeCostPetID(const UInt64& dbid) {
  std::erase(_listCostGoldPetIDs, dbid);
  // Or the hub's next redraw would switch it on again.
  std::erase(savedChoices()[currentRole()], dbid);
}

void ZQPetManager::serializeCostGoldPetIDs() {
  PetsByRole& saved = savedChoices();
  const std::int64_t current = currentRole();
  // The current role is written first, so the cap on reading cannot cut it. With roles 1 to 4
  // saved and 9 playing, the order is 9, 1, 2, 3, 4, and the next start reads all but 4. The text
  // must be built before the list is emptied below.
  std::string text = writeRole(current, _listCostGoldPetIDs);
  for (const auto& [role, pets] : saved)
    if (role != current) text += "-" + writeRole(role, pets);
  // The map takes the list over, so the hub finds these choices when it opens again without
  // parsing the setting.
  saved[current] = std::exchange(_listCostGoldPetIDs, {});
  ZQUserConfig::Instance().setCostGoldPetIDs(text);
}

}  // namespace zq
