import { defineStore } from 'pinia'
import { computed, ref, shallowReactive, watch } from 'vue'
import { setApiClientsCustomHeaders } from '@/api/connection/apiClients'
import { themeHeaderName } from '@/api/http/headers'
import { pushReachGoal } from '@/kernel/bus/AnalyticsBusEvent'
import { Theme } from '@/kernel/enums/Theme'
import { noop } from '@/kernel/values/functions'
import { getNativeSystemTheme } from '@/native/screen/getNativeSystemTheme'
import { setNavbarColor } from '@/native/screen/systemBars'
import { useAnalyticsCommonDataStore } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useStorageManagerStore } from '@/stores/storage/useStorageManagerStore'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { parseTheme } from './themeValues'
import { useInitAppConfigStore } from './useInitAppConfigStore'

const LIGHT_NAVIGATION_BAR = '#F3F6F9'
const DARK_NAVIGATION_BAR = '#232C3B'

/** Reads the site's default theme when it is created, so its first use must follow the start-up answers. */
export const useThemeStore = defineStore('theme', () => {
  const siteConfig = useSiteConfigStore()
  const analyticsData = useAnalyticsCommonDataStore()
  const storage = useStorageManagerStore()
  const { themeConfig } = useInitAppConfigStore()

  const selectedTheme = ref(parseTheme(themeConfig.current) ?? themeConfig.default)
  /** The themes that screens force, by reason. The earliest reason wins. */
  const customThemes = shallowReactive(new Map<string, Theme>())
  const firstTheme = ref(parseTheme(themeConfig.first) ?? themeConfig.default)
  /** The selected theme follows the phone's. */
  const isAuto = ref(false)
  const customStatusBarTheme = ref<Theme>()

  const theme = computed(() => [...customThemes.values()][0] ?? selectedTheme.value)

  let systemTheme: Promise<Theme> | undefined
  /** Counts the customer's choices, so that a late answer of the shell cannot undo a newer one. */
  let choices = 0

  function getSystemTheme(): Promise<Theme> {
    return (systemTheme ??= getNativeSystemTheme())
  }

  function apply() {
    setApiClientsCustomHeaders({ [themeHeaderName]: theme.value })
    void setNavbarColor(theme.value === Theme.LIGHT ? LIGHT_NAVIGATION_BAR : DARK_NAVIGATION_BAR)
  }

  function setIsAuto(value: boolean): Promise<void> {
    isAuto.value = value
    return storage.setIsAutoTheme(value)
  }

  function select(value: Theme): Promise<void> {
    selectedTheme.value = value
    apply()
    return storage.setTheme(value)
  }

  async function rememberFirstTheme(value: Theme) {
    firstTheme.value = value
    const saved = storage.setFirstTheme(value)
    const name = value.toLowerCase()
    pushReachGoal(YandexEvent.Z_AB_TEST_NEW_USERS, { ab_test_light_mode: { [name]: { visit: name } } })
    await saved
  }

  async function restoreTheme() {
    const choicesBefore = choices
    const [stored, isStoredAuto] = await Promise.all([storage.getTheme(), storage.getIsAutoTheme()])
    const restored = isStoredAuto ? await getSystemTheme() : parseTheme(stored)
    const hasFirstTheme = Boolean(await storage.getFirstTheme())
    if (choices !== choicesBefore || (restored !== Theme.DARK && restored !== Theme.LIGHT)) return
    await Promise.all([
      isStoredAuto ? setIsAuto(true) : undefined,
      select(restored),
      hasFirstTheme ? undefined : rememberFirstTheme(restored),
    ])
  }

  /** Lets an automatic theme follow a change of the phone's. */
  function recalculateTheme(): Promise<void> {
    systemTheme = undefined
    return restoreTheme()
  }

  async function changeTheme(value: Theme) {
    const choice = ++choices
    const followsSystem = value === Theme.AUTO
    const chosen = followsSystem ? await getSystemTheme() : value
    if (choice === choices) await Promise.all([setIsAuto(followsSystem), select(chosen)])
  }

  function toggleTheme() {
    const next = selectedTheme.value === Theme.DARK ? Theme.LIGHT : Theme.DARK
    // The reports know these labels, which name the new theme first.
    const changeMode = next === Theme.LIGHT ? 'light-dark' : 'dark-light'
    pushReachGoal(YandexEvent.CLICK_MAP, { clickCounter: { changeMode } })
    void changeTheme(next)
  }

  /** Forces a theme for a reason; without a value, withdraws that reason. */
  function setCustomTheme({ reason, value }: { reason: string; value?: Theme | null }) {
    if (value) customThemes.set(reason, value)
    else customThemes.delete(reason)
    apply()
  }

  function setCustomStatusbarTheme(value?: Theme) {
    customStatusBarTheme.value = value
  }

  function setCustomStatusbarColor(isDark = false) {
    setCustomStatusbarTheme(isDark ? Theme.DARK : undefined)
  }

  analyticsData.setFirstTheme(firstTheme.value)
  watch(theme, analyticsData.setTheme, { immediate: true })
  // The device has the theme even when the server's cookie cannot be set, as on the error screen of a failed start.
  restoreTheme().catch(noop)

  return {
    theme,
    firstTheme,
    isAuto,
    isDark: computed(() => theme.value === Theme.DARK),
    isLight: computed(() => theme.value === Theme.LIGHT),
    customStatusBarTheme,
    hasCustomTheme: computed(() => customThemes.size > 0),
    isThemeFooterSwitcherEnabled: computed(() => siteConfig.themeFooterSwitcherEnabled === true),
    changeTheme,
    toggleTheme,
    recalculateTheme,
    setCustomTheme,
    setCustomStatusbarTheme,
    setCustomStatusbarColor,
  }
})
