#pragma once
#include "engine/motion/NodeAnimation.h"
#include "engine/view/Clip.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

// Plays clips on the model beside it: a crank that turns, a lid that opens. Clips are known by the names they have in
// that model, by those they were added under, or as "Well:Pump" from any model.
class ClipPlayer : public NodeAnimation {
 public:
  FIELDS(ClipPlayer);

  const std::string& ClipName() const { return _clipName; }
  void SetClip(std::string name) { _clipName = std::move(name); }
  void AddClip(std::string name, std::shared_ptr<const Clip> clip);
  void RemoveClip(const std::string& name);
  // In seconds, at speed 1; 0 if there is no such clip.
  float Length(const std::string& name) const;
  void SetSpeed(const std::string& name, float speed);
  void SetLooping(bool isLooping) { _isLooping = isLooping; }
  void SetAutomatic(bool isAutomatic) { _isAutomatic = isAutomatic; }

  // From the start. False if there is no such clip.
  bool Play() { return Play(_clipName); }
  bool Play(const std::string& name) { return CrossFade(name, 0); }
  bool CrossFade(const std::string& name, float seconds);
  // When the present clip has come to its end, or to the end of its turn.
  void QueueCrossFade(const std::string& name, float seconds) { _queue.push_back({name, seconds}); }
  // Everything stays as it looks now.
  void Stop();
  bool IsPlaying() const { return _isPlaying; }
  const std::string& CurrentClip() const { return _now.Name; }
  // Shows a moment of the present clip at once, whether it plays or not.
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
  // True at the end of a turn.
  bool Run(Playing& playing, float seconds);

  std::string _clipName;
  bool _isAutomatic = true;
  bool _isLooping = true;
  bool _isPlaying = false;
  Playing _now, _before;
  float _fade = 1, _fadeSeconds = 0;
  std::vector<Queued> _queue;
  std::vector<std::pair<std::string, std::shared_ptr<const Clip>>> _added;
  std::vector<std::pair<std::string, float>> _speeds;
};

}  // namespace Engine
