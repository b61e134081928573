"""The sounds of manufactures. EFFECTS is like the one in effects.py."""

import numpy as np

from synth import *


def rustle():
    """Leaves shake and a fruit comes off."""
    rng = random("rustle")
    leaves = [(0.035 * i, 0.3 * puff(rng, 900, 3200, 0.09, 0.025, 0.015)) for i in range(5)]
    return room(mix(*leaves, (0.06, pop(300, 680, 0.11, 0.03)), (0.07, 0.2 * mallet(note("b5"), 0.2))), 0.15, 0.15)


def dig():
    rng = random("dig")
    return room(mix(1.3 * puff(rng, 450, 2600, 0.16, 0.04, 0.015), (0.03, 0.5 * thump(95, 0.2, 0.035)), (0.12, 0.4 * pop(260, 170, 0.1, 0.03))), 0.15, 0.15)


def chop():
    rng = random("chop")
    return room(mix(0.8 * mallet(note("g4"), 0.2, 1.6), 0.35 * thump(140, 0.12, 0.02), 0.9 * puff(rng, 700, 3400, 0.06, 0.012, 0.002)), 0.25, 0.2)


def squeeze():
    """The screw creaks down and juice drips."""
    rng = random("squeeze")
    creaks = [(0.07 * i, 0.3 * mallet(210 + 14 * i, 0.08, 1.4)) for i in range(6)]
    drips = [(0.55 + 0.13 * i, 0.45 * pop(420 + 70 * i, 820 + 90 * i, 0.08, 0.02)) for i in range(4)]
    return room(mix(*creaks, (0.35, 0.7 * puff(rng, 250, 1300, 0.45, 0.1, 0.1)), *drips), 0.2, 0.2)


def kiln():
    """The fire draws breath and crackles."""
    rng = random("kiln")
    sparks = [(0.15 + rng.random(), 0.35 * puff(rng, 1100, 3600, 0.025, 0.004, 0.001)) for _ in range(12)]
    return room(mix(0.2 * noise(rng, 1.3, 90, 520) * swell(1.3, 0.3, 0.8), *sparks), 0.2, 0.15)


def saw():
    rng = random("saw")
    pitch = 196 * np.interp(seconds(1.1), (0, 0.25, 0.5, 1.1), (0.8, 1.08, 0.96, 1.0))
    buzz = sum(tone(pitch * k) / k for k in range(1, 8))
    return room(band(0.3 * buzz + 0.1 * noise(rng, 1.1, 700, 2400), 150, 2400) * swell(1.1, 0.2, 0.5), 0.2, 0.15)


def grind():
    """Stone rolls on stone."""
    rng = random("grind")
    rolling = noise(rng, 1.3, 110, 750) * (0.65 + 0.35 * np.sin(2 * np.pi * 5.5 * seconds(1.3))) * swell(1.3, 0.25, 0.6)
    pods = [(0.2 + 0.18 * i, 0.4 * puff(rng, 800, 2800, 0.05, 0.01)) for i in range(5)]
    return room(mix(0.22 * rolling, *pods), 0.2, 0.15)


def product_ready():
    return room(mix(0.7 * pop(360, 760, 0.1, 0.03), (0.05, 0.5 * bell(note("g5"), 0.5, 0.5))), 0.2, 0.15)


EFFECTS = {
    "rustle": rustle,
    "dig": dig,
    "chop": chop,
    "squeeze": squeeze,
    "kiln": kiln,
    "saw": saw,
    "grind": grind,
    "product-ready": product_ready,
}
