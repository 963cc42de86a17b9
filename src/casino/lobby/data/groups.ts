/*
 * Filters providers by their block and finds them by address.
 */
import type { EgsGroup } from '@/api/types/casino/games'

/** Providers that the client knows by their id. */
export enum EgsProviderGroupId {
  ABSOLUTE_LIVE_GAMING = 'absolute_live_gaming',
  EGT_DIGITAL = 'egtdigital',
}

export const GEO_BLOCK_TYPE = 'GEO'

export function filterBlockedGroups(groups?: readonly EgsGroup[] | null): EgsGroup[] {
  // Any block type drops a provider, not GEO alone. A missing list gives an empty one.
  return groups?.filter(({ blockType }) => !blockType) ?? []
}

export function getGroupByUrl(groups: readonly EgsGroup[], url?: string): EgsGroup | undefined {
  return groups.find((group) => group.url === url)
}
