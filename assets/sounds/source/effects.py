"""The short sounds: one function each, named like its file. MANY makes several of a kind."""

import numpy as np

from synth import *

# The notes of the tune's key; whatever rings in the game rings in it.
SCALE = ["g4", "a4", "b4", "d5", "e5", "g5", "a5", "b5", "d6", "e6"]


# On the farm


def step(which):
    """A soft shoe on grass: a dull heel, then blades that give way."""
    rng = random(f"footstep{which}")
    heel = thump(66 + 12 * rng.random(), 0.12, 0.022)
    grass = puff(rng, 350, 1900 + 700 * rng.random(), 0.16, 0.03, 0.012)
    toe = puff(rng, 700, 2800, 0.12, 0.022, 0.014)
    return mix(0.4 * heel, 0.85 * grass, (0.055 + 0.02 * rng.random(), (0.35 + 0.25 * rng.random()) * toe))


def walk(step):
    """Eight steps, at the pace of the feet."""
    return circle(2, [(0.25 * i, step(i + 1)) for i in range(8)])


def steps():
    return walk(step)


def sow():
    """A handful of seeds, and a pat on the earth."""
    rng = random("sow")
    seeds = [
        (0.02 + 0.16 * i / 14 + 0.02 * rng.random(), 0.25 * pop(1500 + 900 * rng.random(), 900, 0.03, 0.006))
        for i in range(14)
    ]
    return room(
        mix(
            0.5 * puff(rng, 900, 3000, 0.2, 0.05, 0.04),
            *seeds,
            (0.2, 0.9 * thump(95, 0.2, 0.03)),
            (0.2, 0.4 * puff(rng, 200, 900, 0.12, 0.02)),
        )
    )


def splash():
    """Water from a can: a swish with drops in it."""
    rng = random("splash")
    drops = []
    for i in range(16):
        low = 420 + 700 * rng.random()
        drops.append((0.03 + 0.4 * rng.random() ** 1.3, (0.25 + 0.3 * rng.random()) * pop(low, low * 1.9, 0.07, 0.018)))
    return room(mix(0.9 * puff(rng, 500, 2600, 0.5, 0.09, 0.05), *drops), 0.2, 0.2)


def pump():
    """The well: the lever knocks, water comes up the pipe and gurgles into the bucket."""
    rng = random("pump")
    knock = mix(0.7 * mallet(190, 0.2, 1.4), 0.3 * puff(rng, 300, 1500, 0.08, 0.012))
    squeak = 0.06 * tone(glide(520, 640, 0.16)) * swell(0.16, 0.05, 0.06)
    gurgle = [
        (0.3 + 0.05 * i + 0.015 * rng.random(), 0.4 * pop(240 + 35 * i + 60 * rng.random(), 420 + 60 * i, 0.09, 0.025))
        for i in range(7)
    ]
    return room(mix(knock, (0.05, squeak), *gurgle, (0.3, 0.3 * puff(rng, 400, 1800, 0.4, 0.09, 0.08))), 0.25, 0.25)


def pluck():
    """A root lets go of the earth."""
    rng = random("pluck")
    return room(
        mix(
            0.3 * puff(rng, 500, 2200, 0.08, 0.02, 0.02),
            (0.04, pop(230, 620, 0.13, 0.035)),
            (0.045, 0.25 * string(note("d5"), 0.3, 0.8)),
        ),
        0.15,
        0.15,
    )


def take():
    """A hand closes. It is heard under every other piece of work, so it has no note."""
    return room(pop(380, 620, 0.1, 0.028), 0.12, 0.12)


def put():
    rng = random("put")
    return room(
        mix(pop(520, 300, 0.11, 0.03), (0.02, 0.6 * thump(120, 0.12, 0.022)), 0.15 * puff(rng, 300, 1400, 0.06, 0.012)),
        0.12,
        0.12,
    )


# Money


def coin(which):
    """Two small rims touch. Below the piercing range, and never twice the same."""
    rng = random(f"coin{which}")
    pitch = note(["b5", "d6", "e6", "g6"][which - 1])
    ring = mix(0.7 * bell(pitch, 0.35, 0.6), (0.045, 0.9 * bell(pitch * 1.335, 0.45, 0.5)))
    return room(mix(ring, 0.25 * puff(rng, 1500, 4500, 0.03, 0.005, 0.002)), 0.15, 0.12)


def money_pickup():
    """Coins that hop into a pocket, as long as there are any."""
    tune = ["d6", "g6", "b5", "e6", "d6", "a6", "b5", "g6"]
    return circle(0.8, [(0.1 * i, (0.9, 0.6)[i % 2] * bell(note(name), 0.22, 0.4)) for i, name in enumerate(tune)])


