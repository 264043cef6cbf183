// Housing. A courtyard is a rectangle of a world map that a player rents, and whose decorations everybody
// near it sees; the interior of a house is a map of its own. Each decoration shows as an edit object of the
// host, which is called an object here. The server settles every change: the records follow its answers.
#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "core/Throttle.h"
#include "manor/CourtyardOwnerInfo.h"
#include "manor/Decoration.h"
#include "manor/EditGrid.h"
#include "manor/PetTrainSlot.h"
#include "network/Record.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/manor_protocol_fwd.h"

namespace zq {

struct RPCondition;
struct ZQCsvComfort;
struct ZQCsvCourtyard;

// As the servers tell it to whoever enters the world.
struct ToldManor {
  int iMyHouseLevel = 1;   // known once the house has been entered
  int iMyCourtyardID = 0;  // 0 for none
  struct StockEntry {
    int decorationid, num;
  };
  std::vector<StockEntry> listMyManorItems;
  int iDecorationComfort = 0, iHouseComfort = 0, iCourtyardComfort = 0;
  std::map<int, PetTrainSlot> listPetTrain;  // by slot, from 1
  int iDrinkLeftTime = 0;                    // drinks, not seconds
  int iDrinkAdd = 0;                         // in hundredths
  int iCurDrinkSkillCount = 0;               // the cups begun at this sitting

 protected:
  std::int64_t _iCurHouseOwnerID = 0;
  int _iCurHouseLevel = 1;
  bool _bDefendMap = false, _bShowTrans = true, _bHouseLoading = false;
  // What waits to be built: of the interior, and by courtyard.
  std::vector<Decoration> _listCurHouseDecorations;
  std::map<int, std::vector<Decoration>> _listCourtyardDecorations;
  std::map<int, CourtyardOwnerInfo> _listCourtyardOwnerNames;
  std::set<int> listGotAward;
  std::optional<std::set<int>> listCanGetAward;  // absent until the server has listed them
  bool _bShowManorAwardUI = false;
};

class ZQManor final : public Singleton<ZQManor>, public ToldManor {
 public:
  static constexpr int HouseMap = 1000;
  static constexpr int HouseDefendMap = 1001;
  static constexpr int MaxManorAwardType = 10;
  static constexpr int DrinkActivityID = 1;

  void reset();
  void update();
  void resetForChangeMap();

  // ---- where the player is
  std::int64_t getCurHouseOwnerID() const { return _iCurHouseOwnerID; }
  // In anybody's, from the server's notice on.
  bool isInHouse() const { return _iCurHouseOwnerID != 0; }
  bool isInMyHouse() const;
  // Until it stands, after a visit, a new floor or a new level.
  bool isHouseLoading() const { return _bHouseLoading; }
  bool isInMyCourtyard() const;
  void onManorMyManorIDNtfG2C(const ManorMyManorIDNtfG2C& msg);

  // ---- visits
  void reqEnter(std::int64_t player);
  void reqEnterDefend(std::int64_t owner);
  void reqLeave();
  // The next map is no house.
  void leave();
  // A house on the client alone.
  void testHouse(int level);
  void onManorEnterAckG2C(const ManorEnterAckG2C& msg);
  void onManorOnEnterNtfG2C(const ManorOnEnterNtfG2C& msg);

  // ---- courtyards in sight
  void onManorEnterSight(const RecordList<SnapShotManorData>& manors);
  void onExitSightNtfG2C(const ExitSightNtfG2C& msg);
  void reqNearestCourtyard();

  // ---- decorating. One object at most is in the player's hand: a built one, or a trial of a new decoration.
  void setEditMode(bool edit);
  bool getEditMode() const { return _bEditMode; }
  // False outside the own courtyard.
  bool startEditCourtyard();
  // Starts a trial; a floor, a wall or a house takes the place of the present one.
  void tryPutDecoration(int itemId);
  void tryChangeFloor(int itemId);
  void tryChangeWall(int itemId);
  bool tryChangeMyHouse(int itemId);
  bool isTrying() const { return _curTryPutId != 0; }
  // The host tells which object the player selected.
  void onNotifyEdit(int object);
  bool canEdit(int object) const;
  void turnEdit();
  // False when nothing was sent: what doesn't fit stays in the hand.
  bool comfirmEdit();
  void cancleEdit();
  void canclePutDecoration();

  // Null for none; valid until the next change.
  const Decoration* getCurSelectDecoration() const { return findBuilt(_nCurEditObject); }
  const Decoration* getCurFloor() const;
  const Decoration* getCurWall() const;
  const Decoration* getCurMyHouse() const;
  const ZQItem* getCurFloorItem() const;
  const ZQItem* getCurWallItem() const;
  const ZQItem* getCurMyHouseItem() const;

  void reqGetBackCurEdit();
  void reqGetBackDecoration(const std::vector<UInt64>& guids);
  void reqReset();
  void onManorPutDecorationAckG2C(const ManorPutDecorationAckG2C& msg);
  void onManorDecorationGetBackAckG2C(const ManorDecorationGetBackAckG2C& msg);

  // ---- the stock: decorations that are owned and not placed
  bool hasManor(int itemId) const;
  void reqBagItem();
  void onManorBagItemAckG2C(const ManorBagItemAckG2C& msg);
  void onManorItemChangeAckG2C(const ManorItemChangeAckG2C& msg);

