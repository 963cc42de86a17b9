import { useGraphqlClient } from '@/api/connection/apiClients'
import { useCoreApi } from '@/api/connection/useCoreApi'
import { RequestOptionsPriority } from '@/api/graphql/requestOptions'
import { getTranslations, type Translation } from '@/api/operations/system/system'
import { getBuiltinConfig } from '@/kernel/environment/environment'
import { normalizeError } from '@/kernel/errors/normalizeError'
import { logger } from '@/kernel/logging/logger'

/** The server leaves out the keys that it does not know. */
export async function fetchTranslations(
  keys: readonly string[],
  silent = false,
  priority = RequestOptionsPriority.NORMAL,
): Promise<Translation[]> {
  const { translations } = await getTranslations(
    useGraphqlClient(),
    { options: { keys, mobile: true } },
    { silent, priority },
  )
  return translations
}

/** The start-up texts: from the host's translation file if it names one, else, or if that fails, from the API. */
export async function loadBootTranslations(keys: readonly string[]): Promise<Translation[]> {
  const { i18nUrl } = getBuiltinConfig()
  if (i18nUrl) {
    try {
      const texts = await useCoreApi().loadTranslations(i18nUrl)
      return Object.entries(texts).map(([key, value]) => ({ key, value }))
    } catch (error) {
      logger.error('i18n load error', normalizeError(error))
    }
  }
  return fetchTranslations(keys)
}
