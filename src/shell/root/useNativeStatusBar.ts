import { watch } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { changeStatusBarColor } from '@/native/screen/systemBars'
import { useAppRoute } from '@/routing/useAppRouter'
import { useThemeStore } from '@/stores/theme/useThemeStore'

/** Keeps the phone's status bar readable. It is set anew on the way into and out of a modal page. */
export function useNativeStatusBar(): void {
  const store = useThemeStore()
  const route = useAppRoute()

  watch(
    [() => store.customStatusBarTheme ?? store.theme, () => route.meta.hasTopBar],
    ([theme]) => void changeStatusBarColor(theme === Theme.LIGHT),
    { immediate: true },
  )
}
