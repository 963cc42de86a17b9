/*
 * Builds the texts and pictures of a block of advantages: a row of tabs, and a group of three
 * cards for each tab. Tabs and groups come back as two separate lists that match only by position,
 * so the order of the icons and that of the picture groups must change together. Each text is
 * looked up under a translation key that is put together from fixed parts and a number counted
 * from 1.
 */
import access from '@/gamification/vip/landings/pictures/access.svg'
import priority from '@/gamification/vip/landings/pictures/priority.svg'
import support from '@/gamification/vip/landings/pictures/support.svg'
import tournaments from '@/gamification/vip/landings/pictures/tournaments.svg'
import withdrawals from '@/gamification/vip/landings/pictures/withdrawals.svg'
import bonuses from '@/gamification/vip/path/pictures/benefits/bonuses.svg'
import giveaways from '@/gamification/vip/path/pictures/benefits/events.svg'
import gifts from '@/gamification/vip/path/pictures/header/bonuses.svg'
import cashback from '@/gamification/vip/path/pictures/header/cashback.svg'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface AdvantageTab {
  label: string
  icon: IconName
}

export interface AdvantageGroup {
  list: {
    /** Each drawing suits both themes. */
    image?: string
    title: string
    /** May hold markup. */
    label: string
  }[]
}

/**
 * The position picks the title: the crown at index 1 takes the key that ends in TITLE_2.
 */
const TAB_ICONS = [CommonIconName.WALLET, CommonIconName.CROWN, CommonIconName.GIFT]

/**
 * The group names become part of the translation keys, so renaming one also changes which texts
 * are looked up. Within a group, the third picture goes with the texts numbered 3.
 */
const PICTURES = {
  CASH: [withdrawals, cashback, bonuses],
  EXCLUSIVE: [access, priority, support],
  LUXURY: [tournaments, gifts, giveaways],
}

/**
 * Returns plain strings, translated at the moment of the call. They follow a change of language
 * only if the caller runs this again, for instance inside a computed.
 */
export function useAdvantages(): { listTabs: AdvantageTab[]; list: AdvantageGroup[] } {
  const { $t } = useI18n()
  return {
    listTabs: TAB_ICONS.map((icon, index) => ({
      icon,
      label: $t(`TOVU_LANDING_VIP_OUR_ADVANTAGES_TAB_TITLE_${index + 1}`),
    })),
    list: Object.entries(PICTURES).map(([group, pictures]) => ({
      list: pictures.map((image, index) => ({
        image,
        title: $t(`TOVU_LANDING_VIP_OUR_ADVANTAGES_TAB_${group}_CONTENT_TITLE_${index + 1}`),
        label: $t(`TOVU_LANDING_VIP_OUR_ADVANTAGES_TAB_${group}_CONTENT_DESCRIPTION_${index + 1}`),
      })),
    })),
  }
}
