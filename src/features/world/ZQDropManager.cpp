/*
 * Spreads the contents of a drop message over the ground as single pieces that the host shows, and
 * has uiactorhead label them. dropItems sizes the circle by the announced number of pieces, then
 * places the coin piles and after them the items. They share one counter, placed, which staggers
 * their appearance and keeps the total within kMaxPieces.
 */
#include "world/ZQDropManager.h"

#include "actor/uiactorhead.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameString.h"
#include "host/Drops.h"
#include "item/ZQCsvItem.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// More than any monster drops: a server's slip must not bury the scene.
constexpr int kMaxPieces = 200;
constexpr const char* kCoinModel = "effect/common_gold_coin.bundle";
// Bound gold lies there as money does.
constexpr int kGoldItem = 3;
constexpr const char* kGoldModel = "effect/common_gold_coin2.bundle";

// Grows in steps: 10 pieces get 2.5, 15 get 3 and 16 get 3.5. A count of 0 or less fails the first
// test and gets 3.
double scatterRadius(std::int64_t pieces) {
  if (pieces > 0 && pieces <= 10) return 2.5;
  return pieces <= 15 ? 3 : 3.5;
}

}  // namespace

void ZQDropManager::onDropItemsNtfG2C(const DropItemsNtfG2C& msg) {
  if (!msg) return;
  const auto items = msg.dropitem();
  dropItems({items.begin(), items.end()}, {msg.posx(), msg.posy()}, msg.roleid().value(), msg.coinsplitnum(),
            msg.coinnum());
}

void ZQDropManager::dropItems(const std::vector<DropItemData>& items, const ZQVector2& centre,
                              std::int64_t owner, int coinPiles, int coins) {
  const ZQConfig& config = ZQConfig::Instance();
  // Wider than int, so that adding up the counts from a message doesn't overflow.
  std::int64_t announced = coinPiles;
  for (const DropItemData& item : items) announced += item.splitnum();
  const double radius = scatterRadius(announced);

  int placed = 0;
  const auto place = [&](HostDrop piece) {
    const double distance = radius * randomFraction(), angle = 2 * ZQConstants::Pi * randomFraction();
    piece.owner = owner;
    piece.start = centre;
    piece.target = centre + ZQVector2{distance, 0}.rotate(angle);
    // Uses the counter before raising it: the first piece has no delay, the third waits twice
    // fDropItemDelay.
    piece.delay = config.fDropItemDelay * placed++;
    piece.life = config.fDropItemLife;
    return CS_AddDrop(piece);
  };

  if (coins > 0) {
    // Only the label depends on this, and it rounds down: 100 coins in 3 piles read 33 each. With
    // no piles, or at least as many piles as coins, it is 1.
    const int share = coinPiles > 0 && coinPiles < coins ? coins / coinPiles : 1;
    const HostDrop pile{.kind = HostDrop::OnlyModel,
                        .model = kCoinModel,
                        .quality = EquipQualityType::EquipQuality_White,
                        .label = std::to_string(share) + gameText("DropCoin")};
    // placed is still 0 here, so it counts the piles. 200 of them use up the limit, and no item is
    // placed after them.
    while (placed < std::min(coinPiles, kMaxPieces))
      uiactorhead::Instance().addDropItem(place(pile), gameText("drop_moneyname"),
                                          EquipQualityType::EquipQuality_White);
  }

  for (const DropItemData& item : items) {
    const ZQCsvItem* row = ZQCsvItemManager::Instance().getDataByItemID(item.itemid());
    if (!row) continue;
    // An item with a split count of 0 still lies there as one piece.
    const int pieces = std::max(item.splitnum(), 1);
    if (item.itemnum() < pieces) return;
    const bool gold = row->iItemID == kGoldItem;
    const HostDrop piece{.kind = gold ? HostDrop::OnlyModel : HostDrop::AsTexture,
                         .model = gold ? kGoldModel : row->strDropModel,
                         .scale = config.fDropModelScale,
                         .quality = row->iQuality,
                         .effectScale = config.fDropModelEffectScale};
    for (int i = 0; i < pieces && placed < kMaxPieces; ++i) {
      const int drop = place(piece);
      // Rubbish is placed like the rest but gets no name over it.
      if (row->iQuality > EquipQualityType::EquipQuality_Rubbish)
        uiactorhead::Instance().addDropItem(
            drop, UIManager::getColorString(row->strName, ZQCommon::getQulityColor(row->iQuality)),
            row->iQuality);
    }
  }
}

}  // namespace zq