  // ---- bids, the level of the house, and comfort
  // The answer opens the window of the courtyard.
  void reqManorInfo(int courtyard);
  void reqManorListInfo();
  void reqBid(int courtyard, int price);
  void reqLevelUp(int level);
  // In percent of the base attributes.
  static int getAttrAdd(std::int64_t comfort);
  // Null at the last tier.
  static const ZQCsvComfort* getNextComfort(std::int64_t comfort);
  void onManorInfoAckG2C(const ManorInfoAckG2C& msg);
  void onManorInfoListAckG2C(const ManorInfoListAckG2C& msg);
  void onManorBidAckG2C(const ManorBidAckG2C& msg);
  void onManorBidAckM2C(const ManorBidAckM2C& msg);
  void onManorLevelUpAckG2C(const ManorLevelUpAckG2C& msg);
  void onManorComfortNtfG2C(const ManorComfortNtfG2C& msg);

  // ---- pets in training
  bool isPetTraining(const UInt64& dbid) const;
  void reqPetInfo();
  void reqTrainPet(const UInt64& dbid, int index);
  void reqGetBackPet(const UInt64& dbid);
  void onManorShowPetsAckG2C(const ManorShowPetsAckG2C& msg);
  void onManorTrainPetAckG2C(const ManorTrainPetAckG2C& msg);
  void onManorGetBackPetAckG2C(const ManorGetBackPetAckG2C& msg);

  // ---- drinking, and team mates to drink with
  bool isDrinking() const;
  bool isInDrinkArea() const;
  void reqDrink(int itemId);
  void reqDrinkExpAdd();
  bool reqCallTeamMember();
  void reqAgreeCall(std::int64_t owner, int map);
  void onManorDrinkAckG2C(const ManorDrinkAckG2C& msg);
  void onManorDrinkExpAddAckG2C(const ManorDrinkExpAddAckG2C& msg);
  void onManorDrinkEndNtfG2C(const ManorDrinkEndNtfG2C& msg);
  void onDrinkLeftTimeNtfG2C(const DrinkLeftTimeNtfG2C& msg);
  void onManorCallTeamAckG2C(const ManorCallTeamAckG2C& msg);
  void onManorCallTeamateNtfG2C(const ManorCallTeamateNtfG2C& msg);

  // ---- awards, each named by its manor item
  bool canGetAward(int award) const { return listCanGetAward && listCanGetAward->contains(award); }
  bool hasGotAward(int award) const { return listGotAward.contains(award); }
  void reqAwardInfo();
  void reqManorAward(int award);
  void initRPCondition();
  void onManorAwardInfoAckG2C(const ManorAwardInfoAckG2C& msg);
  void onFetchManorItemAwardAckG2C(const FetchManorItemAwardAckG2C& msg);
  void onShowManorAwardNoticeNtfG2C(const ShowManorAwardNoticeNtfG2C& msg);

 private:
  // Whether a code of EManorRet is a refusal, which is then told.
  static bool manorRefused(int result);
  static void refreshStockList();

  // Built objects, with their records and cells. The courtyard of those in an interior is 0.
  void addBuilt(const Decoration& decoration, int courtyard);
  void enterBuilt(int object, const Decoration& decoration, int courtyard);
  void moveBuilt(int object, const Decoration& decoration, int courtyard);
  void forgetBuilt(int object);
  void removeBuilt(int object);
  void removeAllObjects();
  const Decoration* findBuilt(int object) const;
  const Decoration* findBuiltOfKind(bool (ZQItem::*kind)() const) const;
  int courtyardOf(int object) const;
  // 0 for none. The first looks in that courtyard alone, the second there first.
  int _isManorBuilt(int courtyard, const UInt64& guid) const;
  int _getBuiltIDByGuid(const UInt64& guid, int courtyard) const;
  std::string _getManorModel(int itemId) const;
  const char* _getChunkName() const;

  void takeUpInterior();
  void _createHouse();
  void onChangeMap();
  void _createCourtyard();
  void updateTip();
  void updateDrinkButton() const;

  // The object in the hand, where the player has left it.
  Decoration heldDecoration() const;
  bool isPosFit(const Decoration& held) const;
  void sendHeld(const Decoration& held);
  void putBack(int object);
  // The trial in the hand goes, and nothing is in the hand.
  void dropTrial();
  void swapDecoration(const Decoration* old, const Decoration& next);
  void reqPutManor(const Decoration& decoration, int trial = 0);
  void reqPutCurTry(const Decoration& held);
  void reqMove(const Decoration& held);
  void undoRefused();
  int takeAwaitedPut(const Decoration& placed);
  void placeWhileLoading(const Decoration& placed);

  bool checkRPCondition(const RPCondition& condition) const;

  // Of the map.
  int _iMyPos = 0;  // EManorPos
  EditGrid _grid;
  bool _bEditMode = false;
  int _nCurEditObject = 0, _curTryPutId = 0;
  // By object.
  std::map<int, Decoration> _listTryBuiltObjects, _listBuiltDecorations;
  std::map<int, int> _listBuiltIDToCourtyard;
  std::map<int, const ZQCsvCourtyard*> _houses;
  std::map<std::pair<std::uint64_t, int>, int> _objectByGuid;  // by guid and courtyard
  // Puts and moves on their way, the oldest first. A refusal doesn't say what it refuses.
  struct Awaited {
    int object;  // 0 for the put of a swap
    int itemId;
  };
  std::deque<Awaited> _awaited;
  Throttle _swapSent;
};
extern template class Singleton<ZQManor>;

}  // namespace zq
