/*
 * Reads WAV files whole and OGG Vorbis files piece by piece into floats of one or two channels.
 * The closures of an OGG sound share its open stream, and Prepare calls them for the frames
 * somebody is about to hear. Long sounds can also seek, and drop samples that lie behind. Samples
 * then begin at FirstFrame, which has to be subtracted before indexing.
 */
#include "engine/audio/AudioClip.h"

#include <SDL.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

constexpr int LongSeconds = 10;

/// Brings it to one or two channels.
SoundData Checked(SoundData data) {
  if (data.Channels < 1 || data.Frequency < 1) throw std::runtime_error("a sound without channels or frequency");
  if (data.Channels <= 2) return data;
  // Of more channels the first two are kept: 600 samples in six channels are 100 frames and become
  // 200 samples. An incomplete frame at the end is dropped.
  const auto channels = static_cast<std::size_t>(data.Channels);
  std::vector<float> front;
  for (std::size_t i = 0; i + channels <= data.Samples.size(); i += channels) {
    front.insert(front.end(), {data.Samples[i], data.Samples[i + 1]});
  }
  return {2, data.Frequency, std::move(front)};
}

SoundData LoadWav(const std::filesystem::path& file) {
  SDL_AudioSpec form{};
  Uint8* bytes = nullptr;
  Uint32 size = 0;
  if (SDL_LoadWAV(file.c_str(), &form, &bytes, &size) == nullptr) throw std::runtime_error(SDL_GetError());
  // Gives SDL's buffer back on each way out, also when a later step throws.
  const std::unique_ptr<Uint8, decltype(&SDL_FreeWAV)> owner(bytes, &SDL_FreeWAV);
  SDL_AudioCVT change{};
  if (SDL_BuildAudioCVT(&change, form.format, form.channels, form.freq, AUDIO_F32SYS, form.channels, form.freq) < 0) {
    throw std::runtime_error(SDL_GetError());
  }
  // SDL converts in place, so the buffer needs room for the largest step on the way. 1000 bytes of
  // 16-bit sound end as 2000 bytes, which are 500 floats.
  std::vector<Uint8> buffer(static_cast<std::size_t>(size) * static_cast<std::size_t>(std::max(change.len_mult, 1)));
  std::copy_n(bytes, size, buffer.data());
  std::size_t length = size;
  if (change.needed != 0) {
    change.buf = buffer.data();
    change.len = static_cast<int>(size);
    if (SDL_ConvertAudio(&change) < 0) throw std::runtime_error(SDL_GetError());
    length = static_cast<std::size_t>(change.len_cvt);
  }
  SoundData data{form.channels, form.freq, std::vector<float>(length / sizeof(float))};
  std::memcpy(data.Samples.data(), buffer.data(), data.Samples.size() * sizeof(float));
  return data;
}

/// Unpacked as it plays: all the music at once would hold up the start.
SoundData OpenOgg(const std::filesystem::path& file) {
  // The closures below hold this pointer; the file is closed when the last of them is gone.
  const std::shared_ptr<OggVorbis_File> stream(new OggVorbis_File(), [](OggVorbis_File* opened) {
    ov_clear(opened);
    delete opened;
  });
  if (ov_fopen(file.c_str(), stream.get()) != 0) throw std::runtime_error("not an OGG Vorbis sound");
  const vorbis_info first = *ov_info(stream.get(), 0);
  // A file may chain several streams. The samples are laid out for one number of channels, so a
  // change of it is refused.
  for (int part = 1; part < ov_streams(stream.get()); ++part) {
    const vorbis_info& next = *ov_info(stream.get(), part);
    if (next.channels != first.channels) throw std::runtime_error("the number of channels changes");
  }
  // There are no samples yet: this checks the form and settles how many channels are heard. Six
  // become two, and Unpack then takes the first two.
  SoundData data = Checked({first.channels, static_cast<int>(first.rate), {}});
  data.PackedFrames = static_cast<std::size_t>(std::max<ogg_int64_t>(ov_pcm_total(stream.get(), -1), 0));
  const auto second = static_cast<std::size_t>(data.Frequency);
  // At 48000 frames a second, a sound counts as long from 480001 frames on.
  const bool isLong = data.PackedFrames > LongSeconds * second;
  if (isLong) {
    data.Seek = [stream](std::size_t frame) { ov_pcm_seek(stream.get(), static_cast<ogg_int64_t>(frame)); };
  }
  // The audio thread has no time to move what it has unpacked.
  data.Samples.reserve((isLong ? 2 * second : data.PackedFrames) * static_cast<std::size_t>(data.Channels));
  data.Unpack = [stream, heard = data.Channels](std::vector<float>& samples) {
    float** channels = nullptr;
    int section = 0;
    // Yields one array for each channel and at most 4096 frames; the loop lays them side by side.
    const long frames = ov_read_float(stream.get(), &channels, 4096, &section);
    for (long frame = 0; frame < frames; ++frame) {
      for (int channel = 0; channel < heard; ++channel) samples.push_back(channels[channel][frame]);
    }
    // 0 is the end of the file; other errors than a hole end the sound too.
    return frames > 0 || frames == OV_HOLE;  // damaged stretches are left out
  };
  return data;
}

}  // namespace

// Forgets first, so that a jump has moved FirstFrame before the missing frames are counted.
// Callers must ask for Frames again afterwards, as the end may turn out to lie elsewhere than the
// file said.
void SoundData::Prepare(std::size_t from, std::size_t to) {
  if (Seek) Forget(from);
  while (Unpack && FirstFrame + HeldFrames() < to) {
    if (Unpack(Samples)) continue;
    PackedFrames = FirstFrame + HeldFrames();
    if (Seek) return;  // it may be heard again
    // Without Unpack, Frames counts the held samples. A long sound keeps it, and Frames goes on
    // using the corrected PackedFrames.
    Unpack = {};
  }
}

// Needs Seek. A frame outside the held stretch starts afresh there. Otherwise samples go only once
// more than a second lies behind, since each erase moves the rest: at 48000 a second and
// FirstFrame 0, frame 48000 drops nothing and 48001 drops all before it.
void SoundData::Forget(std::size_t before) {
  if (before < FirstFrame || before > FirstFrame + HeldFrames()) {
    Samples.clear();
    Seek(FirstFrame = before);
  } else if (before - FirstFrame > static_cast<std::size_t>(Frequency)) {
    Samples.erase(Samples.begin(), Samples.begin() + static_cast<std::ptrdiff_t>((before - FirstFrame) * Channels));
    FirstFrame = before;
  }
}

std::unique_ptr<Asset> AudioClip::Load(const std::filesystem::path& file) {
  // The extension must be exactly ".ogg"; all else is read as WAV.
  return std::make_unique<AudioClip>(file.extension() == ".ogg" ? OpenOgg(file) : Checked(LoadWav(file)));
}

}  // namespace engine
