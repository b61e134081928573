#pragma once
#include "engine/model/Clip.h"
#include "engine/motion/NodeAnimation.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

// Plays animation clips, without a state machine, on the ModelView of the same object. A clip name is one of that
// model's clips, or "Model:Clip" for a clip of any model.
class ClipPlayer : public NodeAnimation {
 public:
  FIELDS(ClipPlayer) {
    FIELD(_clipName).Name("_clip").Tip("the default clip, used by Play()");
    FIELD(_isAutomatic).Tip("plays the default clip whenever the component is enabled");
    FIELD(_isLooping);
  }

  const std::string& ClipName() const { return _clipName; }
  void SetClip(std::string name) { _clipName = std::move(name); }
  // In seconds, at speed 1; 0 if there is no such clip.
  float Length(const std::string& name) const;
  void SetSpeed(const std::string& name, float speed);
  void SetLooping(bool isLooping) { _isLooping = isLooping; }
  void SetAutomatic(bool isAutomatic) { _isAutomatic = isAutomatic; }

  // Starts from time 0. Returns false and changes nothing if there is no such clip.
  bool Play() { return Play(_clipName); }
  bool Play(const std::string& name) { return CrossFade(name, 0); }
  bool CrossFade(const std::string& name, float seconds);
  // Cross-fades when the current clip reaches its end, or the end of its loop.
  void QueueCrossFade(const std::string& name, float seconds) { _queue.push_back({name, seconds}); }
  // Keeps the current pose and clears the queue.
  void Stop();
  bool IsPlaying() const { return _isPlaying; }
  const std::string& CurrentClip() const { return _now.Name; }
  // Jumps to a time in the current clip, whether or not it is playing.
  void Sample(float seconds);

  void Advance(float seconds) override;
  void Show(const Model& model, Pose& pose) override;
  void Enabled() override;

 private:
  struct Playing {
    std::string Name;
    std::shared_ptr<const Clip> Clip;
    float Time = 0;
  };
  struct Queued {
    std::string Name;
    float FadeSeconds;
  };
  std::shared_ptr<const Clip> Find(const std::string& name) const;
  // Advances `playing`. Returns true if it reached the end of the clip.
  bool Run(Playing& playing, float seconds);

  std::string _clipName;
  bool _isAutomatic = true;
  bool _isLooping = true;
  bool _isPlaying = false;
  Playing _now, _before;
  float _fade = 1, _fadeSeconds = 0;
  std::vector<Queued> _queue;
  std::vector<std::pair<std::string, float>> _speeds;
};

}  // namespace Engine
