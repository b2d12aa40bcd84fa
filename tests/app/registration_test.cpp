#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "app/startup/RegisterApp.h"
#include "debug/RegisterDebug.h"
#include "engine/RegisterEngine.h"
#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/scene/Component.h"

namespace {

/// The classes of all headers, as far as their text tells.
struct Classes {
  std::map<std::string, std::vector<std::string>> Bases;
  std::set<std::string> Described, Abstract, BasesOfOthers;

  bool IsComponent(const std::string& name) const {
    if (name == "Component") return true;
    const auto found = Bases.find(name);
    return found != Bases.end() && std::any_of(found->second.begin(), found->second.end(),
                                               [&](const std::string& base) { return IsComponent(base); });
  }
};

Classes ReadHeaders() {
  static const std::regex Head(R"(\n(template[^\n]*\n)?\s*(?:class|struct) (\w+)(?: final)? : ([^{;]*)\{)");
  static const std::regex Base(R"((?:public |^|, ?)(?:\w+::)*(\w+)(?:<[^,]*>)?(?=,|\s*$))");
  Classes classes;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
    if (entry.path().extension() != ".h") continue;
    const std::string text = engine::ReadTextFile(entry.path());
    for (std::sregex_iterator head(text.begin(), text.end(), Head), end; head != end; ++head) {
      const std::string name = (*head)[2], bases = (*head)[3];
      for (std::sregex_iterator base(bases.begin(), bases.end(), Base); base != end; ++base) {
        classes.Bases[name].push_back((*base)[1]);
        classes.BasesOfOthers.insert((*base)[1]);
      }
      const std::size_t start = static_cast<std::size_t>(head->position() + head->length());
      const std::string body = text.substr(start, text.find("\n};", start) - start);
      if (body.find("BOOST_DESCRIBE_CLASS(" + name + ",") != std::string::npos) classes.Described.insert(name);
      if ((*head)[1].matched || body.find(" = 0;") != std::string::npos) classes.Abstract.insert(name);
    }
  }
  return classes;
}

TEST(Registration, ContentCanNameEveryComponent) {
  engine::Engine engine;
  engine::RegisterEngine();
  RegisterApp();
  RegisterDebug();
  const Classes classes = ReadHeaders();
  int components = 0;
  for (const std::string& name : classes.Described) {
    if (classes.Abstract.contains(name) || classes.BasesOfOthers.contains(name) || !classes.IsComponent(name)) continue;
    ++components;
    EXPECT_NE(engine::FindComponentClass(name), nullptr) << name << " stands in no Register.cpp";
  }
  EXPECT_GT(components, 500);
}

}  // namespace
