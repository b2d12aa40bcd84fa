#include "engine/files/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <system_error>

namespace engine {
namespace {

[[noreturn]] void Fail(const std::filesystem::path& file, const char* what) {
  throw std::system_error(errno, std::generic_category(), std::string(what) + " " + file.string());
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

}  // namespace

std::string ReadTextFile(const std::filesystem::path& file) {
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

void WriteFile(const std::filesystem::path& name, std::string_view content, bool isPrivate) {
  std::error_code missing;
  std::filesystem::path file = std::filesystem::canonical(name, missing);  // a link stays, and what it leads to changes
  if (missing) file = name;
  const bool isNewFolder = file.has_parent_path() && std::filesystem::create_directories(file.parent_path());
  // What is put beside a private file, such as the choice of a server, is nobody else's either.
  if (isNewFolder && isPrivate) std::filesystem::permissions(file.parent_path(), std::filesystem::perms::owner_all);
  const std::filesystem::path beside = file.string() + ".new";
  // One that an ended run left behind may be open to others.
  std::filesystem::remove(beside);
  try {
    const Handle handle(beside, O_WRONLY | O_CREAT | O_EXCL, isPrivate ? 0600 : 0644);
    if (handle.Get() < 0) Fail(file, "Cannot write");
    while (!content.empty()) {
      const ssize_t count = ::write(handle.Get(), content.data(), content.size());
      if (count < 0 && errno == EINTR) continue;
      if (count < 0) Fail(file, "Cannot write");
      content.remove_prefix(static_cast<std::size_t>(count));
    }
    if (::fsync(handle.Get()) != 0) Fail(file, "Cannot write");
    std::filesystem::rename(beside, file);
  } catch (...) {
    std::error_code ignored;
    std::filesystem::remove(beside, ignored);
    throw;
  }
}

}  // namespace engine
