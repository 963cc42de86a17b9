import { PathType } from '@/api/enums/banners'
import type { Banner } from '@/api/types/banners'
import type { Backend } from '@backend/startBackend'

export const OUTSIDE_LINK = 'https://example.org/safer-play'

/** Points the "Get advice" banner at another site. No banner of the local back end leaves the app by itself. */
export function pointBannerOutside(backend: Backend): void {
  const redirect = (banner: Banner): Banner =>
    banner.id === 'safer-play'
      ? { ...banner, pathType: PathType.EXTERNAL_PATH, content: { ...banner.content, url: OUTSIDE_LINK } }
      : banner
  backend.setBannerGroups(backend.bannerGroups().map((group) => ({ ...group, banners: group.banners.map(redirect) })))
}
