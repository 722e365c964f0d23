"""The sounds that a story level can play, in the order of their codes. Their recipes: content/sounds/*.sounds."""

NAMES = """
repeat battery combine trash open_wardrobe open_drawer speaker_fall speaker_ground hand open_hand hit_trash_box cup_fill
target_fall light_fall slide_window switch open_cage water_flower play_music husky_bark dog_bark put_in_hole bat_fly
light_on rock bag fill_bottle hit_rock mole light ice_in_cup hit_bush fox road_sign bonfire gloves branch rotate_light
knock_tree knock_ice fish_jump amber_fall cola_full shake_bell fireworks cola_empty take_photo cheers sculpture
sculpture_success sculpture_fail spit_fire slingshot motorbike curtain close_album open_window laser_shoot laser_move
portal pull cork_gun open_door clock cup_broken
""".split()

CODES = {name: code for code, name in enumerate(NAMES, 1)}
