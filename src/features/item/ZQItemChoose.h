#pragma once

#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "common/ZQInt64.h"
#include "protocol/messages.h"

struct ZQCsvItemchoose;

class ZQItemChoose final : public Singleton<ZQItemChoose> {
 public:
  std::vector<const ZQCsvItemchoose*> getItemListById(int itemId);
  void show(int itemId, std::optional<int> showType = std::nullopt,
            std::optional<UInt64> guid = std::nullopt);
  void reset();

  void onUseClientSelectItemAckG2C(const UseClientSelectItemAckG2C& msg);
};
