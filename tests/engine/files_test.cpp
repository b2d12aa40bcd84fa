/*
 * Checks how files are written, read and tested beforehand when the path is not a plain file:
 * links, pipes, devices and folders. Each test builds its case in a temporary folder with system
 * calls and then looks at the content, at the kind of file that remains, or at the error thrown.
 * Several cases would hang instead of failing if the engine waited for the other end of a pipe.
 */
#include "engine/files/Files.h"

#include <fcntl.h>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <sys/sysmacros.h>
#include <unistd.h>

#include "support/TempFolder.h"

using namespace testing;

namespace {

/// A pipe of the test's own, with somebody who reads it.
class Reader {
 public:
  // Without O_NONBLOCK this would wait until somebody opens the pipe for writing, and the test
  // itself is the one who writes later.
  explicit Reader(const std::filesystem::path& pipe) : _end(::open(pipe.c_str(), O_RDONLY | O_NONBLOCK)) {}
  ~Reader() { ::close(_end); }
  Reader(const Reader&) = delete;
  Reader& operator=(const Reader&) = delete;
  std::string Read() const {
    char block[64];
    const ssize_t count = ::read(_end, block, sizeof block);
    // An empty pipe or a failed read gives an empty string, as a count of -1 is raised to 0.
    return {block, static_cast<std::size_t>(std::max<ssize_t>(count, 0))};
  }
  /// As /dev/stdout names the end of a pipe.
  std::string Name() const { return "/proc/self/fd/" + std::to_string(_end); }

 private:
  int _end;
};

// Compares the whole text of what(), including the system's own words for the error, not just a
// part of it.
auto Fails(const std::string& reason) { return Throws<std::system_error>(Property(&std::exception::what, reason)); }

TEST(Files, LinksStayAndTheirFilesAreRenewed) {
  const TempFolder folder;
  const std::filesystem::path link = folder.Path() / "link";
  const std::filesystem::path file = folder.Path() / "elsewhere/file";
  std::filesystem::create_directory(file.parent_path());
  // A link's target is relative to the folder of the link, so the path goes from link to
  // elsewhere/next and on to elsewhere/file. The first round finds no file at the end and has to
  // create it there; the second must replace the file but neither link.
  std::filesystem::create_symlink("elsewhere/next", link);
  std::filesystem::create_symlink("file", folder.Path() / "elsewhere/next");
  for (const char* content : {"into a new file", "renewed"}) {
    engine::WriteFile(link, content);
    EXPECT_TRUE(std::filesystem::is_symlink(link));
    EXPECT_TRUE(std::filesystem::is_symlink(folder.Path() / "elsewhere/next"));
    EXPECT_EQ(engine::ReadTextFile(file), content);
  }
}

TEST(Files, PipesAndDevicesAreWrittenIntoAndStay) {
  const TempFolder folder;
  const std::filesystem::path pipe = folder.Path() / "pipe";
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  // No reader has opened the pipe yet, so the write has to fail at once instead of waiting for
  // one.
  EXPECT_THAT([&] { engine::WriteFile(pipe, "x"); },
              Fails("Nobody reads " + pipe.string() + ": No such device or address"));
  const Reader reader(pipe);
  std::filesystem::create_symlink(reader.Name(), folder.Path() / "stdout");
  for (const char* name : {"pipe", "stdout"}) {
    // The check must not leave a byte in the pipe, or Read would return more than the name written
    // after it.
    engine::RequireWritable(folder.Path() / name);
    engine::WriteFile(folder.Path() / name, name);
    EXPECT_EQ(reader.Read(), name);
  }
  EXPECT_TRUE(std::filesystem::is_fifo(pipe));
  EXPECT_TRUE(std::filesystem::is_symlink(folder.Path() / "stdout"));

  const std::filesystem::path device = folder.Path() / "null";
  if (::mknod(device.c_str(), S_IFCHR | 0600, makedev(1, 3)) != 0) return;  // only root makes devices
  engine::WriteFile(device, "gone");
  EXPECT_TRUE(std::filesystem::is_character_file(device));
}

TEST(Files, APipeIsNotWaitedForWhereAFileIsRead) {
  const TempFolder folder;
  const std::filesystem::path pipe = folder.Path() / "pipe";
  ASSERT_EQ(::mkfifo(pipe.c_str(), 0600), 0);
  // Nobody writes to this pipe, and an ordinary open for reading would wait without end.
  EXPECT_THROW(engine::ReadTextFile(pipe), std::system_error);
}

TEST(Files, WhatCannotBeUsedIsKnownBeforeWithItsReason) {
  const TempFolder folder;
  const std::string inside = folder.Path().string() + "/";
  folder.Write("file", "");
  std::filesystem::create_symlink("loop", inside + "loop");
  std::filesystem::create_symlink("nowhere", inside + "lost");
  const struct {
    void (*Require)(const std::filesystem::path&);
    const char* Name;
    std::errc Reason;
  } cases[]{
      {engine::RequireReadable, "missing", std::errc::no_such_file_or_directory},
      {engine::RequireReadable, "", std::errc::is_a_directory},
      {engine::RequireReadable, "loop", std::errc::too_many_symbolic_link_levels},
      {engine::RequireWritable, "", std::errc::is_a_directory},
      {engine::RequireWritable, "new/", std::errc::is_a_directory},
      {engine::RequireWritable, "file/new", std::errc::not_a_directory},
      {engine::RequireWritable, "loop", std::errc::too_many_symbolic_link_levels},
      {engine::RequireWritableFolder, "file", std::errc::not_a_directory},
      {engine::RequireWritableFolder, "lost", std::errc::no_such_file_or_directory},
  };
  for (const auto& item : cases) {
    EXPECT_THAT([&] { item.Require(inside + item.Name); },
                Throws<std::system_error>(Property(&std::system_error::code, item.Reason)))
        << item.Name;
  }
  // The link leads to nothing, but writing through it can create its target, and missing folders
  // are no obstacle either. Required as a folder above, the same link is refused.
  engine::RequireWritable(inside + "lost");
  engine::RequireWritable(inside + "new/folder/file");
  engine::RequireWritableFolder(inside + "new/folder/");
}

}  // namespace
