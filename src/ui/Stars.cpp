#include "ui/Stars.h"

namespace zq {
namespace {

// Counts come from the servers, and no design has room for more.
constexpr int kMostPlaces = 20;

UIObject light(const UIObject& place, bool lit) {
  const UIObject star = place->FindChild("image_star");
  star->SetActive(lit);
  return star;
}

}  // namespace

void fillStarList(const UIObject& list, int lit, int places, const std::string& icon) {
  for (int i = 0; i < std::min(places, kMostPlaces); ++i) {
    const UIObject star = light(list->TryAddListItem(), i < lit);
    if (i < lit && !icon.empty()) star->SetUIImage(icon);
  }
  list->EndTryAddListItem();
}

void showStars(std::initializer_list<UIObject> places, int lit) {
  int before = 0;
  for (const UIObject& place : places) light(place, before++ < lit);
}

}  // namespace zq
