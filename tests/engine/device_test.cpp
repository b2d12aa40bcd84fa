/*
 * Checks the device's lasting id, the filter on addresses to open, and the facts about the
 * machine. The id lives in a file in the data folder, so the tests start engine after engine on
 * one folder and compare what each reports. Opening an address goes to a function given with the
 * engine's settings, which here just notes it down.
 */
#include "engine/device/Device.h"

#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "reflect/Json.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Runs a whole engine for each call, so an id can only return by way of the folder. It is handed
// back as a string of its own, which outlives the engine.
std::string IdOf(const TempFolder& folder) {
  engine::Engine engine({.DataFolder = folder.Path()});
  return engine.GetDevice().Id();
}

TEST(Device, KeepsItsIdUntilTheFileIsDamaged) {
  const TempFolder folder;
  const std::string id = IdOf(folder);
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(IdOf(folder), id);
  EXPECT_NE(IdOf(TempFolder()), id);

  const LogCapture log;
  // One character short, 31 instead of 32, is enough to count as damaged.
  folder.Write("device-id", id.substr(1));
  const std::string next = IdOf(folder);
  EXPECT_NE(next, id);
  // The new id has been saved as well, so the second start reads it without another fault; the old
  // text is kept in a file beside it.
  EXPECT_EQ(IdOf(folder), next);
  EXPECT_THAT(log.Faults(), ElementsAre(HasSubstr("device-id is damaged")));
  EXPECT_EQ(engine::ReadTextFile(folder.Path() / "device-id.damaged"), id.substr(1));
}

TEST(Device, ItsIdOnADiskThatIsNotThereTodayIsNotReplaced) {
  const TempFolder folder;
  // The link leads into a folder that does not exist. A missing target must raise an error, and
  // not be taken for a first start that writes a new id.
  std::filesystem::create_symlink("disk/device-id", folder.Path() / "device-id");
  EXPECT_THROW(IdOf(folder), std::system_error);
  EXPECT_FALSE(std::filesystem::exists(folder.Path() / "disk"));
}

TEST(Device, OpensOnlyAddressesThatTheBrowserMayGet) {
  const TempFolder folder;
  const LogCapture log;
  std::vector<std::string> opened;
  engine::Engine engine(
      {.DataFolder = folder.Path(), .UrlOpener = [&](const std::string& address) { opened.push_back(address); }});
  // Capital letters in the scheme are accepted, and characters special to a shell arrive
  // unchanged.
  const std::vector<std::string> good{"https://kelmoor.example/help?id=1&x=$(ls)", "HTTP://a.example",
                                      "mailto:help@kelmoor.example", "market://details?id=com.vorneth.kelmoor"};
  // Refused are other schemes, plain paths and options, a scheme that only begins like a good one,
  // and web addresses with a space or line break in them.
  const std::vector<std::string> bad{"",
                                     "file:///etc/passwd",
                                     "javascript:alert(1)",
                                     "/usr/bin/env",
                                     "--version",
                                     "https://a.example/ -x",
                                     "intent:x",
                                     "kelmoor://game/impersonate/token",
                                     " https://a.example",
                                     "httpss://",
                                     "https://a.example/\nsecond"};
  for (const std::string& address : good) engine.GetDevice().OpenUrl(address);
  for (const std::string& address : bad) engine.GetDevice().OpenUrl(address);
  EXPECT_EQ(opened, good);
  // Each refused address leaves exactly one fault.
  EXPECT_EQ(log.Faults().size(), bad.size());
}

TEST(Device, KnowsItsMachine) {
  const TempFolder folder;
  engine::Engine engine({.DataFolder = folder.Path()});
  engine::Device& device = engine.GetDevice();
  EXPECT_GT(device.Facts.ProcessorCount, 0);
  EXPECT_GT(device.Facts.SystemMemorySize, 100);
  EXPECT_THAT(device.Facts.OperatingSystem, HasSubstr("Linux"));
  // The members are written in a fixed order, with the platform first.
  EXPECT_THAT(reflect::WriteJson(device.Facts), testing::StartsWith("{\"Platform\":\"Linux\",\"OperatingSystem\":"));
  device.SetClipboard("Kohle");
  EXPECT_EQ(device.GetClipboard(), "Kohle");
}

}  // namespace
