/*
 * Checks which picture the logo component chooses for a given set of props, by mounting it at one
 * fixed height.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { SportSegmentId } from '@/sportline/data/model/catalog'
import { setUpApp } from '@testing/setUpApp'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import { FilledLogoBackgroundSize } from './FilledLogoBackgroundSize'
import FilledSportlineLogoWithBackground from './FilledSportlineLogoWithBackground.vue'

const cyber = { sportSegmentId: SportSegmentId.CyberSport }

// The first rows give more than one source, to show which one wins: an own image over the country
// code, and the flag over the sport icon. With no props but the height, the brand logo is drawn.
test.each([
  { props: { src: '/cup.svg', countryCode: 'FR', ...cyber }, drawn: /<img[^>]+cup\.svg/ },
  { props: { countryCode: 'no-discipline', ...cyber }, drawn: /gamepad/ },
  { props: { countryCode: 'FR', sportIconName: 'soccer' }, drawn: /flag--size-18.+fr\.svg/s },
  { props: { sportIconName: 'soccer' }, drawn: /^sport size-24/ },
  { props: {}, drawn: /brand-logo/ },
])('a logo of $props draws $drawn', async ({ props, drawn }) => {
  await setUpApp()
  const height = FilledLogoBackgroundSize.SIZE_32
  const logo = mount(FilledSportlineLogoWithBackground, { props: { height, ...props } })
  const [icon] = logo.findAllComponents(VIcon)
  // An icon is matched by its name and size; without one, the HTML is searched.
  expect(icon ? `${icon.props('name')} ${icon.props('size')}` : logo.html()).toMatch(drawn)
})
