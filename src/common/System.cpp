/*
 * Wraps what Windows and the POSIX systems spell differently. The file and date functions are
 * defined twice, once in each branch, so a change to one usually needs its twin. The stack and
 * heap functions depend on the C library instead and answer empty or 0 without its support.
 */
#include "common/System.h"

#include <cstdlib>

#ifdef _WIN32
#include <io.h>
#include <windows.h>
#else
#include <sys/stat.h>
#include <unistd.h>
#endif
#ifdef __GLIBC__
#include <malloc.h>
#endif
#if defined(__GLIBC__) || defined(__APPLE__)
#include <execinfo.h>
#define HAS_BACKTRACE
#endif

namespace zq {

#ifdef _WIN32

namespace {
std::wstring wide(const std::string& path) {
  const int bytes = static_cast<int>(path.size());
  // UTF-16 never needs more units than UTF-8 has bytes, so this is room enough; the resize then
  // cuts to the units written.
  std::wstring result(path.size(), L'\0');
  result.resize(MultiByteToWideChar(CP_UTF8, 0, path.data(), bytes, result.data(), bytes));
  return result;
}
}  // namespace

std::FILE* sys::openForReading(const std::string& path) { return _wfopen(wide(path).c_str(), L"rb"); }
std::FILE* sys::openForWriting(const std::string& path) { return _wfopen(wide(path).c_str(), L"wb"); }
bool sys::sync(std::FILE* file) { return std::fflush(file) == 0 && _commit(_fileno(file)) == 0; }
bool sys::rename(const std::string& from, const std::string& to) {
  return MoveFileExW(wide(from).c_str(), wide(to).c_str(), MOVEFILE_REPLACE_EXISTING) != 0;
}
void sys::remove(const std::string& path) { _wremove(wide(path).c_str()); }

std::tm sys::localDate(std::time_t time) {
  std::tm date{};
  localtime_s(&date, &time);
  return date;
}

#else

std::FILE* sys::openForReading(const std::string& path) {
  struct stat info;
  // fopen alone may open a directory for reading on these systems, hence the check for a regular
  // file.
  return ::stat(path.c_str(), &info) == 0 && S_ISREG(info.st_mode) ? std::fopen(path.c_str(), "rb") : nullptr;
}
std::FILE* sys::openForWriting(const std::string& path) { return std::fopen(path.c_str(), "wb"); }
// fflush only hands the bytes to the system; fsync then waits for the disk.
bool sys::sync(std::FILE* file) { return std::fflush(file) == 0 && ::fsync(::fileno(file)) == 0; }
bool sys::rename(const std::string& from, const std::string& to) {
  return std::rename(from.c_str(), to.c_str()) == 0;
}
void sys::remove(const std::string& path) { std::remove(path.c_str()); }

std::tm sys::localDate(std::time_t time) {
  std::tm date{};
  localtime_r(&time, &date);
  return date;
}

#endif

std::vector<std::string> sys::stackFrames() {
  std::vector<std::string> result;
#ifdef HAS_BACKTRACE
  void* frames[17];
  const int count = backtrace(frames, std::size(frames));
  char** names = backtrace_symbols(frames, count);
  // Frame 0 is this function, so at most 16 of the 17 are returned. A failed lookup gives null and
  // leaves the list empty.
  for (int i = 1; names && i < count; ++i) result.emplace_back(names[i]);
  // The names lie in one block, so a single free releases them all.
  std::free(names);
#endif
  return result;
}

double sys::usedKilobytes() {
#ifdef __GLIBC__
  const auto info = mallinfo2();
  return static_cast<double>(info.uordblks + info.hblkhd) / 1024;
#else
  return 0;
#endif
}

void sys::releaseMemory() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}

}  // namespace zq
