/*
 * The one main actor: a ZQActor reached through its Singleton base, with accessors for the
 * selected actor's id.
 */
#pragma once

#include "actor/ZQActor.h"
#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQActorMain final : public ZQActor, public Singleton<ZQActorMain> {
 public:
  std::int64_t getSelectActorID();
  void setSelectActorID(std::int64_t id);

  void onPlayerVariableValueAckG2C(const PlayerVariableValueAckG2C& msg);
};
