/*
 * Keeps the state of the dance, fed by the server with a step and a process, and turns it into
 * effects and camera moves. The process picks the table row that says how many dancers each area
 * wants; the step decides what update() does: count the dancers, start the camera show or end it.
 * Both may arrive before the room is loaded, so they are kept and applied when the map change
 * finishes. Effects are held as handles in the areas and must be stopped before reset() discards
 * those areas.
 */
#include "activity/ZQActivityDance.h"

#include "activity/ZQCsvDancelist.h"
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "core/ZQConfig.h"
#include "csvtable/Columns.h"
#include "host/Dialogs.h"
#include "host/Effects.h"
#include "ui/UIManager.h"
#include "ui/ui.enums.h"
#include "world/ZQCameraManager.h"
#include "world/ZQSceneManager.h"
#include "world/ZQVoxelManager.h"
#include "world/uicutscene2.h"

namespace zq {
namespace {

// Takes the handle by reference and sets it to 0, which means no effect, so a second call does
// nothing.
void stop(int& effect) {
  if (effect > 0) CS_StopEffect(effect);
  effect = 0;
}

// The dance stays in the main state, which has the overlay's canvas switched off.
void showOverlay(bool shown) {
  uicutscene2::Instance().SetShow(shown);
  const int state = UIManager::Instance().getUIState();
  // In the watch and video states the canvas is left as it is, so the end of a show doesn't switch
  // it off there.
  if (state != UIConstants::UISTATE_WATCH && state != UIConstants::UISTATE_VIDEO)
    CS_SetCanvasEnable(UIConstants::CANVAS_CutScene, shown);
}

}  // namespace

// Rebuilds the areas from the settings without stopping their effects. Where effects may be
// running, clearEffects() has to come first, or their handles are lost.
void ZQActivityDance::reset() {
  _nStepID = 0;
  _csvData = nullptr;
  _bHasPlayCam = _bHasDoneCam = false;
  _areas.clear();
  for (const auto& setting : ZQConfig::Instance().listDanceDesignID) {
    const int id = static_cast<int>(setting.value_or(0));
    _areas.push_back({id, std::to_string(id)});
  }
}

// On the way into the room, what has been told already is meant for it.
void ZQActivityDance::onMapChangeStart() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (scene.getMapID() == kRoomMap && scene.getOldMapID() != kRoomMap) return;
  clearEffects();
  reset();
}

// What was told while the room was loading is shown now.
void ZQActivityDance::onMapChangeFinish() {
  if (_csvData) setProcessID(_csvData->iProcessID);
}

void ZQActivityDance::setStepID(int step) {
  _nStepID = step;
  // A new counting step arms both camera moves again, so each round can play its show and its
  // return once.
  if (step == kCounting) _bHasPlayCam = _bHasDoneCam = false;
  if (step == kClearing) clearEffects();
}

void ZQActivityDance::setProcessID(int process) {
  // The row is kept even outside the room, because onMapChangeFinish applies it later. An unknown
  // process leaves null, which also halts the counting.
  _csvData = ZQCsvDancelistManager::Instance().getDataByProcessID(process);
  if (!_csvData || ZQSceneManager::Instance().getMapID() != kRoomMap) return;
  int position = 0;
  for (Area& area : _areas) {
    const std::int64_t wanted = entryOf(_csvData->listIAreaNum, ++position);
    stop(area.numEffect);
    // The wanted number is shifted by one, so that 0 has an effect as well: 0 looks up entry 1, 3
    // looks up entry 4. Without an entry the area shows no number, as the old effect is already
    // stopped.
    if (const auto effect = entryOf(ZQConfig::Instance().listDanceNumEffect, wanted + 1))
      area.numEffect = ZQVoxelManager::Instance().changeEffect(area.object, static_cast<int>(*effect));
  }
}

void ZQActivityDance::update() {
  // The end of the loading would undo a camera show that had begun.
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (scene.getMapID() != kRoomMap || !scene.bLoadFinished) return;
  if (_nStepID == kCounting && _csvData) {
    countDancers();
  } else if (_nStepID == kShow && !std::exchange(_bHasPlayCam, true)) {
    showOverlay(true);
    ZQCameraManager::Instance().smoothCamera(ZQConfig::Instance().strDanceCamera);
  } else if (_nStepID == kReturn && !std::exchange(_bHasDoneCam, true)) {
    ZQCameraManager::Instance().smoothCamera();
    showOverlay(false);
  }
}

// The first match wins, so where areas overlap a dancer is counted in one of them only.
ZQActivityDance::Area* ZQActivityDance::areaAt(const ZQVector2& pos) {
  for (Area& area : _areas)
    if (ZQVoxelManager::Instance().isInVoexl(area.object, pos.fX, pos.fY)) return &area;
  return nullptr;
}

int ZQActivityDance::getDesignID(const ZQVector2& pos) {
  const Area* area = areaAt(pos);
  return area ? area->designID : 0;
}

void ZQActivityDance::countDancers() {
  // Keeps the previous count for the comparison below and starts the new one at 0.
  for (Area& area : _areas) area.lastActorNum = std::exchange(area.actorNum, 0);
  ZQActorManager::Instance().forEach([this](ZQActor& actor) {
    if (!actor.isPlayer() && !actor.isMain()) return;
    if (Area* area = areaAt(actor.getPos())) ++area->actorNum;
  });
  const ZQConfig& config = ZQConfig::Instance();
  int position = 0;
  for (Area& area : _areas) {
    const bool right = area.actorNum == entryOf(_csvData->listIAreaNum, ++position);
    // Starting the effect anew on each update would make it restart constantly. The verdict is
    // compared as well as the count, because a new process can change the wanted number while
    // nobody moves: three dancers are right for 3 and wrong for 4.
    if (area.rightEffect > 0 && area.actorNum == area.lastActorNum && right == area.right) continue;
    area.right = right;
    stop(area.rightEffect);
    area.rightEffect = ZQVoxelManager::Instance().changeEffect(
        area.object, right ? config.nDanceRightEffect : config.nDanceWrongEffect);
  }
}

void ZQActivityDance::clearEffects() {
  for (Area& area : _areas) {
    stop(area.numEffect);
    stop(area.rightEffect);
  }
}

}  // namespace zq
