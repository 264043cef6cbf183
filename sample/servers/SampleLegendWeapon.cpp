// The legend weapon. The pieces' tasks count as done, so the role's level alone decides.
#include "equip/ZQCsvLegendweapon.h"
#include "network/protocol.enums.h"
#include "protocol/common_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {
namespace {

constexpr int kRefused = -1;

class SampleLegendWeapon final : public SampleFeature, public Singleton<SampleLegendWeapon> {
 public:
  void serve() override {
    on([this](const LeagueWeaponInfoReqC2G&) { sendInfo(); });
    on([this](const LeagueWeaponActiveReqC2G& req) { claim(req.activeid()); });
  }
  void onEnterWorld() override { sendInfo(); }

 private:
  void sendInfo() const {
    LeagueWeaponInfoNtfG2C info;
    for (const auto* piece : ZQCsvLegendweaponManager::Instance().getDatas()) {
      // One number is enough to tell which pieces are active, because claim() only lets them be
      // taken in order.
      if (piece->iID <= _claimed) info.add_activeid(piece->iID);
      info.add_finishtaskid(piece->iTaskID);
    }
    send(info);
  }

  void claim(int id) {
    const auto* piece = ZQCsvLegendweaponManager::Instance().getDataByID(id);
    // Only the next id will do: after piece 2, a request for 2 again or for 4 is refused, and 3
    // needs the level. The table's ids therefore have to run from 1 without gaps, or the pieces
    // past a gap could not be reached.
    const bool due = piece && id == _claimed + 1 && role().level >= piece->iLevel;
    if (due) {
      _claimed = id;
      role().give(piece->iItem, piece->iNum);
    }
    LeagueWeaponActiveAckG2C ack;
    ack.set_result(due ? ESysErrorType::ESuccess : kRefused);
    ack.set_activeid(id);
    send(ack);
  }

  int _claimed = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleLegendWeapon>("legendweapon");

}  // namespace
}  // namespace zq
