#include "engine/files/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <optional>
#include <system_error>

namespace engine {
namespace {

[[noreturn]] void Fail(const std::filesystem::path& file, const char* what, int reason = errno) {
  throw std::system_error(reason, std::generic_category(), std::string(what) + " " + file.string());
}

class Handle {
 public:
  Handle(const std::filesystem::path& file, int flags, mode_t mode = 0)
      : _descriptor(::open(file.c_str(), flags | O_CLOEXEC, mode)) {}
  ~Handle() {
    if (_descriptor >= 0) ::close(_descriptor);
  }
  Handle(const Handle&) = delete;
  Handle& operator=(const Handle&) = delete;
  int Get() const { return _descriptor; }

 private:
  int _descriptor;
};

void WriteAll(const Handle& handle, const std::filesystem::path& file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t count = ::write(handle.Get(), content.data(), content.size());
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail(file, "Cannot write");
    content.remove_prefix(static_cast<std::size_t>(count));
  }
}

/// Where a regular file is or will be, behind all links. None for what is there and is something else.
std::optional<std::filesystem::path> FindPlace(std::filesystem::path file) {
  std::error_code failure;
  const std::filesystem::file_status there = std::filesystem::status(file, failure);
  if (there.type() == std::filesystem::file_type::none) Fail(file, "Cannot write", failure.value());
  if (std::filesystem::exists(there)) {
    if (!std::filesystem::is_regular_file(there)) return {};
    // Behind /dev/stdout there may be one that has lost its name.
    std::filesystem::path place = std::filesystem::canonical(file, failure);
    return failure ? std::nullopt : std::optional(std::move(place));
  }
  while (std::filesystem::is_symlink(std::filesystem::symlink_status(file, failure)))
    file = file.parent_path() / std::filesystem::read_symlink(file);
  return file;
}

/// What is no regular file, such as a device, stays what it is.
void WriteInto(const std::filesystem::path& place, std::string_view content) {
  // A pipe that nobody reads would be waited for.
  const Handle handle(place, O_WRONLY | O_TRUNC | O_NOCTTY | O_NONBLOCK);
  if (handle.Get() < 0) Fail(place, errno == ENXIO ? "Nobody reads" : "Cannot write");
  ::fcntl(handle.Get(), F_SETFL, 0);  // from here on, a slow reader is waited for
  WriteAll(handle, place, content);
}

}  // namespace

std::string ReadTextFile(const std::filesystem::path& file) {
  RequireReadable(file);
  const Handle handle(file, O_RDONLY);
  struct stat facts {};
  if (handle.Get() < 0 || ::fstat(handle.Get(), &facts) != 0) Fail(file, "Cannot read");
  std::string content;
  content.reserve(static_cast<std::size_t>(facts.st_size));
  char block[65536];
  while (true) {
    const ssize_t count = ::read(handle.Get(), block, sizeof block);
    if (count < 0 && errno == EINTR) continue;
    if (count < 0) Fail(file, "Cannot read");
    if (count == 0) return content;
    content.append(block, static_cast<std::size_t>(count));
  }
}

void WriteFile(const std::filesystem::path& name, std::string_view content, Readers readers) {
  const std::optional<std::filesystem::path> place = FindPlace(name);
  if (!place) return WriteInto(name, content);
  const std::filesystem::path& file = *place;
  const bool isNewFolder = file.has_parent_path() && std::filesystem::create_directories(file.parent_path());
  const bool isPrivate = readers == Readers::ThisUser;
  // What is put beside a private file, such as the choice of a server, is nobody else's either.
  if (isNewFolder && isPrivate) std::filesystem::permissions(file.parent_path(), std::filesystem::perms::owner_all);
  const std::filesystem::path beside = file.string() + ".new";
  // One that an ended run left behind may be open to others.
  std::filesystem::remove(beside);
  try {
    const Handle handle(beside, O_WRONLY | O_CREAT | O_EXCL, isPrivate ? 0600 : 0644);
    if (handle.Get() < 0) Fail(file, "Cannot write");
    WriteAll(handle, file, content);
    if (::fsync(handle.Get()) != 0) Fail(file, "Cannot write");
    std::filesystem::rename(beside, file);
  } catch (...) {
    std::error_code ignored;
    std::filesystem::remove(beside, ignored);
    throw;
  }
}

void RequireReadable(const std::filesystem::path& file) {
  struct stat facts {};
  if (::stat(file.c_str(), &facts) != 0 || ::access(file.c_str(), R_OK) != 0) Fail(file, "Cannot read");
  if (S_ISDIR(facts.st_mode)) Fail(file, "Cannot read", EISDIR);
  if (!S_ISREG(facts.st_mode)) Fail(file, "Only regular files are read, not", ENOTSUP);
}

void RequireWritable(const std::filesystem::path& file) {
  if (std::filesystem::is_directory(file) || !file.has_filename()) Fail(file, "Cannot write", EISDIR);
  if (const std::optional<std::filesystem::path> place = FindPlace(file)) {
    RequireWritableFolder(std::filesystem::absolute(*place).parent_path());
  } else if (::access(file.c_str(), W_OK) != 0) {
    Fail(file, "Cannot write");
  }
}

void RequireWritableFolder(const std::filesystem::path& folder) {
  std::filesystem::path nearest = std::filesystem::absolute(folder);
  std::error_code missing;
  while (std::filesystem::symlink_status(nearest, missing).type() == std::filesystem::file_type::not_found)
    nearest = nearest.parent_path();
  // The dot asks for a folder that can be entered.
  if (::access((nearest / ".").c_str(), W_OK) != 0) Fail(folder, "Cannot write into");
}

}  // namespace engine
