/*
 * Mounts small windows beside a page, a notice and an opener, and checks where `useModalFocus`
 * puts the focus and which parts become inert. The windows share one module-wide set, so each
 * test's wrapper is unmounted before the next test starts. Covering waits for idle time and focus
 * for a later tick, hence the polling with `eventually`.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { defineComponent, h, KeepAlive, nextTick, ref, Teleport, useTemplateRef } from 'vue'
import { eventually } from '@testing/eventually'
import { useModalFocus } from './useModalFocus'

enableAutoUnmount(afterEach)

const Window = defineComponent({
  props: { id: String, level: Number, isHidden: Boolean },
  setup(props) {
    // `isHidden` feeds `isOpen`, so a window can go out of use while it stays mounted.
    useModalFocus(useTemplateRef('window'), () => !props.isHidden)
    return () =>
      h('div', { ref: 'window', id: props.id, tabindex: -1, style: `z-index: ${props.level}` }, [h('button', 'Answer')])
  },
})

const Page = defineComponent((_, { slots }) => () => [
  h('main', { id: 'page', 'data-page-part': '' }, [h('button', { id: 'opener' })]),
  h('div', { id: 'notice' }),
  slots.default?.(),
])

const find = (id: string) => document.querySelector<HTMLElement>(`#${id}`)
/**
 * An element that is not in the document counts as usable here, which is why `getUsable` looks for
 * it first.
 */
const isUsable = (id: string) => find(id)?.inert !== true
const getUsable = () => ['page', 'notice', 'slip', 'dialog'].filter((id) => find(id) && isUsable(id))

test('only the window on top and the notices can be used, in whatever order the windows come and go', async () => {
  const windows = ref<string[]>([])
  // With 300 against 500 the dialog stays on top even when the slip comes later in the document,
  // as in the row that opens the dialog first.
  const levels: Record<string, number> = { slip: 300, dialog: 500 }
  mount(() => h(Page, () => windows.value.map((id) => h(Window, { id, key: id, level: levels[id] }))), {
    attachTo: document.body,
  })
  // The first window notes this button as its opener, and the row without windows expects the
  // focus back on it.
  find('opener')?.focus()

  for (const [open, usable, focused] of [
    [['slip'], ['notice', 'slip'], 'slip'],
    [['slip', 'dialog'], ['notice', 'dialog'], 'dialog'],
    [['slip'], ['notice', 'slip'], 'slip'],
    [[], ['page', 'notice'], 'opener'],
    [['dialog'], ['notice', 'dialog'], 'dialog'],
    [['dialog', 'slip'], ['notice', 'dialog'], 'dialog'],
    [['slip'], ['notice', 'slip'], 'slip'],
  ] as const) {
    windows.value = [...open]
    await eventually(() => expect([getUsable(), document.activeElement?.id]).toEqual([usable, focused]))
  }
})

test('a window takes back the focus that went with one of its buttons', async () => {
  mount(() => h(Page, () => h(Window, { id: 'dialog' })), { attachTo: document.body })
  const button = document.querySelector<HTMLElement>('#dialog button')
  button?.focus()
  // Blurring leaves the focus on the body with no related target, the same state as when a focused
  // button is removed.
  button?.blur()
  await eventually(() => expect(document.activeElement?.id).toBe('dialog'))
})

test('a closed window leads back to what opened it, or to the heading if that has gone or waits for an answer', async () => {
  const isOpen = ref(false)
  const opener = ref('there')
  mount(
    () => [
      h('h1', { id: 'heading' }),
      opener.value !== 'gone' && h('button', { id: 'opener', disabled: opener.value === 'waiting' }),
      isOpen.value && h(Window, { id: 'dialog' }),
    ],
    { attachTo: document.body },
  )
  for (const [state, focused] of [
    ['there', 'opener'],
    ['waiting', 'heading'],
    ['gone', 'heading'],
  ] as const) {
    // The round before may have disabled or removed the opener, so it is rendered again before it
    // can take the focus.
    opener.value = 'there'
    await nextTick()
    find('opener')?.focus()
    isOpen.value = true
    await eventually(() => expect(document.activeElement?.id).toBe('dialog'))
    opener.value = state
    // The changed opener has to be in the document before the window closes, since closing tries
    // to focus it at once. A disabled button refuses the focus, which then goes to the heading.
    await nextTick()
    isOpen.value = false
    await eventually(() => expect(document.activeElement?.id).toBe(focused))
  }
})

test('a window that is hidden, or parked with its page, leaves the rest to be used, and covers it when it is back', async () => {
  const isHidden = ref(false)
  const isParked = ref(false)
  const Parkable = defineComponent(
    () => () =>
      h(
        'div',
        h(Teleport, { to: 'body', disabled: isParked.value }, h(Window, { id: 'dialog', isHidden: isHidden.value })),
      ),
  )
  // Swapping the child for null inside KeepAlive deactivates it without unmounting, so the window
  // leaves and returns through the activation hooks.
  mount(() => h(Page, () => h(KeepAlive, () => (isParked.value ? null : h(Parkable)))), { attachTo: document.body })

  for (const state of [isHidden, isParked]) {
    await eventually(() => expect(isUsable('page')).toBe(false))
    state.value = true
    await eventually(() => expect(isUsable('page')).toBe(true))
    state.value = false
  }
  // The loop checks the return from hiding at the start of its second round; the return from
  // parking is checked here.
  await eventually(() => expect(isUsable('page')).toBe(false))
})
