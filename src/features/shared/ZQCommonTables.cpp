// Names and icons that stand in the features' tables, and the distance between actors.
#include "actor/ZQActor.h"
#include "common/Text.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "item/ZQCsvShoptoken.h"
#include "league/ZQCsvPositionright.h"
#include "login/ZQCsvRandomname.h"
#include "network/protocol.enums.h"

namespace zq {

std::string ZQCommon::getCurrencyIcon(int currency) {
  const auto* row = ZQCsvShoptokenManager::Instance().getDataByID(currency);
  return row ? row->strCurrencyIcon : "";
}

std::string ZQCommon::getCurrencyText(int currency) {
  const auto* row = ZQCsvShoptokenManager::Instance().getDataByID(currency);
  return row ? row->strName : "";
}

std::string ZQCommon::getLeaguePositionText(int position) {
  const auto* row = ZQCsvPositionrightManager::Instance().getDataByID(position);
  return row ? row->strName : "LeaguePosition_Error";
}

// Surname, given name and mark come from separate draws, so they may stem from different rows. The
// place puts the mark in front, between the names or at the end. An empty table gives an empty
// name.
std::string ZQCommon::getRandomName(int sex) {
  const auto& names = ZQCsvRandomnameManager::Instance();
  const int count = names.getDatasCount();
  if (count == 0) return "";
  const auto draw = [&](int most) { return names.getDataByCsvIndex(randomInt(1, most)); };

  const int place = randomInt(1, 3);
  // Numbers 51 to 100 give a mark, which is half of the cases. With 100 rows, 80 of them without a
  // mark, the draw is from rows 1 to 20.
  std::string mark;
  // The rows with a mark come first.
  if (randomInt(1, 100) > 50)
    mark = draw(count - static_cast<int>(names.getDataListByMark("").size()))->strMark;
  std::string name;
  if (place == 1) name += mark;
  name += draw(count)->strSurname;
  if (place == 2) name += mark;
  const auto* given = draw(count);
  name += sex == EActorSex::EActorSex_Male ? given->strMaleName : given->strFemaleName;
  if (place == 3) name += mark;
  return trim(name);
}

// A missing actor gives -1, which would pass a plain test for nearness, so callers have to look
// for a negative result first.
double ZQCommon::getDistance(const ZQActor* a, const ZQActor* b) {
  return a && b ? getDistanceByPos(a->getCachedPos(), b->getCachedPos()) : -1;
}

}  // namespace zq
