/*
 * Converts bytes to Base64 and back with OpenSSL's block functions. The URL form is made from the
 * standard one by swapping two letters and cutting the padding; Decode undoes both before it calls
 * OpenSSL.
 */
#include "utils/text/Base64.h"

#include <openssl/evp.h>

#include <algorithm>
#include <stdexcept>
#include <vector>

std::string ToBase64(std::string_view bytes) {
  // Room for the last, partial group and the zero that OpenSSL writes at the end: 4 bytes give 9
  // places, for 8 letters and the zero.
  std::vector<unsigned char> coded(bytes.size() / 3 * 4 + 5);
  const int length = EVP_EncodeBlock(coded.data(), reinterpret_cast<const unsigned char*>(bytes.data()),
                                     static_cast<int>(bytes.size()));
  return {coded.begin(), coded.begin() + length};
}

std::string Base64Url::Encode(std::string_view bytes) {
  std::string text = ToBase64(bytes);
  // Without padding find gives npos, which erase would answer with an exception; the size erases
  // nothing.
  text.erase(std::min(text.find('='), text.size()));
  std::ranges::replace(text, '+', '-');
  std::ranges::replace(text, '/', '_');
  return text;
}

std::string Base64Url::Decode(std::string_view text) {
  std::string padded(text.substr(0, text.find_last_not_of('=') + 1));
  if (padded.find('=') != std::string::npos) throw std::invalid_argument("The text is no Base64");
  std::ranges::replace(padded, '-', '+');
  std::ranges::replace(padded, '_', '/');
  const std::size_t padding = (4 - padded.size() % 4) % 4;
  padded.append(padding, '=');
  std::string bytes(padded.size() / 4 * 3, '\0');
  const int size =
      EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                      reinterpret_cast<const unsigned char*>(padded.data()), static_cast<int>(padded.size()));
  if (size < 0) throw std::invalid_argument("The text is no Base64");
  // OpenSSL counts padding as zero bytes. Seven letters get one "=", decode to 6 bytes and keep 5.
  bytes.erase(bytes.size() - padding);
  return bytes;
}
