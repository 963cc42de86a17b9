/*
 * Checks which flag image is shown for a name, a code or neither: a name wins over a code, and an
 * unknown code gets the default flag.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import VCountryFlag from './VCountryFlag.vue'

test.each([
  [{}, 'ru'],
  [{ code: null }, 'default'],
  [{ code: 'xx' }, 'default'],
  [{ name: 'gb-eng', code: 'FR' }, 'gb-eng'],
  [{ code: 'en' }, 'gb'],
  [{ code: 'WTA_125K_LEAGUES' }, 'wta-125k-leagues'],
])('%o shows the flag %s', (props, flag) => {
  vi.stubGlobal('__staticToCdn', (file: string) => `/static/${file}`)
  expect(mount(VCountryFlag, { props }).html()).toContain(`/static/flags/${flag}.svg`)
})
