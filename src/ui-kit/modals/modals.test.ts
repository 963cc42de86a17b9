/*
 * Exercises the modal windows from single window to queue: header controls and ways to close, the
 * dialogs that `TheModal` draws one after another, the portal inside kept-alive pages, and views
 * that fail to load. Most dialog tests mount `TheModal` first, then put records in the store and
 * look for the result in the document. They share the document and the stores, so the hooks below
 * set up the app before each test and unmount everything after it.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineAsyncComponent, defineComponent, h, KeepAlive, nextTick, ref, withDirectives } from 'vue'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'
import { DialogAction, DialogComponent, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import VIcon from '@/ui-kit/icons/VIcon.vue'
import { scrollLockService } from '@/ui-kit/scroll/scrollLockService'
import { vSpends } from '@/ui-kit/taps/vSpends'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import { registerCmsBlock } from './dialogs/cmsBlock'
import TheModal from './dialogs/TheModal.vue'
import './dialogs/UniversalModalView.vue'
import ModalPortal from './ModalPortal.vue'
import DefaultModal from './window/DefaultModal.vue'

beforeEach(async () => void (await setUpApp()))
// Some tests switch to fake timers midway; left in place, they would stall the real waits of the
// tests that follow.
afterEach(() => void vi.useRealTimers())
enableAutoUnmount(afterEach)

/**
 * Searches the whole document, because a window may be drawn outside the mounted wrapper, and
 * keeps asking until the element is there, since views may load late.
 */
const find = (selector: string) =>
  vi.waitUntil(() => document.querySelector<HTMLElement>(selector), { timeout: 20_000 })

test.each([
  { props: {}, controls: [undefined, 'cross'] },
  { props: { isFullHeight: true }, controls: ['cross', undefined] },
  { props: { isCloseAsBack: true }, controls: ['arrow-left', undefined] },
  { props: { isAlert: true, isHideSuffix: true }, controls: [undefined, undefined] },
  { props: { isAlert: true, isTopBarHidden: true, isCloseAllowed: false }, controls: [] },
])('the header of a window with $props shows $controls', ({ props, controls }) => {
  // Lists the first icon on each side of the header, in document order. Undefined stands for a
  // side without an icon, while an empty list means that no side is drawn at all.
  const sides = mount(DefaultModal, { props }).findAll('.modal-header__side')
  expect(sides.map((side) => side.findAllComponents(VIcon)[0]?.props('name'))).toEqual(controls)
})

test.each([
  { props: {}, byOverlay: false, byEscape: true },
  { props: { isHideSuffix: true }, byOverlay: false, byEscape: false },
  { props: { isOverlayCloseAllowed: true }, byOverlay: true, byEscape: true },
  { props: { isOverlayCloseAllowed: true, isCloseAllowed: false }, byOverlay: false, byEscape: false },
])('with $props the overlay closes: $byOverlay; Escape and Back: $byEscape', async ({ props, byOverlay, byEscape }) => {
  const onClose = vi.fn()
  // The handler only records the call and does not remove the window, so one mount serves all
  // three attempts. The counts add up: where both ways are allowed they run 1, 2, 3, and in the
  // first row 0, 1, 2.
  const modal = mount(DefaultModal, { props: { ...props, onClose } })
  await modal.get('.overlay').trigger('click')
  expect(onClose).toHaveBeenCalledTimes(Number(byOverlay))
  await modal.get('[role="dialog"]').trigger('keydown', { key: 'Escape' })
  expect(onClose).toHaveBeenCalledTimes(Number(byOverlay) + Number(byEscape))
  document.dispatchEvent(new Event('backbutton'))
  expect(onClose).toHaveBeenCalledTimes(Number(byOverlay) + 2 * Number(byEscape))
})

test('a button that spends holds back when the window over it goes', async () => {
  const isOpen = ref(true)
  const page = mount(() => [withDirectives(h('button'), [[vSpends]]), isOpen.value && h(DefaultModal)], {
    attachTo: document.body,
  })
  const takesTapsFrom = () => Number(page.get('[data-spends]').attributes('data-spends'))
  // Until the directive has written its attribute, the value reads as `NaN`, which is not finite.
  await eventually(() => expect(Number.isFinite(takesTapsFrom())).toBe(true))
  const before = takesTapsFrom()
  // Every element now reports the same rectangle, so the button lies under the window at the
  // moment that window closes.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
  isOpen.value = false
  await nextTick()
  expect(takesTapsFrom()).toBeGreaterThan(before)
})

test('a custom body gets its props in its record, and hands a value back', async () => {
  const customComponent = defineComponent({
    props: ['modal', 'isAlert'],
    emits: ['close', 'button-click'],
    setup:
      (props, { emit }) =>
      () =>
        h('button', {
          id: 'answer',
          // The `props` of the dialog's options are read from the `modal` prop here, so `token`
          // comes back as the value of the click.
          onClick: () => emit('button-click', { action: DialogAction.CONFIRM, value: props.modal.token }),
        }),
  })
  const onConfirm = vi.fn()
  mount(TheModal)
  const { id, subscribe, promise } = useDialogsStore().showDialog({
    presetName: PresetName.CUSTOM,
    options: { modalComponent: DialogComponent.CustomModal, customComponent, props: { token: 'abc' } },
  })
  subscribe({ [DialogAction.CONFIRM]: onConfirm })

  ;(await find('#answer')).click()
  // The dialog's promise must settle before the check; the handler then has received the dialog's
  // id together with the value.
  await promise
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith({ modalId: id, value: 'abc' })
})

