import { Theme } from '@/kernel/enums/Theme'
import { logger } from '@/kernel/logging/logger'
import { getPlugin } from '@/platform/shellPlugins'

/** The phone's own theme; dark when the shell cannot tell. */
export async function getNativeSystemTheme(): Promise<Theme> {
  try {
    const isDark = await new Promise<boolean>((resolve, reject) => getPlugin('systemTheme').getTheme(resolve, reject))
    return isDark ? Theme.DARK : Theme.LIGHT
  } catch (error) {
    logger.error('[THEME-PLUGIN]: getTheme', error)
    return Theme.DARK
  }
}
