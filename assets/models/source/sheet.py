"""A picture of finished models as the game shows them: from 50 degrees above, in its light.

    blender -b -P sheet.py -- PICTURE.png [columns=6] [cell=2] [zoom=110] [turn=0] [samples=16] NAME[@CLIP:SECOND] ...

turn is in degrees; characters look at the camera at 0 here, although the game has them look away.
"""
import math
import os
import sys

import bpy
import numpy
from mathutils import Euler, Vector

numpy.bool = bool          # Blender's importer still asks for this old name
here = os.path.dirname(os.path.abspath(__file__))
words = sys.argv[sys.argv.index("--") + 1:]
options = dict(columns=6, cell=2, zoom=110, turn=0, samples=16, above=50)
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

columns, cell = int(options["columns"]), options["cell"]
rows = math.ceil(len(names) / columns)
for i, word in enumerate(names):
    name, _, moment = word.partition("@")
    before = set(scene.objects)
    bpy.ops.import_scene.gltf(filepath=os.path.join(here, "..", name + ".glb"))
    new = [o for o in scene.objects if o not in before]
    walks = any(o.name.startswith(("Hips", "Head", "Looks")) for o in new)
    if moment:
        clip, _, second = moment.partition(":")
        before = set(scene.objects)
        source = "PersonClips" if any(o.name.startswith("Hips") for o in new) else name
        bpy.ops.import_scene.gltf(filepath=os.path.join(here, "..", source + ".glb"))
        helpers = [o for o in scene.objects if o not in before]
        for o in helpers:
            track = next((t for t in o.animation_data.nla_tracks if t.name == clip), None) if o.animation_data else None
            twin = next((p for p in new if p.name.split(".")[0] == o.name.split(".")[0]), None)
            if track and twin:
                o.animation_data.action = track.strips[0].action
                for t in o.animation_data.nla_tracks:
                    t.mute = True
                scene.frame_set(0, subframe=0)
                at = float(second or 0) * scene.render.fps
                for curve in o.animation_data.action.fcurves:
                    value = curve.evaluate(at)
                    getattr(twin, curve.data_path)[curve.array_index] = value
                if twin.rotation_mode != "QUATERNION":
                    twin.rotation_mode = "QUATERNION"
        for o in helpers:
            bpy.data.objects.remove(o)
    for o in new:
        o.animation_data_clear()
        if o.type == "MESH":
            o.data.materials.clear()
            o.data.materials.append(paint)
    holder = bpy.data.objects.new("holder", None)
    scene.collection.objects.link(holder)
    holder.location = ((i % columns - (columns - 1) / 2) * cell, ((rows - 1) / 2 - i // columns) * cell * 1.25, 0)
    holder.rotation_euler.z = math.radians(options["turn"]) + (math.pi if walks else 0)
    for o in new:
        if o.parent is None:
            o.parent = holder

bpy.ops.mesh.primitive_plane_add(size=200)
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

above = math.radians(options["above"])
eye = bpy.data.objects.new("eye", bpy.data.cameras.new("eye"))
eye.data.type, eye.data.clip_end = "ORTHO", 300
eye.location = Vector((0, -math.cos(above), math.sin(above))) * 60 + Vector((0, 0, .6))
eye.rotation_euler = Euler((math.pi / 2 - above, 0, 0))
scene.collection.objects.link(eye)
scene.camera = eye
width, height = columns * cell + .4, rows * cell * 1.25 * math.sin(above) + 1.2 + cell * .25
eye.data.ortho_scale = max(width, height)
scene.render.resolution_x, scene.render.resolution_y = int(width * options["zoom"]), int(height * options["zoom"])
scene.render.engine = "CYCLES"
scene.cycles.samples, scene.cycles.use_adaptive_sampling, scene.cycles.use_denoising = int(options["samples"]), False, False
scene.cycles.max_bounces = 1
scene.render.threads_mode, scene.render.threads = "FIXED", 4
scene.view_settings.view_transform = "Standard"
scene.render.filepath = os.path.abspath(words[0])
bpy.ops.render.render(write_still=True)
