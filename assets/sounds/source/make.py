#!/usr/bin/python3
"""Makes the game's sounds: make.py makes all of them, make.py NAME ... only some. Needs python3-numpy and vorbis-tools."""

import os
import re
import subprocess
import sys
import tempfile
import wave

import numpy as np

import air
import effects
import farmyard
import mall_tune
import manufacture
import rewards
import tune
from synth import RATE, decibels, loudest, loudness

HERE = os.path.dirname(os.path.abspath(__file__))
BACKGROUND = {
    "tune": tune.tune,
    "mall/tune": mall_tune.tune,
    "air": air.farm,
    "map-air": air.map,
    "mall/air": air.mall,
}
EFFECTS = {**effects.EFFECTS, **farmyard.EFFECTS, **manufacture.EFFECTS, **rewards.EFFECTS}
LOOPS = ["steps", "money-pickup", "money-spend", *rewards.LOOPS]


def levels():
    """The table in README.md: how loud each sound is to be."""
    wanted = {}
    with open(os.path.join(HERE, "README.md")) as file:
        for level, names in re.findall(r"^\| (-\d+) \|.*\| (.*) \|$", file.read(), re.MULTILINE):
            wanted.update({name: int(level) for name in re.findall(r"`([\w/-]+)`", names)})
    return wanted


def write(name, sound, quality):
    path = os.path.join(HERE, "..", name + ".ogg")
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with tempfile.NamedTemporaryFile(suffix=".wav") as plain:
        with wave.open(plain.name, "wb") as file:
            file.setnchannels(1 if sound.ndim == 1 else 2)
            file.setsampwidth(2)
            file.setframerate(RATE)
            file.writeframes((sound * 32767).round().astype("<i2").tobytes())
        subprocess.run(["oggenc", "-Q", "--serial", "1", "-q", quality, "-o", path, plain.name], check=True)
    return os.path.getsize(path)


def make(name, wanted):
    if name in BACKGROUND:
        sound = BACKGROUND[name]()
        measure = loudness
    else:
        sound = EFFECTS[name]()
        measure = loudest
        if name not in LOOPS:
            heard = np.nonzero(np.abs(sound) > 0.001 * np.max(np.abs(sound)))[0][-1]  # no silent tail
            sound = sound[: heard + 1] * np.minimum(1, np.arange(heard + 1, 0, -1) / (0.01 * RATE))
    sound = sound * 10 ** ((wanted - measure(sound)) / 20)
    peak = np.max(np.abs(sound))
    assert peak < 0.9, f"{name} is too loud: {peak}"
    size = write(name, sound, "2" if "air" in name else "4")
    print(f"{name:16} {len(sound) / RATE:6.2f} s  {wanted} LUFS  peak {decibels(peak):6.1f} dB  {size / 1000:7.1f} kB")


if __name__ == "__main__":
    table = levels()
    missing = table.keys() ^ {*EFFECTS, *BACKGROUND}
    assert not missing, f"in README.md or in the code, but not in both: {missing}"
    for each in sys.argv[1:] or [*EFFECTS, *BACKGROUND]:
        make(each, table[each])
