"""Pieces of script for tests of what goes with the account."""

# For a player whose stars have opened the house; the settings must offer a login.
LOG_IN_AND_ENTER_THE_HOUSE = '''
    pref galleryTutorialEnableKey 0
    pref FirstDecorateTutor 1
    until Gallery
    wait 1.5
    tap Settings
    tap "登录"
    tap Consent/Box
    tap "微信登录"
    wait 3
    call NewItem.Hide
    tap RoomTab/Face
    '''
UNTIL_SAVED = 'wait 12\n'
