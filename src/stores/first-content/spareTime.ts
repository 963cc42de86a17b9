import { ref, watch } from 'vue'
import { useRouterStore } from '@/routing/useRouterStore'
import { useLaterTexts } from '@/stores/i18n/laterTexts'
import { useIsFirstContentShown } from './useIsFirstContentShown'

/**
 * Turns true once the first content is shown, the texts of all other pages have been asked for, and no page is being
 * opened, for code that nobody has asked for yet: on a slow line, a page that was tapped would wait for it.
 */
export function useHasSpareTime() {
  const router = useRouterStore()
  const { areAsked } = useLaterTexts()
  const isContentShown = useIsFirstContentShown()
  const hasSpareTime = ref(false)

  watch(
    () => isContentShown.value && areAsked.value && !router.nextRouteName,
    (isQuiet) => (hasSpareTime.value ||= isQuiet),
    { immediate: true },
  )

  return hasSpareTime
}

export function inSpareTime(action: () => void): void {
  watch(useHasSpareTime(), action, { once: true })
}
