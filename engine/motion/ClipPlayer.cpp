#include "engine/motion/ClipPlayer.h"

#include "engine/motion/ModelView.h"
#include "engine/view/Models.h"
#include "engine/world/SceneObject.h"

namespace Engine {

void ClipPlayer::DescribeFields(FieldList<ClipPlayer>& f) {
  FIELD(_clipName).Name("_clip").Tip("the one that Play plays");
  FIELD(_isAutomatic).Tip("plays as soon as it is there");
  FIELD(_isLooping);
}

void ClipPlayer::Enabled() {
  NodeAnimation::Enabled();
  if (_isAutomatic && !_clipName.empty()) Play();
}

// ---- clips

void ClipPlayer::AddClip(std::string name, std::shared_ptr<const Clip> clip) {
  RemoveClip(name);
  if (clip) _added.emplace_back(std::move(name), std::move(clip));
}

void ClipPlayer::RemoveClip(const std::string& name) {
  std::erase_if(_added, [&](auto& entry) { return entry.first == name; });
}

std::shared_ptr<const Clip> ClipPlayer::Find(const std::string& name) const {
  for (auto& [key, clip] : _added)
    if (key == name) return clip;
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
  _fade = seconds > 0 && _before.clip ? 0.f : 1.f;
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
  _now.time = seconds;
  _fade = 1;
  ChangePose();
}

bool ClipPlayer::Run(Playing& playing, float seconds) {
  for (auto& [name, speed] : _speeds)
    if (name == playing.name) seconds *= speed;
  const float length = playing.clip->Length();
  playing.time += std::max(0.f, seconds);
  if (playing.time < length) return false;
  playing.time = _isLooping && length > 0 ? std::fmod(playing.time, length) : length;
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
    const std::vector<Queued> queue = std::move(_queue);
    CrossFade(queue[0].name, queue[0].fadeSeconds);
    _queue.assign(queue.begin() + 1, queue.end());
  } else if (!_isLooping) {
    _isPlaying = false;
  }
}

void ClipPlayer::Show(const Model& model, Pose& pose) {
  pose.Reset();
  if (!_now.clip) return;
  if (_fade >= 1) return pose.Overlay(*_now.clip, _now.time);
  pose.Overlay(*_before.clip, _before.time);
  Pose next(model);
  next.Overlay(*_now.clip, _now.time);
  pose.Blend(next, _fade);
}

}  // namespace Engine
