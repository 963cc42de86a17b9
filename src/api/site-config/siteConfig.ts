import { analyticsShape, errorHandlerShape, metricsToolsShape } from './blocks/analytics'
import { loginShape, registrationShape } from './blocks/auth'
import { bonusesShape } from './blocks/bonuses'
import { captchaShape } from './blocks/captcha'
import { casinoShape, fastGamesShape, nliShape } from './blocks/casino'
import { achievementsShape, bonusGamesShape, referralShape, vipShape } from './blocks/gamification'
import { bannersShape, footerLogotypesShape, layoutShape, searchShape } from './blocks/layout'
import { mobileAppCordovaShape, mobileAppNativeShape, mobileShape } from './blocks/mobileApp'
import { downtimeShape, fastTrackShape, onboardingShape, pushNotificationsShape } from './blocks/notifications'
import { paymentsShape } from './blocks/payments'
import { accessOptionsShape, profileShape, responsibleGamblingShape } from './blocks/profile'
import { landingShape, promotionsShape } from './blocks/promotions'
import { settingsShape, webSocketsShape } from './blocks/settings'
import { slipShape, slipTutorialShape } from './blocks/slip'
import { sportEventsShape, sportLineShape, sportsbookShape } from './blocks/sportLine'
import { supportShape } from './blocks/support'
import { widgetsShape } from './blocks/widgets'
import type { Shaped } from './shape'

/**
 * Blocks of single settings. The store offers each of their fields under its own name, so a name must be unique
 * across all of them.
 */
export const settingBlocks = {
  accessOptions: accessOptionsShape,
  achievements: achievementsShape,
  analytics: analyticsShape,
  banners: bannersShape,
  bonusGames: bonusGamesShape,
  bonuses: bonusesShape,
  casino: casinoShape,
  landing: landingShape,
  layout: layoutShape,
  login: loginShape,
  mobileAppCordova: mobileAppCordovaShape,
  profile: profileShape,
  promotions: promotionsShape,
  referral: referralShape,
  registration: registrationShape,
  responsibleGambling: responsibleGamblingShape,
  search: searchShape,
  settings: settingsShape,
  slipTutorial: slipTutorialShape,
  sportsbook: sportsbookShape,
  support: supportShape,
  vip: vipShape,
  widgets: widgetsShape,
}

/**
 * The one description of the site configuration: its type, the selection of its query and the members of its store
 * all follow from it. To read a new field, add it to its block.
 */
export const siteConfigShape = {
  ...settingBlocks,
  captcha: captchaShape,
  downtime: downtimeShape,
  errorHandler: errorHandlerShape,
  fastGames: fastGamesShape,
  fastTrack: fastTrackShape,
  footerLogotypes: footerLogotypesShape,
  metricsTools: metricsToolsShape,
  mobile: mobileShape,
  mobileAppNative: mobileAppNativeShape,
  nli: nliShape,
  onboarding: onboardingShape,
  payments: paymentsShape,
  pushNotifications: pushNotificationsShape,
  slip: slipShape,
  sportEvents: sportEventsShape,
  sportLine: sportLineShape,
  webSockets: webSocketsShape,
}

/** The site configuration as the client holds it. Any block or field may be absent: readers bring their defaults. */
export type SiteConfig = Shaped<typeof siteConfigShape>

/** The site configuration as it arrives, with `null` for what is not set. */
export type SiteConfigAnswer = Shaped<typeof siteConfigShape, null>

export type SiteConfigBlock<Name extends keyof SiteConfig> = NonNullable<SiteConfig[Name]>
