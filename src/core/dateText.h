#pragma once

#include <string>

// A moment in the device's time zone: "2026-03-14 09:05:00".
std::string dateText(double time);
