"""Writes the models named after "--", or all of them, into the folder above. Run through ./build."""
import os
import sys
import time

here = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, here)
sys.dont_write_bytecode = True

import toy
from everything import MODELS

names = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []
unknown = [name for name in names if name not in MODELS]
if unknown:
    sys.exit("no such model: " + ", ".join(unknown))
for name in names or sorted(MODELS):
    start = time.time()
    path = os.path.join(here, "..", name + ".glb")
    triangles = toy.write(toy.make(name), path)
    print(f"{name:18} {triangles:6} triangles {os.path.getsize(path) / 1024:6.0f} KB {time.time() - start:5.1f} s", flush=True)
