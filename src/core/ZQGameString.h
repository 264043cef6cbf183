// The texts that the client shows, by key. A text may hold placeholders, which the caller fills with
// formatText.
#pragma once

#include "common/Singleton.h"
#include "common/ZQStringFile.h"

namespace zq {

class ZQGameString final : public Singleton<ZQGameString> {
 public:
  bool load();
  // "Null = " and the key for a text that is missing, which is an error of the log.
  std::string get(std::string_view key) const;
  bool has(std::string_view key) const { return _file.tryGetString(key).has_value(); }

 private:
  ZQStringFile _file;
};
extern template class Singleton<ZQGameString>;

// The text of a key, its placeholders filled.
template <class... Args>
std::string gameText(std::string_view key, const Args&... args) {
  const std::string text = ZQGameString::Instance().get(key);
  if constexpr (sizeof...(Args) == 0)
    return text;
  else
    return formatText(text, args...);
}

}  // namespace zq
