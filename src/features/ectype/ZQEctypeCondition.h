// What a row of a dungeon's flow waits for. Some conditions are tested in every pass, the others are set by
// an event and hold from then on.
#pragma once

#include <memory>

#include "ectype/EctypeParameters.h"

namespace zq {

struct EctypeEvent;

class ZQEctypeCondition {
 public:
  // The timer that RUN_SET_DELAY starts.
  static constexpr const char* kDelayTimer = "ectypedelay";

  // By EEctypeCondition; null for an event that no condition waits for.
  static std::shared_ptr<ZQEctypeCondition> create(int kind);
  // The EEctypeCondition that a COND_* code needs; 0 for a code that builds nothing.
  static int kindOf(int code);
  virtual ~ZQEctypeCondition() = default;

  void init(int code, EctypeParameters parameters) {
    _code = code;
    _parameters = std::move(parameters);
  }
  virtual bool check(double delta) { return isTrue(); }
  virtual void onEvent(const EctypeEvent& event) {}
  virtual void reset() { setFalse(); }
  bool isTrue() const { return _bIsTrue; }
  void setTrue() { _bIsTrue = true; }
  void setFalse() { _bIsTrue = false; }

 protected:
  bool _bIsTrue = false;
  int _code = 0;
  EctypeParameters _parameters;
};

}  // namespace zq
