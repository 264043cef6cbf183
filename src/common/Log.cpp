/*
 * Each line passes through print, which hands it to the sink, or to stderr while the sink is
 * empty.
 */
#include "common/Log.h"

#include <cstdio>

#include "common/System.h"
#include "common/Text.h"

namespace zq {
namespace {
// Made on first use, so that a line logged while other globals are being constructed still finds
// it.
LogSink& sink() {
  static LogSink current;
  return current;
}
}  // namespace

// An empty function brings stderr back.
void setLogSink(LogSink newSink) { sink() = std::move(newSink); }

void print(std::string_view line) {
  if (sink()) return sink()(line);
  std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void printTagged(std::string_view tag, std::string_view format, std::span<const FormatArg> args) {
  print("[" + toUpper(tag) + "] " + formatTextArgs(format, args));
}

std::string stackText() {
  std::string text = "stack:";
  // The first two frames are this function and the one that reports.
  const auto frames = sys::stackFrames();
  for (std::size_t i = 2; i < frames.size(); ++i) text += "\n  " + frames[i];
  return text;
}

void printStack() { print(stackText()); }

}  // namespace zq
