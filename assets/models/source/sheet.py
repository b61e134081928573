"""A picture of finished models as the game shows them: from 50 degrees above, in its light.

    blender -b -P sheet.py -- PICTURE.png [columns=6] [cell=2] [zoom=110] [turn=0] [above=50] [lawn=0] [samples=16] NAME[+HELD...][@CLIP:SECOND] ...

turn is in degrees; characters look at the camera at 0 here, although the game has them look away.
HELD is a tool for the right hand, or anything else for the back, where it piles up.
"""
import math
import os
import sys

import bpy
import numpy
from mathutils import Euler, Vector

numpy.bool = bool          # Blender's importer still asks for this old name
here = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, here)
sys.dont_write_bytecode = True
from everything import MODELS  # noqa: E402

HAND = "Shovel", "Sickle"
words = sys.argv[sys.argv.index("--") + 1:]
options = dict(columns=6, cell=2, zoom=110, turn=0, samples=16, above=50, lawn=0)
options.update((k, float(v)) for k, v in (w.split("=") for w in words[1:] if "=" in w))
names = [w for w in words[1:] if "=" not in w]

bpy.ops.wm.read_factory_settings(use_empty=True)
scene = bpy.context.scene
paint = bpy.data.materials.new("paint")
paint.use_nodes = True
surface = paint.node_tree.nodes["Principled BSDF"]
surface.inputs["Roughness"].default_value, surface.inputs["Specular"].default_value = .8, .1
colour = paint.node_tree.nodes.new("ShaderNodeVertexColor")
paint.node_tree.links.new(colour.outputs["Color"], surface.inputs["Base Color"])



def load(name):
    before = set(scene.objects)
    bpy.ops.import_scene.gltf(filepath=os.path.join(here, "..", name + ".glb"))
    return {o.name.split(".")[0]: o for o in scene.objects if o not in before}


def strike(nodes, source, clip, second):
    """Puts the nodes into the pose of a moment."""
    helpers = load(source)
    for name, helper in helpers.items():
        track = next((t for t in helper.animation_data.nla_tracks if t.name == clip), None) if helper.animation_data else None
        if track and name in nodes:
            nodes[name].rotation_mode = "QUATERNION"
            for curve in track.strips[0].action.fcurves:
                getattr(nodes[name], curve.data_path)[curve.array_index] = curve.evaluate(second * scene.render.fps)
    for helper in helpers.values():
        bpy.data.objects.remove(helper)


columns, cell = int(options["columns"]), options["cell"]
above = math.radians(options["above"])
step = cell * 1.15 / math.sin(above)
rows = math.ceil(len(names) / columns)
for i, word in enumerate(names):
    word, _, moment = word.partition("@")
    name, *held = word.split("+")
    nodes = load(name)
    new = list(nodes.values())
    if moment:
        clip, _, second = moment.partition(":")
        strike(nodes, "PersonClips" if "Hips" in nodes else name, clip, float(second or 0))
    height = 0
    for thing in held:
        more = load(thing)
        more[thing].parent = nodes["HandR" if thing in HAND else "Back"]
        if thing not in HAND and thing != "CarryFrame":
            more[thing].location.z += height
            more[thing].scale *= 1.4 if thing == "WheatSheaf" else 1
            height += .34
        new += more.values()
    for o in new:
        o.animation_data_clear()
        if o.type == "MESH":
            o.data.materials.clear()
            o.data.materials.append(paint)
    holder = bpy.data.objects.new("holder", None)
    scene.collection.objects.link(holder)
    holder.location = ((i % columns - (columns - 1) / 2) * cell, ((rows - 1) / 2 - i // columns) * step, 0)
    holder.rotation_euler.z = math.radians(options["turn"]) + (math.pi if MODELS[name][1] else 0)
    for o in new:
        if o.parent is None:
            o.parent = holder

bpy.ops.mesh.primitive_plane_add(size=200, location=(0, 0, options["lawn"]))
grass = bpy.data.materials.new("grass")
grass.use_nodes = True
grass.node_tree.nodes["Principled BSDF"].inputs["Base Color"].default_value = (.314, .644, .095, 1)
grass.node_tree.nodes["Principled BSDF"].inputs["Specular"].default_value = 0
bpy.context.object.data.materials.append(grass)

sun = bpy.data.objects.new("sun", bpy.data.lights.new("sun", "SUN"))
sun.data.energy, sun.data.color, sun.data.angle = 3, (1, .915, .765), math.radians(4)
sun.rotation_euler = Vector((.45, .61, -.65)).to_track_quat("-Z", "Y").to_euler()
scene.collection.objects.link(sun)
scene.world = bpy.data.worlds.new("sky")
scene.world.use_nodes = True
scene.world.node_tree.nodes["Background"].inputs[0].default_value = (.8, .9, 1, 1)
scene.world.node_tree.nodes["Background"].inputs[1].default_value = .42

eye = bpy.data.objects.new("eye", bpy.data.cameras.new("eye"))
eye.data.type, eye.data.clip_end = "ORTHO", 300
eye.location = Vector((0, -math.cos(above), math.sin(above))) * 60 + Vector((0, 0, 1))
eye.rotation_euler = Euler((math.pi / 2 - above, 0, 0))
scene.collection.objects.link(eye)
scene.camera = eye
width, height = columns * cell + .4, rows * cell * 1.15 + 2 * math.cos(above)
eye.data.ortho_scale = max(width, height)
scene.render.resolution_x, scene.render.resolution_y = int(width * options["zoom"]), int(height * options["zoom"])
scene.render.engine = "CYCLES"
scene.cycles.samples, scene.cycles.use_adaptive_sampling, scene.cycles.use_denoising = int(options["samples"]), False, False
scene.cycles.max_bounces = 1
scene.render.threads_mode, scene.render.threads = "FIXED", 4
scene.view_settings.view_transform = "Standard"
scene.render.filepath = os.path.abspath(words[0])
bpy.ops.render.render(write_still=True)
