// Shipped XML files as a plain tree.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "common/Singleton.h"

namespace zq {

struct XmlNode {
  enum class Kind { Element, Text, Comment, Instruction };

  Kind kind = Kind::Element;
  std::string name;  // of an element or an instruction
  std::vector<std::pair<std::string, std::string>> attributes;
  std::vector<XmlNode> children;  // in the file's order, blanks between elements included

  std::optional<std::string> attribute(std::string_view wanted) const;
  // The children that are elements of this name.
  std::vector<const XmlNode*> elements(std::string_view wanted) const;
};

class ZQXmlFile final : public Singleton<ZQXmlFile> {
 public:
  // The root element of a data file; null when the file can't be read or is no XML.
  std::unique_ptr<const XmlNode> readXml(std::string_view relative) const;
};

}  // namespace zq
