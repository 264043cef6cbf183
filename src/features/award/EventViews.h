// The events of a new server, as the hub's pages and the one window draw them. Both name their controls
// alike.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class uibase;

// A step of the level rush, of the rush of passed-on experience, or of the chests.
struct EventStep {
  const char* condition;  // a text that takes the threshold
  int threshold;
  int key;  // what its claim names
  int progress, goal;
  bool hasPlaces;  // the progress is places taken by anybody
  bool earned, fetched;
  const std::vector<std::string>* rewards;

  bool isDue() const { return earned && !fetched; }
};

// Events are of ZQNewEventCsvID; only these three have steps.
bool hasEventSteps(int event);
std::vector<EventStep> eventSteps(int event);
// Counting from 0.
std::optional<int> firstDueStep(const std::vector<EventStep>& steps);
// The description, and the player's own progress where the event has one.
void showEventHead(uibase& dialog, int event);
void showEventStep(const UIObject& item, int event, const EventStep& step);

// It counts as seen today from then on.
void showLeagueEvent(uibase& dialog);
// False while none are known.
bool showChampions(uibase& dialog);

}  // namespace zq