def money_spend():
    """Coins that run out onto a wooden counter."""
    rng = random("money_spend")
    hits = []
    for i, name in enumerate(["g5", "e5", "a5", "d5", "g5", "b4", "a5", "e5"]):
        hits.append((0.09 * i, (0.8, 0.55)[i % 2] * mallet(note(name), 0.18, 1.3)))
        hits.append((0.09 * i, 0.2 * bell(note(name) * 2, 0.14, 0.6)))
        hits.append((0.09 * i, 0.1 * puff(rng, 1200, 3800, 0.03, 0.006, 0.002)))
    return circle(0.72, hits)


def cash_register():
    """The drawer jumps open and the bell says thank you."""
    rng = random("cash_register")
    drawer = mix(0.5 * thump(130, 0.15, 0.025), 0.5 * puff(rng, 500, 2500, 0.09, 0.016))
    rattle = [(0.05 + 0.022 * i, 0.12 * puff(rng, 1400, 4200, 0.03, 0.006, 0.002)) for i in range(4)]
    return room(
        mix(drawer, *rattle, (0.11, 0.8 * bell(note("g5"), 0.9, 0.8)), (0.17, 0.65 * bell(note("d6"), 0.9, 0.6))),
        0.3,
        0.18,
    )


# What has been achieved


def fanfare(names, gap, last=1.4, bass=None):
    """Strings and wood hurry up a chord and rest on its top."""
    parts = []
    for i, name in enumerate(names):
        isLast = i == len(names) - 1
        pitch = note(name)
        parts.append((gap * i, 0.55 * string(pitch, last if isLast else 0.8, 0.7)))
        parts.append((gap * i, (0.55 if isLast else 0.4) * mallet(pitch, 0.6)))
    if bass:
        parts.append((gap * (len(names) - 1), 0.7 * string(note(bass), last, 1.2)))
    return room(mix(*parts), 0.5, 0.3)


def purchase():
    return mix(fanfare(["d5", "g5", "b5"], 0.075, 0.9, "g3"), (0.16, 0.2 * coin(3)))


def building():
    """Something big grows out of the ground, sways a little and stands, and a fanfare greets it."""
    rng = random("building")
    time = seconds(0.5)
    sway = 1 + 0.10 * np.sin(2 * np.pi * 9 * time) * np.exp(-time * 6)
    rise = glide(190, 480, 0.5, 0.45) * sway
    wood = sum(tone(rise * partial) / partial**1.3 for partial in (1, 2, 3)) * decay(0.5, 0.11, 0.02)
    earth = 0.8 * puff(rng, 250, 1400, 0.4, 0.08, 0.03)
    return mix(room(mix(0.45 * wood, earth, 0.35 * thump(80, 0.3, 0.05)), 0.3, 0.2), (0.2, 1.1 * purchase()))


