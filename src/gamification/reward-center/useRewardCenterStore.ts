/*
 * Joins the site's list of reward programmes with the sources that describe them, and derives the
 * cards and the about entries from it. The sources are made at the first login and kept; before
 * that no item counts as offered. Opening runs the listed programmes' loads side by side, while
 * the figures reach the cards through `describe`. A separate flag remembers that a guest left to
 * log in, and is cleared when it is read and at logout.
 */
import { whenever } from '@vueuse/core'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { RewardCenterId } from '@/api/enums/loyalty'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { RewardFigures, RewardSources } from './programmes/rewardProgramme'
import { useBonusSources } from './programmes/useBonusSources'
import { useGameSources } from './programmes/useGameSources'
import { useLevelSources } from './programmes/useLevelSources'

type RewardCenterConfig = NonNullable<SiteConfigBlock<'vip'>['rewardCenter']>
type RewardCenterItem = NonNullable<RewardCenterConfig['items']>[number]

export interface RewardCard extends RewardFigures {
  /**
   * Taken over from the site's item, so at run time it can be an id that this build does not know.
   */
  type?: RewardCenterId
  /** The programme is still to come. */
  isComingSoon: boolean
  badgeTitle?: string
  /** The card is shown. */
  isActive: boolean
}

export interface RewardAboutCard {
  type?: RewardCenterId
  title?: string
  description?: string
  bgColor?: string
  isEnabled: boolean
}

/** Every reward programme that the site lists, in its order. The programmes' own stores hold the data. */
export const useRewardCenterStore = defineStore('reward-center', () => {
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const isAwaitingLogin = ref(false)
  const items = computed(() => siteConfig.rewardCenter?.items ?? [])

  // Some of the programmes' stores load by themselves, and a guest only reads about the programmes.
  const sources = shallowRef<RewardSources>({})
  // `once` means that a second login reuses the same sources. The three sets share no id, so the
  // order of the spreads does not matter. Replacing the whole object is what makes the shallow ref
  // update the lists.
  whenever(isLoggedIn, () => (sources.value = { ...useBonusSources(), ...useLevelSources(), ...useGameSources() }), {
    immediate: true,
    once: true,
  })
  // Undefined for an item without an id and for an id without a source; the callers treat both as
  // not offered.
  const findSource = ({ rewardId }: RewardCenterItem) => rewardId && sources.value[rewardId]

  function toCard(item: RewardCenterItem): RewardCard {
    // `isOffered` and `isExplained` are taken out here, so that only the figures are spread into
    // the card.
    const { isOffered = false, isExplained: _about, ...figures } = findSource(item)?.describe() ?? {}
    const { rewardId: type, isComingSoon = false, badgeTitle, isActive = false } = item
    // The named fields follow the figures, so a source cannot replace them. A card is active only
    // if the site's item and the programme both say so.
    return { ...figures, type, isComingSoon, badgeTitle, isActive: isActive && isOffered }
  }

  function isAboutEnabled(item: RewardCenterItem): boolean {
    const { rewardId, showInfo = false } = item
    // Decided before the sources are looked at, because these remain after a logout. The id is
    // compared with the enum's keys, so a member's value has to equal its key to count as known.
    if (!isLoggedIn.value) return showInfo && !!rewardId && Object.hasOwn(RewardCenterId, rewardId)
    // A source that sets no `isExplained` is explained exactly when it is offered.
    const { isOffered = false, isExplained = isOffered } = findSource(item)?.describe() ?? {}
    // PATH_TO_VIP passes even with `showInfo` off, but for a logged-in customer only.
    return isExplained && (showInfo || rewardId === RewardCenterId.PATH_TO_VIP)
  }

  /** A programme that fails to load costs only its card, or its figure. */
  const opening = useCustomerLoad(async () => {
    // Caught one by one, since a single rejection would otherwise reject `Promise.all` and with it
    // the opening. Items without a source or a `load` give undefined, which `Promise.all` accepts.
    const loads = items.value.map((item) => findSource(item)?.load?.().catch(reportQuietly))
    await Promise.all(loads)
  })

  function consumeAwaitingLoginRedirect(): boolean {
    // Read before it is cleared, so a mark answers true once and false from then on.
    const wasAwaiting = isAwaitingLogin.value
    isAwaitingLogin.value = false
    return wasAwaiting
  }

  // Keeps a mark left by one customer from redirecting the next; the returned value is of no use
  // here.
  onLogout(consumeAwaitingLoginRedirect)

  return {
    rewardCenterItems: computed(() => items.value.map(toCard)),
    rewardCenterAboutItems: computed(() =>
      items.value.map((item): RewardAboutCard => {
        const { rewardId: type, infoTitle: title, infoDescription: description, infoBackground: bgColor } = item
        return { type, title, description, bgColor, isEnabled: isAboutEnabled(item) }
      }),
    ),
    openingStatus: opening.status,
    onRewardCenterInit: opening.refresh,
    markAwaitingLoginRedirect: () => void (isAwaitingLogin.value = true),
    consumeAwaitingLoginRedirect,
  }
})
