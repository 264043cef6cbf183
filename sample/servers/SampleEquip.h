// What the role wears, and the growth of its parts.
#pragma once

#include <map>
#include <vector>

#include "equip/ZQEquipMain.h"
#include "protocol/item_define_fwd.h"
#include "protocol/item_protocol_fwd.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleEquip final : public SampleFeature, public Singleton<SampleEquip> {
 public:
  static constexpr int kStarPointItem = 2005;

  SampleEquip();
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;
  bool onGive(int item, std::int64_t count, int reason) override;

  // A piece in no bag yet, with the skills of its preview.
  static ItemData newPiece(int item);
  // Tells the client of these parts, the star points and the star master.
  void report(const std::vector<int>& changed = {});

  std::map<int, PartInfo> parts;
  std::map<int, ItemData> worn, recasts;  // by part
  int starPoints = 0, starMaster = 0;
  // Real servers keep no order between an answer and the part notice that goes with it.
  bool answerFirst = false;

 private:
  void wear(const UInt64& guid);
  void takeOff(int part);
  bool strengthen(int part, int times);
  std::vector<int> raiseBall(int ball);
  bool breakThrough();
  bool inlay(int part, const UInt64& guid);
  bool inlayBest(int part);
  bool removeGem(int part, int slot);
  bool levelUpGem(int part, int slot);
  void identify(const UInt64& guid);
  bool recast(const EquipRecastReqC2G& req);
  bool saveRecast(int part);
  bool transfer(const UInt64& guid, const UInt64& material);

  ItemData wornByGuid(const UInt64& guid) const;
  void rollLine(ItemData piece);
  // Granted when there are parts that changed.
  template <class Ack>
  void answer(Ack ack, const std::vector<int>& changed);

  int _rolls = 0;
};

}  // namespace zq
