#include "common/Log.h"

#include <cctype>
#include <cstdio>

#include "common/System.h"

namespace {
LogSink& sink() {
  static LogSink current;
  return current;
}
}  // namespace

void setLogSink(LogSink newSink) { sink() = std::move(newSink); }

void print(std::string_view line) {
  if (sink()) return sink()(line);
  std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void printTagged(std::string_view tag, std::string_view format, std::span<const FormatArg> args) {
  std::string line = "[";
  for (char c : tag) line += static_cast<char>(std::toupper(static_cast<unsigned char>(c)));
  line += "] ";
  line += formatTextArgs(format, args);
  print(line);
}

std::string stackText() {
  std::string text = "stack:";
  // The first two frames are this function and the one that reports.
  const auto frames = sys::stackFrames();
  for (std::size_t i = 2; i < frames.size(); ++i) text += "\n  " + frames[i];
  return text;
}

void printStack() { print(stackText()); }
