/*
 * Declares a singleton dialog that gives uibase its name and takes a list of lines.
 */
#pragma once

#include "protocol/messages.h"
#include "ui/uibase.h"

class uibigminimap final : public uibase, public Singleton<uibigminimap> {
 public:
  uibigminimap() : uibase("uibigminimap") {}
  void refreshLineInfo(const StageListAckM2C& lines);
};
