/*
 * Asks for the site configuration with the GraphQL client in use, passing on `silent`.
 */
import { getSiteConfig } from '@/api/operations/system/siteConfig'
import { useGraphqlClient } from './apiClients'

export function fetchSiteConfigSettings({ silent }: { silent?: boolean } = {}) {
  return getSiteConfig(useGraphqlClient(), {}, { silent })
}
