// Breeding, alone or with a teammate whom the terminal plays. The parents stay; their young is of the second
// generation and has the fewest stars that it could.
#include "network/protocol.enums.h"
#include "pet/PetConstant.h"
#include "pet/ZQCsvPet.h"
#include "protocol/other_protocol.h"
#include "sample/servers/SamplePets.h"
#include "sample/servers/SampleTasks.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {

constexpr int kBreedingUI = 60, kTeam = 1, kSingle = 2;
constexpr int kMatesStars = 3;
constexpr int kSuccess = EPetBreedResult::ePetBreedResult_Success,
              kFail = EPetBreedResult::ePetBreedResult_Fail;

SamplePets& roster() { return SamplePets::Instance(); }

// The empty check comes first, so the other fields are read from a pet that exists. Young made by
// breed() have seniority 2 and are refused as parents.
int judge(const ClientPetData& pet) {
  if (!pet) return kFail;
  if (pet.position() == EPetPosition::ePetPos_Battle) return EPetBreedResult::ePetBreedResult_InBattle;
  return pet.seniority() == 1 ? kSuccess : EPetBreedResult::ePetBreedResult_WrongSeniority;
}

// Nothing changes until all checks have passed. Parents are judged here even after a lock, as a
// pet may have gone into battle since.
int breed(const ClientPetData& first, const ClientPetData& second) {
  for (const ClientPetData& parent : {first, second})
    if (const int result = judge(parent); result != kSuccess) return result;
  if (first == second) return kFail;
  if (first.petid() != second.petid()) return EPetBreedResult::ePetBreedResult_NotSamePet;
  if (!roster().hasRoom()) return EPetBreedResult::ePetBreedResult_NoRoom;
  // The average, rounded down, plus one, up to the limit: parents with 3 and 4 stars give 7 / 2 =
  // 3, so the young has 4.
  const int stars = std::min((first.star() + second.star()) / 2 + 1, PetConstant::MaxStarNum);
  roster().add(roster().make({.kind = first.petid(), .seniority = 2, .stars = stars}));
  return kSuccess;
}

// Breeding alone takes one request and leaves the state here untouched. With a mate, each side
// locks a pet and commits, and the breeding is tried at the second commit, whichever side gives
// it.
class SamplePetBreeding final : public SampleFeature, public Singleton<SamplePetBreeding> {
 public:
  void serve() override {
    SampleTasks::Instance().options[PetConstant::BirthNPC] = {{1, [this] { offer(false); }},
                                                              {2, [this] { offer(true); }}};
    on([](const SinglePetBreedReqC2G& req) {
      answer(roster().find(req.dbid1()), roster().find(req.dbid2()));
    });
    on([this](const MultiPetBreedLockReqC2G& req) {
      MultiPetBreedLockAckG2C ack;
      ack.set_result(judge(roster().find(req.dbid())));
      ack.set_dbid(req.dbid());
      // Replaces the whole side, so a commit given for another pet doesn't carry over. A refused
      // lock leaves the former one standing.
      if (ack.result() == kSuccess) _own = {roster().find(req.dbid())};
      send(ack);
    });
    on([this](const MultiPetBreedUnlockReqC2G&) {
      _own = {};
      send(MultiPetBreedUnlockAckG2C());
      // The mate agreed to a pet that is now gone, so her commit falls with it; the client hears
      // of that only if there was one.
      if (std::exchange(_mate.committed, false)) send(MultiPetBreedTargetUncommitNtfG2C());
    });
    on([this](const MultiPetBreedCommitReqC2G&) {
      _own.committed = _own.pet && _mate.pet;
      MultiPetBreedCommitAckG2C ack;
      ack.set_result(_own.committed ? kSuccess : kFail);
      ack.set_dbid(_own.pet.dbid());
      send(ack);
      // After the answer, so the client learns of its commit before it gets the result of the
      // breeding.
      breedIfAgreed();
    });
    on([this](const MultiPetBreedUncommitReqC2G&) {
      MultiPetBreedUncommitNtfG2C ntf;
      ntf.set_result(std::exchange(_own.committed, false) ? kSuccess : kFail);
      send(ntf);
    });
    on([this](const MultiPetBreedCancelReqC2G&) { cancel(role().id); });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("breed single|team", "the breeder offers it", [this](std::string mode) {
      if (mode != "single" && mode != "team") return refuse("single or team");
      offer(mode == "team");
      return true;
    });
    terminal.add("mate STEP [KIND]", "Linnet breeds with you: lock, unlock, commit, uncommit or cancel",
                 [this](std::string step, std::optional<int> kind) {
                   return _together ? playMate(step, kind.value_or(1)) : refuse("nobody breeds with you");
                 });
  }

 private:
  struct Side {
    ClientPetData pet = noRecord;
    bool committed = false;
  };

  void offer(bool together) {
    _together = together;
    // What an earlier round left must not count as a lock or a commit in this one.
    _own = _mate = {};
    OpenUINtfG2C ntf;
    ntf.set_id(kBreedingUI);
    ntf.set_param(_together ? kTeam : kSingle);
    send(ntf);
  }

  static void answer(const ClientPetData& first, const ClientPetData& second) {
    PetBreedAckG2C ack;
    ack.set_result(breed(first, second));
    send(ack);
  }

  bool playMate(const std::string& step, int kind) {
    if (step == "lock" && !_mate.pet && ZQCsvPetManager::Instance().getDataByPetID(kind)) {
      // make() doesn't put the pet into the roster, so the mate's parent never becomes one of the
      // player's pets.
      _mate = {roster().make({.kind = kind, .stars = kMatesStars})};
      MultiPetBreedTargetLockNtfG2C ntf;
      ntf.set_petdata(_mate.pet);
      ntf.set_targetname("Linnet");
      send(ntf);
    } else if (step == "unlock" && _mate.pet) {
      _mate = {};
      // The player's commit was for the pet that has just gone.
      _own.committed = false;
      send(MultiPetBreedTargetUnlockNtfG2C());
    } else if (step == "commit" && _mate.pet) {
      _mate.committed = true;
      MultiPetBreedTargetCommitNtfG2C ntf;
      ntf.set_dbid(_mate.pet.dbid());
      send(ntf);
      breedIfAgreed();
    } else if (step == "uncommit" && _mate.committed) {
      _mate.committed = false;
      send(MultiPetBreedTargetUncommitNtfG2C());
    } else if (step == "cancel") {
      cancel(SampleWorld::kLinnet);
    } else {
      return refuse("she can't do that now");
    }
    return true;
  }

  // Both sides are emptied whatever the result, so a refused breeding needs new locks, but the
  // offer itself stays open.
  void breedIfAgreed() {
    if (!_own.committed || !_mate.committed) return;
    answer(_own.pet, _mate.pet);
    _own = _mate = {};
  }

  void cancel(std::int64_t player) {
    // Clearing the flag makes a cancel count once per offer; a later one sends nothing.
    if (!std::exchange(_together, false)) return;
    MultiPetBreedCancelNtfG2C ntf;
    ntf.set_playerid(Int64(player));
    send(ntf);
  }

  bool _together = false;
  Side _own, _mate;
};

const SampleFeature::Entry entry = SampleFeature::enter<SamplePetBreeding>("pet breeding");

}  // namespace
}  // namespace zq
