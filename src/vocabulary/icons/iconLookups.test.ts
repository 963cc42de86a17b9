// @vitest-environment node
import { expect, test } from 'vitest'
import { AlertIconName } from './AlertIconName'
import { getImageOrIcon } from './dialogPicture'
import { getIconName } from './iconLookups'

// With a prefix, both parts are joined and put in upper case: casino and slots give CASINO_SLOTS,
// while my-games keeps its hyphen and matches no key. Without one the name is used as it stands,
// so INFO is found and info is not.
test.each([
  { name: 'slots', prefix: 'casino', found: 'casino-slots' },
  { name: 'my-games', prefix: 'casino', found: undefined },
  { name: 'INFO', found: 'info' },
  { name: 'info', found: undefined },
  { name: 'SPORT_VIRTUAL_CRICKET', found: 'sport-virtualcricket' },
  { name: 'SUPPORT_OUTLINE', found: 'support-outline' },
  { name: 'constructor', found: undefined },
])('getIconName of $name with the prefix $prefix gives $found', ({ name, prefix, found }) => {
  expect(getIconName({ name, prefix })).toBe(found)
})

test('a dialog prefers its image to its icon and never shows an illustration', () => {
  const alertIcon = AlertIconName.SUCCESS
  // With neither image nor icon the result is an empty object, as alertIcon is not read.
  expect(getImageOrIcon({ alertIcon })).toEqual({})
  expect(getImageOrIcon({ alertIcon, icon: 'info' })).toEqual({ iconName: 'info' })
  expect(getImageOrIcon({ image: 'a.png', icon: 'info' })).toEqual({ image: 'a.png' })
})
