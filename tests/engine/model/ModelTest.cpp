#include "engine/model/Model.h"
#include "engine/model/ModelFile.h"
#include "engine/model/ModelLibrary.h"
#include "engine/model/Pose.h"

#include <cstring>
#include <random>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using testing::HasSubstr;
using testing::StartsWith;

// A glTF file with an arm at (1, 0, 2). The clip "Wave" turns the arm 90 degrees around y and lifts it by 1 in two
// seconds. `find` is replaced in the JSON, to damage the file.
std::string ArmFile(const std::string& find = "", const std::string& replacement = "") {
  const float data[] = {0, 0,           0, 1, 0, 0,
                        0, 1,           0,  // points of a triangle that faces the viewer
                        0, 2,               // times
                        0, 0,           0, 1, 0, 0.70710678f,
                        0, 0.70710678f,               // rotations
                        1, 0,           2, 1, 1, 2};  // positions
  std::string json = R"({"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[0]}],
    "nodes":[{"name":"Body","children":[1]},{"name":"Arm","mesh":0,"translation":[1,0,2]}],
    "meshes":[{"primitives":[{"attributes":{"POSITION":0},"material":0}]}],
    "materials":[{"pbrMetallicRoughness":{"baseColorFactor":[1,0.25,0,1]}}],
    "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3","min":[0,0,0],"max":[1,1,0]},
      {"bufferView":0,"byteOffset":36,"componentType":5126,"count":2,"type":"SCALAR","min":[0],"max":[2]},
      {"bufferView":0,"byteOffset":44,"componentType":5126,"count":2,"type":"VEC4"},
      {"bufferView":0,"byteOffset":76,"componentType":5126,"count":2,"type":"VEC3"}],
    "animations":[{"name":"Wave","samplers":[{"input":1,"output":2},{"input":1,"output":3}],"channels":[
      {"sampler":0,"target":{"node":1,"path":"rotation"}},{"sampler":1,"target":{"node":1,"path":"translation"}}]}],
    "bufferViews":[{"buffer":0,"byteLength":100}],"buffers":[{"byteLength":100}]})";
  if (const size_t at = json.find(find); !find.empty() && at != std::string::npos)
    json.replace(at, find.size(), replacement);
  json.resize((json.size() + 3) / 4 * 4, ' ');
  std::string file;
  const auto number = [&](uint32_t value) { file.append(reinterpret_cast<const char*>(&value), 4); };
  file = "glTF";
  number(2);
  number(uint32_t(12 + 8 + json.size() + 8 + sizeof data));
  number(uint32_t(json.size()));
  file += "JSON" + json;
  number(sizeof data);
  file.append("BIN\0", 4);
  return file.append(reinterpret_cast<const char*>(data), sizeof data);
}

class ModelTest : public testing::Test {
 protected:
  void SetUp() override {
    std::string error;
    _model = ReadModel(ArmFile(), "Arm", error);
    ASSERT_TRUE(_model) << error;
    _wave = _model->FindClip("Wave");
    ASSERT_TRUE(_wave);
  }
  // Where the arm's tip, one unit along its x axis, is in the model.
  static glm::vec3 Tip(const Pose& pose, const Model& model) {
    return pose.NodeMatrix(model.FindNode("Arm")) * glm::vec4(1, 0, 0, 1);
  }

  std::shared_ptr<const Model> _model;
  std::shared_ptr<const Clip> _wave;
};

void ExpectNear(glm::vec3 found, glm::vec3 expected) {
  EXPECT_LT(glm::distance(found, expected), 1e-3f) << found.x << " " << found.y << " " << found.z;
}

TEST_F(ModelTest, LoadingNegatesZAndKeepsTheWinding) {
  ExpectNear(_model->Minimum(), {1, 0, -2});
  ExpectNear(_model->Maximum(), {2, 1, -2});
  const auto& shape = _model->Shape();
  const auto corner = [&](int i) { return shape.Vertices[shape.Indices[size_t(i)]].Position; };
  ExpectNear(glm::cross(corner(1) - corner(0), corner(2) - corner(0)), {0, 0, -1});
}

