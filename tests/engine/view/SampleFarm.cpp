/*
 * Lays out a small farm once and can then add it to a draw list as it looks at any time. The
 * constructor places the fixed things, derives ground blots from them, adds fences and scattered
 * plants, and builds _ground from the finished description last. Fill only reads that layout and
 * works out from the time where walkers, sparks and coins are. Each person's pose passes through
 * the shared _parts, which the next person overwrites.
 */
#include "tests/engine/view/SampleFarm.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {

// The product applies from right to left: scale, turn about the upright axis, then move. Scaling
// and turning therefore leave the position as given.
glm::mat4 SampleFarm::At(float x, float z, float turn, float scale, float y) {
  return glm::scale(glm::rotate(glm::translate(glm::mat4(1), {x, y, z}), glm::radians(turn), {0, 1, 0}),
                    glm::vec3(scale));
}

SampleFarm::SampleFarm(ModelLibrary& models) : _models(models), _clips(models.Get("PersonClips")) {
  // A reference, so that Scatter finds the paths and blots entered here in _description.
  GroundDescription& ground = _description;
  ground.Minimum = {-12, -18};
  ground.Maximum = {12, 26};
  ground.Paths = {{{{-0.6f, 26},
                    {-1.1f, 14},
                    {-1.6f, 9},
                    {-1.0f, 5},
                    {-0.4f, 1},
                    {-0.3f, -3},
                    {-0.6f, -7},
                    {0.2f, -12},
                    {0.5f, -20}},
                   1.5f},
                  {{{-0.5f, 2}, {1.8f, 1.6f}, {4.2f, 1.9f}, {12, 1.2f}}, 1.1f},
                  {{{-0.7f, 3}, {-2.2f, 3.4f}, {-3.4f, 4.6f}}, 1.1f},
                  {{{-0.6f, -7.3f}, {2, -7.4f}, {5, -7.2f}, {12, -7.8f}}, 1.7f}};

  Put("Well", At(-3.5f, 5.8f));
  Put("WaterPallet", At(-2.0f, 4.6f));
  for (int i = 0; i < 6; ++i)
    Put("WaterDrop", At(-2.4f + 0.4f * float(i % 3), 4.45f + 0.35f * float(i / 3), 0, 1, 0.2f));
  const char* const plots[] = {"PlotSprouts", "PlotSown", "WheatGrowing", "WheatRipe", "WheatRipe", "WheatRipe"};
  // Two rows of three: i = 4 gives column 1 and row 1, so x = 2.45 and z = 4.75.
  for (int i = 0; i < 6; ++i) Put(plots[i], At(0.9f + 1.55f * float(i % 3), 6.4f - 1.65f * float(i / 3)));
  Put("Pallet", At(3.9f, 3));
  for (int i = 0; i < 4; ++i)
    Put("WheatSheaf", At(3.9f, 2.8f + 0.4f * float(i % 2), 90 * float(i % 1), 1, 0.2f + 0.3f * float(i / 2)));
  Put("Scarecrow", At(-0.3f, 6.3f, 180));
  Put("Stall", At(2.6f, -2.8f));
  for (int i = 0; i < 6; ++i)
    Put("WheatSheaf", At(1.7f, -3.9f + 0.25f * float(i % 3), 0, 0.9f, 0.75f + 0.2f * float(i / 3)));
  Put("CashDesk", At(0.4f, -4.6f));
  Put("MoneyTray", At(-0.5f, -5.6f));
  // Three layers of four notes each. For i = 7 the column is 1, the row 3 % 2 = 1 and the layer 1,
  // which gives x = -0.2, z = -5.4 and height 0.19.
  for (int i = 0; i < 12; ++i)
    Put("Banknotes",
        At(-0.8f + 0.6f * float(i % 2), -5.8f + 0.4f * float(i / 2 % 2), 0, 1, 0.06f + 0.13f * float(i / 4)));
  Put("GuestHouse", At(-2.9f, -2.6f));
  Put("PriceBoard", At(-2.9f, -6.4f));
  Put("Barn", At(-3.4f, 11.5f));
  Put("HayBale", At(-0.1f, 11.6f, 30));
  Put("HayBale", At(0.9f, 10.8f, -20));
  Put("Barrel", At(-1.5f, 9.7f));
  for (float x : {-5.2f, -4.7f, -1.9f}) Put("Sunflower", At(x, 9.6f));
  // Gives each broad thing that stands on the ground a blot as large as its model; matrix column 3
  // holds its position. Raised things such as stacked sheaves and narrow ones are left out. This
  // must run before Scatter, which keeps plants off the blots, and before the fences are added, so
  // that they get none.
  for (const Thing& thing : _things) {
    const glm::vec3 size = thing.Shape->Maximum() - thing.Shape->Minimum();
    if (thing.Matrix[3].y < 0.01f && size.x > 0.9f)
      ground.Blots.push_back({{thing.Matrix[3].x, thing.Matrix[3].z}, {size.x, size.z}});
  }

  Fence({0, 7.6f}, {5.5f, 7.6f});
  Fence({-6, -9}, {-1.8f, -9});
  Fence({1.6f, -9}, {6, -9});
  Scatter();
  _ground.emplace(ground);

  // Equal from and to make a person stand and face turn; otherwise the person walks between them
  // and turn is ignored.
  const auto person = [&](const char* model, const char* clip, glm::vec2 from, glm::vec2 to, float turn,
                          int sheaves = 0) {
    _people.push_back({_models.Get(model), clip, {from.x, 0, from.y}, {to.x, 0, to.y}, turn, sheaves});
  };
  person("Player", "CarryIdle", {-0.3f, 0.4f}, {-0.3f, 0.4f}, 150, 5);
  person("VisitorGirl", "IdleWave", {1.8f, -6.9f}, {1.8f, -6.9f}, 160);
  person("VisitorTourist", "IdleLook", {3.6f, -7}, {3.6f, -7}, 200);
  person("Worker", "Walk", {-1.2f, 9}, {-0.6f, 3}, 0);
  person("VisitorGrandpa", "Walk", {0.2f, -12}, {0, -9}, 0);
}

