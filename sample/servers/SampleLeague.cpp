/*
 * Keeps one league in memory and tells the client how the role stands in it. The constructor fills
 * `state` with the league's data and buildings and `_members` with its people. join() and leave()
 * change the role's position, and that position alone decides whether it is a member. Changes go
 * out as small notices: a member's record, the role's title, its contribution, or the league's
 * data through refresh(). The member count in `state` has to follow `_members` whenever somebody
 * comes or goes.
 */
#include "sample/servers/SampleLeague.h"

#include "core/ZQConstants.h"
#include "network/protocol.enums.h"
#include "protocol/login_protocol.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePurse.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

using Position = ELeaguePosition;
constexpr int kDay = ZQConstants::OneDaySceond;

const SampleFeature::Entry entry = SampleFeature::enter<SampleLeague>("league");

Int64 secondsAgo(int seconds) {
  return Int64(static_cast<std::int64_t>(SampleServer::Instance().now()) - seconds);
}

LeagueMemberData makeMember(std::int64_t id, const std::string& name, int position, int level, int profession,
                            int sex, int contribution) {
  LeagueMemberData member;
  member.set_playerid(Int64(id));
  member.set_name(name);
  member.set_position(position);
  member.set_level(level);
  member.set_profession(profession);
  member.set_sex(sex);
  member.set_offertotal(contribution);
  // Everyone starts online; the constructor changes this for the one who is away.
  member.set_online(1);
  return member;
}

}  // namespace

SampleLeague::SampleLeague() {
  LeagueData data = state.mutable_data();
  data.set_leagueid(kLeagueID);
  data.set_leaguename("Reeds");
  data.set_leaderid(Int64(kAlder));
  data.set_leadername("Alder");
  data.set_level(1);
  data.set_assets(Int64(12000));
  data.set_birthday(secondsAgo(10 * kDay));
  data.set_healthdegree(85);
  // Must equal the number of members listed below. Later changes take it from the size of the
  // list.
  data.set_memnum(4);
  data.set_memtotal(30);
  data.set_studenttotal(10);
  data.set_studentslevel(18);
  data.set_credits(640);
  data.set_declaration("We bend and never break.");
  for (const int id :
       {ELeagueBuildingType::eLeagueBuilding_Hall, ELeagueBuildingType::eLeagueBuilding_Store}) {
    LeagueBuilding building = state.add_buildings();
    building.set_buildingid(id);
    building.set_buildinglevel(1);
    // These two buildings stand on the spots whose numbers equal their ids.
    building.set_position(id);
  }
  _members = {makeMember(kAlder, "Alder", Position::ELeaguePosition_Leader, 42, 4, 0, 900),
              makeMember(SampleWorld::kLinnet, "Linnet", Position::ELeaguePosition_Officer, 12, 1, 1, 350),
              makeMember(SampleWorld::kRook, "Rook", Position::ELeaguePosition_People, 12, 3, 0, 80),
              makeMember(kTansy, "Tansy", Position::ELeaguePosition_People, 55, 2, 1, 1200)};
  // Relies on Tansy being the last in the list above.
  _members.back().set_online(0);
  _members.back().set_offline(secondsAgo(2 * kDay));
}

void SampleLeague::serve() {
  serveJoining();
  serveMembers();
  serveSettings();
  serveWelfare();
  on([this](const LeagueDataReqC2G&) { send(state); });
  on([this](const LeagueMemberReqC2G&) { sendMembers(); });
  on([this](const LeagueGotoLeagueMapReqC2G& req) {
    // A member is sent to the city's map without an answer from here; only the refusal is
    // acknowledged.
    if (isMember()) return SampleWorld::Instance().changeMap(kCity, 0, req.iskeepfind() == 1);
    LeagueGotoLeagueMapAckM2C ack;
    ack.set_errorcode(SampleItems::kRefused);
    send(ack);
  });
}

void SampleLeague::addLines(Terminal& terminal) {
  addOfficeLines(terminal);
  addQuizLines(terminal);
  terminal.add("league [POSITION]", "you are in the league: 1 its leader, 3 an officer, 8 a member",
               [this](std::optional<int> given) {
                 // Without a number the role becomes an ordinary member. The range runs from the
                 // leader up to, but not including, ELeaguePosition_Max.
                 const int position = given.value_or(Position::ELeaguePosition_People);
                 if (position < Position::ELeaguePosition_Leader || position >= Position::ELeaguePosition_Max)
                   return refuse("there is no such position");
                 join(position);
                 return true;
               });
}

void SampleLeague::fillRole(RoleData& data) {
  // Set before the membership test, because the contribution belongs to the role and leave()
  // doesn't clear it.
  data.set_leagueoffer(_offer);
  if (!isMember()) return;
  data.set_leaguestate(ELeagueStatusType::ELeagueStatus_In);
  describeTitle(data.mutable_leaguetitle());
}

