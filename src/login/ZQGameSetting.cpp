/*
 * Each method is the NOT_BUILT macro alone, so the fields keep their header defaults here.
 */
#include "login/ZQGameSetting.h"

#include "common/NotBuilt.h"

void ZQGameSetting::reset() { NOT_BUILT; }
void ZQGameSetting::checkFps(double delta) { NOT_BUILT; }
void ZQGameSetting::init() { NOT_BUILT; }
void ZQGameSetting::onGameSettingAckG2C(const GameSettingAckG2C&) { NOT_BUILT; }