void SampleFarm::Fence(glm::vec2 from, glm::vec2 to) {
  // Rounds down, so sections are spaced 1.1 or more apart: a length of 4.2 gives 3 sections at a
  // spacing of 1.4. The ends must be at least 1.1 apart, because the position below divides by the
  // number of sections.
  const int sections = int(glm::distance(from, to) / 1.1f);
  for (int i = 0; i <= sections; ++i) {
    const glm::vec2 at = from + (to - from) * (float(i) / float(sections));
    // A section is moved by 0.55 to begin at its point, and the last step sets a post to close the
    // row. The shift is along x and nothing is turned, so this suits fences that run towards
    // greater x.
    _things.push_back(
        {_models.Get(i < sections ? "FenceSection" : "FencePost"), At(at.x + (i < sections ? 0.55f : 0), at.y)});
  }
}

void SampleFarm::Scatter() {
  // The fixed seed gives the same numbers on each run, so the farm does not change between
  // pictures.
  std::mt19937 random(7);
  // Takes one of 10000 even steps and stays below most: pick(0, 360) gives at most 359.964.
  const auto pick = [&](float least, float most) { return least + (most - least) * float(random() % 10000) / 10000; };
  const auto isFree = [&](glm::vec2 at, float room) {
    for (const auto& path : _description.Paths)
      for (size_t i = 1; i < path.Points.size(); ++i) {
        const glm::vec2 a = path.Points[i - 1], along = path.Points[i] - a;
        // Finds the nearest point of the path section as a fraction of its length, held to the
        // ends by the clamp. With a = (0, 0), along = (2, 0) and at = (3, 1) the fraction is 6 / 4
        // = 1.5, cut to 1, so the distance is taken from the end point. Neighboring path points
        // must differ, or this divides by zero.
        const float part = glm::clamp(glm::dot(at - a, along) / glm::dot(along, along), 0.f, 1.f);
        if (glm::distance(at, a + along * part) < path.Width / 2 + room) return false;
      }
    // Treats a blot as an upright rectangle widened by room on each side; a place is taken only if
    // it is inside along both axes.
    for (const auto& blot : _description.Blots)
      if (glm::all(glm::lessThan(glm::abs(at - blot.Center), blot.Size / 2.f + room))) return false;
    return true;
  };
  const auto tree = [&](const char* model, float x, float z, float scale) {
    _things.push_back({_models.Get(model), At(x, z, pick(0, 360), scale)});
    // The blot also reserves the place: later isFree calls see it, which keeps trees apart and
    // small plants out from under them.
    _description.Blots.push_back({{x, z}, glm::vec2(1.5f * scale), 0, 0.5f});
  };
  tree("Tree", -5.2f, 2.2f, 1.1f);
  tree("Tree", -4.1f, 1.0f, 0.8f);
  tree("TreeApple", 5.0f, 0.2f, 1.1f);
  tree("Tree", 5.3f, -10.6f, 1.1f);
  tree("Fir", -4.9f, -11.6f, 1.1f);
  // 34 attempts, not 34 trees: a place that is taken is dropped without another try.
  for (int i = 0; i < 34; ++i) {
    const glm::vec2 at(pick(-9, 9), pick(9, 19));
    if (isFree(at, 0.8f)) tree(i % 3 ? "Tree" : "Fir", at.x, at.y, pick(1, 1.4f));
  }
  const char* const small[] = {"GrassTuft",   "GrassTuft", "FlowersWhite", "GrassTuft", "FlowersOrange", "GrassTuft",
                               "FlowersPink", "GrassTuft", "Stone",        "Bush",      "GrassTuft",     "BushBerries"};
  for (int i = 0; i < 190; ++i) {
    const glm::vec2 at(pick(-7, 7), pick(-13, 14));
    const char* const model = small[i % std::size(small)];
    // Small plants leave no blot, so they may stand close together or overlap.
    if (isFree(at, 0.25f)) _things.push_back({_models.Get(model), At(at.x, at.y, pick(0, 360), pick(0.8f, 1.15f))});
  }
}

