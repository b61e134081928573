"""Sounds of the map, the boosts, the store and the mall. EFFECTS is like the one in effects.py."""

import numpy as np

from effects import A, E, M, O, U, SCALE, circle, coin, fanfare, payment, put, take, walk
from synth import *


def whoosh(rng, length, low, high, peak=0.5):
    """Moving air whose pitch goes from the low band to the high one; `peak` is where it is loudest, 0 to 1."""
    way = np.linspace(0, 1, int(round(length * RATE)))
    air = (1 - way) * noise(rng, length, low / 2, low) + way * noise(rng, length, high / 2, high)
    return 0.3 * air * swell(length, length * peak, length * (1 - peak))


def sparkle(rng, count, length, level=0.12):
    """High bells at random times."""
    return mix(
        *[(length * rng.random(), level * bell(note(SCALE[rng.integers(5, 10)]) * 2, 0.3, 0.2)) for _ in range(count)]
    )


def run(instrument, names, gap, level=0.6):
    """Notes one after another."""
    return mix(*[(gap * i, level * instrument(note(name))) for i, name in enumerate(names)])


# The map


def buy_hex():
    """A tile turns over, lands and blooms."""
    rng = random("buy_hex")
    landing = mix(0.8 * thump(100, 0.25, 0.04), 0.4 * puff(rng, 200, 1100, 0.15, 0.03))
    return room(mix(whoosh(rng, 0.2, 600, 1800, 0.7), (0.16, landing), (0.2, run(mallet, ["g5", "b5", "e6"], 0.06))))


def collect_coins():
    """A handful of coins, rising."""
    return mix(0.6 * pop(300, 700), *[(0.03 + 0.06 * i, (0.5 + 0.1 * i) * coin(i + 1)) for i in range(4)])


def region_unlock():
    """A lock springs open, then the longest fanfare of the map."""
    rng = random("region_unlock")
    scrape = 0.3 * puff(rng, 900, 3000, 0.04, 0.008)
    latch = mix(scrape, 0.7 * mallet(330, 0.15, 1.6), (0.1, 0.8 * mallet(440, 0.2, 1.6)))
    tune = fanfare(["g4", "b4", "d5", "g5", "a5", "d6"], 0.11, 1.9, "g3")
    return mix(latch, (0.2, 0.6 * whoosh(rng, 0.8, 500, 2400)), (0.3, tune), (0.85, sparkle(rng, 14, 1.0)))


def clouds_fade():
    """A soft gust with a few chimes in it."""
    rng = random("clouds_fade")
    return room(mix(whoosh(rng, 1.3, 500, 1500, 0.35), (0.4, sparkle(rng, 5, 0.7, 0.07))), 0.4, 0.3)


def fix_broken():
    """Three taps of a hammer, and a bell for the finished job."""
    rng = random("fix_broken")
    hit = 0.4 * puff(rng, 700, 3000, 0.04, 0.007, 0.002)
    taps = [(0.13 * i, mix(hit, 0.7 * mallet(300 + 25 * i, 0.14, 2))) for i in range(3)]
    return room(mix(*taps, (0.42, 0.6 * bell(note("d6"), 0.6, 0.5))), 0.2, 0.2)


# Boosts


def money_boost():
    bells = run(bell, ["g5", "b5", "d6", "g6"], 0.055, 0.4)
    return mix(0.7 * pop(260, 780, 0.16, 0.05), (0.06, bells), (0.26, 0.4 * coin(2)))


def capacity_boost():
    """Something swells in three steps."""
    steps = run(lambda f: mix(pop(0.7 * f, f, 0.16, 0.05), 0.4 * string(f, 0.6)), ["g3", "d4", "g4"], 0.1, 1)
    return room(mix(steps, (0.3, 0.5 * mallet(note("b5")))), 0.25, 0.2)


def speed_boost():
    rng = random("speed_boost")
    zip_ = 0.35 * tone(glide(330, 1320, 0.28, 1.4)) * swell(0.28, 0.1, 0.08)
    return room(mix(whoosh(rng, 0.35, 700, 3000, 0.7), zip_, (0.24, run(mallet, ["d6", "g6"], 0.05, 0.5))))


# The store


