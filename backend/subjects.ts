import { accounts } from './accounts/subject'
import { advent } from './advent/subject'
import { achievements } from './achievements/subject'
import { analytics } from './analytics/subject'
import { captcha } from './auth/captcha/captcha'
import { registration } from './auth/registration/registration'
import { auth } from './auth/subject'
import { twoFactor } from './auth/two-factor/twoFactor'
import { backupDomains } from './backup-domains/subject'
import { banners } from './banners/subject'
import { benefitProgram } from './bonuses/benefitProgram'
import { bonuses } from './bonuses/subject'
import { casinoGame } from './casino/game/subject'
import { casinoLoyalty } from './casino/loyalty'
import { casino } from './casino/subject'
import { content } from './content/subject'
import { wire } from './core/subject'
import { devtools } from './devtools/subject'
import { line } from './line/subject'
import { forms } from './forms/subject'
import { formLookups } from './forms/lookups'
import { lootboxes } from './lootboxes/subject'
import { notifications } from './notifications/subject'
import { onboarding } from './onboarding/subject'
import { payments } from './payments/subject'
import { pictures } from './pictures/subject'
import { errorPages } from './error-pages/subject'
import { bets } from './bets/subject'
import { history } from './history/subject'
import { frame } from './frame/subject'
import { home } from './home/subject'
import { limits } from './limits/subject'
import { nativeApp } from './native/subject'
import { profile } from './profile/subject'
import { affiliates } from './affiliates/subject'
import { referral } from './referral/subject'
import { draws } from './promotions/draws/subject'
import { promotions } from './promotions/subject'
import { rewardCenter } from './reward-center/subject'
import { search } from './search/subject'
import { statistics } from './statistics/subject'
import { streams } from './streams/subject'
import { support } from './support/subject'
import { system } from './system/subject'
import { vipFastTrack } from './vip/fastTrack'
import { pathToVip } from './vip/pathToVip'
import { virtualSport } from './virtual-sport/subject'
import { campaignWheel } from './wheels/campaignWheel'
import { sixWedgeWheel } from './wheels/sixWedges'
import { widgets } from './widgets/subject'

/** One line a subject. Where site-configuration defaults overlap, the later subject wins. */
export const subjects = [
  // The wire comes first: its controls serve all the others.
  wire,
  system,
  pictures,
  widgets,
  accounts,
  auth,
  captcha,
  twoFactor,
  registration,
  forms,
  backupDomains,
  line,
  statistics,
  streams,
  bets,
  history,
  payments,
  virtualSport,
  analytics,
  errorPages,
  frame,
  bonuses,
  benefitProgram,
  profile,
  notifications,
  nativeApp,
  limits,
  content,
  support,
  search,
  onboarding,
  referral,
  affiliates,
  home,
  banners,
  casino,
  casinoGame,
  casinoLoyalty,
  promotions,
  draws,
  pathToVip,
  vipFastTrack,
  sixWedgeWheel,
  campaignWheel,
  achievements,
  advent,
  rewardCenter,
  lootboxes,
  formLookups,
  devtools,
] as const
