/*
 * Checks look-up by name: a full name is matched first, its last part serves only while a single
 * entry has it, and a second Add under a taken name is refused.
 */
#include "reflect/Catalogue.h"

#include <gmock/gmock.h>

namespace {

TEST(Catalogue, AFullNameComesFirstAndAShortOneThatTwoShareFindsNone) {
  const std::vector<std::string> names{"Button", "Ui::Button", "Ui::Frame", "World::Frame", "List<Ui::Frame>"};
  reflect::Catalogue<std::string> catalogue;
  for (const std::string& name : names) EXPECT_TRUE(catalogue.Add(name, name));
  EXPECT_FALSE(catalogue.Add("Ui::Frame", names[0])) << "who came first stays";
  // Pointers are compared, so a hit must be the very object added.
  const std::map<std::string, const std::string*> expected{
      {"Button", &names[0]}, {"Ui::Button", &names[1]},      {"Ui::Frame", &names[2]}, {"World::Frame", &names[3]},
      {"Frame", nullptr},    {"List<Ui::Frame>", &names[4]}, {"Ui", nullptr},          {"", nullptr}};
  for (const auto& [name, found] : expected) EXPECT_EQ(catalogue.Find(name), found) << name;
}

}  // namespace
