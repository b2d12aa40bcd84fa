/*
 * Reads a language's texts from an XML asset into a dictionary. The loader drops the first line,
 * parses the rest and walks from "xml" through "language" and "category" to the items, whose
 * "index" is the key and whose content is the text.
 */
#include <libxml/parser.h>

#include <filesystem>

#include "backend/localization/DictionaryLoaders.h"
#include "framework/logging/Log.h"

namespace {

// Takes over a string that libxml2 allocated and frees it after copying; null, as for a missing
// attribute, gives an empty string.
std::string Take(xmlChar* text) {
  const std::unique_ptr<xmlChar, decltype(xmlFree)> owned(text, xmlFree);
  return text == nullptr ? std::string() : reinterpret_cast<const char*>(text);
}

std::vector<xmlNode*> Named(xmlNode* firstSibling, std::string_view name) {
  std::vector<xmlNode*> found;
  for (xmlNode* node = firstSibling; node != nullptr; node = node->next) {
    // The blanks between elements are siblings too, as text nodes, so the type is checked first.
    if (node->type == XML_ELEMENT_NODE && reinterpret_cast<const char*>(node->name) == name) found.push_back(node);
  }
  return found;
}

std::vector<xmlNode*> ChildrenOf(const std::vector<xmlNode*>& parents, std::string_view name) {
  std::vector<xmlNode*> found;
  for (xmlNode* parent : parents) std::ranges::copy(Named(parent->children, name), std::back_inserter(found));
  return found;
}

}  // namespace

LanguageDictionary XmlDictionaryLoader::LoadDictionary(const std::string& path) const {
  std::string text = LoadTextAsset(path);
  // Erases up to the line break, then the break itself; a text without one is erased whole.
  text.erase(0, text.find('\n')).erase(0, 1);
  const std::unique_ptr<xmlDoc, decltype(&xmlFreeDoc)> document(
      xmlReadMemory(text.data(), static_cast<int>(text.size()), nullptr, "UTF-8",
                    XML_PARSE_NONET | XML_PARSE_NOERROR | XML_PARSE_NOWARNING),
      &xmlFreeDoc);
  LanguageDictionary texts;
  if (document == nullptr) {
    const xmlError* error = xmlGetLastError();
    Log::Error("Language file '" + std::filesystem::path(path).filename().string() + "' couldn't be loaded:\n" +
               (error != nullptr && error->message != nullptr ? error->message : "It is empty"));
    return texts;
  }
  // These pointers lead into document, which must outlive them.
  const std::vector<xmlNode*> categories =
      ChildrenOf(ChildrenOf(Named(document->children, "xml"), "language"), "category");
  for (xmlNode* item : ChildrenOf(categories, "item")) {
    const std::string key = Take(xmlGetProp(item, reinterpret_cast<const xmlChar*>("index")));
    // An item without an index is left out; of two with the same index the later one stays.
    if (!key.empty()) texts[key] = Take(xmlNodeGetContent(item));
  }
  return texts;
}
