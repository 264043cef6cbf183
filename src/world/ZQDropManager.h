/*
 * Declares a singleton that receives the server's notice of dropped items.
 */
#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQDropManager final : public Singleton<ZQDropManager> {
 public:
  void onDropItemsNtfG2C(const DropItemsNtfG2C& msg);
};
