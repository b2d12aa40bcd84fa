#include "utils/files/FileUtils.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <fstream>

#include "engine/frame/Engine.h"

std::optional<std::string> FileUtils::SHA1Checksum(const std::filesystem::path& file) {
  if (!std::filesystem::exists(file)) return std::nullopt;
  std::ifstream stream(file, std::ios::binary);
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> digest(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
  EVP_DigestInit_ex(digest.get(), EVP_sha1(), nullptr);
  std::array<char, 8192> chunk{};
  do {
    stream.read(chunk.data(), chunk.size());
    EVP_DigestUpdate(digest.get(), chunk.data(), static_cast<std::size_t>(stream.gcount()));
  } while (stream);
  if (!stream.eof()) throw std::runtime_error(fmt::format("Cannot read {}", file.string()));

  std::array<unsigned char, EVP_MAX_MD_SIZE> bytes{};
  unsigned int size = 0;
  EVP_DigestFinal_ex(digest.get(), bytes.data(), &size);
  return fmt::format("{:02x}", fmt::join(bytes.begin(), bytes.begin() + size, ""));
}

engine::Task<std::optional<std::string>> FileUtils::SHA1ChecksumAsync(std::filesystem::path file) {
  return engine::RunInBackground([file = std::move(file)] { return SHA1Checksum(file); });
}

std::filesystem::path FileUtils::GetPersistentPath(std::string_view fileName) {
  return engine::Engine::Get().Options().DataFolder / fileName;
}
