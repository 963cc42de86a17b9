import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { defineSubject } from '@backend/core/defineSubject'
import { link } from '@backend/frame/menuItems'
import { REWARD_ITEMS } from './programmes'

const row = (id: string) => ({
  ...link(id, 'Reward centre', RouteName.REWARD_CENTER, CommonIconName.LOOTBOX),
  props: { isRewardCenter: true },
})

/** The page that gathers all reward programmes. Their own subjects answer for them; the outside widget stays off. */
export const rewardCenter = defineSubject({
  name: 'rewardCenter',

  siteConfig: { vip: { rewardCenter: { enabled: true, items: REWARD_ITEMS } } },

  navigation: {
    PROFILE_NAVIGATION: [{ ...row('profile-reward-center'), before: 'profile-bonuses' }],
    SIDEBAR_LEFT_TAB_NAVIGATION: [
      { ...row('sidebar-reward-center'), under: 'sidebar-sport-primary', audience: 'customer' },
    ],
  },
})
