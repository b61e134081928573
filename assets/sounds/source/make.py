#!/usr/bin/python3
"""Makes the game's sounds: make.py makes all of them, make.py NAME ... only some. Needs python3-numpy and vorbis-tools."""

import os
import subprocess
import sys
import tempfile
import wave

import numpy as np

import air
import effects
import farmyard
import manufacture
import rewards
import tune
from synth import RATE, decibels, loudness

# The loops of the background, by how loud they seem; the rest goes by its peak.
BACKGROUND = {"tune": (tune.tune, -20), "farm-air": (air.farm, -28), "map-air": (air.map, -27)}
LOOPS = [*BACKGROUND, "steps", "money-pickup", "money-spend", *rewards.LOOPS]
EFFECTS = {**effects.EFFECTS, **farmyard.EFFECTS, **manufacture.EFFECTS, **rewards.EFFECTS}


def write(name, sound):
    folder = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..")
    with tempfile.NamedTemporaryFile(suffix=".wav") as plain:
        with wave.open(plain.name, "wb") as file:
            file.setnchannels(1 if sound.ndim == 1 else 2)
            file.setsampwidth(2)
            file.setframerate(RATE)
            file.writeframes((sound * 32767).round().astype("<i2").tobytes())
        path = os.path.join(folder, name + ".ogg")
        subprocess.run(["oggenc", "-Q", "--serial", "1", "-q", "4", "-o", path, plain.name], check=True)
    return os.path.getsize(path)


def make(name):
    if name in BACKGROUND:
        build, wanted = BACKGROUND[name]
        sound = build()
        sound = sound * 10 ** ((wanted - loudness(sound)) / 20)
    else:
        build, wanted = EFFECTS[name]
        sound = build()
        if name not in LOOPS:
            heard = np.nonzero(np.abs(sound) > 0.001 * np.max(np.abs(sound)))[0][-1]  # no silent tail
            sound = sound[: heard + 1] * np.minimum(1, np.arange(heard + 1, 0, -1) / (0.01 * RATE))
        sound = sound * 10 ** (wanted / 20) / np.max(np.abs(sound))
    peak = np.max(np.abs(sound))
    assert peak < 0.9, f"{name} is too loud: {peak}"
    size = write(name, sound)
    print(
        f"{name:15} {len(sound) / RATE:6.2f} s  peak {decibels(peak):6.1f} dB  loudness {loudness(sound):6.1f}  {size / 1000:7.1f} kB"
    )


for each in sys.argv[1:] or [*EFFECTS, *BACKGROUND]:
    make(each)
