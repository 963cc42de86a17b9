import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doIncrementCampaignCounter } from '@/api/operations/gamification/packs'
import type { CampaignCounter } from '@/api/types/gamification/packs'
import { isNumber, isString } from '@/kernel/guards/guards'
import { readList } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { getUuid } from '@/kernel/values/identifiers'
import { onLogout, useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

export const COUNTER_SHAPE = { counter: isString, value: isNumber }

export function useCampaignCounters() {
  const client = useGraphqlClient()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const unlessLoggedOut = useUnlessLoggedOut()
  const campaignCounters = shallowRef<CampaignCounter[]>([])

  let lastAsked = 0
  let lastHeld = 0

  /** To be called as a request that brings the counters is sent: its answer lacks the catches that come after it. */
  function expectCounters() {
    const turn = ++lastAsked
    return {
      hold(list: CampaignCounter[]) {
        if (turn < lastAsked) return
        lastHeld = turn
        campaignCounters.value = list
      },
      isOutdated: () => turn < lastHeld,
    }
  }

  function getCampaignCounterValue(name: string): number {
    return campaignCounters.value.find(({ counter }) => counter === name)?.value ?? 0
  }

  function add(name: string, step: number) {
    const others = campaignCounters.value.filter(({ counter }) => counter !== name)
    campaignCounters.value = [...others, { counter: name, value: getCampaignCounterValue(name) + step }]
  }

  async function send(campaignId: number, counter: string) {
    // With an id of its own, a catch is not taken for the same call as one that is still on its way.
    const options = { silent: true, id: getUuid() }
    const answer = await doIncrementCampaignCounter(client, { options: { campaignId, counter } }, options)
    return readList(answer?.counters, COUNTER_SHAPE)
  }

  /** The point counts before this returns, and is taken back when the request fails. Several may be under way. */
  async function incrementCampaignCounter(counter: string) {
    const campaignId = siteConfig.festivalCampaignId
    if (!campaignId || !isLoggedIn.value) return
    const answer = expectCounters()
    add(counter, 1)
    try {
      const list = await unlessLoggedOut(send(campaignId, counter))
      if (list) answer.hold(list)
    } catch (error) {
      // A list that was asked for later is the server's own count.
      if (!answer.isOutdated()) add(counter, -1)
      logger.error('Something goes wrong with increment campaign counter', error)
    }
  }

  onLogout(() => (campaignCounters.value = []))

  return {
    campaignCounters,
    isCampaignCounterAvailable: computed(() => !!siteConfig.festivalCampaignId && isLoggedIn.value),
    expectCounters,
    getCampaignCounterValue,
    incrementCampaignCounter,
  }
}
