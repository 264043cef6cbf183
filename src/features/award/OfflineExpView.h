// The experience gathered offline and the three ways to take it, in the hub and in the award center.
#pragma once

#include <cstdint>
#include <optional>

#include "common/ZQInt64.h"

namespace zq {

class uibase;

// The numbers are the server's, and those of the player's settings.
enum class OfflineExpMode { Free = 1, Pay, Vip };

struct OfflineExpOffer {
  OfflineExpMode mode;
  double rate = 1;
  UInt64 exp = {};
  std::int64_t price = 0;  // in lock gold

  // For what the role holds now.
  static OfflineExpOffer of(OfflineExpMode mode);
  // Tells the player when it isn't.
  bool checkAffordable() const;
  void claim() const;
};

class OfflineExpView {
 public:
  explicit OfflineExpView(uibase& dialog) : _dialog(dialog) {}
  // With this mode chosen, if the player may use it.
  void refresh(OfflineExpMode mode);
  void refreshOfflineExpPrice();
  void choose(OfflineExpMode mode);
  std::optional<OfflineExpOffer> chosen() const;

 private:
  uibase& _dialog;
};

}  // namespace zq
