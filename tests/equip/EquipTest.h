// A swordman of level 12 in the sample game, who wears nothing yet.
#pragma once

#include <gmock/gmock.h>

#include "equip/ZQEquipMain.h"
#include "equip/uiequipmain.h"
#include "item/ZQPackageMain.h"
#include "protocol/item_protocol.h"
#include "sample/servers/SampleEquip.h"
#include "shared/ZQRPManager.h"
#include "support/SampleGameTest.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Green, purple, orange with two skills, and blue.
constexpr int kIronSword = 10001, kRiverSword = 10002, kDawnSword = 10003, kTemperedSword = 10004;
constexpr int kCoat = 10101, kLeggings = 10201, kRing = 10601;
constexpr int kWhetstone = 2001, kFineWhetstone = 2002, kFlux = 2003, kRecastStone = 2010, kWax = 2011;
constexpr int kRuby1 = 2101, kRuby2 = 2102, kRuby3 = 2103, kJade1 = 2201;
constexpr int kWeapon = EquipPart::Equip_Weapon, kArmour = EquipPart::Equip_Armour,
              kTrousers = EquipPart::Equip_Trousers;

class EquipTest : public SampleGameTest {
 protected:
  // The quality may be left out and is then blue.
  struct Line {
    int type, value, quality = EquipQualityType::EquipQuality_Blue;
  };

  EquipTest() { logIn({.level = 12}); }

  static ZQEquipMain& equipment() { return ZQEquipMain::Instance(); }
  static ZQPackageMain& bag() { return ZQPackageMain::Instance(); }
  static SampleEquip& smith() { return SampleEquip::Instance(); }

  static ItemData withLines(ItemData piece, const std::vector<Line>& lines) {
    for (const Line& line : lines) {
      EquipAttr attr = piece.add_attr();
      attr.set_attrtype(line.type);
      attr.set_attrvalue(line.value);
      attr.set_equipqulity(line.quality);
    }
    return piece;
  }
  // These give the guid of the new piece or stack.
  UInt64 wear(int item, const std::vector<Line>& lines = {}) {
    const ItemData piece = withLines(SampleEquip::newPiece(item), lines);
    // The middle digits of the item number choose the slot: 10001 / 100 % 100 + 1 is 1 for the
    // sword, and 10601 gives 7 for the ring. A piece already in that slot is replaced.
    smith().worn[item / 100 % 100 + 1] = piece;
    // The sample server's map was changed directly, so entering the world again is what brings the
    // piece to the client.
    smith().onEnterWorld();
    settle();
    return piece.guid();
  }
  UInt64 give(int item, int count = 1) {
    role().give(item, count);
    settle();
    // The new entry is taken to be the last one in the bag. An empty bag gives a default guid.
    return role().bag.empty() ? UInt64() : UInt64(role().bag.back().guid());
  }
  // Without the popups of a part notice.
  void grow(int part, const PartInfo& growth) {
    smith().parts[part] = growth;
    // The key decides the part, so the caller can leave that field unset in growth.
    smith().parts[part].part = part;
    smith().onEnterWorld();
    settle();
  }
  // Without a part, showUI gets an empty value and not a part number.
  void open(int page, std::optional<int> part = std::nullopt) {
    uiequipmain::Instance().showUI(page, part);
    settle();
  }

  static bool lit(int system, int part) { return ZQRPManager::Instance().checkCondition(system, part, true); }
  // The fields of each request of a type, on one line.
  template <class Request>
  static std::vector<std::string> requests() {
    // A text with "a: 1" and "b: 2" on two lines becomes "a: 1 b: 2", with the spaces at the end
    // cut, so a test can compare it with one plain string.
    std::vector<std::string> texts;
    for (const Request& request : sent<Request>()) {
      std::string& text = texts.emplace_back(request.debugText());
      std::ranges::replace(text, '\n', ' ');
      while (text.ends_with(' ')) text.pop_back();
    }
    return texts;
  }
};

}  // namespace zq
