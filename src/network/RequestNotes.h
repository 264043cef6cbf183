// What is noted beside requests whose answers don't say what they answer. Answers come in the order of the
// requests, but some never do: what has waited too long is given up with the next request.
#pragma once

#include <deque>
#include <functional>
#include <optional>

#include "core/Throttle.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"

namespace zq {

template <class Note>
class RequestNotes {
 public:
  // With what `send` says: nothing is noted beside a request that hasn't gone out.
  void add(bool sent, Note note) {
    if (!sent) return;
    std::erase_if(_notes, [](const Entry& one) { return playTime() - one.time >= Throttle::kAnswerWait; });
    _notes.push_back({std::move(note), playTime()});
  }
  // The oldest that fits the answer. Those before it have missed theirs.
  std::optional<Note> take(const std::function<bool(const Note&)>& fits = [](const Note&) { return true; }) {
    const auto at = std::ranges::find_if(_notes, [&](const Entry& one) {
      return !ZQDrovNetwork::Instance().isForgotten(one.time) && fits(one.note);
    });
    if (at == _notes.end()) return std::nullopt;
    Note note = std::move(at->note);
    _notes.erase(_notes.begin(), at + 1);
    return note;
  }

 private:
  struct Entry {
    Note note;
    double time;
  };
  std::deque<Entry> _notes;
};

}  // namespace zq
