/*
 * Reads a small XML file with libxml2 and takes three values from the elements directly below its
 * root. A missing file, one that gives no document or a root not called "config" yields none,
 * while a missing element only leaves its own value empty, or the flag false.
 */
#include "app/main/DeveloperOverrides.h"

#include <libxml/parser.h>

#include <memory>
#include <string_view>

namespace {

std::string InnerText(xmlNode* root, std::string_view name) {
  for (xmlNode* node = root->children; node != nullptr; node = node->next) {
    // White space between elements makes nodes too, which are skipped; of several elements with
    // the name, the first counts.
    if (node->type != XML_ELEMENT_NODE || reinterpret_cast<const char*>(node->name) != name) continue;
    // libxml2 returns a copy here that the caller has to free.
    const std::unique_ptr<xmlChar, decltype(xmlFree)> text(xmlNodeGetContent(node), xmlFree);
    return text == nullptr ? std::string() : reinterpret_cast<const char*>(text.get());
  }
  return {};
}

}  // namespace

std::optional<DeveloperOverrides> DeveloperOverrides::Read(const std::filesystem::path& file) {
  if (!std::filesystem::is_regular_file(file)) return {};
  const std::unique_ptr<xmlDoc, decltype(&xmlFreeDoc)> document(
      xmlReadFile(file.c_str(), nullptr, XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING), &xmlFreeDoc);
  xmlNode* root = document == nullptr ? nullptr : xmlDocGetRootElement(document.get());
  if (root == nullptr || std::string_view(reinterpret_cast<const char*>(root->name)) != "config") return {};
  // Only the exact text "true" sets the flag; "True" or "1" leaves it off.
  return DeveloperOverrides{.ApiUrl = InnerText(root, "apiUrl"),
                            .DeviceId = InnerText(root, "deviceId"),
                            .ForceDeviceIdLogin = InnerText(root, "forceDeviceIdLogin") == "true"};
}
