// What each kind of result does. They come from a dungeon's flow, from timed task plays and from the server,
// on any map.
#include <algorithm>
#include <array>

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "ectype/EctypeResult.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQEctypeCondition.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/ectype.enums.h"
#include "ectype/uibossinfo.h"
#include "ectype/uiectypeblack.h"
#include "task/ZQNoviceManager.h"
#include "task/ZQTaskPlay.h"
#include "task/uitaskarea.h"
#include "task/uitaskfullscreendialog.h"
#include "task/uitaskinteract.h"
#include "ui/UIManager.h"
#include "ui/uinotification.h"
#include "world/ZQCameraManager.h"
#include "world/ZQCutSceneManager.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"

namespace zq {
namespace {

using Run = EEctypeConstants;
using P = const EctypeResult&;

// The server may send any count, and no phone shows a larger crowd.
constexpr int kMostMonsters = 500;

// kHandlers is built at compile time and can't hold a singleton. These look it up when a handler
// runs.
ZQEctypeManager& dungeon() { return ZQEctypeManager::Instance(); }
ZQSceneManager& scene() { return ZQSceneManager::Instance(); }
ZQCameraManager& camera() { return ZQCameraManager::Instance(); }
ZQVoxelManager& voxels() { return ZQVoxelManager::Instance(); }

// Keeps a count between 0 and kMostMonsters: -3 becomes 0 and 800 becomes 500. Both the adding and
// the counting in monstersAddedBy go through here, so the two agree.
int countAt(const EctypeParameters& p, int n) { return std::clamp(p.whole(n), 0, kMostMonsters); }

// Parameters 3, 4 and 5 are lists themselves, each with a monster first and its count second. The
// limit holds for each group alone, so the three together may reach 1500.
std::array<ZQEctypeManager::MonsterGroup, 3> groupsOf(P p) {
  const auto group = [&](int n) {
    const EctypeParameters parts = p.parts(n);
    return ZQEctypeManager::MonsterGroup{parts.whole(1), countAt(parts, 2)};
  };
  return {group(3), group(4), group(5)};
}

// Parameters 1 to 3 mean the same for each kind that adds a single monster. What lies behind them
// differs, so the handler reads it and passes it in. An empty direction says that the table names
// none, which is not the same as a direction of 0.
void addMonster(P p, std::optional<double> direction, int rate = 0, bool noAI = false) {
  dungeon().addMonster(p.whole(1), p.number(2), p.number(3), direction, rate, noAI);
}

// The count is parameter 6, and monstersAddedBy reads it from the same place, so a change of the
// order has to be made in both. The direction comes from the handler, because only one of the two
// kinds has it as parameter 7.
void addRound(P p, std::optional<double> direction) {
  dungeon().addMonsterRound(p.whole(1), p.number(2), p.number(3), p.number(4), p.whole(5), countAt(p, 6),
                            direction);
}

// Here the centre is a list inside parameter 1, unlike in addRound, where its numbers are
// parameters of their own. That leaves parameter 2 for the next number and 3 to 5 for the groups.
void addRandomRound(P p) {
  const EctypeParameters centre = p.parts(1);
  dungeon().addMonsterRandomRound(centre.number(1), centre.number(2), p.number(2), groupsOf(p));
}

// Tells how many monsters a result will add, without adding them. praseRunScriptEX sums this up
// while the script is parsed. A new kind that adds monsters needs a case here too, or it counts as
// 0 and _nAddMonsterCount comes out too low.
int monstersAddedBy(int kind, P p) {
  switch (kind) {
    case Run::RUN_ECTYPE_ADDMONSTER:
    case Run::RUN_ECTYPE_ADDMONSTER_DIR:
    case Run::RUN_ECTYPE_ADDMONSTER_LEVEL:
    case Run::RUN_ECTYPE_ADDMONSTER_DIR_NOAI:
      return 1;
    case Run::RUN_ECTYPE_ADDMONSTER_ROUND:
    case Run::RUN_ECTYPE_ADDMONSTER_ROUND_RNDDIR:
      return countAt(p, 6);
    // Each group is already limited: counts of 4, 3 and 900 give 4 + 3 + 500 = 507.
    case Run::RUN_ECTYPE_ADDMONSTER_RND_ROUND: {
      const auto [a, b, c] = groupsOf(p);
      return a.count + b.count + c.count;
    }
  }
  return 0;
}

// Gives kinds without an effect a handler of their own, so that praseRunScriptEX finds them and
// builds a result as for the others.
void nothing(P) {}

// Ties each kind of result to the code that carries it out. Parameters are numbered from 1. A
// handler runs when runResult is called, not when the script is parsed, and it gets the whole
// result, so it can also read the flow and the dungeon that were stored with it. The lambdas must
// capture nothing, or the table could not be constexpr. The search takes the first match, so a
// second entry for the same kind would have no effect.
constexpr struct Entry {
  int kind;
  EctypeResult::Handler handler;
} kHandlers[] = {
    // ---- texts, timers and variables
    {Run::RUN_ADD_TEXT, [](P p) { uinotification::Instance().addText(p.text(1)); }},
    {Run::RUN_ADD_TEXT_WITH_VAL, [](P p) { dungeon().addSystemTextWithVal(p.text(1), p.text(2)); }},
    {Run::RUN_ADD_TIMER, [](P p) { dungeon().addTimer(p.text(1)); }},
    {Run::RUN_SET_DELAY, [](P) { dungeon().addTimer(ZQEctypeCondition::kDelayTimer); }},
    {Run::RUN_ECTYPE_VAL_SET, [](P p) { dungeon().setVar(p.text(1), p.number(2)); }},
    {Run::RUN_ECTYPE_VAL_ADD, [](P p) { dungeon().addVar(p.text(1), p.number(2)); }},

    // ---- progress and the end
    {Run::RUN_SET_STAR1_FINISH, [](P) { dungeon().setStat(Run::STAT_STAR1_FINISH, 1); }},
    {Run::RUN_SET_STAR2_FINISH, [](P) { dungeon().setStat(Run::STAT_STAR2_FINISH, 1); }},
    {Run::RUN_SET_STAR3_FINISH, [](P) { dungeon().setStat(Run::STAT_STAR3_FINISH, 1); }},
    {Run::RUN_SEND_SERVERLOG,
     [](P p) { ZQActorEctype::Instance().reqSingleEctypeOfflinePoint(p.whole(1), p.dungeon); }},
    {Run::RUN_SET_FINISH, [](P) { dungeon().finish(); }},
    {Run::RUN_FINISH_WITHOUT_UI, [](P) { dungeon().finishWithoutUI(); }},
    {Run::RUN_FINISH_CHANGE_MAP, [](P p) { dungeon().finishAndChangeMap(p.whole(1)); }},
    {Run::RUN_FINISH_CHANGE_ECTYPE, [](P p) { dungeon().finishAndChangeEctype(p.whole(1)); }},

    // ---- monsters and NPCs
    {Run::RUN_ECTYPE_ADDMONSTER, [](P p) { addMonster(p, std::nullopt); }},
    {Run::RUN_ECTYPE_ADDMONSTER_DIR, [](P p) { addMonster(p, p.number(4)); }},
    {Run::RUN_ECTYPE_ADDMONSTER_LEVEL, [](P p) { addMonster(p, p.number(4), p.whole(5)); }},
    {Run::RUN_ECTYPE_ADDMONSTER_DIR_NOAI, [](P p) { addMonster(p, p.number(4), 0, true); }},
    {Run::RUN_ECTYPE_ADDMONSTER_RND_ROUND, addRandomRound},
    {Run::RUN_ECTYPE_ADDMONSTER_ROUND, [](P p) { addRound(p, p.number(7)); }},
    {Run::RUN_ECTYPE_ADDMONSTER_ROUND_RNDDIR, [](P p) { addRound(p, std::nullopt); }},
    {Run::RUN_ECTYPE_KILLMONSTER, [](P) { dungeon().killMonster(); }},
    {Run::RUN_ECTYPE_KILLMONSTER_ID, [](P p) { dungeon().killMonsterByID(p.whole(1)); }},
    {Run::RUN_ECTYPE_REMOVEMONSTER_ID, [](P p) { dungeon().removeMonster(p.whole(1)); }},
    {Run::RUN_SET_MONSTER_MOVE, [](P p) { dungeon().monsterMove(p.whole(1), p.number(2), p.number(3)); }},
    {Run::RUN_PLAY_MONSTER_JUMP,
     [](P p) { dungeon().playMonsterJump(p.whole(1), p.number(2), p.number(3)); }},
    {Run::RUN_SET_MONSTER_LOOKPLAYER, [](P p) { dungeon().monsterLookPlayer(p.whole(1)); }},
    {Run::RUN_PLAY_MONSTER_SKILL, [](P p) { dungeon().playMonsterSkill(p.whole(1), p.whole(2), 0, 0); }},
    {Run::RUN_PLAY_MONSTER_SKILL_POS,
     [](P p) { dungeon().playMonsterSkill(p.whole(1), p.whole(2), p.number(3), p.number(4)); }},
    {Run::RUN_PLAY_MONSTER_SPEAK, [](P p) { dungeon().playMonsterSpeak(p.whole(1), p.whole(2)); }},
    {Run::RUN_PLAY_MONSTER_BEHAVIOR, [](P p) { dungeon().playMonsterBehavior(p.whole(1), p.whole(2)); }},
    {Run::RUN_ECTYPE_SET_AIWORK, [](P p) { dungeon().setMonsterAI(p.whole(1), p.flag(2)); }},
    {Run::RUN_SET_MONSTER_TYPE, [](P p) { dungeon().setMonsterType(p.whole(1), p.whole(2)); }},
    {Run::RUN_SET_MONSTER_IDLEANIM2, [](P p) { dungeon().setMonsterIdleAnim2(p.whole(1), p.flag(2)); }},
    {Run::RUN_ADD_NPC, [](P p) { ZQActorManager::Instance().addNpc(p.whole(1)); }},
    {Run::RUN_REMOVE_NPC, [](P p) { dungeon().removeNpc(p.whole(1)); }},

    // ---- the player and the companions
    {Run::RUN_STOP_MAIN_SKILL, [](P) { player().stopSkillAction(); }},
    {Run::RUN_PLAY_ROLE_SKILL, [](P p) { dungeon().playRoleSkill(p.whole(1)); }},
    {Run::RUN_ADD_MAIN_BUFF, [](P p) { player().addBuff(p.whole(1), p.whole(2)); }},
    {Run::RUN_REMOVE_ROLE_BUFF, [](P p) { dungeon().removeActorBuff(p.whole(1)); }},
    {Run::RUN_SET_RAGE, [](P p) { player().setRage(p.number(1)); }},
    {Run::RUN_SET_PLAYER_POS, [](P p) { player().setFocusPos(p.number(1), p.number(2)); }},
    {Run::RUN_SET_PLAYER_MOVE, [](P p) { player().findCurrentMap(p.number(1), p.number(2)); }},
    {Run::RUN_PLAYER_SPECIAL_MOVE,
     [](P p) {
       player().pushSpecialMove(p.whole(1), p.number(2), p.number(3), p.number(4), p.number(5), p.number(6));
     }},
    {Run::RUN_PLAY_PLAYER_EFFECT, [](P p) { dungeon().playPlayerEffect(p.whole(1)); }},
    {Run::RUN_SET_ACTORMAIN_HEAD, [](P p) { dungeon().setActorMainHead(p.flag(1)); }},
    {Run::RUN_SET_AUTOFIGHT, [](P) { dungeon().setAutoFightStart(); }},
    {Run::RUN_SET_AUTOFIGHT_PAUSE, [](P p) { dungeon().setAutoFightPause(p.flag(1)); }},
    {Run::RUN_SET_PETROBOT_AIWORK, [](P p) { dungeon().setPetPartnerAIWork(p.flag(1)); }},
    {Run::RUN_SET_PETROBOT_TRANSPORT, [](P) { dungeon().setPetPartnerTransport(); }},

    // ---- the camera and cut scenes
    {Run::RUN_PLAY_CAM_ANIM, [](P p) { camera().playAnimation(p.text(1), p.flag(2)); }},
    {Run::RUN_STOP_CAM_ANIM, [](P) { camera().stopAnimation(); }},
    {Run::RUN_SET_CAM_FIXED,
     [](P p) {
       camera().setFixedCamera(p.number(1), p.number(2), p.number(3), p.number(4), p.number(5), p.number(6));
     }},
    {Run::RUN_SET_CAM_FOLLOW, [](P) { camera().setFollowCamera(); }},
    {Run::RUN_SET_CAMERA_INSTANT, [](P p) { scene().setupCamera(p.all(), true); }},
    {Run::RUN_PLAY_CAMFLYPOS, [](P p) { camera().easyFlyPos(p.all()); }},
    {Run::RUN_SET_CAMERA_DISTANCE_TWEEN, [](P p) { camera().setDistanceTween(p.number(1), p.number(2)); }},
    {Run::RUN_PLAY_CUTSCENE, [](P p) { ZQCutSceneManager::Instance().playCS(p.text(1)); }},
    {Run::RUN_SKIP_CUTSCENE, [](P) { ZQCutSceneManager::Instance().skipCS(); }},

    // ---- dialogs
    {Run::RUN_PLAY_DIALOG, [](P p) { dungeon().playDialog(p.whole(1)); }},
    {Run::RUN_OPEN_DLGBLACK, [](P p) { uiectypeblack::Instance().SetShow(p.flag(1)); }},
    {Run::RUN_OPEN_HUD,
     [](P p) { p.flag(1) ? UIManager::Instance().showBasicUI() : UIManager::Instance().hideBasicUI(); }},
    {Run::RUN_OPEN_FULLSCREENDIALOG, [](P p) { uitaskfullscreendialog::Instance().show(p.whole(1)); }},
    {Run::RUN_OPEN_BOSSINFO, [](P p) { uibossinfo::Instance().show(p.whole(1), p.number(2)); }},
    {Run::RUN_NOVICE_HELP, [](P p) { ZQNoviceManager::Instance().showHelp(p.whole(1)); }},
    {Run::RUN_SHOW_TOUCH, [](P p) { dungeon().showUITouch(p.whole(1)); }},
    {Run::RUN_PLAY_TASKINTERACT, [](P p) { uitaskinteract::Instance().show(p.whole(1)); }},
    {Run::RUN_TASKPLAY, [](P p) { ZQTaskPlay::Instance().play(p.whole(1)); }},
    {Run::RUN_REFREASH_TASKGUIDE,
     [](P p) {
       // Results may be parsed without a flow number. Those have no guide to refresh and do
       // nothing.
       if (p.flow) uitaskarea::Instance().refreshEctypeTaskGuideInfo(*p.flow);
     }},

    // ---- the scene
    {Run::RUN_PLAY_MUSIC, [](P p) { scene().playMusic(p.text(1)); }},
    {Run::RUN_PLAY_SOUND, [](P p) { scene().playSound(p.text(1)); }},
    {Run::RUN_PLAY_GROUND_EFFECT,
     [](P p) { scene().playEffectGround(p.whole(1), p.number(2), p.number(3)); }},
    {Run::RUN_PLAY_EFFECT,
     [](P p) { scene().playEffect(p.whole(1), p.number(2), p.number(3), p.number(4), p.number(5)); }},
    {Run::RUN_SET_SCENE_PATH,
     [](P p) { p.flag(2) ? scene().playPathEffect(p.whole(1)) : scene().stopPathEffect(p.whole(1)); }},
    {Run::RUN_CHANGE_MAP_TRANSFER, [](P p) { scene().setTransferOpen(p.whole(1), p.flag(2)); }},
    {Run::RUN_CHANNEL_PLAYOPEN, [](P p) { voxels().playChannelOpen(p.whole(1), p.flag(2)); }},
    {Run::RUN_CARRIER_SETOPEN, [](P p) { voxels().setCarrierOpen(p.whole(1), p.flag(2)); }},
    {Run::RUN_VOXEL_SET_SHOW, [](P p) { voxels().setShow(p.text(1), p.flag(2), true); }},
    {Run::RUN_VOXEL_PLAY_ENTER,
     [](P p) {
       // Parameter 2 chooses between entering and leaving. Parameters 3 and 4 go to either call
       // unchanged.
       p.flag(2) ? voxels().doEnter(p.text(1), p.flag(3), p.flag(4))
                 : voxels().doLeave(p.text(1), p.flag(3), p.flag(4));
     }},
    {Run::RUN_CHUNK_PLAY_ENTER,
     [](P p) {
       // The same choice by parameter 2 as for a single voxel object, but for the children of a
       // chunk.
       p.flag(2) ? voxels().doChunkChildrenEnter(p.text(1), p.flag(3), p.flag(4))
                 : voxels().doChunkChildrenLeave(p.text(1), p.flag(3), p.flag(4));
     }},
    {Run::RUN_VOXEL_BREAK, [](P p) { voxels().breakObject(p.text(1), p.number(2)); }},
    {Run::RUN_VOXEL_PLAY_ANIMATION, [](P p) { voxels().changeAction(p.text(1), p.text(2)); }},
    {Run::RUN_VOXEL_CHANGE_MATERIAL,
     [](P p) { voxels().changeMaterial(p.text(1), p.text(2), p.flag(3), p.flag(4)); }},
    {Run::RUN_CHUNK_CHANGE_MATERIAL,
     [](P p) { voxels().changeChunkMaterial(p.text(1), p.text(2), p.flag(3), p.flag(4)); }},
    {Run::RUN_VOXEL_CHANGE_EFFECT, [](P p) { voxels().changeEffect(p.text(1), p.whole(2)); }},
    {Run::RUN_VOXEL_CHANGE_MODEL, [](P p) { voxels().changeModel(p.text(1), p.text(2)); }},
    {Run::RUN_VOXEL_VIEWAUTO_WORK, [](P p) { voxels().setViewAutoWork(p.text(1), p.flag(2)); }},

    // ---- tables still name these
    {Run::RUN_DELETE_TIMER, nothing},
    {Run::RUN_XXXXXX, nothing},
    {Run::RUN_OPEN_DLGLOCK, nothing},
    {Run::RUN_SET_UIWARNING, nothing},
    {Run::RUN_SLOWTIME, nothing},
};

}  // namespace

// Gives one result for each kind, in the same order. An unknown kind leaves an empty result in its
// place, which keeps the kinds behind it in step with their parameters.
std::vector<EctypeResult> ZQEctypeManager::praseRunScript(const std::vector<int>& kinds,
                                                          const std::vector<std::string>& parameters,
                                                          int flow) {
  std::vector<EctypeResult> results;
  // The number of results so far, plus 1, is the position of the parameter, because the argument
  // is worked out before push_back adds the result. The first kind reads entry 1. The third reads
  // entry 3, even if the second was unknown.
  for (const int kind : kinds)
    results.push_back(praseRunScriptEX(kind, entryOf(parameters, std::ssize(results) + 1), flow));
  return results;
}

// Parsing has a side effect: the monsters that the result will add go into _nAddMonsterCount at
// once, whether it ever runs or not. Parsing the same script twice therefore counts them twice,
// unless clearFlow comes between.
EctypeResult ZQEctypeManager::praseRunScriptEX(int kind, const std::string& parameters,
                                               std::optional<int> flow) {
  const auto entry = std::ranges::find(kHandlers, kind, &Entry::kind);
  // An unknown kind gives an empty result, which runResult skips, and adds nothing to the count.
  if (entry == std::end(kHandlers)) return {};
  // The dungeon is stored now and not looked up when the result runs. RUN_SEND_SERVERLOG thus
  // reports the dungeon that the script was parsed for, even if nCurEctypeID has changed since.
  EctypeResult result{EctypeParameters(parameters), entry->handler, flow, nCurEctypeID};
  // Adds no more than the room that is left below MaxInt32, so the sum can't overflow. With a
  // count 3 below the limit and 10 monsters to add, the smaller number is 3 and the count stops
  // exactly at the limit.
  _nAddMonsterCount += std::min(monstersAddedBy(kind, result), ZQConstants::MaxInt32 - _nAddMonsterCount);
  return result;
}

// The handler gets the result itself, as its parameters, flow and dungeon are in there. An empty
// result is skipped, so callers needn't check what parsing gave them.
void ZQEctypeManager::runResult(const EctypeResult& result) {
  if (result) result.handler(result);
}

}  // namespace zq
