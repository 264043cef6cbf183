/*
 * Breaks bag items down into material and parts, and spends the material on timed projects whose
 * products are collected later. The handlers work through decompose, fill and collect, then answer
 * with the state those left behind. Decomposing raises material and filling lowers it. A running
 * slot is just an end time in _ends, so no timer is needed: collect and stateOf compare it with
 * the clock when asked.
 */
#include "sample/servers/SampleRecycle.h"

#include "headless/HeadlessHost.h"
#include "item/ZQCsvItem.h"
#include "item/ZQCsvRecycle.h"
#include "item/ZQRecycle.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "sample/servers/SampleItems.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleRecycle>("recycle");

double now() { return HeadlessHost::Instance().getTime(); }
const std::vector<const ZQCsvRecycle*>& projects() { return ZQCsvRecycleManager::Instance().getDatas(); }
int codeOf(bool done) { return done ? ESysErrorType::ESuccess : SampleItems::kRefused; }

}  // namespace

void SampleRecycle::serve() {
  on([this](const DecomposeItemReqC2G& req) {
    decompose(req.guid(), req.count());
    tellDailyUse();
    send(DecomposeItemAckG2C());
  });
  on([this](const DecomposeItemListReqC2G& req) {
    for (const Int64& guid : req.itemlist()) decompose(guid, role().find(guid).itemnum());
    tellDailyUse();
    send(DecomposeItemListAckG2C());
  });
  on([this](const SetAutoDecomposeItemReqC2G& req) {
    _auto = req.value() > 0;
    SetAutoDecomposeItemAckG2C ack;
    ack.set_value(req.value());
    send(ack);
  });
  serveProjects();
}

void SampleRecycle::onEnterWorld() {
  tellDailyUse();
  if (!_auto) return;
  RoleSettingsNtfG2C ntf;
  RoleSettingsData setting = ntf.add_settingsinfo();
  setting.set_type(ERoleSettings::eRoleSettings_AutoDecompose);
  setting.set_value(1);
  send(ntf);
}

// The item row is looked up first, since a stack that runs out leaves the bag. takeFrom stands
// last in the condition because it changes the bag, so an unfit item is refused before anything is
// taken. Three pieces with an iRecycleNum of 4 add 12 to material.
void SampleRecycle::decompose(const UInt64& guid, int count) {
  const ZQCsvItem* item = ZQCsvItemManager::Instance().getDataByItemID(role().find(guid).itemid());
  if (!item || (!item->bCanRecycle && !item->bCanResolve) || !role().takeFrom(guid, count)) return;
  material += item->iRecycleNum * count;
  if (item->strType == "equip") ++_piecesToday[item->iQuality];
  for (const SampleCost& part : SampleItems::partsOf(item->iItemID, count))
    role().give(part.item, part.count);
}

void SampleRecycle::tellDailyUse() {
  RoleDecomposeDailyLimitNtfG2C ntf;
  for (const auto& [quality, pieces] : _piecesToday) {
    DecomposeLimitData limit = ntf.add_decomposelimitinfo();
    limit.set_quality(quality);
    limit.set_usedcount(pieces);
  }
  send(ntf);
}

template <class Ack>
void SampleRecycle::sendWithProjects(Ack ack) {
  for (const ZQCsvRecycle* project : projects()) ack.add_recycleitemlist(stateOf(project->iID));
  send(ack);
}

void SampleRecycle::serveProjects() {
  on([this](const GetRecycleItemListReqC2G&) {
    GetRecycleItemListAckG2C ack;
    ack.set_recyclenum(material);
    sendWithProjects(ack);
  });
  on([this](const RecycleItemChangeReqC2G& req) {
    RecycleItemChangeAckG2C ack;
    ack.set_errorcode(codeOf(fill(req.recycleid())));
    ack.set_leftrecyclenum(material);
    ack.set_recycle(stateOf(req.recycleid()));
    send(ack);
  });
  on([this](const RecycleChangeOnceReqC2G&) {
    // Projects early in the table get the material first. With 250 material, a cost of 100 and two
    // free slots, the first project uses 200 and leaves 50 to the rest.
    for (const ZQCsvRecycle* project : projects())
      while (fill(project->iID)) continue;
    RecycleChangeOnceAckG2C ack;
    ack.set_leftrecyclenum(material);
    sendWithProjects(ack);
  });
  on([this](const RecycleGainReqC2G& req) {
    RecycleGainAckG2C ack;
    ack.set_errorcode(codeOf(collect(req.recycleid())));
    ack.set_recycle(stateOf(req.recycleid()));
    send(ack);
  });
  on([this](const RecycleGainOnceReqC2G&) {
    for (const ZQCsvRecycle* project : projects())
      while (collect(project->iID)) continue;
    sendWithProjects(RecycleGainOnceAckG2C());
  });
}

bool SampleRecycle::fill(int id) {
  const ZQCsvRecycle* project = ZQCsvRecycleManager::Instance().getDataByID(id);
  if (!project || material < project->iCost || std::ssize(_ends[id]) >= ZQRecycle::kSlots) return false;
  material -= project->iCost;
  // All slots of a project run for the same iTime, so appending keeps the earliest end in front,
  // where collect looks.
  _ends[id].push_back(now() + project->iTime);
  return true;
}

// Hands over one product per call. Room is checked before the slot is erased, so with a full bag
// the product stays and can be collected later.
bool SampleRecycle::collect(int id) {
  const ZQCsvRecycle* project = ZQCsvRecycleManager::Instance().getDataByID(id);
  std::vector<double>& ends = _ends[id];
  if (!project || ends.empty() || ends.front() > now() || !SampleItems::Instance().hasRoomFor(project->iItem))
    return false;
  ends.erase(ends.begin());
  role().give(project->iItem, 1);
  return true;
}

// Seconds left are rounded up, 2.3 to 3 and 0.2 to 1, so a slot shows 0 only once collect would
// find it due.
RecycleItemData SampleRecycle::stateOf(int project) {
  RecycleItemData state;
  state.set_recycleid(project);
  for (const double end : _ends[project])
    state.add_timelist(static_cast<int>(std::ceil(std::max(0.0, end - now()))));
  return state;
}

}  // namespace zq
