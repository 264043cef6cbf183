/*
 * Flies chat lines across the screen from right to left. addChatData queues lines of the map's
 * channel in _showList; a repeating timer runs onUpdate, which moves the flights under way, then
 * takes one waiting line and launches it in an item from _items, to be given back when its time is
 * up. The queue belongs to one map and is emptied when the map id changes.
 */
#include "chat/uiscreenchat.h"

#include "chat/ZQChat.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "ui/UIManager.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kStep = 0.02;
constexpr std::size_t kMostWaiting = 100;

std::optional<int> mapChannel() {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  return map && map->bEnableScreenChat ? std::optional(map->iScreenChatChannel) : std::nullopt;
}

}  // namespace

// Lines also wait while the dialog is unloaded.
uiscreenchat::uiscreenchat() {
  ZQEventManager::Instance().addEventListener(ZQEventConstants::MapChangeFinish, _onMapChange);
}

void uiscreenchat::onInit() {
  _lastAddHeight = 0;
  _items.init(_uilist_playchat, 0);
  _input.bind(_inputfield_type);
  _timer.repeat(kStep, [this] { onUpdate(); });
  ZQChat::Instance().regButton(_button_sendvoice);
  _button_sendvoice->RegListener(UIConstants::EVENT_PointerDown, [this](const UIEvent&) {
    // The channel is fixed at the press, so the recording still goes there if the map changes
    // before it ends.
    if (const auto channel = mapChannel())
      ZQChat::Instance().voiceButtonDown(*this,
                                         [this, channel](const std::string& path, const std::string& text) {
                                           onVoiceFinish(*channel, path, text);
                                         });
  });
}

void uiscreenchat::onDestroy() {
  _timer.stop();
  _flights.clear();
  _input.clear();
}

void uiscreenchat::onShow() {
  _toggle_aorb->SetToggleOn(false);
  _group_playchat->SetActive(true);
  refresh();
  onUpdate();
}

void uiscreenchat::refresh() {
  const auto channel = mapChannel();
  if (!IsShow() || !channel) return;
  _text_channel->SetPureText(ZQCommon::getChatChannelText(*channel));
  _image_channelplayers->SetUIImage(ZQCommon::getChatChannelBg(*channel));
}

void uiscreenchat::addChatData(const ChatLine& line) {
  // An empty mapChannel() equals no channel number, so lines are ignored on a map without screen
  // chat.
  if (line->iChannel == mapChannel() && !line->isFromBlackList()) addText(line);
}

void uiscreenchat::addText(const ChatLine& line) {
  dropLinesOfOtherMap();
  if (_showList.size() >= kMostWaiting) _showList.pop_front();
  _showList.push_back(line);
}

void uiscreenchat::dropLinesOfOtherMap() {
  const int map = ZQSceneManager::Instance().getMapID();
  if (std::exchange(_mapOfLines, map) != map) _showList.clear();
}

void uiscreenchat::onUpdate() {
  const double now = playTime();
  if (!_flights.empty()) move(now);
  dropLinesOfOtherMap();
  if (_showList.empty()) return;
  const ChatLine line = std::move(_showList.front());
  // One line leaves per step of 0.02 s, which spreads a burst to about 50 a second. With the group
  // switched off the line is removed all the same, so it doesn't turn up later.
  _showList.pop_front();
  if (_group_playchat->IsActive()) launch(*line, now);
}

void uiscreenchat::move(double now) {
  // Flights are added in order of start and last equally long, so the finished ones are at the
  // front and the search stops at the first still flying.
  const auto flying = std::ranges::find_if(
      _flights, [now](const Flight& flight) { return now - flight.start <= SHOW_DURATION; });
  for (auto flight = _flights.begin(); flight != flying; ++flight) _items.giveBack(flight->item);
  _flights.erase(_flights.begin(), flying);
  const double width = _uilist_playchat->GetWidth();
  // Runs from the right edge until fully out on the left: with a list 1000 wide and a text of 200,
  // half the time gives 1000 - 1200 * 0.5 = 400, and the full time -200.
  for (const Flight& flight : _flights)
    flight.item->SetPos(width - (width + flight.width) * (now - flight.start) / SHOW_DURATION, flight.y);
}

void uiscreenchat::launch(const ZQChatData& line, double now) {
  ZQChat::Instance().voicePlayAdd(line.nVoiceID);
  const UIObject item = _items.take();
  const UIObject text = item->FindChild("text_content");
  text->SetText(UIManager::getColorString(line.getContent(), line.getBulletColor()));
  const double width = text->GetTextWidth(), height = text->GetHeight();
  item->SetWidth(width);

  // The deadline is set by the first launch after a reset, and later launches don't extend it.
  if (_resetHeigthTime && *_resetHeigthTime < now) {
    _resetHeigthTime.reset();
    _lastAddHeight = 0;
  }
  // In a list 100 high with lines of 30, y runs 0, -30, -60; then 90 + 30 exceeds 100 and the next
  // line starts at 0 again.
  if (_lastAddHeight + height > _uilist_playchat->GetHeight()) _lastAddHeight = 0;
  const double y = -std::exchange(_lastAddHeight, _lastAddHeight + height);
  if (!_resetHeigthTime) _resetHeigthTime = now + RESET_HEIGHT_DURATION;

  item->SetPos(_uilist_playchat->GetWidth(), y);
  item->SetVisible(true);
  _flights.push_back({item, now, width, y});
}

void uiscreenchat::onbutton_send(const UIObject&) {
  if (const auto channel = mapChannel()) _input.send({*channel}, ChatInput::History::Skip);
}

void uiscreenchat::onVoiceFinish(int channel, const std::string& path, const std::string& text) {
  if (!IsShow()) return;
  _input.setSpoken(path, text, {channel});
  if (_input.send({channel}, ChatInput::History::Skip)) notify("uichat_voicesent");
}

}  // namespace zq