void SampleLeague::onEnterWorld() {
  if (!isMember()) return;
  LeagueDonateTimeResG2C donations;
  donations.set_donatetimes(_donations);
  send(donations);
}

bool SampleLeague::onGive(int item, std::int64_t count, int) {
  // Contribution is kept here as a number. For any other item, false says that this feature didn't
  // take it.
  if (item != ZQConstants::LeagueOfferItemID) return false;
  addOffer(static_cast<int>(count));
  return true;
}

void SampleLeague::join(int position, bool welcome) {
  // Stores the new position in either case and branches on the old one: 0 was an outsider, who is
  // added below, while a member only has the record changed and must not be listed twice.
  if (std::exchange(_position, position) != 0) {
    LeagueMemberData me = find(role().id);
    // This needs find() to hand out the record kept in `_members`; with a copy the list would keep
    // the old position.
    me.set_position(position);
    report(me);
    return sendTitle();
  }
  // The contribution gathered before joining, or in an earlier membership, goes into the new
  // record.
  _members.push_back(
      makeMember(role().id, role().name, position, role().level, role().profession, role().sex, _offer));
  state.mutable_data().set_memnum(static_cast<int>(_members.size()));
  LeagueStatusNtfG2C status;
  status.set_leagueid(kLeagueID);
  status.set_status(ELeagueStatusType::ELeagueStatus_In);
  if (welcome) status.set_leaguename(state.data().leaguename());
  send(status);
  sendTitle();
}

void SampleLeague::leave() {
  remove(role().id);
  // Must be cleared before sendTitle(), which asks isMember() and then sends a notice without a
  // title.
  _position = 0;
  LeagueStatusNtfG2C status;
  status.set_status(ELeagueStatusType::ELeagueStatus_Null);
  send(status);
  sendTitle();
}

void SampleLeague::admitPipit() {
  _members.push_back(makeMember(kPipit, "Pipit", Position::ELeaguePosition_Student, 19, 4, 1, 0));
  state.mutable_data().set_memnum(static_cast<int>(_members.size()));
  report(_members.back());
  refresh();
}

bool SampleLeague::payLockGold(int amount) {
  // The exchange comes first so that the payment can draw on what it brings in. Only the payment
  // decides the result.
  exchangeUpTo(amount);
  return role().pay({{ZQConstants::LockGoldItemID, amount}});
}

// A negative change is a spending: it lowers the role's balance but not the total in the member's
// record. From 100 and 100, a change of -30 leaves 70 to spend and a total of 100. An outsider has
// a balance but no record, so the second step is skipped.
void SampleLeague::addOffer(int change) {
  _offer += change;
  LeagueOfferG2C ntf;
  ntf.set_offer(_offer);
  send(ntf);
  if (LeagueMemberData me = find(role().id); me && change > 0) {
    me.set_offertotal(me.offertotal() + change);
    report(me);
  }
}

void SampleLeague::refresh() {
  LeagueRefreshNtfG2C ntf;
  // Data and buildings are copied into the notice, so that it doesn't share records with `state`.
  ntf.mutable_data().copy(state.data());
  for (const LeagueBuilding& building : state.buildings()) ntf.add_buildings().copy(building);
  send(ntf);
}

void SampleLeague::sendMembers() {
  LeagueMemberAckG2C ack;
  for (const LeagueMemberData& member : _members) ack.add_members().copy(member);
  send(ack);
}

void SampleLeague::sendTitle() {
  LeagueTitleChangeNtfG2C ntf;
  ntf.set_playerid(Int64(role().id));
  if (isMember()) describeTitle(ntf.mutable_title());
  send(ntf);
}

// Writes into the title it is handed, which lets the role's data and the title notice describe the
// league in the same way.
void SampleLeague::describeTitle(LeagueTitle title) const {
  title.set_leagueid(kLeagueID);
  title.set_leaguename(state.data().leaguename());
  title.set_position(_position);
}

LeagueMemberData SampleLeague::find(std::int64_t player) const {
  for (const LeagueMemberData& member : _members)
    if (member.playerid().value() == player) return member;
  return noRecord;
}

void SampleLeague::report(const LeagueMemberData& member) {
  LeagueMemberChangeNtfG2C ntf;
  ntf.add_changemembers().copy(member);
  send(ntf);
}

void SampleLeague::remove(std::int64_t player) {
  std::erase(_members, find(player));
  state.mutable_data().set_memnum(static_cast<int>(_members.size()));
  // When the role itself goes, leave() sends the status and the title instead. For others the
  // client is told the id, then the league's data with the new member count.
  if (player == role().id) return;
  LeagueMemberChangeNtfG2C ntf;
  ntf.add_removemembers(Int64(player));
  send(ntf);
  refresh();
}

}  // namespace zq
