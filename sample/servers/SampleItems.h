// The bag and the purse of the sample role, and what using, choosing, composing and splitting do to them.
#pragma once

#include <map>

#include "protocol/item_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleItems final : public SampleFeature, public Singleton<SampleItems> {
 public:
  // Any code of ESysErrorType but success: the client tells it as the general error.
  static constexpr int kRefused = 1000;

  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  void onBagChange(const std::vector<ItemData>& stacks, int reason) override;
  void onPurseChange(int currency, int reason) override;

  // Whether the bag has a place for the item.
  bool hasRoomFor(int item) const;
  // What so many of an item fall into; nothing for one that can't be split.
  static std::vector<SampleCost> partsOf(int item, int count);

  int places = 50;
  // What one of an item gives when it is used. Other servers add theirs.
  std::map<int, SampleCost> contents = {{311, {1, 500}}, {312, {10, 100}}, {313, {10, 10}}};

 private:
  void use(const UseItemReqC2G& req);
  bool choose(const UseClientSelectItemReqC2G& req);
  int compose(const ComposeItemReqC2G& req);
  int split(const SplitItemReqC2G& req);

  std::map<int, double> _coolDownEnds;  // by iCDType
  SendAutoRestoreItemSettingAckG2C _potions;
};

}  // namespace zq
