/*
 * Checks how small records are kept as files, how bytes become URL-safe Base64 and how a JSON web
 * token with odd contents is read. The record test runs on an engine whose data folder is a
 * temporary one. The token test builds its payloads with the codec, so a broken Encode shows up in
 * both of those tests.
 */
#include <gmock/gmock.h>

#include <boost/json.hpp>

#include "backend/storage/LoginTokenStorage.h"
#include "backend/storage/SimpleJwtToken.h"
#include "engine/frame/Engine.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"
#include "utils/text/Base64.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class StorageTest : public testing::Test {
 protected:
  TempFolder _folder;
  LogCapture _log;
  // Members are built in order of declaration, so _folder already has its path when the engine
  // takes it.
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
};

TEST_F(StorageTest, KeepsRecordsInFilesOfTheirOwn) {
  const auto files = std::make_shared<FileStorage>();
  LoginTokenStorage tokens(files);
  tokens.Init();
  EXPECT_EQ(tokens.GetLoginToken(), std::nullopt);
  tokens.SaveLoginToken("abc");
  LoginTokenStorage again(files);
  again.Init();
  EXPECT_EQ(again.GetLoginToken(), "abc");
  again.ExpireLoginToken();
  EXPECT_EQ(again.GetLoginToken(), std::nullopt);
  EXPECT_THAT(_log.Messages(), IsEmpty());

  files->SaveTxt("DeviceIdStorage.json", "{broken");
  EXPECT_FALSE(files->LoadJson<DeviceIdStorageData>("DeviceIdStorage.json"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Parse error: ")));

  files->SaveBinary(DeviceIdStorageData{"7"}, "record");
  EXPECT_EQ(files->LoadBinary<DeviceIdStorageData>("record")->DeviceId, "7");
  EXPECT_FALSE(files->LoadBinary<LoginTokenStorageData>("record")) << "another type than the file's";
  files->Delete("record");
  EXPECT_FALSE(files->Lookup("record"));
  for (const char* name : {"../outside", "/etc/outside", ""})
    EXPECT_THROW(files->SaveTxt(name, ""), std::invalid_argument);
}

TEST(Base64Url, CodesBytesForAddresses) {
  for (const std::string_view bytes : {"", "a", "ab", "abc", "\xfb\xff"}) {
    EXPECT_EQ(Base64Url::Decode(Base64Url::Encode(bytes)), bytes);
  }
  EXPECT_EQ(Base64Url::Encode("abc"), "YWJj");
  // The bits 111110 111111 1111(00) are 62, 63 and 60, which gives '-', '_' and '8'; plain Base64
  // writes '+' and '/' for the first two.
  EXPECT_EQ(Base64Url::Encode("\xfb\xff"), "-_8");
  EXPECT_EQ(Base64Url::Decode("YQ=="), "a");
  EXPECT_EQ(Base64Url::Decode("========"), "");
  for (const std::string_view broken : {"*", "YQ==YQ=="}) {
    EXPECT_THROW(Base64Url::Decode(broken), std::invalid_argument) << broken;
  }
}

TEST(SimpleJwtToken, ReadsWhatItCan) {
  const DateTime epoch(1970, 1, 1);
  // The expiry may be text or a fraction, which is cut to whole seconds; true gives the epoch
  // itself, and without an expiry ValidTo stays at MinValue. A payload that is not a JSON object
  // leaves Payload empty instead of throwing.
  const struct {
    std::string Payload;
    bool IsRead;
    DateTime ValidTo;
  } cases[]{
      {R"({"exp":"90"})", true, epoch.AddSeconds(90)},
      {R"({"exp":90.5})", true, epoch.AddSeconds(90)},
      {R"({"exp":true})", true, epoch},
      {R"({"sub":"x"})", true, DateTime::MinValue()},
      {"[1]", false, DateTime::MinValue()},
      {"{", false, DateTime::MinValue()},
  };
  for (const auto& item : cases) {
    const SimpleJwtToken token("header." + Base64Url::Encode(item.Payload) + ".signature");
    EXPECT_EQ(token.RawSignature, "signature");
    EXPECT_EQ(!token.Payload.IsEmpty(), item.IsRead) << item.Payload;
    EXPECT_EQ(token.ValidTo, item.ValidTo) << item.Payload;
  }
  EXPECT_EQ(SimpleJwtToken("a.b").RawHeader, "");
}

}  // namespace
