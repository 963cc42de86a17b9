/*
 * Mounts the intro, fires the load event of its background by hand and then switches the locale,
 * to show that the logo follows the language while the loaded mark stays.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { setUpPromotions } from '@testing/promotions/setUpPromotions'
import AdventMapIntro from './AdventMapIntro.vue'

test('a change of language changes the logo, and keeps the loaded background', async () => {
  await setUpPromotions({})
  const intro = mount(AdventMapIntro, { props: { timestamp: 0 } })
  await intro.get('.intro__background').trigger('load')

  useI18nStore().locale = 'el_GR'
  // The new logo reaches the DOM only once Vue has flushed its update.
  await nextTick()
  expect(intro.get('h1 img').attributes('src')).toContain('logo-gr')
  expect(intro.classes()).toContain('intro--loaded')
})
