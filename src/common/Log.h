// Log lines. They go to one sink, which the host's program or a test may replace.
#pragma once

#include <functional>
#include <string_view>

#include "common/Format.h"

namespace zq {

using LogSink = std::function<void(std::string_view line)>;
void setLogSink(LogSink sink);

void print(std::string_view line);

void printTagged(std::string_view tag, std::string_view format, std::span<const FormatArg> args);
std::string stackText();
void printStack();
// Lines of printInfo are written from debug level 2 on.
inline int debugLevel = 0;

template <class... Args>
void printLog(std::string_view tag, std::string_view format, const Args&... args) {
  printTagged(tag, format, formatArgs(args...));
}

template <class... Args>
void printError(std::string_view format, const Args&... args) {
  printLog("ERR", format, args...);
  printStack();
}

template <class... Args>
void printInfo(std::string_view format, const Args&... args) {
  if (debugLevel >= 2) printLog("INFO", format, args...);
}

}  // namespace zq