def lootbox_appear():
    """A wooden box drops and bounces once."""
    rng = random("lootbox_appear")
    knock = mix(0.5 * thump(85, 0.25, 0.045), 0.7 * mallet(note("g4"), 0.2, 1.4), 0.4 * puff(rng, 400, 1800, 0.08, 0.015))
    return room(mix(whoosh(rng, 0.22, 1600, 600, 0.8), (0.18, knock), (0.36, 0.4 * knock)), 0.25, 0.2)


def lootbox_open():
    """The lid creaks, pops, and something shines inside."""
    rng = random("lootbox_open")
    creak = [(0.018 * i, 0.16 * mallet(260 + 14 * i, 0.05, 2)) for i in range(9)]
    shine = run(bell, ["d5", "g5", "b5", "d6", "g6"], 0.045, 0.35)
    return room(mix(*creak, (0.18, pop(220, 700, 0.14, 0.04)), (0.22, shine), (0.4, sparkle(rng, 8, 0.5))), 0.4, 0.25)


def card_whoosh():
    return whoosh(random("card_whoosh"), 0.26, 700, 2600, 0.4)


def crystal_click():
    """Two glassy notes."""
    glass = run(lambda pitch: bell(pitch, 0.6, 0.8), ["e6", "b6"], 0.06, 0.5)
    return room(mix(0.4 * pop(480, 640, 0.07, 0.016), glass), 0.3, 0.25)


def take_reward():
    rng = random("take_reward")
    return mix(0.7 * take(), (0.05, fanfare(["b4", "d5", "g5"], 0.07, 0.8)), (0.2, sparkle(rng, 6, 0.4)))


# The mall


def buying():
    """The mall takes its money faster than the farm."""
    return payment(1.5)


def buying_shop():
    return payment(1.5, -1)


def step(which):
    """A rubber sole on tiles. It ends before the next one begins."""
    rng = random(f"tiles{which}")
    heel = mix(0.5 * mallet(230 + 60 * rng.random(), 0.07, 0.7), 0.5 * puff(rng, 900, 3800, 0.04, 0.007, 0.002))
    sole = puff(rng, 500, 2400 + 600 * rng.random(), 0.08, 0.014, 0.004)
    return room(mix(heel, (0.05 + 0.02 * rng.random(), (0.5 + 0.3 * rng.random()) * sole)), 0.06, 0.25)


def steps():
    return walk(step)


def give_to_guest():
    return mix(0.8 * put(), (0.05, 0.45 * bell(note("b5"), 0.4, 0.5)))


def guest_pleased():
    """A contented hum and a tip."""
    hum = voice(glide(230, 310, 0.35), (M, A, E), 0.35) * swell(0.35, 0.06, 0.12)
    tune = fanfare(["e5", "g5", "b5", "e6"], 0.07, 1.1, "e3")
    return mix(0.35 * band(hum, 140, 2600), (0.25, tune), (0.5, 0.3 * coin(4)))


def crate():
    """A crate lands on a hollow loading bed."""
    rng = random("crate")
    wood = mix(0.7 * mallet(note("e4"), 0.22, 1.5), 0.9 * puff(rng, 400, 2000, 0.1, 0.02))
    return room(mix(0.4 * thump(85, 0.22, 0.04), wood), 0.18, 0.25)


def truck():
    """Two friendly honks, and a small engine pulls away."""
    length = 1.7
    revs = glide(48, 92, length, 0.7)
    engine = sum(tone(revs * partial) / partial for partial in range(1, 8)) * (0.7 + 0.3 * tone(revs / 4))
    honk = sum(tone(note(name) * partial, 0.13) / partial**1.5 for name in ("g4", "b4") for partial in (1, 2, 3))
    honk *= swell(0.13, 0.015, 0.03)
    return room(mix(0.3 * honk, (0.19, 0.3 * honk), (0.2, 0.35 * engine * swell(length, 0.3, 1.1))), 0.2, 0.15)


def converter():
    """A machine that hums and chugs. Every frequency has whole periods in the loop."""
    rng = random("converter")
    length = 1.6
    hum = sum(level * tone(frequency, length) for frequency, level in ((97.5, 0.12), (195, 0.12), (292.5, 0.09), (390, 0.07), (585, 0.05)))
    stroke = mix(0.4 * thump(110, 0.12, 0.02), puff(rng, 400, 2000, 0.14, 0.03))
    chug = [(0.2 * i, (0.6, 0.35)[i % 2] * stroke) for i in range(8)]
    return circle(length, [hum, *chug])


