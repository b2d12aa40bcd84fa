/*
 * Computes SHA-1 checksums of files and streams, at once or on a background thread, and builds
 * paths in the data folder. All four checksum functions end in Digest, which reads in chunks, so
 * memory use does not grow with the input.
 */
#include "utils/files/FileUtils.h"

#include <fmt/format.h>
#include <openssl/evp.h>

#include <fstream>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"

namespace {

std::string Digest(std::istream& stream, const std::string& name, const std::stop_token& cancellation) {
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> digest(EVP_MD_CTX_new(), &EVP_MD_CTX_free);
  EVP_DigestInit_ex(digest.get(), EVP_sha1(), nullptr);
  std::array<char, 8192> chunk{};
  do {
    // Checked before each chunk, so a stop request takes effect after at most one more read.
    if (cancellation.stop_requested()) throw engine::TaskCancelled();
    stream.read(chunk.data(), chunk.size());
    // The last read usually fills only part of the buffer, so gcount gives the length: 10000 bytes
    // are hashed as 8192 and then 1808.
    EVP_DigestUpdate(digest.get(), chunk.data(), static_cast<std::size_t>(stream.gcount()));
  } while (stream);
  // The loop ends at the end of input or on an error; only the former means that everything was
  // hashed.
  if (!stream.eof()) throw std::runtime_error("Cannot read " + name);

  std::array<unsigned char, EVP_MAX_MD_SIZE> bytes{};
  unsigned int size = 0;
  EVP_DigestFinal_ex(digest.get(), bytes.data(), &size);
  // SHA-1 yields 20 bytes, hence 40 digits; the padding writes a byte of 10 as "0a".
  return fmt::format("{:02x}", fmt::join(bytes.begin(), bytes.begin() + size, ""));
}

std::optional<std::string> DigestFile(const std::filesystem::path& file, const std::stop_token& cancellation) {
  if (!std::filesystem::exists(file)) return std::nullopt;
  engine::RequireReadable(file);
  std::ifstream stream(file, std::ios::binary);
  return Digest(stream, file.string(), cancellation);
}

}  // namespace

std::optional<std::string> FileUtils::SHA1Checksum(const std::filesystem::path& file) { return DigestFile(file, {}); }
std::string FileUtils::SHA1Checksum(std::istream& stream) { return Digest(stream, "the stream", {}); }

engine::Task<std::optional<std::string>> FileUtils::SHA1ChecksumAsync(std::filesystem::path file,
                                                                      std::stop_token cancellation) {
  // The path and token are moved into the job, which may outlive this call.
  return engine::RunInBackground(
      [file = std::move(file), cancellation = std::move(cancellation)] { return DigestFile(file, cancellation); });
}

engine::Task<std::string> FileUtils::SHA1ChecksumAsync(std::shared_ptr<std::istream> stream,
                                                       std::stop_token cancellation) {
  // Sharing ownership keeps the stream alive until the job ends; the caller must not use it
  // meanwhile.
  return engine::RunInBackground([stream = std::move(stream), cancellation = std::move(cancellation)] {
    return Digest(*stream, "the stream", cancellation);
  });
}

std::filesystem::path FileUtils::GetPersistentPath(std::string_view fileName) {
  return engine::Engine::Get().Options().DataFolder / fileName;
}
