/*
 * Compares the classes that the headers declare with those that can be looked up by name at run
 * time. ReadHeaders gathers names and bases from the text of the sources with regular expressions;
 * the fixture registers everything first, and each test then walks the gathered names and expects
 * a lookup to succeed. A class that was written but not registered thus fails by name.
 */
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
#include "framework/events/IEvent.h"

namespace {

/// The classes of all headers, as far as their text tells.
struct Classes {
  std::map<std::string, std::vector<std::string>> Bases;
  std::set<std::string> Described, Abstract, BasesOfOthers;
  std::vector<std::pair<std::string, std::string>> FullNames;  ///< by name: TrainModel::OnTrainAdded of OnTrainAdded

  // Climbs the bases recursively, by names without namespace. A class is not its own base, and a
  // base that no header declares still matches if a class names it directly.
  bool IsA(const std::string& name, const std::string& base) const {
    const auto found = Bases.find(name);
    return found != Bases.end() && std::ranges::any_of(found->second, [&](const std::string& direct) {
             return direct == base || IsA(direct, base);
           });
  }
};

Classes ReadHeaders() {
  static const std::regex Head(R"(\n(template[^\n]*\n)?( *)(?:class|struct) (\w+)(?: final)? (?:: ([^{;]*))?\{)");
  static const std::regex Base(R"((?:public |^|, ?)(?:\w+::)*(\w+)(?:<[^,]*>)?(?=,|\s*$))");
  Classes classes;
  // The path is relative, so the tests must run from the folder that holds src; otherwise the
  // iterator throws.
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
    if (entry.path().extension() != ".h") continue;
    const std::string text = engine::ReadTextFile(entry.path());
    std::string outer;
    for (std::sregex_iterator head(text.begin(), text.end(), Head), end; head != end; ++head) {
      // Copies, because a regex iterator keeps pointing into the string that it searches, and
      // bases is searched below.
      const std::string name = (*head)[3], bases = (*head)[4];
      const bool isInner = (*head)[2].length() > 0;
      // An unindented class is the outer one for the indented ones after it: OnTrainAdded after
      // TrainModel becomes TrainModel::OnTrainAdded.
      if (!isInner) outer = name;
      classes.FullNames.emplace_back(name, isInner ? outer + "::" + name : name);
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

class Registration : public testing::Test {
 protected:
  Registration() {
    engine::RegisterEngine();
    RegisterApp();
    RegisterDebug();
  }

  // Members are built before the constructor's body, so the engine exists when the registrations
  // run.
  engine::Engine _engine;
  const Classes _classes = ReadHeaders();
};

TEST_F(Registration, ContentCanNameEveryComponent) {
  int components = 0;
  for (const std::string& name : _classes.Described) {
    if (_classes.Abstract.contains(name) || _classes.BasesOfOthers.contains(name) || !_classes.IsA(name, "Component"))
      continue;
    ++components;
    EXPECT_NE(engine::FindComponentClass(name), nullptr) << name << " stands in no Register.cpp";
  }
  // Without a floor the test would pass on no classes at all, for instance when the pattern stops
  // matching the headers.
  EXPECT_GT(components, 500);
}

/// Lessons and triggers name the events that they wait for.
TEST_F(Registration, ContentCanNameEveryEvent) {
  int events = 0;
  // Bases are looked up by the short name, the catalogue by the full one.
  for (const auto& [name, fullName] : _classes.FullNames) {
    if (!_classes.IsA(name, "IEvent")) continue;
    ++events;
    EXPECT_NE(EventCatalogue::Find(fullName), nullptr) << fullName << " stands in no Register.cpp";
  }
  EXPECT_GT(events, 150);
}

}  // namespace
