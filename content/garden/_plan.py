"""What grows where, and what each level of the garden brings. Places are from the garden's middle, y up."""
# Stars, seconds a coin, its value, most coins.
LEVELS = [(8, 120, 10, 6), (20, 120, 12, 8), (42, 100, 15, 8), (76, 90, 20, 10), (125, 75, 25, 12), (215, 60, 30, 12)]
LOOK_AT_LEVEL = ['bud', 'flower', 'flower', 'pair', 'pair', 'cluster']

BEDS = {'tulip': (-420, 50), 'sunflower': (420, 50), 'rose': (-420, -340), 'daisy': (420, -340)}
FLOWERS = [(kind, x + step, y - 14) for kind, (x, y) in BEDS.items() for step in (-140, 0, 140)]
