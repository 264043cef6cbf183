#include "common/Log.h"

#if __has_include(<execinfo.h>)
#include <execinfo.h>
#define HAS_BACKTRACE
#endif

#include <cctype>
#include <cstdio>
#include <cstdlib>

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
#ifdef HAS_BACKTRACE
  // The first two frames are this function and the one that reports.
  void* frames[16];
  const int count = backtrace(frames, 16);
  char** names = backtrace_symbols(frames, count);
  for (int i = 2; names && i < count; ++i) text += "\n  " + std::string(names[i]);
  std::free(names);
#endif
  return text;
}

void printStack() { print(stackText()); }
