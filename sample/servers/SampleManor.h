// Housing in the sample game: the player's house with its stock, Linnet's house to visit, and the courtyards
// of Orchard Lane, of which Linnet rents one. A free courtyard goes to the first bid; no rent ever ends.
#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <vector>

#include "manor/Decoration.h"
#include "protocol/manor_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleManor final : public SampleFeature, public Singleton<SampleManor> {
 public:
  static constexpr int kLane = 2100;

  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onEnterMap(int map) override;
  // Manor items go to the stock, not into the bag.
  bool onGive(int item, std::int64_t count, int reason) override;

  void enter(std::int64_t owner, bool defend = false);
  // Into the player's house as it is stored, without a word and without a look at the room.
  void furnish(Decoration decoration);

  int level = 1;
  std::map<int, int> stock = {{411, 1}, {21001, 2}, {21002, 1}, {21102, 1}, {21302, 1}};
  std::vector<Decoration> inside;

 private:
  struct Courtyard {
    std::int64_t renter = 0, bidder = 0;
    int bid = 0;
    double since = 0;
    std::vector<Decoration> decorations;
  };

  void serveCourtyards();
  void serveDecorating();
  void serveDrinking();
  void servePets();
  void serveAwards();
  std::vector<Decoration> initialSet(int set);
  // Of the house when the player is in it, else of the own courtyard; null in another's house.
  std::vector<Decoration>* ownDecorations();
  int bid(int courtyard, int price);
  int put(Decoration decoration);
  void takeBack(const std::vector<UInt64>& guids);
  void reset();
  int drink(int item);
  void changeStock(int item, int change);
  void showCourtyard(int courtyard);
  int decorationComfort() const;
  void sendComfort() const;
  void sendAwards() const;
  void sendDrinksLeft() const;

  std::map<int, Courtyard> _courtyards;
  int _myCourtyard = 0;
  std::int64_t _host = 0;  // whose house the player is in
  int _outdoors = 1;       // the map that its door leads to
  std::uint64_t _lastGuid = std::uint64_t{21} << 32;
  int _drinksLeft = 3;
  std::set<int> _earned, _fetched;
  struct Trainee {
    UInt64 dbid;
    double since;
  };
  std::map<int, Trainee> _trainees;  // by slot
};

}  // namespace zq
