// Links in rich texts: how they are written and what a touch on one does; and looking at other players.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "chat/ChatLink.h"
#include "common/Singleton.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/item_protocol.h"

namespace zq {

class LinkAddress;
class ZQPetData;

class ZQLinkManager final : public Singleton<ZQLinkManager> {
 public:
  // ---- builders. Those that read a table give nothing without its row.
  static std::optional<ChatLink> createLinkItem(const ItemData& item);
  static std::optional<ChatLink> createLinkCoord();
  static std::optional<ChatLink> createLinkTask(int task);
  static ChatLink createPet(const ZQPetData& pet);
  static ChatLink createAutoteam(std::int64_t leader, int lowestLevel, int highestLevel);
  static ChatLink createApplyteam(std::int64_t leader);
  static ChatLink createPrayTask(std::int64_t asker, int prayTask, const std::string& text);
  static std::optional<ChatLink> createUI(int openui, std::optional<int> parameter = std::nullopt);
  static ChatLink createLeagueQuestion(int question);
  // Its richtext is the whole call for help.
  static std::optional<ChatLink> createDayQuestion(int question, int activity, std::int64_t asker);
  static ChatLink createActivity(int activity);
  static ChatLink createRedPacket(int index);
  // A pet's name behind its generation.
  static std::string getPetTitle(const ZQPetData& pet);

  // Called by the host, with the address of a link that was touched.
  void onTextLinkClick(const std::string& url);
  void onCallbackMapFind();
  // The lines of the map where the player is. False when no link waits for them.
  bool onStageList(const StageListAckM2C& lines);

  // ---- another player
  void reqCatPlayerBaseInfo(std::int64_t player);
  void reqCatPlayerEquipInfo(std::int64_t player);
  void reqCatPlayerItem(std::int64_t owner, const UInt64& guid);
  void reqCatPlayerPet(std::int64_t owner, const UInt64& dbid);
  void reqCatPlayerPartner(std::int64_t player, int partner);

  void onCatPlayerItemAckG2C(const CatPlayerItemAckG2C& msg);
  void onCatPlayerPetAckG2C(const CatPlayerPetAckG2C& msg);
  void onCatPlayerItemNtfG2C(const CatPlayerItemNtfG2C& msg);
  void onCatPlayerBaseInfoAckG2C(const CatPlayerBaseInfoAckG2C& msg);
  void onCatPlayerEquipInfoAckG2C(const CatPlayerEquipInfoAckG2C& msg);
  void onCatPlayerBaseInfoAckM2C(const CatPlayerBaseInfoAckM2C& msg);
  void onCatPlayerPartnerAckG2C(const CatPlayerPartnerAckG2C& msg);

  // The last answers, for the windows that show them. Of the first, which two servers send, only its content.
  PlayerBaseInfo msgCatPlayerBaseInfo = noRecord;
  CatPlayerEquipInfoAckG2C msgCatPlayerEquipInfo = noRecord;

 private:
  void _walkTo(const LinkAddress& link);
  void _watch(const PlayerBaseInfo& player);

  // The line of the last map link that was touched.
  std::optional<int> _mapFindLineid, _mapFindMapid, _mapFindServerid;
  double _waitsForLinesUntil = 0;
  int _mapOfLines = 0;  // where they were asked for
};

}  // namespace zq
