import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

/** Gives what a screen reader calls an icon button of a header bar, when its owner names none. */
export function useControlLabel(): (icon: IconName) => string {
  const { $t } = useI18n()
  return (icon) => {
    if (icon === CommonIconName.CROSS) return $t('JSP_PCL_FBOT_CLOSE')
    return icon === CommonIconName.ARROW_LEFT ? $t('TOVU_BACK_LABEL') : icon.replaceAll('-', ' ')
  }
}
