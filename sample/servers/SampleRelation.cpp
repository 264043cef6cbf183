/*
 * Plays the other players' side of friendship, the black list, gifts, inspection and the head
 * photo. Requests from the client and lines typed at the terminal both end in relate, which stores
 * the relation and tells the client of it. _relations therefore holds what the client has been
 * told, and it is sent again as a list on each entry into the world. Gifts are paid from the
 * shared role and can raise the degree of a stored friendship.
 */
#include "sample/servers/SampleRelation.h"

#include "core/ZQConfig.h"
#include "network/protocol.enums.h"
#include "protocol/friendspace_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/sdk_protocol.h"
#include "relation/ZQCsvGift.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleRelation>("relation");

constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
constexpr int kFriend = ERelationType::eRelationFriend;
constexpr int kNotEnough = 1, kPetalsEffect = 19002;

bool isKnown(const Int64& player) { return player.value() == kLinnet || player.value() == kRook; }

}  // namespace

std::optional<std::int64_t> SampleRelation::playerNamed(const std::string& name) {
  for (const std::int64_t player : {kLinnet, kRook})
    if (name == nameOf(player)) return player;
  refuse("only Linnet and Rook are about");
  return std::nullopt;
}

void SampleRelation::serve() {
  serveFriends();
  serveGifts();
  serveInspection();
  servePhoto();
}

void SampleRelation::addLines(Terminal& terminal) {
  terminal.add("befriend", "Linnet becomes your friend", [this] { relate(kLinnet, kFriend); });
  // Only asks: the friendship begins when the client's answer reaches the AnswerAddFriendReqC2G
  // handler. The returned bool tells the terminal whether the name was known.
  terminal.add("friendrequest NAME", "Linnet or Rook asks to be your friend", [](const std::string& name) {
    const auto player = playerNamed(name);
    if (player) send(describe(RequestAddFriendNtfG2C(), *player));
    return player.has_value();
  });
}

void SampleRelation::fillRole(RoleData& data) { data.set_generous(_generous); }

void SampleRelation::onEnterWorld() {
  if (_relations.empty()) return;
  RelationListNtfG2C ntf;
  for (const auto& [player, relation] : _relations) ntf.add_relationlist(relation);
  send(ntf);
}

// Replaces whatever was stored for the player. Putting a friend on the black list thus ends the
// friendship, and a call without a degree sets it back to 0.
void SampleRelation::relate(std::int64_t player, int relation, int degree) {
  RelationData data = _relations[player] = describe(RelationData(), player);
  data.set_relation(relation);
  data.set_frienddegree(degree);
  data.set_online(true);
  RefreshRelationDataNtfG2C ntf;
  ntf.set_relation(data);
  send(ntf);
}

void SampleRelation::serveFriends() {
  // Linnet likes everybody; Rook never answers.
  on([this](const AddFriendReqC2G& req) {
    if (req.playerid().value() != kLinnet) return;
    relate(kLinnet, kFriend);
    send(AddFriendAckG2C());
  });
  on([this](const AnswerAddFriendReqC2G& req) {
    if (isKnown(req.playerid()) && req.result() == EAnswerAddFriend::eAnswerAddFriend_Success)
      relate(req.playerid().value(), kFriend);
  });
  on([this](const AddBlackReqC2G& req) {
    if (!isKnown(req.playerid())) return;
    relate(req.playerid().value(), ERelationType::eRelationBlackList);
    send(AddBlackAckG2C());
  });
  // Serves both lists, as a player has one entry whichever list it stands for. Erasing a player
  // without an entry does nothing, and the answer goes out all the same.
  const auto part = [this](auto ack, const Int64& player) {
    _relations.erase(player.value());
    ack.set_playerid(player);
    send(ack);
  };
  on([part](const DeleteFriendReqC2G& req) { part(DeleteFriendAckG2C(), req.playerid()); });
  on([part](const DeleteBlackReqC2G& req) { part(DeleteBlackAckG2C(), req.playerid()); });
  on([](const FindFriendReqC2G& req) {
    FindFriendAckG2C ack;
    for (const std::int64_t player : {kLinnet, kRook})
      if (nameOf(player).find(req.name()) != std::string::npos) describe(ack.add_friend_(), player);
    send(ack);
  });
}

void SampleRelation::serveGifts() {
  on([this](const GiftReqC2G& req) {
    // Only the first gift of a request counts. An empty request becomes a default record, which
    // has to pass the same checks below.
    const GiftData gift = req.gifts().empty() ? GiftData() : req.gifts()[0];
    const auto* row = ZQCsvGiftManager::Instance().getDataByID(gift.id());
    GiftAckG2C ack;
    if (!row || !role().pay({{gift.id(), gift.num()}}, EItemChange::EItemChange_Gift)) {
      ack.set_result(kNotEnough);
      return send(ack);
    }
    const std::int64_t receiver = req.targetid().value();
    ack.add_gifts(gift);
    ack.set_targetname(nameOf(receiver));
    send(ack);
    // The degree grows only for a stored friend; a gift alone makes no friendship. At degree 10,
    // three gifts with an iFriendliness of 5 lead to 25. The old degree is read before relate
    // replaces the entry.
    if (const auto at = _relations.find(receiver); at != _relations.end() && at->second.relation() == kFriend)
      relate(receiver, kFriend, at->second.frienddegree() + row->iFriendliness * gift.num());
    GenerousNtfG2C generous;
    // Sends the new total rather than the gain, whoever received the gift.
    generous.set_value(_generous += row->iPopularity * gift.num());
    send(generous);
    ShowEffectNtfG2C effect;
    effect.set_id(kPetalsEffect);
    send(effect);
    send(GiftAckM2C());
  });
}

// Linnet has a league, a sword and a fox; Rook has nothing.
void SampleRelation::serveInspection() {
  on([](const CatPlayerBaseInfoReqC2G& req) {
    CatPlayerBaseInfoAckG2C ack;
    PlayerBaseInfo info = describe(ack.mutable_baseinfo(), req.playerid().value());
    const bool linnet = req.playerid().value() == kLinnet;
    info.set_fightpower(linnet ? 2400 : 310);
    if (linnet) {
      info.set_leaguename("Reed Wardens");
      info.mutable_pet().set_petid(1);
    }
    send(ack);
  });
  on([](const CatPlayerEquipInfoReqC2G& req) {
    CatPlayerEquipInfoAckG2C ack;
    if (req.playerid().value() == kLinnet) {
      // The stack gets a fresh guid but is never put into the role's bag, so looking at Linnet
      // gives the role nothing.
      ack.mutable_equip().add_EquipItems(role().newStack(10002, 1));
      WatchedPart weapon = ack.mutable_parts().add_PartData();
      weapon.set_PartType(1);
      weapon.set_Strengthen(7);
    }
    send(ack);
  });
}

void SampleRelation::servePhoto() {
  on([this](const HeadPicUploadPolicyReqC2G& req) {
    // Asking for the policy already counts as having a photo. From then on the path is the storage
    // address, the role's id and a fixed ending that repeats the time sent here: role 1000 gets
    // 1000_1_1700.
    _hasPhoto = true;
    HeadPicUploadPolicyAckA2C ack;
    ack.set_index(req.index());
    ack.set_time(Int64(1700));
    ack.set_policy("may-upload");
    send(ack);
  });
  on([this](const HeadPicReqC2G&) {
    HeadPicAckG2C ack;
    if (_hasPhoto)
      ack.set_headpath(ZQConfig::Instance().getString("PhotoStorageUrl") + std::to_string(role().id) +
                       "_1_1700");
    send(ack);
  });
}

}  // namespace zq
