/*
 * Holds the networks that an achievement can be shared to, and builds the public link with
 * campaign parameters that tell a share from a copied link.
 */
import { QueryParameterName } from '@/api/query-parameters/queryParameterNames'

/** In the order in which they show. `id` is the site configuration's, and the icon's name. */
export const NETWORKS = [
  { id: 'SOCIAL_WHATSAPP', name: 'whatsapp', urlKey: 'TOVU_ACHIEVEMENTS_SOCIAL_WHATSAPP', backgroundColor: '#20B038' },
  { id: 'SOCIAL_TELEGRAM', name: 'telegram', urlKey: 'TOVU_ACHIEVEMENTS_SOCIAL_TELEGRAM', backgroundColor: '#2AABEE' },
  { id: 'SOCIAL_VIBER', name: 'viber', urlKey: 'TOVU_ACHIEVEMENTS_SOCIAL_VIBER', backgroundColor: '#7360F2' },
  { id: 'SOCIAL_VK', name: 'vk', urlKey: 'TOVU_ACHIEVEMENTS_SOCIAL_VK', backgroundColor: '#4680C2' },
] as const

export interface Shared {
  sharingUrl: string
  publicId: string
  achievementId: string
  countWord: string
}

/** Without a network, the link to copy. */
export function buildShareLink({ sharingUrl, publicId, achievementId, countWord }: Shared, network?: string): string {
  // Blank ids drop out, so `p1` alone gives `p1`, and with achievement `7` it gives `p1/7`.
  // Encoding the parts before joining keeps a slash within an id from adding a step to the path.
  const path = [publicId, achievementId].filter(Boolean).map(encodeURIComponent).join('/')
  // `vk` is the one network whose source differs from its name. No network at all gives source
  // `direct` and medium `none`.
  const query = new URLSearchParams({
    [QueryParameterName.UTM_SOURCE]: network === 'vk' ? 'vk.com' : (network ?? 'direct'),
    [QueryParameterName.UTM_MEDIUM]: network ? 'share' : 'none',
    [QueryParameterName.UTM_CAMPAIGN]: network ? 'achievements_sharing_custom' : 'achievements_sharing_copy_link',
    [QueryParameterName.UTM_CONTENT]: `share_${countWord}`,
  })
  return `${sharingUrl}/achievements/public/${path}?${query}`
}
