/*
 * Sends one banner click to analytics as several events: a click-map entry, a data-layer event and
 * a promo page event, with one more for the super-live category. The path that was clicked goes
 * into the last two general events.
 */
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { ApiBannerType } from '@/api/enums/banners'
import { BannerCategory } from '@/home/banners/model/bannerOptions'
import type { BannerItemClick } from '@/home/banners/views/useAbstractBanner'
import { MarketingEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'

const KIND_LABELS: Partial<Record<string, string>> = {
  [ApiBannerType.PROMO]: 'Promo',
  [ApiBannerType.SPORT]: 'Sport',
  [ApiBannerType.JACKPOT]: 'Jackpot',
}

export function reportBannerClick({ path, banner }: BannerItemClick, category: BannerCategory): void {
  const analytics = useAnalyticsService()
  analytics.clickMap({ promo: 'banners' })
  if (category === BannerCategory.SUPER_LIVE) {
    analytics.push(YandexEvent.Z_VIRTUAL_SPORT_BANNER, { virtualSportBanner: 'click' })
  }
  // A sport banner gives "Promo banner click | Sport"; a missing or unlisted type leaves the part
  // after the bar empty.
  analytics.pushDL(MarketingEvent.PROMO_BANNER_CLICK, {
    event_action: `Promo banner click | ${KIND_LABELS[banner.bannerType ?? ''] ?? ''}`,
    click_url: path,
  })
  analytics.push(YandexEvent.Z_OPEN_PROMO_PAGE, { promoPage: { banners: path } })
}
