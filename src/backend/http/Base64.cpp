/*
 * Encodes bytes as Base64 text through OpenSSL.
 */
#include "backend/http/Base64.h"

#include <openssl/evp.h>

#include <vector>

std::string ToBase64(std::string_view bytes) {
  // Room for the padded text and the zero that OpenSSL appends: 4 bytes give 4 / 3 * 4 + 5 = 9,
  // for 8 characters and the zero.
  std::vector<unsigned char> coded(bytes.size() / 3 * 4 + 5);
  const int length = EVP_EncodeBlock(coded.data(), reinterpret_cast<const unsigned char*>(bytes.data()),
                                     static_cast<int>(bytes.size()));
  // The length leaves out the closing zero, so it does not get into the string.
  return {coded.begin(), coded.begin() + length};
}
