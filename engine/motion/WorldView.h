#pragma once
#include <vector>

namespace Engine {

class DrawList;
class FollowNode;
class Landscape;
class ModelView;
class Particles;

// Registry of the world's enabled drawable components. It doesn't own them; they add and remove themselves.
class WorldView {
 public:
  // Adds the current state of the world to `list`, which any number of cameras can then draw.
  static void Fill(DrawList& list);

  void Add(ModelView& view);
  void Remove(ModelView& view);
  void Add(FollowNode& follower) { _followers.push_back(&follower); }
  void Remove(FollowNode& follower) { std::erase(_followers, &follower); }
  void Add(Landscape& landscape) { _landscapes.push_back(&landscape); }
  void Remove(Landscape& landscape) { std::erase(_landscapes, &landscape); }
  void Add(Particles& particles) { _particles.push_back(&particles); }
  void Remove(Particles& particles) { std::erase(_particles, &particles); }

  const std::vector<ModelView*>& Models() const { return _models; }

 private:
  std::vector<ModelView*> _models;
  std::vector<FollowNode*> _followers;
  std::vector<Landscape*> _landscapes;
  std::vector<Particles*> _particles;
};

}  // namespace Engine
