import { computed, ref } from 'vue'
import { Theme } from '@/kernel/enums/Theme'
import { setCurrentThemeProvider } from '@/stores/theme/useTheme'

/** Lets `useTheme` work without the stores. Write to the result to change the theme. */
export function useMockedTheme(initial = Theme.DARK) {
  const theme = ref(initial)
  setCurrentThemeProvider({
    themeGetter: {
      theme,
      isDark: computed(() => theme.value === Theme.DARK),
      isLight: computed(() => theme.value === Theme.LIGHT),
      isAuto: ref(false),
    },
    themeSetter: { setTheme: async (value) => void (theme.value = value) },
  })
  return theme
}