def key_level():
    rng = random("key_level")
    return mix(fanfare(["g4", "d5", "b4", "g5", "d5", "b5"], 0.07, 1.4, "g3"), (0.4, sparkle(rng, 10, 0.7)))


def table_upgrade():
    """A ratchet winds up to two bright notes."""
    clicks = [(0.035 * i, 0.35 * mallet(400 + 45 * i, 0.06, 2)) for i in range(6)]
    return mix(*clicks, (0.22, fanfare(["d5", "g5"], 0.08, 0.8)))


def grumble(pitch, vowels, length):
    """One cross syllable, falling."""
    curve = glide(pitch, 0.8 * pitch, length) * (1 + 0.03 * tone(28, length))
    return band(voice(curve, vowels, length) * swell(length, 0.03, 0.08), 120, 2200)


def angry_appear():
    """Two stamps and a "hmph"."""
    return room(mix(thump(80), (0.16, thump(72)), (0.28, 0.6 * grumble(190, (M, U, M), 0.3))), 0.15, 0.15)


def angry_loop():
    """Muttering without words, with a pause to breathe."""
    syllables = [(0.05, 175, O), (0.27, 190, A), (0.49, 165, U)]
    syllables += [(1.1, 185, A), (1.32, 200, E), (1.54, 170, O), (1.76, 150, U)]
    return circle(2.6, [(start, grumble(pitch, (M, vowel, M), 0.2)) for start, pitch, vowel in syllables])


def vip_arrives():
    """A door chime that rises like a small fanfare."""
    notes = [(0, "d5", 0.3), (0.12, "d5", 0.3), (0.24, "g5", 0.5), (0.48, "b5", 1.1)]
    return room(mix(*[(start, bell(note(name), length, 0.6)) for start, name, length in notes]), 0.3, 0.2)


def thief_sneaks():
    """Plucked notes on tiptoe, in the relative minor."""
    notes = [(0, "e3"), (0.26, "g3"), (0.52, "a3"), (0.65, "a#3"), (0.78, "b3")]
    return room(mix(*[(start, string(note(name), 0.5, 0.3) * decay(0.5, 0.06)) for start, name in notes]), 0.2, 0.12)


def object_breaks():
    """A clonk, and a part that bounces away."""
    bounces = [(0.2, "b4", 0.7), (0.36, "g4", 0.55), (0.47, "e4", 0.4), (0.55, "d4", 0.3)]
    parts = [(start, level * mallet(note(name), 0.2)) for start, name, level in bounces]
    return room(mix(thump(85), 0.6 * pop(520, 140, 0.25, 0.07), *parts), 0.15, 0.12)


def strike_begins():
    """Three voices chant over stamping feet: long, long, short, short, long."""
    beats = [(0, 0.24, O), (0.36, 0.24, O), (0.72, 0.14, A), (0.9, 0.14, A), (1.08, 0.3, O)]
    chant = [(start + 0.012 * i, 0.35 * grumble(pitch, (M, vowel, vowel), length))
             for start, length, vowel in beats for i, pitch in enumerate((147, 196, 247))]
    return room(mix(*chant, *[(start, 0.6 * thump(78)) for start, _, _ in beats]), 0.25, 0.18)


EFFECTS = {
    "buy-hex": buy_hex,
    "collect-coins": collect_coins,
    "region-unlock": region_unlock,
    "clouds-fade": clouds_fade,
    "fix-broken": fix_broken,
    "money-boost": money_boost,
    "capacity-boost": capacity_boost,
    "speed-boost": speed_boost,
    "lootbox-appear": lootbox_appear,
    "lootbox-open": lootbox_open,
    "card-whoosh": card_whoosh,
    "crystal-click": crystal_click,
    "take-reward": take_reward,
    "mall/steps": steps,
    "mall/buying": buying,
    "mall/buying-shop": buying_shop,
    "give-to-guest": give_to_guest,
    "guest-pleased": guest_pleased,
    "crate": crate,
    "truck": truck,
    "converter": converter,
    "key-level": key_level,
    "table-upgrade": table_upgrade,
    "angry-appear": angry_appear,
    "angry-loop": angry_loop,
    "vip-arrives": vip_arrives,
    "thief-sneaks": thief_sneaks,
    "object-breaks": object_breaks,
    "strike-begins": strike_begins,
}
LOOPS = ["converter", "angry-loop", "mall/steps"]
