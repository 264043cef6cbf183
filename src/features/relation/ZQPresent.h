// Gifts to other players: the state of the gift window while it is open, the request and its results.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "common/Singleton.h"
#include "network/RequestNotes.h"
#include "protocol/friendspace_protocol_fwd.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/relation_protocol_fwd.h"
#include "relation/relation.enums.h"
#include "ui/PlayerCard.h"

namespace zq {

class UIObject;

// What is chosen in the gift window that is open.
struct PresentChoice {
  struct Receiver {
    PlayerCard card;
    bool online = true;
    std::optional<int> frienddegree = std::nullopt;  // of a friend
  };
  struct Entry {
    int itemid, itemnum;
    int iGray = 0;  // EZQPresentGreyType
  };
  std::optional<std::int64_t> iCurChosePlayerId;
  int iCurChoseItemId = 0;  // 0 for none
  int ePresentItemType = EZQPresentItemType::Present;
  std::vector<Entry> listCurItems;

 protected:
  std::vector<Receiver> _listStanger;  // the newest first
  std::map<int, int> _dicChoseItem;
};

class ZQPresent final : public Singleton<ZQPresent>, public PresentChoice {
 public:
  struct Gift {
    int id, num;
  };
  using GiftList = std::vector<Gift>;

  void reset() { static_cast<PresentChoice&>(*this) = {}; }

  static bool isPresentItem(int item);
  // What the bag holds of it that may change hands.
  static int getGiftTotalNumById(int item);
  // The count of its first stack; 1 without one.
  static int getItemNumById(int item);
  // Pages are of EZQPresentItemType.
  std::vector<Entry> getItemListByType(int page);
  std::vector<Entry> getItemListByPlayerIdAndType(std::optional<std::int64_t> player, int page);
  // The chosen gift, or else the best one on the page; 0 when all are greyed.
  int getMostFriendlinessId() const;
  static bool sortListItem(const Entry& a, const Entry& b);
  Entry* getNewItemById(int item);

  void refreshChoseItemDic(int item, int count) { _dicChoseItem[item] = count; }
  // At least 1.
  int getChoseItemList(int item) const;
  void clearDicChoseItem() { _dicChoseItem.clear(); }
  GiftList getGiftList() const;

  void addStrangerList(const PlayerCard& player);
  std::vector<Receiver> getPlayerList(std::optional<std::int64_t> target) const;
  const Receiver* getPlayerById(std::optional<std::int64_t> player) const;
  static int getFriendlinessById(std::int64_t player);
  // The name of the level.
  static std::string getLvByFriendliness(int friendliness);
  // The name of the level, and the value in brackets.
  static void showFriendliness(const UIObject& level, const UIObject& value, int friendliness);

  std::string getTipsByGiftList(const GiftList& gifts, std::string_view key, bool withoutName = false) const;
  void reqSendGift(const GiftList& gifts, std::int64_t receiver, const std::string& words);

  void onGiftAckG2C(const GiftAckG2C& msg);
  void onGiftAckM2C(const GiftAckM2C& msg);
  void onFriendlinessNtfG2C(const FriendlinessNtfG2C&) {}
  void onShowEffectNtfG2C(const ShowEffectNtfG2C& msg);
  void onPopularityNtfG2C(const PopularityNtfG2C& msg);
  void onGenerousNtfG2C(const GenerousNtfG2C& msg);

  std::vector<Receiver> listPlayer;

 private:
  int _greyKind(int item, std::int64_t player) const;

  // An answer doesn't bring the words back, and the window may be closed or at the next gift by then.
  struct Pending {
    std::string receiver, strWords;
  };
  RequestNotes<Pending> _listPending;
};

}  // namespace zq