TEST_F(ModelTest, ClipsMoveNodesByTheirNames) {
  Pose pose(*_model);
  pose.Sample(*_wave, 2);
  ExpectNear(Tip(pose, *_model), {1, 1, -1});  // turned from the right to the far side
  pose.Sample(*_wave, 99);
  ExpectNear(Tip(pose, *_model), {1, 1, -1});
  pose.Sample(*_wave, 1);
  ExpectNear(Tip(pose, *_model), {1 + std::sqrt(0.5f), 0.5f, -2 + std::sqrt(0.5f)});

  const Model other("Other", {{.Name = "Hat"}, {.Name = "Arm", .Parent = 0}}, {});
  Pose borrowed(other);
  borrowed.Sample(*_wave, 2);
  ExpectNear(Tip(borrowed, other), {1, 1, -1});
}

TEST_F(ModelTest, PosesBlendAndLayer) {
  Pose resting(*_model), waving(*_model);
  waving.Sample(*_wave, 2);
  resting.Blend(waving, 0.5f);
  ExpectNear(Tip(resting, *_model), {1 + std::sqrt(0.5f), 0.5f, -2 + std::sqrt(0.5f)});

  Pose layered(*_model);
  NodeMask nothing(_model->Nodes().size(), false);
  layered.Overlay(*_wave, 2, 1, nothing);
  ExpectNear(Tip(layered, *_model), {2, 0, -2});
  layered.Overlay(*_wave, 2, 1, MaskBelow(*_model, "Body"));
  ExpectNear(Tip(layered, *_model), {1, 1, -1});
}

TEST(ModelFile, DamagedFileIsRejectedWithAOneLineError) {
  const struct {
    const char *Find, *Replacement, *Complaint;
  } cases[] = {
      {"\"count\":3", "\"count\":30", "outside of the file"},
      {"\"byteOffset\":76", "\"byteOffset\":4000000000", "outside of the file"},
      {"\"children\":[1]", "\"children\":[7]", "missing node"},
      {"\"children\":[1]", "\"children\":[0]", "two places"},
      {"\"mesh\":0", "\"mesh\":5", "missing mesh"},
      {"\"byteOffset\":36", "\"byteOffset\":32", "backwards"},
      {"\"sampler\":1", "\"sampler\":9", "missing sampler"},
      {"\"scenes\"", "\"scene\"", ""},
      {"{\"asset\"", "[\"asset\"", ""},
  };
  for (const auto& damage : cases) {
    std::string error;
    EXPECT_FALSE(ReadModel(ArmFile(damage.Find, damage.Replacement), "Arm", error)) << damage.Replacement;
    EXPECT_THAT(error, StartsWith("this model cannot be read, "));
    EXPECT_THAT(error, HasSubstr(damage.Complaint));
    EXPECT_THAT(error, testing::Not(HasSubstr("\n")));
  }
}

TEST(ModelFile, RandomlyCorruptedFileLoadsOrReportsAnError) {
  const std::string good = ArmFile();
  std::mt19937 random(1);
  for (int round = 0; round < 3000; ++round) {
    std::string bytes = good;
    for (int i = int(random() % 4); i >= 0; --i) bytes[random() % bytes.size()] = char(random());
    if (round % 5 == 0) bytes.resize(random() % bytes.size());
    std::string error;
    const auto model = ReadModel(bytes, "Arm", error);
    EXPECT_NE(model == nullptr, error.empty());
    if (!model) continue;
    Pose pose(*model);
    for (const auto& clip : model->Clips()) pose.Sample(*clip, 1);
  }
}

TEST(ModelLibrary, MissingModelYieldsABoxAndOneError) {
  std::vector<std::string> errors;
  ModelLibrary library(testing::TempDir(), [&](const std::string& error) { errors.push_back(error); });
  EXPECT_FALSE(library.Get("Unicorn")->Shape().Indices.empty());
  EXPECT_EQ(library.Get("Unicorn"), library.Get("Unicorn"));
  EXPECT_THAT(errors, testing::ElementsAre(HasSubstr("Unicorn.glb: this model is missing")));
}

}  // namespace
}  // namespace Engine
