/*
 * Builds the list of themes to choose from, with translated names and the current one marked, out
 * of the theme store. The label is taken from that same list, so the two cannot disagree.
 */
import { computed } from 'vue'
import autoImage from '@/assets/themes/auto.svg'
import darkImage from '@/assets/themes/dark.svg'
import lightImage from '@/assets/themes/light.svg'
import { Theme } from '@/kernel/enums/Theme'
import { useDynamicTranslation } from '@/stores/i18n/useDynamicTranslation'
import { useThemeStore } from '@/stores/theme/useThemeStore'

export interface ThemeChoice {
  theme: Theme
  name: string
  isActive: boolean
  image: string
}

/**
 * The order here is the order of the choices in themeList.
 */
const CHOICES = [
  { theme: Theme.DARK, image: darkImage },
  { theme: Theme.LIGHT, image: lightImage },
  { theme: Theme.AUTO, image: autoImage },
]

export function useVThemeSwitcher() {
  const store = useThemeStore()

  const themeList = computed((): ThemeChoice[] => {
    const translate = useDynamicTranslation()
    // Auto is kept apart from the store's theme, so it is asked first; otherwise the auto choice
    // might not be marked while it is on.
    const active = store.isAuto ? Theme.AUTO : store.theme
    return CHOICES.map(({ theme, image }) => ({
      theme,
      image,
      name: translate('TOVU_CORDOVA_THEME_$', theme),
      isActive: theme === active,
    }))
  })

  return { themeList, themeLabel: computed(() => themeList.value.find(({ isActive }) => isActive)?.name) }
}
