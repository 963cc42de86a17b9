import { logger } from '@/kernel/logging/logger'
import { useCmsStore } from '@/support/cms/useCmsStore'

export const START_BONUS_CMS_KEY = 'START_SCREEN_BONUS_DESCRIPTION'

/** Never rejects: the screens have a line of their own in its place. */
export async function loadStartBonusText(): Promise<void> {
  await useCmsStore()
    .fetchCmsContentTranslation({ key: START_BONUS_CMS_KEY, silent: true })
    .catch((error) => logger.warn('StartScreenBonusPrefetch error:', error))
}
