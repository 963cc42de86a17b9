/*
 * Maps each reward programme's id to its title, icon, tone and, for some, a fallback label. The
 * table is a full record over the id enum, so a new id does not compile until it has an entry
 * here. Readers go through the lookup function, which answers undefined where there is no entry.
 */
import { RewardCenterId } from '@/api/enums/loyalty'
import { CasinoIconName } from '@/vocabulary/icons/CasinoIconName'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export type RewardTone = 'gold' | 'green' | 'blue' | 'red'

/**
 * Holds translation keys and no finished texts; `useRewardCenterCard` passes them through `$t`
 * when a card is shown.
 */
interface RewardLook {
  /** The key of the title. */
  title: string
  /**
   * Optional by type although each entry below sets one, so whoever reads a look has to allow for
   * its absence.
   */
  icon?: IconName
  tone: RewardTone
  /** The key of what the card says without a figure. */
  label?: string
}

/**
 * The order of the entries has no effect, since cards follow the site's list. Only BONUS_CODE and
 * SMARTICO have a `label`: their sources give neither a `value` nor a cashback status, so without
 * it their cards would show an empty label unless they are still to come.
 */
const LOOKS: Record<RewardCenterId, RewardLook> = {
  [RewardCenterId.MY_BONUSES]: { title: 'RC_MY_BONUS_TITLE', icon: CommonIconName.PROMOS, tone: 'gold' },
  [RewardCenterId.PROMOTIONS]: { title: 'RC_PROMO_TITLE', icon: CommonIconName.SALE, tone: 'red' },
  [RewardCenterId.BONUS_CODE]: {
    title: 'RC_BONUS_CODE_TITLE',
    icon: CommonIconName.REDEEM,
    tone: 'green',
    label: 'RC_MY_BONUS_STATUS_DEFAULT',
  },
  [RewardCenterId.CASHBACK]: { title: 'RC_CASHBACK_TITLE', icon: CommonIconName.CASHBACK, tone: 'green' },
  [RewardCenterId.REFERRAL_PROGRAM]: { title: 'RC_REFERRAL_TITLE', icon: CommonIconName.PEOPLE, tone: 'blue' },
  [RewardCenterId.LOYALTY_PROGRAM]: { title: 'RC_LOYALTY_POINT_TITLE', icon: CommonIconName.COIN_K, tone: 'gold' },
  [RewardCenterId.EGS_LEVEL]: { title: 'RC_EGS_LEVEL_TITLE', icon: CommonIconName.ACCOUNT_LEVEL, tone: 'blue' },
  [RewardCenterId.ACHIEVEMENTS]: {
    title: 'RC_ACHIEVEMENTS_TITLE',
    icon: CommonIconName.STAR_SHOOTING_OUTLINE,
    tone: 'gold',
  },
  [RewardCenterId.WHEEL_OF_FORTUNE]: { title: 'RC_WHEEL_TITLE', icon: CasinoIconName.CASINO_MONEYWHEEL, tone: 'red' },
  [RewardCenterId.COUPONS]: { title: 'RC_COUPONS_LABEL', icon: CommonIconName.TICKET_CONFIRMATION, tone: 'blue' },
  [RewardCenterId.ZEREZ_EVOZUD]: { title: 'RC_ZEREZ_EVOZUD_LABEL', icon: CommonIconName.ZEREZEVOZUD, tone: 'gold' },
  [RewardCenterId.PATH_TO_VIP]: { title: 'RC_PATH_TO_VIP_TITLE', icon: CommonIconName.CROWN, tone: 'gold' },
  [RewardCenterId.LOYALTY_PROGRAM_V2]: {
    title: 'RC_LOYALTY_POINT_V2_TITLE',
    icon: CommonIconName.ACCOUNT_LEVEL,
    tone: 'blue',
  },
  // Its card shows the festival's progress instead, so only the about page has the icon.
  [RewardCenterId.ADVENT_CALENDAR]: { title: 'RC_ADVENT_CALENDAR_LABEL', icon: CommonIconName.GIFT, tone: 'red' },
  [RewardCenterId.COUPON_STORAGE]: {
    title: 'RC_COUPON_STORAGE_LABEL',
    icon: CommonIconName.TICKET_CONFIRMATION,
    tone: 'blue',
  },
  [RewardCenterId.PRE_VIP]: { title: 'RC_PRE_VIP_LABEL', icon: CommonIconName.VIP, tone: 'gold' },
  [RewardCenterId.SMARTICO]: {
    title: 'RC_SMARTICO_TITLE',
    icon: CommonIconName.SPORT_DARTS,
    tone: 'red',
    label: 'RC_SMARTICO_LABEL',
  },
}

/** Nothing for an id that this build does not know. */
export const getRewardLook = (type?: RewardCenterId): RewardLook | undefined => (type ? LOOKS[type] : undefined)
