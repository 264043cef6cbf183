/*
 * Keeps speech bubbles and head expressions over actors by means of requests that a timer works
 * off. addBubble and addHeadExpression merely note what is wanted, one request for an actor, and
 * the next tick takes an item from a pool, ties it to the actor and gives it an end time. The same
 * tick then takes down what has run out. While the window is hidden no tick runs, so requests
 * wait, and their time counts from the tick that places them.
 */
#include "chat/uichatbubble.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQCsvHeadexpressionbubble.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kTick = 0.1;

double headExpressionSeconds() {
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // The setting is in milliseconds. Without it the end time is the tick's own time, so the
  // expression goes at the next later tick.
  return shared ? shared->iUIHeadExpressionDuration / 1000.0 : 0;
}

}  // namespace

void uichatbubble::onInit() {
  _listCachedItem.init(_uilist_bubble, 0);
  _listCachedPetItem.init(_uilist_petbubble, 0);
  _listCachedHeadExpressionItem.init(_uilist_headexpression, 0);
}

void uichatbubble::onDestroy() {
  _dicUIBubble.clear();
  _dicUIHeadExpression.clear();
}

void uichatbubble::onShow() {
  _timer.repeat(kTick, [this] {
    updateBubbles(playTime());
    updateHeadExpressions(playTime());
  });
}

void uichatbubble::addBubble(std::int64_t actor, const std::string& text, std::optional<double> seconds,
                             bool pet) {
  // A second request before the next tick replaces the first, so only the newer text appears.
  _dicAddBubbleData[actor] = {text, seconds.value_or(ZQConfig::Instance().fBubbleDuration), pet};
}

bool uichatbubble::exist(std::int64_t actor) const {
  return _dicUIBubble.contains(actor) || _dicAddBubbleData.contains(actor);
}

void uichatbubble::removeBubble(std::int64_t actor) {
  // The waiting request has to go too, or the next tick would put the bubble back.
  _dicAddBubbleData.erase(actor);
  takeDown(_dicUIBubble, _dicUIBubble.find(actor));
}

void uichatbubble::removeHeadExpression(std::int64_t actor) {
  _dicAddHeadData.erase(actor);
  takeDown(_dicUIHeadExpression, _dicUIHeadExpression.find(actor));
}

UIObject uichatbubble::place(Overlays& shown, ListItemPool& pool, std::int64_t actor, double endtime) {
  const auto [at, isNew] = shown.try_emplace(actor);
  Overlay& overlay = at->second;
  // An item already in use stays, together with the pool it came from, since takeDown must give it
  // back there. The end time is set afterwards because this assignment resets it.
  if (isNew) overlay = {pool.take(), &pool};
  overlay.endtime = endtime;
  overlay.ui->SetTraceActor(actor, UIConstants::TraceType_FollowName);
  return overlay.ui;
}

uichatbubble::Overlays::iterator uichatbubble::takeDown(Overlays& shown, Overlays::iterator overlay) {
  if (overlay == shown.end()) return overlay;
  overlay->second.pool->giveBack(overlay->second.ui);
  // Returns the overlay after the erased one, which lets the update loops go on while they remove.
  return shown.erase(overlay);
}

void uichatbubble::updateBubbles(double now) {
  for (const auto& [actor, request] : _dicAddBubbleData) {
    if (!findActor(actor)) continue;
    const UIObject item = place(_dicUIBubble, request.bPetBubble ? _listCachedPetItem : _listCachedItem,
                                actor, now + request.duration);
    item->FindChild("offset")->PlayAnimation("uichatbubble", 0);
    item->SetVisible(true);
    item->FindChild("text_bubble")->SetText(request.content);
  }
  // Requests for actors that weren't found are dropped here as well, not kept for a later tick.
  _dicAddBubbleData.clear();
  for (auto at = _dicUIBubble.begin(); at != _dicUIBubble.end();)
    at = at->second.endtime < now ? takeDown(_dicUIBubble, at) : std::next(at);
}

void uichatbubble::updateHeadExpressions(double now) {
  for (const auto& [actor, id] : _dicAddHeadData) {
    const auto* row = ZQCsvHeadexpressionbubbleManager::Instance().getDataById(id);
    // An unknown id or an absent actor loses its request, as the whole map is cleared below.
    if (!row || !findActor(actor)) continue;
    const std::vector<double> frames(row->listFSequenceTime.begin(), row->listFSequenceTime.end());
    place(_dicUIHeadExpression, _listCachedHeadExpressionItem, actor, now + headExpressionSeconds())
        ->FindChild("image_bubble")
        ->SetUIFrameSequence(row->strStartImage, frames);
  }
  _dicAddHeadData.clear();
  for (auto at = _dicUIHeadExpression.begin(); at != _dicUIHeadExpression.end();) {
    const ZQActor* actor = findActor(at->first);
    // Actors are looked up anew at each tick, so an expression goes as soon as its actor does,
    // even before its time is up.
    if (!actor || at->second.endtime < now) {
      at = takeDown(_dicUIHeadExpression, at);
      continue;
    }
    at->second.ui->SetVisible(ZQCommon::getDistance(&ZQActorMain::Instance(), actor) <
                              ZQConfig::Instance().fUIHeadExpressionDist);
    ++at;
  }
}

}  // namespace zq
