import { computed, toValue } from 'vue'
import { getUrl, hasAllowedProtocol } from '@/kernel/values/getUrl'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { useIsDevIP } from '@/stores/root/useIsDevIP'

export enum StreamProviderId {
  PROVIDER_1 = 1,
  PROVIDER_38 = 38,
  PROVIDER_39 = 39,
  PROVIDER_40 = 40,
  PROVIDER_41 = 41,
  PROVIDER_42 = 42,
  PROVIDER_43 = 43,
  PROVIDER_44 = 44,
  PROVIDER_45 = 45,
  PROVIDER_46 = 46,
  PROVIDER_47 = 47,
  PROVIDER_48 = 48,
  PROVIDER_49 = 49,
}

export const devIpMarks: Readonly<Partial<Record<number, string>>> = {
  [StreamProviderId.PROVIDER_1]: 'MD',
  [StreamProviderId.PROVIDER_38]: 'BR',
  [StreamProviderId.PROVIDER_39]: 'MNL',
  [StreamProviderId.PROVIDER_40]: 'SI',
  [StreamProviderId.PROVIDER_41]: 'OD',
  [StreamProviderId.PROVIDER_42]: 'IF',
  [StreamProviderId.PROVIDER_43]: 'BG',
  [StreamProviderId.PROVIDER_44]: 'SP',
  [StreamProviderId.PROVIDER_45]: 'VIZ',
  [StreamProviderId.PROVIDER_46]: 'FC',
  [StreamProviderId.PROVIDER_47]: 'F2',
  [StreamProviderId.PROVIDER_48]: 'DG',
  [StreamProviderId.PROVIDER_49]: 'SL',
}

/** Tells developers, in a corner of the player, whose stream it is. Null for everybody else. */
export function useDevIpMark(providerId: OptionalSource<number>) {
  const { isDevIP } = useIsDevIP()
  return computed(() => {
    const id = toValue(providerId)
    return isDevIP.value && id ? (devIpMarks[id] ?? String(id)) : null
  })
}

const PLAIN_FRAME_DOMAIN = 'twitch.tv'

/** The video platform brings its own player, so its address is framed as it is. No other host gets that trust. */
export function doUsePlainStreamIFrame(url?: string | null): boolean {
  const host = url && hasAllowedProtocol(url) ? getUrl(url)?.hostname : undefined
  return host === PLAIN_FRAME_DOMAIN || !!host?.endsWith(`.${PLAIN_FRAME_DOMAIN}`)
}
