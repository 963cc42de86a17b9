/*
 * Loads the menus over GraphQL, where they come as one JSON text, and gives them out only once
 * that text is parsed and its shape checked. Both exported loaders share these steps and differ
 * just in the operation they send.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getNavigationConfig, getPromotionNavigationConfig } from '@/api/operations/system/system'
import { isRecord } from '@/kernel/guards/guards'
import type { NavigationConfig } from './navigationItem'

/**
 * Looks no deeper than the lists: a group may be null, as in `{"A":null,"B":[]}`, while `{"A":{}}`
 * is refused.
 */
function isNavigationConfig(value: unknown): value is NavigationConfig {
  return isRecord(value) && Object.values(value).every((items) => items == null || Array.isArray(items))
}

async function fetchMenus(operation: typeof getNavigationConfig, silent: boolean): Promise<NavigationConfig> {
  const { navigation } = await operation(useGraphqlClient(), {}, { silent })
  const config: unknown = JSON.parse(navigation)
  if (!isNavigationConfig(config)) throw new TypeError('The navigation configuration is not a record of lists')
  return config
}

export function fetchNavigationConfig(silent = false): Promise<NavigationConfig> {
  return fetchMenus(getNavigationConfig, silent)
}

/** The promotion categories alone. */
export function fetchPromotionCategoriesConfig(silent = false): Promise<NavigationConfig> {
  return fetchMenus(getPromotionNavigationConfig, silent)
}
