import { nextTick, ref, shallowRef, watch, type ComponentPublicInstance } from 'vue'
import { resolveElement } from '@/kernel/observers/elementTarget'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { getAppearZone, type AppearZone } from './dropdownGeometry'
import { useLayoutScrollSubscribe } from './useLayoutScrollSubscribe'
import { useRestartableTimer } from './useRestartableTimer'

// Shorter than the container's own waits, so that it places itself by the new measures.
const REMEASURE_DELAY_MS = 40

export interface DropdownButtonOptions {
  /** Never measures: the list opens in a modal. */
  doNotCalculateCoreDropdownProps?: boolean
  ignoreScroll?: boolean
  ignoreResize?: boolean
}

type Face = Element | ComponentPublicInstance | null | undefined

/** Whether a select is open, and where its button is. */
export function useDropdownButton(
  props: { autofocus?: boolean; matchParentWidth?: boolean },
  { doNotCalculateCoreDropdownProps, ignoreScroll, ignoreResize }: DropdownButtonOptions = {},
) {
  const isDropdownShown = ref(false)
  const dropdownButton = shallowRef<Face>()
  const dropdownProps = shallowRef<AppearZone>()
  const remeasureTimer = useRestartableTimer(REMEASURE_DELAY_MS)

  function getElement() {
    const element = resolveElement(dropdownButton)
    return element instanceof HTMLElement ? element : undefined
  }

  function setDropdownButton(face: Face) {
    dropdownButton.value = face
  }

  function measure() {
    const element = getElement()
    if (element && !doNotCalculateCoreDropdownProps)
      dropdownProps.value = getAppearZone(element, props.matchParentWidth)
  }

  function remeasureSoon() {
    if (isDropdownShown.value) remeasureTimer.restart(() => isDropdownShown.value && measure())
  }

  function focusOnDropdownButton() {
    getElement()?.focus({ preventScroll: true })
  }

  function openDropdown() {
    if (isDropdownShown.value) return
    measure()
    isDropdownShown.value = true
  }

  async function closeDropdown() {
    isDropdownShown.value = false
    await nextTick()
    focusOnDropdownButton()
  }

  if (!ignoreScroll) useLayoutScrollSubscribe(remeasureSoon)
  if (!ignoreResize) useWindowResize(remeasureSoon, { condition: isDropdownShown })

  watch(
    () => props.autofocus,
    async (isOn) => {
      if (!isOn) return
      await nextTick()
      // Unlike a focus that comes back from the list, this one must bring the field into view.
      getElement()?.focus()
    },
    { immediate: true },
  )

  return {
    isDropdownShown,
    dropdownButton,
    dropdownProps,
    setDropdownButton,
    focusOnDropdownButton,
    openDropdown,
    closeDropdown,
  }
}
