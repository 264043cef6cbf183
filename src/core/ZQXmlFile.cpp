/*
 * Reads an XML file, parses it with pugixml and copies the root element into a tree of XmlNode
 * that outlives the parser's document. readXml runs these steps, copy descends through the
 * children and kindOf decides which of them are taken over. The lookups on a node search only that
 * node's own attributes or direct children.
 */
#include "core/ZQXmlFile.h"

#include <pugixml.hpp>

#include "common/Files.h"
#include "common/Log.h"
#include "core/ZQGameClient.h"

namespace zq {
namespace {
// Far beyond any file of ours, and far from the end of the stack.
constexpr int kMostDepth = 100;

std::optional<XmlNode::Kind> kindOf(pugi::xml_node_type type) {
  switch (type) {
    case pugi::node_element:
      return XmlNode::Kind::Element;
    case pugi::node_pcdata:
    case pugi::node_cdata:
      return XmlNode::Kind::Text;
    case pugi::node_comment:
      return XmlNode::Kind::Comment;
    case pugi::node_pi:
      return XmlNode::Kind::Instruction;
    // Node types without a Kind, such as a doctype, are left out by copy without failing the read.
    default:
      return std::nullopt;
  }
}

bool copy(const pugi::xml_node& from, XmlNode& to, int depth) {
  // The root has depth 0, so a node at depth 101 fails the whole read; readXml then discards the
  // partial tree.
  if (depth > kMostDepth) return false;
  to.name = from.name();
  for (const auto& attribute : from.attributes())
    to.attributes.emplace_back(attribute.name(), attribute.value());
  for (const auto& child : from.children()) {
    const auto kind = kindOf(child.type());
    if (!kind) continue;
    // The reference holds during the recursion, which appends to node.children and not to the
    // vector that node lives in.
    XmlNode& node = to.children.emplace_back();
    node.kind = *kind;
    if (!copy(child, node, depth + 1)) return false;
  }
  return true;
}
}  // namespace

// An attribute that is present but empty gives an empty string, not nullopt.
std::optional<std::string> XmlNode::attribute(std::string_view wanted) const {
  for (const auto& [key, text] : attributes)
    if (key == wanted) return text;
  return std::nullopt;
}

// The pointers lead into this node's children and are valid only as long as the tree is.
std::vector<const XmlNode*> XmlNode::elements(std::string_view wanted) const {
  std::vector<const XmlNode*> found;
  for (const XmlNode& child : children)
    if (child.kind == Kind::Element && child.name == wanted) found.push_back(&child);
  return found;
}

std::unique_ptr<const XmlNode> ZQXmlFile::readXml(std::string_view relative) const {
  const std::string path = ZQGameClient::Instance().getPath(relative);
  const auto content = readFile(path);
  if (!content) return nullptr;
  pugi::xml_document document;
  // By default pugixml drops blank text, comments and instructions; these flags keep them as
  // nodes.
  const auto result = document.load_buffer(
      content->data(), content->size(),
      pugi::parse_default | pugi::parse_ws_pcdata | pugi::parse_comments | pugi::parse_pi);
  auto root = std::make_unique<XmlNode>();
  if (!result || !document.document_element() || !copy(document.document_element(), *root, 0)) {
    printLog("ERR", "%s is no XML file: %s", path, result.description());
    return nullptr;
  }
  return root;
}

}  // namespace zq