void SampleFarm::Draw(DrawList& list, const Person& person, float time) {
  Pose pose(*person.Shape);
  // Wraps the time so that the clip repeats. If the clip is not found, the pose is left as it was
  // made.
  if (const auto clip = _clips->FindClip(person.Clip)) pose.Sample(*clip, std::fmod(time, clip->Length()));
  pose.Resolve(_parts);
  // Runs from 0 to twice the distance at 1.6 per second, out and back again. With a length of 3 at
  // time 2.5, way is 4, so the person is on the way back, 6 - 4 = 2 from the start. The tiny
  // addition keeps the divisor above zero for someone who stands.
  const float length = glm::distance(person.From, person.To), way = std::fmod(time * 1.6f, 2 * length + 1e-6f);
  const glm::vec3 at =
      length > 0 ? glm::mix(person.From, person.To, (way < length ? way : 2 * length - way) / length) : person.From;
  const glm::vec3 along = (person.To - person.From) * (way < length ? 1.f : -1.f);
  // Zero degrees faces +z and 90 faces +x, hence x before z. Since along flips on the way back,
  // walkers turn round at each end.
  const float turn = length > 0 ? glm::degrees(std::atan2(along.x, along.z)) : person.Turn;
  const glm::mat4 matrix = At(at.x, at.z, turn);
  list.Add(*person.Shape, matrix, _parts);
  if (!person.Sheaves) return;
  // Follows the animated node, so the frame and its sheaves move with the body.
  const glm::mat4 back = matrix * pose.NodeMatrix(person.Shape->FindNode("Back"));
  list.Add(*_models.Get("CarryFrame"), back);
  for (int i = 0; i < person.Sheaves; ++i)
    list.Add(*_models.Get("WheatSheaf"), back * At(0, -0.1f, i % 2 ? 8 : -8, 1.3f, 0.1f + 0.34f * float(i)));
}

void SampleFarm::Fill(DrawList& list, float time) {
  list.Add(*_ground);
  for (const Thing& thing : _things) list.Add(*thing.Shape, thing.Matrix, thing.Style);
  for (const Person& person : _people) Draw(list, person, time);

  FlatShape marker;  // stand here
  marker.OnGround = true;
  // The middle plot of the first row, the same sum as in the constructor for i = 1.
  marker.Position = {0.9f + 1.55f, 0, 6.4f};
  marker.Size = glm::vec2(1.75f);
  marker.Radius = 0.32f;
  marker.Border = 0.1f;
  marker.Color = {1, 1, 1, 0};
  list.Add(marker);
  marker.Position = {-3.4f, 0, 3.4f};
  marker.Color = {1, 0.8f, 0.18f, 1};
  marker.EmptyColor = {1, 1, 1, 0.35f};
  marker.Fill = 0.4f;
  list.Add(marker);

  ParticleBatch sparks;
  for (int i = 0; i < 7; ++i) {
    // age climbs from 0 to 1 and starts over, shifted for each spark so they don't pulse together.
    // The sine makes the size 0 at both ends and 0.55 halfway.
    const float phase = time * 0.7f + float(i) * 0.37f, age = phase - std::floor(phase);
    sparks.Particles.push_back(
        {{0.6f + 0.6f * float(i), 1.1f, 4.3f + 0.4f * float(i % 3)}, 0.55f * std::sin(age * 3.14f)});
  }
  list.Add(sparks);
  ParticleBatch coins{.Shape = _models.Get("Coin").get()};
  for (int i = 0; i < 5; ++i) {
    // Spreads the coins along an arc that also rises by t: for i = 2, t is 0.4 and the height 0.7
    // + 0.96 + 0.4 = 2.06. Their places are fixed; time only spins them.
    const float t = float(i) / 5;
    coins.Particles.push_back({{-0.5f + t * 0.4f, 0.7f + 4 * t * (1 - t) + t, -5.6f + 5 * t},
                               0.5f,
                               glm::angleAxis(time * 4 + t * 5, glm::vec3(0, 1, 0))});
  }
  list.Add(coins);
}

}  // namespace Engine
