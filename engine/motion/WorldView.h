#pragma once
#include <vector>

namespace Engine {

class DrawList;
class FollowNode;
class Landscape;
class ModelView;
class Particles;

// Everything in the world that can be seen at the moment. Components come and go by themselves.
class WorldView {
 public:
  // What the world looks like now, to be drawn by any number of cameras.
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
