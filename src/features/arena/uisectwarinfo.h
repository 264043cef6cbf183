// The strip that leads to the sect war's bracket.
#pragma once

#include "arena/uisectwarinfoauto.h"
#include "arena/uisectwarranklist.h"

namespace zq {

class uisectwarinfo final : public uisectwarinfoauto<uisectwarinfo> {
  void onbutton_sectwar(const UIObject&) override { uisectwarranklist::Instance().show(); }
};

}  // namespace zq
