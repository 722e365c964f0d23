"""The year of the game, written out as dated rows: a sign-in calendar for every week, and the notices.

The game knows no calendar of its own. To keep it alive for longer, raise LAST_YEAR.
"""
import datetime
import json

FIRST_YEAR, LAST_YEAR = 2026, 2032
ZONE = datetime.timezone(datetime.timedelta(hours=8))  # a notice's window is the same moment everywhere
DAY = datetime.timedelta(days=1)

# First and last day. The lunar new year always falls inside its span.
NATIONAL_DAY, CHRISTMAS, SPRING_FESTIVAL = ((10, 1), (10, 7)), ((12, 18), (1, 3)), ((1, 21), (2, 27))

# Caption, picture, present. The seventh has a row of its own.
WEEK = [('金币', 'coin', 'coin_50'), ('提示', 'magnifier', 'magnifier_1'), ('礼券', 'coupon', 'coupon_2'),
        ('扫描', 'scan', 'scan_1'), ('金币', 'coin', 'coin_100'), ('礼券', 'coupon', 'coupon_3'),
        ('5张礼券和100金币', 'presentBox', 'coupon_5|coin_100')]
NATIONAL_WEEK = [('金币', 'coin', 'coin_100'), ('提示', 'magnifier', 'magnifier_2'), ('礼券', 'coupon', 'coupon_4'),
                 ('扫描', 'scan', 'scan_2'), ('金币', 'coin', 'coin_200'), ('礼券', 'coupon', 'coupon_6'),
                 ('限定家具：喜庆灯笼', 'jiajv1', 'room1-lamp-lamp4_1')]

# Picture and kind of the notices, in the order of the board.
FESTIVAL_NOTICES = [(NATIONAL_DAY, 'notice_national_day', 'activity'), (CHRISTMAS, 'notice_christmas', 'chrismas'),
                    (SPRING_FESTIVAL, 'notice_spring', 'newYear')]
LASTING_NOTICES = [('notice_sign', 'activity'), ('notice_story', 'story'), ('notice_find', 'find'), ('notice_jigsaw', 'findHole'),
                   ('notice_room', 'room'), ('notice_fashion', 'fashion'), ('notice_theme', 'appearance')]

BEGIN, END = datetime.date(FIRST_YEAR, 1, 1), datetime.date(LAST_YEAR, 12, 31)


def build(out):
    out.table('orbisk-sign-android.json', [*national_weeks(out), *ordinary_weeks(out)])
    festive = [notice(first, last, image, kind) for days, image, kind in FESTIVAL_NOTICES for first, last in spans(days)]
    lasting = [notice(BEGIN - DAY, END + DAY, image, kind) for image, kind in LASTING_NOTICES]
    out.table('orbisk-remind.json', festive + lasting)
    out.write('builtin/RewardJson/notice_data.json', json.dumps(lasting))


def spans(days):
    """A festival's first and last day, in every year."""
    first, last = days
    every = [(datetime.date(year, *first), datetime.date(year + (last < first), *last)) for year in range(FIRST_YEAR - 1, LAST_YEAR + 1)]
    return [span for span in every if span[1] >= BEGIN]


def national_weeks(out):
    for first, last in spans(NATIONAL_DAY):
        yield calendar(out, f'sign-national-{first.year}.json', first, last, NATIONAL_WEEK, '国庆七天乐，天天双份礼')


def ordinary_weeks(out):
    """The game takes the first calendar that is open, and keeps it until it closes: one that runs into National Day closes before."""
    monday, festivals = BEGIN - BEGIN.weekday() * DAY, [first for first, _ in spans(NATIONAL_DAY)]
    while monday <= END:
        sunday = monday + 6 * DAY
        last = min([sunday] + [first - DAY for first in festivals if monday < first])
        yield calendar(out, f'sign-{monday:%y%m%d}.json', monday, last, WEEK, f'{spoken(monday)} 至 {spoken(sunday)}')
        monday += 7 * DAY


def spoken(day):
    return f'{day.month}月{day.day}日'


def calendar(out, name, first, last, gifts, words):
    out.table(name, [{'id': k + 1, 'name': caption, 'imageName': picture, 'type': 2 if k == 6 else 1, 'present': present,
                      'canDouble': int('room' not in present), 'SignTime': str(first + k * DAY)}
                     for k, (caption, picture, present) in enumerate(gifts)])
    return {'opentime': str(first), 'closetime': str(last), 'descrption': words, 'activityjson': f'json/{name}'}


def notice(first, last, image, kind):
    start, end = (int(datetime.datetime.combine(day, datetime.time(), ZONE).timestamp()) for day in (first, last + DAY))
    return {'noticeTime': f'{start}|{end}', 'image': image, 'type': kind, 'isopen': 'true', 'isskip': 'true'}
