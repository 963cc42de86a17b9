import type { Theme } from '@/kernel/enums/Theme'
import { reportSettingChange } from '@/profile/settings/settingsAnalytics'
import { useThemeStore } from '@/stores/theme/useThemeStore'

const FROM_SETTINGS = 'Profile settings website appearance click'
// The reports know a theme change elsewhere by this text, although it speaks of the language.
const FROM_ELSEWHERE = 'Footer settings language selection click, Navigation header language selection click'

export function handleChangeTheme(theme: Theme, isFromSettings = false): Promise<void> {
  reportSettingChange(isFromSettings ? FROM_SETTINGS : FROM_ELSEWHERE, theme)
  return useThemeStore().changeTheme(theme)
}