def payment(length, octave=0):
    """Coins that run onto a counter for as long as a price is paid, higher and higher."""
    rng = random("buying")
    hits = []
    count = int(length / 0.09)
    for i in range(count):
        pitch = note(SCALE[(0, 2, 1, 3)[i % 4] + 5 * i // count]) * 2**octave
        loud = (1, 0.75)[i % 2] * (0.88 + 0.12 * i / count)
        hits.append((0.09 * i, loud * 0.45 * mallet(pitch, 0.18, 1.3)))
        hits.append((0.09 * i, loud * 0.20 * bell(pitch * 2, 0.14, 0.6)))
        hits.append((0.09 * i, loud * 0.10 * puff(rng, 1500, 5000, 0.03, 0.006, 0.002)))
    return mix(*hits)


def buying():
    return payment(2.0)


def upgrade():
    """Half a second: the advertisement that pays for a level starts when it ends."""
    whole = mix(fanfare(["g4", "b4", "d5", "g5"], 0.05, 0.9), (0.15, 0.25 * bell(note("g6"), 0.7, 0.3)))
    shape = swell(0.5, 0.002, 0.25)
    return whole[: len(shape)] * shape


def level_up():
    """The longest of the family: a run, and a chord that stays."""
    chord = [(0.46, 0.4 * string(note(name), 1.9, 0.8)) for name in ("g3", "d4", "b4")]
    return mix(
        fanfare(["d5", "e5", "g5", "a5", "b5", "d6"], 0.08, 1.6), *chord, (0.46, 0.22 * bell(note("g6"), 1.2, 0.3))
    )


def goal():
    """Ticked off: two notes that say yes, after the fanfare of the purchase that most goals ask for."""
    yes = mix(0.8 * mallet(note("b5")), (0.11, mallet(note("e6"))), (0.11, 0.35 * string(note("e5"), 0.9, 0.8)))
    return mix((0.7, room(yes, 0.35, 0.2)))


def celebration():
    """Confetti: poppers, paper, and everybody's favourite chord."""
    rng = random("celebration")
    poppers = [
        (start, level * mix(pop(240, 900, 0.09, 0.025), 0.7 * puff(rng, 400, 3200, 0.2, 0.035)))
        for start, level in ((0, 0.6), (0.17, 0.45), (0.29, 0.5))
    ]
    paper = [
        (0.25 + 1.3 * rng.random(), 0.09 * bell(note(SCALE[rng.integers(5, 10)]) * 2, 0.3, 0.2)) for _ in range(22)
    ]
    return mix(*poppers, *paper, (0.1, 0.8 * fanfare(["g4", "d5", "g5", "b5", "d6"], 0.07, 1.8, "g3")))


# Buttons and windows


def click():
    return mix(pop(480, 640, 0.07, 0.016), 0.18 * mallet(note("g6"), 0.08))


def locked():
    """Wood that doesn't give: friendly, but no."""
    return mix(0.8 * mallet(note("g4"), 0.16, 0.8), (0.085, 0.7 * mallet(note("e4"), 0.2, 0.8)))


def window_open():
    rng = random("window_open")
    return room(
        mix(
            0.3 * noise(rng, 0.22, 400, 1800) * swell(0.22, 0.12, 0.1) * 0.3,
            0.7 * pop(300, 560, 0.16, 0.05),
            (0.07, 0.35 * mallet(note("d5"), 0.3)),
            (0.12, 0.35 * mallet(note("g5"), 0.4)),
        ),
        0.2,
        0.15,
    )


def window_close():
    rng = random("window_close")
    return room(
        mix(
            0.3 * noise(rng, 0.18, 300, 1400) * swell(0.18, 0.05, 0.12) * 0.3,
            0.7 * pop(520, 280, 0.15, 0.045),
            (0.04, 0.3 * mallet(note("d5"), 0.25)),
        ),
        0.2,
        0.15,
    )


def error():
    """Two soft steps down."""
    return room(
        mix(
            0.8 * string(note("e4"), 0.35, 1.4),
            0.4 * mallet(note("e4"), 0.25),
            (0.13, 0.9 * string(note("c4"), 0.5, 1.4)),
            (0.13, 0.4 * mallet(note("c4"), 0.3)),
        ),
        0.15,
        0.12,
    )


# People

A, E, O, U, M = (760, 1250, 2500), (500, 1750, 2450), (430, 850, 2400), (330, 750, 2300), (250, 1000, 2200)


def hello(which):
    """Somebody small and cheerful greets, without any words."""
    pitch, vowels, tune = [
        (250, (M, E, E, O, O), (1.0, 1.12, 1.0, 1.3, 1.12)),
        (200, (M, A, E, O, U), (1.1, 1.0, 0.95, 1.2, 1.05)),
        (310, (M, E, A, O, O), (0.95, 1.2, 1.05, 1.0, 1.25)),
        (170, (U, A, M, E, O), (1.0, 1.15, 1.0, 1.18, 1.0)),
    ][which - 1]
    length = 0.42
    time = seconds(length)
    curve = pitch * np.interp(time / length, np.linspace(0, 1, 5), tune) * (1 + 0.012 * np.sin(2 * np.pi * 6 * time))
    syllables = 0.35 + 0.65 * np.abs(np.sin(np.pi * np.clip(time / length, 0, 1) * 2)) ** 0.7
    sound = voice(curve, vowels, length) * syllables * swell(length, 0.05, 0.12)
    return room(band(sound, 140, 2600), 0.15, 0.12)


def circle(length, parts):
    """A loop: what rings on beyond its end is heard at its beginning."""
    count = int(round(length * RATE))
    sound = mix(*parts)
    sound = np.pad(sound, (0, -len(sound) % count))
    return sound.reshape(-1, count).sum(axis=0)


# What makes each file. README.md has their loudness.
EFFECTS = {
    "steps": steps,
    "sow": sow,
    "splash": splash,
    "pump": pump,
    "pluck": pluck,
    "take": take,
    "put": put,
    "money-pickup": money_pickup,
    "money-spend": money_spend,
    "cash-register": cash_register,
    "purchase": purchase,
    "building": building,
    "buying": buying,
    "upgrade": upgrade,
    "level-up": level_up,
    "goal": goal,
    "celebration": celebration,
    "click": click,
    "locked": locked,
    "window-open": window_open,
    "window-close": window_close,
    "error": error,
}
# Numbered variants, such as coin-2: what makes them, and the numbers that the game uses.
VARIANTS = {
    "coin": (coin, (1, 2)),
    "hello": (hello, (1,)),
}
for _name, (_make, _numbers) in VARIANTS.items():
    for _which in _numbers:
        EFFECTS[f"{_name}-{_which}"] = lambda make=_make, which=_which: make(which)
