/*
 * Ties a forced theme in the store to the activity of a component.
 */
import type { Theme } from '@/kernel/enums/Theme'
import { onComponentActivated, onComponentDeactivated } from '@/kernel/lifecycle/activity'
import { useThemeStore } from '@/stores/theme/useThemeStore'

/** Forces a theme while the calling component is shown. */
export function useCustomTheme(reason: string, value: Theme): void {
  const { setCustomTheme } = useThemeStore()
  onComponentActivated(() => setCustomTheme({ reason, value }))
  // Leaving out the value withdraws the reason, so a hidden kept-alive screen stops forcing its
  // theme.
  onComponentDeactivated(() => setCustomTheme({ reason }))
}
