/*
 * Describes the settings for the page frame, the banners and the search as separate shapes of
 * switches, numbers and texts. Images are given here by address, as text.
 */
import { flag, number, text } from '@/api/site-config/shape'

/**
 * Used for the long and the short logo, each in a light and a dark variant, so all four keep the
 * same fields.
 */
const logo = {
  url: text,
  width: number,
  height: number,
}

/** The header, the tab bar and the footer. */
export const layoutShape = {
  headerLogos: { logoLight: logo, logoDark: logo, logoShortLight: logo, logoShortDark: logo },
  isAnimatedLogoEnabled: flag,
  isFomoTopBarIconEnabled: flag,
  isTopBarLobbyV2Enabled: flag,
  tabBarV2Enabled: flag,
  isFooterResponsibleGamblingEnabled: flag,
  isFooterSocialNetworksEnabled: flag,
  socialMediaInstagramUrl: text,
  socialMediaRssUrl: text,
  socialMediaTelegramUrl: text,
  socialMediaVkUrl: text,
  bookmakerRatingsUrl: text,
  investmentsBannerUrl: text,
  appleStoreIconUrl: text,
  googlePlayIconUrl: text,
}

export const footerLogotypesShape = {}

export const bannersShape = {
  isBannersSliderDotsV2Enabled: flag,
  isBannersV4ViewEnabled: flag,
  bannerSliderDotsCount: number,
  isEgsStoryBannerEnabled: flag,
  isStoriesEnabled: flag,
}

export const searchShape = {
  searchEgsEnabled: flag,
  searchMinCharsSize: number,
  popularSearchQueries: [text],
}
