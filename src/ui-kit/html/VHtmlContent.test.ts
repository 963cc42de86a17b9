import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { i18nInjectionKey } from '@/stores/boot/dependencies'
import VHtmlContent from './VHtmlContent.vue'

// The sanitiser needs a real browser, where a journey tries it. This one only shows what went through it.
vi.mock('./sanitizeMarkup', () => ({ sanitizeMarkup: (html: string) => html.replaceAll('hostile', 'clean') }))

test.each([
  { trusted: undefined, shown: 'clean page, clean text' },
  { trusted: true, shown: 'hostile page, hostile text' },
])('with trusted $trusted, a translation that arrives late shows as "$shown"', async ({ trusted, shown }) => {
  const translation = ref('')
  const wrapper = mount(VHtmlContent, {
    props: { html: "hostile page, {{$t('KEY')}}", trusted },
    global: { provide: { [i18nInjectionKey]: () => ({ $translate: () => translation }) } },
  })

  translation.value = 'hostile text'
  await nextTick()
  expect(wrapper.text()).toBe(shown)
})
