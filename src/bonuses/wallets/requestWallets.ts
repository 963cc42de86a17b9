import { useGraphqlClient } from '@/api/connection/apiClients'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { getBonusWagers } from '@/api/operations/bonuses/wagers'

// The server expects the offset that the zone had at the instant 0, not today's.
const zoneOffset = new Date(0).getTimezoneOffset() * 60

export const requestWallets = (options?: RequestOptions) =>
  getBonusWagers(useGraphqlClient(), { options: { zoneOffset } }, options)
