import { getSiteConfig } from '@/api/operations/siteConfig'
import { useGraphqlClient } from './apiClients'

export function fetchSiteConfigSettings({ silent }: { silent?: boolean } = {}) {
  return getSiteConfig(useGraphqlClient(), {}, { silent })
}
