/*
 * Mounts the bar alone to check its layout, and the holder with the real stores to check how
 * notices follow each other, how the connection notice ends and where it lies among dialogs. The
 * app is set up anew before each test, and real timers are restored afterwards.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { eventually } from '@testing/eventually'
import { setUpApp } from '@testing/setUpApp'
import SnackbarHolder from './SnackbarHolder.vue'
import VSnackBar from './VSnackBar.vue'

beforeEach(async () => void (await setUpApp()))
afterEach(() => void vi.useRealTimers())
enableAutoUnmount(afterEach)

// A title or a text alone makes a single line, and a button on that line displaces the cross.
// Having both, or `isFomo`, gives two lines, where button and cross fit together.
test.each([
  { props: { title: 'Saved' }, isMultiLine: false, hasCross: true },
  { props: { text: 'Saved', buttonLabel: 'Undo' }, isMultiLine: false, hasCross: false },
  { props: { title: 'Saved', text: 'Just now', buttonLabel: 'Undo' }, isMultiLine: true, hasCross: true },
  { props: { text: 'Hurry', isFomo: true, linkButton: { label: 'More' } }, isMultiLine: true, hasCross: true },
])('$props gives two lines: $isMultiLine, and a cross: $hasCross', ({ props, isMultiLine, hasCross }) => {
  const bar = mount(VSnackBar, { props: { ...props, hasClose: true } })
  expect(bar.find('.snack-bar--multi-line').exists()).toBe(isMultiLine)
  expect(bar.find('.snack-bar__close').exists()).toBe(hasCross)
})

test('each notice gets its own countdown, whose end counts as a cancel', async () => {
  const store = useSnackbarsStore()
  const action = vi.fn()
  // Faked before the notices are shown, so that their countdowns run on the clock the test moves.
  vi.useFakeTimers()
  for (const id of ['First', 'Second']) store.show({ id, text: id, duration: 3, cancel: { label: 'Hide', action } })
  const holder = mount(SnackbarHolder)
  await vi.dynamicImportSettled()

  // "Second" is still there after 3 seconds and gone only after 6, so its countdown did not run
  // while "First" was showing.
  await vi.advanceTimersByTimeAsync(3000)
  expect(holder.text()).toContain('Second')
  await vi.advanceTimersByTimeAsync(3000)
  expect(holder.text()).toBe('')
  expect(action).toHaveBeenCalledTimes(2)
})

test('closing the connection notice fails the requests that wait for it', async () => {
  const holder = mount(SnackbarHolder)
  // The rejection is caught at once and turned into a value that can be compared after the click.
  const outcome = useSnackbarsStore()
    .showConnectionError()
    .catch(() => 'closed')
  await eventually(() => expect(holder.findAll('button')).toHaveLength(2))
  await holder.findAll('button')[1]?.trigger('click')
  expect(await outcome).toBe('closed')
})

test('the connection notice lies above a window that may wait for it, and below a dialog that only says something', async () => {
  const holder = mount(SnackbarHolder)
  void useSnackbarsStore()
    .showConnectionError()
    .catch(() => {})
  // A function, as the class has to be read afresh after each dialog.
  const isAbove = () => holder.get('.snack-bar-place').classes('snack-bar-place--top-level')
  await eventually(() => expect(isAbove()).toBe(true))

  const { showDialog } = useDialogsStore()
  for (const [presetName, above] of [
    [PresetName.CMS_MODAL, true],
    [PresetName.ALERT_WARNING, false],
  ] as const) {
    // Each preset is judged alone, without the dialog of the previous round.
    useDialogsStore().closeAllDialogs()
    showDialog({ presetName, options: {} })
    await nextTick()
    // The preset name is compared along with the result, so a failure tells which dialog it was.
    expect([presetName, isAbove()]).toEqual([presetName, above])
  }
})
