/*
 * Plays one clip at a time, optionally fading over from the one before. CrossFade() shifts the
 * running clip from _now to _before, Advance() moves the times and the fade weight on, and Show()
 * builds the pose from what they hold. _fade is the weight of the new clip; a value below 1
 * implies that _before has a clip.
 */
#include "engine/motion/ClipPlayer.h"

#include "engine/model/Models.h"
#include "engine/motion/ModelView.h"
#include "engine/world/SceneObject.h"

namespace Engine {

void ClipPlayer::Enabled() {
  NodeAnimation::Enabled();
  if (_isAutomatic && !_clipName.empty()) Play();
}

// ---- clips

std::shared_ptr<const Clip> ClipPlayer::Find(const std::string& name) const {
  if (name.find(':') != name.npos) return Models::GetClip(name);
  auto* view = Owner().Get<ModelView>();
  return view ? view->GetModel().FindClip(name) : nullptr;
}

float ClipPlayer::Length(const std::string& name) const {
  const auto clip = Find(name);
  return clip ? clip->Length() : 0;
}

void ClipPlayer::SetSpeed(const std::string& name, float speed) {
  std::erase_if(_speeds, [&](auto& entry) { return entry.first == name; });
  _speeds.emplace_back(name, speed);
}

// ---- playing

bool ClipPlayer::CrossFade(const std::string& name, float seconds) {
  auto clip = Find(name);
  if (!clip) return false;
  _queue.clear();
  _before = std::exchange(_now, {name, std::move(clip)});
  // Without a duration or an earlier clip the fade counts as finished, which keeps Advance() from
  // dividing by zero and Show() from using a null clip.
  _fade = seconds > 0 && _before.Clip ? 0.f : 1.f;
  _fadeSeconds = seconds;
  _isPlaying = true;
  ChangePose();
  return true;
}

void ClipPlayer::Stop() {
  _isPlaying = false;
  _queue.clear();
}

void ClipPlayer::Sample(float seconds) {
  _now.Time = seconds;
  _fade = 1;
  ChangePose();
}

bool ClipPlayer::Run(Playing& playing, float seconds) {
  for (auto& [name, speed] : _speeds)
    if (name == playing.Name) seconds *= speed;
  const float length = playing.Clip->Length();
  playing.Time += std::max(0.f, seconds);
  if (playing.Time < length) return false;
  // With a length of 2, a time of 2.2 wraps to 0.2 when looping and otherwise stays at 2. A clip
  // of length 0 skips fmod, which would give NaN.
  playing.Time = _isLooping && length > 0 ? std::fmod(playing.Time, length) : length;
  return true;
}

void ClipPlayer::Advance(float seconds) {
  if (!_isPlaying) return;
  ChangePose();
  if (_fade < 1) {
    Run(_before, seconds);
    _fade = std::min(1.f, _fade + seconds / _fadeSeconds);
  }
  if (!Run(_now, seconds)) return;
  if (!_queue.empty()) {
    // Taken out first because CrossFade() clears _queue and would destroy the name passed to it.
    // An entry whose clip is missing is dropped, and the rest stay queued.
    const std::vector<Queued> queue = std::move(_queue);
    CrossFade(queue[0].Name, queue[0].FadeSeconds);
    _queue.assign(queue.begin() + 1, queue.end());
  } else if (!_isLooping) {
    _isPlaying = false;
  }
}

void ClipPlayer::Show(const Model& model, Pose& pose) {
  pose.Reset();
  if (!_now.Clip) return;
  if (_fade >= 1) return pose.Overlay(*_now.Clip, _now.Time);
  pose.Overlay(*_before.Clip, _before.Time);
  Pose next(model);
  next.Overlay(*_now.Clip, _now.Time);
  pose.Blend(next, _fade);
}

}  // namespace Engine
