// The wardrobe and the honorary title. A new role owns three pieces and wears none of them.
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQCsvFashionColor.h"
#include "fashion/ZQCsvHonorarytitle.h"
#include "fashion/ZQFashion.h"
#include "fashion/ZQFashionConstants.h"
#include "network/protocol.enums.h"
#include "protocol/achievement_protocol.h"
#include "protocol/fashion_protocol.h"
#include "protocol/login_protocol.h"
#include "sample/servers/SampleFeature.h"
#include "sample/servers/SampleItems.h"
#include "trade/ZQCsvFashionitem.h"

namespace zq {
namespace {

// Keeps the role's wardrobe, its title and its weapon effect, and answers the requests that change
// them. Pieces come in through make, either as the first three on entering the world or by grant,
// which also tells the client; they leave through destroy. find hands back a record that shares
// its data with the one in the wardrobe, so a hit mark or dye set on it stays. Dyes and raises are
// paid for before any state changes, so a refusal leaves pieces and titles as they were.
constexpr int kRefused = SampleItems::kRefused;
constexpr int kFirstPieces[2][3] = {{1101, 1102, 1201}, {2101, 2102, 2201}};  // by sex

const ZQCsvFashion* kindOf(int id) { return ZQCsvFashionManager::Instance().getDataByID(id); }
const ZQCsvHonorarytitle* titleOf(int id) { return ZQCsvHonorarytitleManager::Instance().getDataByID(id); }

class SampleFashion final : public SampleFeature, public Singleton<SampleFashion> {
 public:
  void serve() override {
    on([this](const HitOneFashionReqC2G& req) {
      if (FashionData piece = find(req.onlyid())) piece.set_hit(true);
    });
    on([this](const FashionEquipReqC2G& req) { wear({req.cloth(), req.hair(), req.face(), req.emotion()}); });
    on([this](const FashionColorReqC2G& req) {
      FashionColorAckG2C ack;
      // The client counts colour slots from 0, dye from 1: index 2 is slot 3.
      ack.set_ret(dye(find(req.onlyid()), req.colorindex() + 1, req.colorid()) ? 0 : kRefused);
      if (ack.ret() == 0) ack.mutable_data().copy(find(req.onlyid()));
      send(ack);
    });
    on([this](const FashionDecomposeReqC2G& req) { destroy(req.onlyid()); });
    on([this](const HonorTitleUpgradeReqC2G&) {
      HonorTitleUpgradeAckG2C ack;
      ack.set_result(raiseTitle() ? 0 : kRefused);
      ack.set_honorid(_title);
      send(ack);
    });
    on([this](const HonorEquipActiveReqC2G&) {
      HonorEquipActiveAckG2C ack;
      ack.set_result(raiseEffect() ? 0 : kRefused);
      ack.set_honorequipid(_effect);
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("fashion FASHION", "a piece of that kind for the wardrobe", [this](int kind) {
      if (kindOf(kind)) grant(kind);
      return kindOf(kind) || refuse("there is no such fashion");
    });
  }

  void fillRole(RoleData& data) override {
    data.mutable_honor().set_honorid(_title);
    data.mutable_honor().set_honorequipid(_effect);
  }

  void onEnterWorld() override {
    // Only an empty wardrobe gets the first pieces, so entering again doesn't double them. They
    // need no notice of their own, since sendAll follows.
    if (_pieces.empty())
      for (const int kind : kFirstPieces[role().sex != 0]) make(kind).set_hit(true);
    sendAll();
  }

  bool onGive(int item, std::int64_t count, int) override {
    const auto* granting = ZQCsvFashionitemManager::Instance().getDataByItemid(item);
    // Each unit becomes a piece of its own, at most 100 for one gain: a count of 250 gives 100.
    for (int i = 0; granting && i < std::min<std::int64_t>(count, 100); ++i) grant(granting->iFashionid);
    return granting;
  }

 private:
  FashionData find(int id) const {
    const auto at = std::ranges::find(_pieces, id, &FashionData::onlyid);
    return at == _pieces.end() ? FashionData(noRecord) : *at;
  }

  FashionData make(int kind) {
    FashionData& piece = _pieces.emplace_back();
    // Ids start at 501 and aren't used twice, which leaves 0 free to mean no piece in wear.
    piece.set_onlyid(++_lastID);
    piece.set_itemid(kind);
    for (int slot = ZQFashion::getDyePartNum(kindOf(kind)); slot > 0; --slot)
      piece.add_colors(ZQFashionConstants::OriginColorID);
    return piece;
  }

  void grant(int kind) {
    FashionDataAddNtfG2C ntf;
    ntf.add_addlist(make(kind));
    send(ntf);
  }

  void sendAll() const {
    FashionDataAckG2C all;
    for (const FashionData& piece : _pieces) all.add_data(piece);
    send(all);
  }

  void wear(const std::vector<int>& ids) {
    FashionEquipAckG2C ack;
    // The ids are all checked before anything changes, so one unknown id leaves the outfit alone.
    if (std::ranges::any_of(ids, [this](int id) { return id != 0 && !find(id); })) {
      ack.set_ret(kRefused);
      return send(ack);
    }
    for (FashionData& piece : _pieces) {
      // The request is the whole outfit: with ids 501, 0, 503, 0 the pieces 501 and 503 are shown
      // and 502 is taken off. Four zeros undress the role.
      piece.set_show(std::ranges::count(ids, piece.onlyid()) > 0);
      if (piece.show()) ack.add_onlyid(piece.onlyid());
    }
    ack.set_ret(ESysErrorType::ESuccess);
    send(ack);
  }

  // Its "random" colour is the next one of the slot.
  static bool dye(FashionData piece, int slot, int color) {
    if (slot < 1 || slot > piece.colors().size()) return false;
    const ZQCsvFashion& kind = *kindOf(piece.itemid());
    // A colour id that isn't in the table selects the random dye, with its own item and count
    // list.
    const auto* chosen = ZQCsvFashionColorManager::Instance().getDataByID(color);
    const int count = entryOf(chosen ? kind.listINormalItemNum : kind.listIRandomItemNum, slot);
    const auto money = static_cast<std::int64_t>(kind.n64DyeMoney.value()) * count;
    if (!role().pay(
            {{chosen ? chosen->iDyeItem : kind.iRandomItemID, count}, {ZQConstants::MoneyItemID, money}}))
      return false;
    // Copied out first because the list is rewritten as a whole, and clearing it would lose the
    // other slots' colours.
    std::vector<int> colors(piece.colors().begin(), piece.colors().end());
    const int offered =
        entryOf(ZQCsvDyeskinconfigManager::Instance().getDataByName(kind.strDscName)->listIDyeCount, slot);
    // The next colour wraps round: with 4 offered, 3 becomes 4 and 4 becomes 1.
    colors[slot - 1] = chosen ? color : colors[slot - 1] % offered + 1;
    piece.clear_colors();
    for (const int one : colors) piece.add_colors(one);
    return true;
  }

  void destroy(int id) {
    const FashionData piece = find(id);
    // Only a duplicate may go: of two pieces of a kind one can be destroyed, the last can't.
    const bool spare = piece && std::ranges::count(_pieces, piece.itemid(), &FashionData::itemid) > 1;
    FashionDecomposeAckG2C ack;
    ack.set_ret(spare ? 0 : kRefused);
    ack.set_onlyid(id);
    send(ack);
    if (!spare) return;
    std::erase(_pieces, piece);
    role().give(kindOf(piece.itemid())->iDestroyGetItem, kindOf(piece.itemid())->iDestroyItemNum);
  }

  bool raiseTitle() {
    const auto* next = titleOf(_title + 1);
    // Payment comes last in the condition, so too little power costs nothing.
    if (!next || role().fightPower < next->iNeedFightPower ||
        !role().pay({{next->iNeedItemId, next->iNeedItemNum}}))
      return false;
    ++_title;
    return true;
  }

  bool raiseEffect() {
    // Steps over titles that have no effect for this profession: with effect 2, title 5 and
    // nothing at 3, the next is 4. The bound keeps the effect from passing the title, and also
    // means that the row exists, as raiseTitle has found it before.
    for (int id = _effect + 1; id <= _title; ++id) {
      const auto* next = titleOf(id);
      if (entryOf(next->listIWeaponEffectPro, role().profession) == 0) continue;
      if (!role().pay({{next->iWeaponEffectItemId, next->iWeaponEffectItemNum}})) return false;
      _effect = id;
      return true;
    }
    return false;
  }

  std::vector<FashionData> _pieces;
  int _lastID = 500, _title = 0, _effect = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleFashion>("fashion");

}  // namespace
}  // namespace zq
