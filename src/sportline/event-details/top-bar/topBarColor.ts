/*
 * Works out the top bar's colour and keeps the status bar in step with it. The colour is the
 * sport's when the store knows a sport, otherwise that of the post-match statistic. The status bar
 * setting belongs to the theme store, so it is set while the component is active and reset when it
 * is deactivated.
 */
import { computed, type Ref } from 'vue'
import { onComponentActivated, onComponentDeactivated, watchWhenActive } from '@/kernel/lifecycle/activity'
import { usePostMatchStatisticRef } from '@/sportline/event-details/statistics/postMatchStatisticRefs'
import { usePostMatchStatisticHeadlineBackground } from '@/sportline/event-details/statistics/usePostMatchStatisticHeadlineBackground'
import { useSportlineEventDetailsStore } from '@/sportline/event-details/store/useSportlineEventDetailsStore'
import { useSportBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundColor'
import { useIsDefaultBackgroundColor } from '@/sportline/presentation/backgrounds/sportBackgroundContext'
import { useThemeStore } from '@/stores/theme/useThemeStore'
import { awaitPaint } from './awaitPaint'

export function useTopBarBackgroundColor() {
  const store = useSportlineEventDetailsStore()
  const sportColor = useSportBackgroundColor({ sport: () => store.sport, doApplyDefaultColor: true }).backgroundColor
  const { postMatchStatisticBackgroundColor } = usePostMatchStatisticHeadlineBackground({
    postMatchStatistic: usePostMatchStatisticRef(),
  })

  const backgroundColor = computed(() => (store.sport ? sportColor.value : postMatchStatisticBackgroundColor.value))
  return { backgroundColor, isDefaultBackgroundColor: useIsDefaultBackgroundColor(backgroundColor) }
}

/** The phone's status bar lies over the top bar, and needs light icons on a sport's colour. */
export function useUpdateCustomStatusbarColor(backgroundColor: Readonly<Ref<string | undefined>>): void {
  const theme = useThemeStore()
  let isActive = false

  // The component may be deactivated during the wait; without the isActive check a late update
  // would undo the reset. The colour is read after the wait, so the latest one counts.
  async function update(): Promise<void> {
    await awaitPaint()
    if (isActive) theme.setCustomStatusbarColor(!!backgroundColor.value)
  }

  watchWhenActive(backgroundColor, update)
  // The colour may be unchanged on return, so activation updates by itself. The flag is set first
  // because update checks it.
  onComponentActivated(() => {
    isActive = true
    void update()
  })
  onComponentDeactivated(() => {
    isActive = false
    theme.setCustomStatusbarColor()
  })
}
