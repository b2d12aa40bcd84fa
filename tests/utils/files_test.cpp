/*
 * Checks file checksums, directly and from a worker, along with the data folder, text sharing and
 * the locale. The asynchronous and device calls reach the engine without being handed it, so the
 * tests construct one first and step it until the results are in.
 */
#include <sstream>

#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "support/TempFolder.h"
#include "utils/device/Locale.h"
#include "utils/device/NativeUtils.h"
#include "utils/files/FileUtils.h"

namespace {

TEST(FileUtils, ChecksumsAsOtherToolsWriteThem) {
  const TempFolder folder;
  // From sha1sum, for so many letters "a".
  const std::vector<std::pair<std::size_t, std::string>> cases{
      {0, "da39a3ee5e6b4b0d3255bfef95601890afd80709"},
      {8192, "2727756cfee3fbfe24bf5650123fd7743d7b3465"},
      {20000, "7e7308ef97590bcb05f9543bee280fb91976e90c"},
  };
  for (const auto& [size, checksum] : cases) {
    EXPECT_EQ(FileUtils::SHA1Checksum(folder.Write("data", std::string(size, 'a'))), checksum) << size;
    // The leading "b" is read before the call, so the checksum has to start at the stream's
    // current position instead of its beginning.
    std::istringstream stream("b" + std::string(size, 'a'));
    stream.get();
    EXPECT_EQ(FileUtils::SHA1Checksum(stream), checksum) << "what follows, " << size;
  }
  // A missing file is an ordinary answer without a value, while a folder, which exists but cannot
  // be read as a file, throws.
  EXPECT_EQ(FileUtils::SHA1Checksum(folder.Path() / "missing"), std::nullopt);
  EXPECT_THROW(FileUtils::SHA1Checksum(folder.Path()), std::runtime_error);
}

TEST(FileUtils, PersistentFilesLieInTheDataFolder) {
  const TempFolder folder;
  const engine::Engine engine({.DataFolder = folder.Path()});
  EXPECT_EQ(FileUtils::GetPersistentPath("data.sqlite"), folder.Path() / "data.sqlite");
}

TEST(FileUtils, AChecksumOrItsFailureComesFromAWorker) {
  const TempFolder folder;
  engine::Engine engine({.DataFolder = folder.Path()});
  const auto found = FileUtils::SHA1ChecksumAsync(folder.Write("data", std::string(8192, 'a')));
  const auto failed = FileUtils::SHA1ChecksumAsync(folder.Path());
  const auto streamed = FileUtils::SHA1ChecksumAsync(std::make_shared<std::istringstream>(std::string(8192, 'a')));
  // The stop is requested before the call and the file does exist, so cancelling is the sole
  // reason for this task to fail. Failures are kept in the task and thrown by Get, not while the
  // engine steps.
  std::stop_source source;
  source.request_stop();
  const auto stopped = FileUtils::SHA1ChecksumAsync(folder.Path() / "data", source.get_token());
  engine.StepUntil([&] { return found.IsDone() && failed.IsDone() && streamed.IsDone() && stopped.IsDone(); }, 5'000);
  EXPECT_EQ(found.Get(), "2727756cfee3fbfe24bf5650123fd7743d7b3465");
  EXPECT_EQ(streamed.Get(), "2727756cfee3fbfe24bf5650123fd7743d7b3465");
  EXPECT_THROW(failed.Get(), std::runtime_error);
  EXPECT_THROW(stopped.Get(), engine::TaskCancelled);
}

TEST(Device, SharesTextsAndKnowsItsLocale) {
  const TempFolder folder;
  engine::Engine engine({.DataFolder = folder.Path()});
  ASSERT_TRUE(NativeUtils::CanShareText());
  NativeUtils::ShareText("My harbour");
  EXPECT_EQ(engine.GetDevice().GetClipboard(), "My harbour");
  EXPECT_EQ(NativeUtils::ApplicationContext().DataFolder, folder.Path());

  const char* known = std::getenv("LANG");
  ::setenv("LANG", "de_AT.UTF-8", 1);
  // The language stands before the underscore and the country after it; the encoding behind the
  // dot is dropped.
  EXPECT_EQ(Locale::LanguageCode() + "-" + Locale::CountryCode(), "de-AT");
  known == nullptr ? ::unsetenv("LANG") : ::setenv("LANG", known, 1);
}

}  // namespace
