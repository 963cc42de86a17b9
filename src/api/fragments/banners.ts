/*
 * Holds the selections for a banner, from the outside in: BannerData takes the placement and
 * appearance, and spreads the promo content and the sport event into it. The content part also
 * stands alone, and the lobby fragments spread it without the surrounding banner.
 */
import type { Fragment } from '@/api/documents/buildDocument'
import { tovuImageFields } from './common'

/**
 * Spread by the lobby's promotions and banners too, so a field added here enlarges those answers
 * as well.
 */
export const bannerContentFields: Fragment = {
  name: 'BannerContentFields',
  on: 'PromoBannerData',
  select: `
    headline secondaryText buttonText
    image { ...TovuImageFields }
    imageMiddle { ...TovuImageFields }
    bgImage { ...TovuImageFields }
    bgImageMiddle { ...TovuImageFields }
    money { currency value }
    url bgColor animation buttonIconName
    egsJackpot { id providerId jackpots { amount { currency value } } }
    isNT
  `,
  fragments: [tovuImageFields],
}

export const bannerSportEventFragment: Fragment = {
  name: 'BannerSportEvent',
  on: 'BetlineEvent',
  select: `
    betline id kickoff status url matchPhase name open
    markets {
      id name cols handicap hasZeroMargin marketTypeId open primary
      runners { open handicap name id c price priceStr r tags }
    }
    liveStatus { stage score detailedPhase setScores progress }
    league { name region sport { name family } }
    competitors { homeAway id name logo logoSource }
  `,
}

/**
 * `isNT` is asked for here and again within `content`. They are two values at two paths, and
 * neither stands in for the other.
 */
export const bannerDataFragment: Fragment = {
  name: 'BannerData',
  on: 'Banner',
  select: `
    id bannerId pathType location customLocationId
    content { ...BannerContentFields }
    bannerType
    event { ...BannerSportEvent }
    isNT isTextShadowHidden textColor isNewBannerView bannerVersion
  `,
  fragments: [bannerContentFields, bannerSportEventFragment],
}
