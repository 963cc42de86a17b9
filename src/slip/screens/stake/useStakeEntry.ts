/*
 * Routes each keypad press either to the single that has the focus or to the footer's common
 * stake, and tells the footer when the view using it mounts and unmounts. It must run inside a
 * component below the ones that provide both contexts, since reading a missing one throws.
 */
import { computed, onBeforeMount, onBeforeUnmount } from 'vue'
import { KeyboardInputType } from '@/slip/core/stake/stakeEditing'
import { useSlipFooterContext, useSlipRootContext } from '@/slip/screens/slipContext'

/** Sends the keypad to the stake that has the focus: the common one, or that of one single. */
export function useStakeEntry() {
  const root = useSlipRootContext()
  const footer = useSlipFooterContext()
  const focusedSingle = computed(() => root.betSlipMainProps.focusedItemId)

  function press(action: KeyboardInputType, pressCommon: () => void, value?: string) {
    const id = focusedSingle.value
    if (id) root.handleSinglesMobileInput({ id, action, value })
    else pressCommon()
  }

  const keypadListeners = {
    digit: (digit: string) => press(KeyboardInputType.NUMBER, () => footer.numberInput(digit), digit),
    point: () => press(KeyboardInputType.DECIMAL, footer.decimalSeparatorClick),
    backspace: () => press(KeyboardInputType.BACKSPACE, footer.backspace),
  }

  function submit() {
    // The focused single is blurred before the main button acts, so its editing has been reported
    // as ended by then.
    if (focusedSingle.value) root.onMultiSinglesInputBlur(focusedSingle.value)
    footer.hideKeyboard()
    return footer.mainButtonClick()
  }

  onBeforeMount(footer.onAppear)
  onBeforeUnmount(footer.onDisappear)

  return {
    isKeypadShown: computed(() => footer.isMobileKeyboardShown || !!focusedSingle.value),
    keypadListeners,
    submit,
  }
}