test('a countdown acts each second from zero on, and the next one counts afresh', async () => {
  const dialogs = useDialogsStore()
  const queueCountdown = (handler: () => unknown) =>
    dialogs
      .showDialog({ presetName: PresetName.CUSTOM, options: { modalComponent: DialogComponent.CountDownModal } })
      .subscribe({ [DialogAction.MODAL_COUNTDOWN]: handler })
  // Returning false keeps the countdown open for another second; the later calls return undefined,
  // which lets it finish.
  const first = vi.fn().mockReturnValueOnce(false)
  const second = vi.fn()
  mount(TheModal)
  // This plain dialog takes the screen first, so the window is loaded on the real clock and both
  // countdowns wait in the queue until the fake clock is in place.
  const { id } = dialogs.showDialog({ presetName: PresetName.CUSTOM, options: {} })
  await find('[role="dialog"]')

  vi.useFakeTimers()
  queueCountdown(first)
  queueCountdown(second)
  dialogs.closeDialog(id)
  await nextTick()

  // The first handler is silent at 59 seconds, then runs at 60 and again at 61. The second
  // countdown starts only after that, so another 59 seconds are not enough for its handler.
  await vi.advanceTimersByTimeAsync(59_000)
  expect(first).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(2000)
  await vi.advanceTimersByTimeAsync(59_000)
  expect(first).toHaveBeenCalledTimes(2)
  expect(second).not.toHaveBeenCalled()
})

test('CMS content can close every queued dialog', async () => {
  const block = defineComponent({
    props: ['cmsKey'],
    emits: ['action'],
    setup:
      (props, { emit }) =>
      () =>
        h('button', { id: props.cmsKey, onClick: () => emit('action', 'destroy-modals') }),
  })
  // Vue's async components unwrap `default` only from a value marked as an ES module, so this
  // plain object carries the mark itself.
  registerCmsBlock(async () => ({ default: block, __esModule: true }))
  const dialogs = useDialogsStore()
  mount(TheModal)
  dialogs.showDialog({ presetName: PresetName.CMS_MODAL, options: { cmsKey: 'rules' } })
  dialogs.showDialog({ presetName: PresetName.CONFIRM, options: {} })

  ;(await find('#rules')).click()
  // Checked without waiting: the click empties the queue at once, including the confirm dialog
  // that was never shown.
  expect(dialogs.currentDialog).toBeUndefined()
})

test('the portal of a parked page leaves the screen and frees the scroll, also when it opens late', async () => {
  const isShown = ref(true)
  const isOpen = ref(true)
  const page = defineComponent(
    () => () => h('div', isOpen.value ? h(ModalPortal, () => h('p', { id: 'window' })) : undefined),
  )
  mount(() => h(KeepAlive, () => (isShown.value ? h(page) : null)), { attachTo: document.body })

  // KeepAlive moves a parked page's own elements away but not what it has teleported, so the
  // portal has to withdraw by itself. The steps park an open window and bring it back, then open
  // one while the page is parked: it must stay hidden, and the scroll free, until the page
  // returns.
  for (const [pageShown, open] of [
    [true, true],
    [false, true],
    [true, true],
    [true, false],
    [false, false],
    [false, true],
    [true, true],
  ] as const) {
    isShown.value = pageShown
    isOpen.value = open
    await nextTick()
    const isOnScreen = pageShown && open
    expect([!!document.querySelector('body > #window'), scrollLockService.isScrollLocked]).toEqual([
      isOnScreen,
      isOnScreen,
    ])
  }
})

test('a modal route that the history does not hold is remembered until it is shown again', () => {
  const store = useDesktopModalStore()
  const open = (name: string, meta = {}) => {
    store.setDesktopModal({ route: { name, fullPath: `/${name}`, meta }, isProfile: false })
    return store.previousDesktopModalRoute?.name
  }
  // Opening `c`, which is kept out of the history, remembers `b` as the route to return to;
  // showing `b` again clears it. Ordinary routes such as `a` and `b` leave nothing behind.
  expect([open('a'), open('b'), open('c', { isHistoryPushStateDisabled: true }), open('b')]).toEqual([
    undefined,
    undefined,
    'b',
    undefined,
  ])
})

test('a dialog whose window cannot be loaded gives way to the next, and leaves the page unlocked', async () => {
  const dialogs = useDialogsStore()
  // The failed component would have been the whole window, so `TheModal` closes its dialog and the
  // queue moves on to the confirm dialog.
  const customComponent = defineAsyncComponent(() => Promise.reject(new ChunkLoadError()))
  mount(TheModal)
  dialogs.showDialog({
    presetName: PresetName.CUSTOM,
    options: { modalComponent: DialogComponent.CustomModal, customComponent },
  })
  const next = dialogs.showDialog({ presetName: PresetName.CONFIRM, options: { confirmMessage: 'Next' } })

  expect((await find('.jumbotron__text')).textContent).toBe('Next')
  dialogs.closeDialog(next.id)
  await eventually(() => expect(scrollLockService.isScrollLocked).toBe(false))
})

test('a dialog stays when only its CMS block cannot be loaded', async () => {
  vi.useFakeTimers()
  registerCmsBlock(() => Promise.reject(new Error('Offline')))
  const errorHandler = vi.fn()
  mount(TheModal, { global: { config: { errorHandler } } })
  useDialogsStore().showDialog({ presetName: PresetName.CMS_MODAL, options: { cmsKey: 'RULES' } })

  // Each check moves the fake clock on by a second, until the failed load reaches the app's error
  // handler.
  await vi.waitUntil(() => vi.advanceTimersByTimeAsync(1000).then(() => errorHandler.mock.calls.length), 20_000)
  expect(errorHandler.mock.calls[0]?.[0]).toBeInstanceOf(ChunkLoadError)
  // The block failed inside a window that was already drawn, so the error is passed on and the
  // dialog keeps its place in the queue.
  expect(useDialogsStore().queue).toHaveLength(1)
})
