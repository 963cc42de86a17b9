import { defineComponent } from 'vue'
import { useArrowKeys } from './useArrowKeys'
import { usePageFocus } from './usePageFocus'

/** Draws nothing. It leads whoever uses the app by a screen reader or a keyboard. */
export default defineComponent(() => {
  usePageFocus()
  useArrowKeys()
  return () => null
})
