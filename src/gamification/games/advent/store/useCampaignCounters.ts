import { computed, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doIncrementCampaignCounter } from '@/api/operations/bonus-game/packs'
import type { CampaignCounter } from '@/api/types/packs'
import { isNumber, isString } from '@/kernel/guards/guards'
import { readList } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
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

  function getCampaignCounterValue(name: string): number {
    return campaignCounters.value.find(({ counter }) => counter === name)?.value ?? 0
  }

  function add(name: string, step: number) {
    const others = campaignCounters.value.filter(({ counter }) => counter !== name)
    campaignCounters.value = [...others, { counter: name, value: Math.max(0, getCampaignCounterValue(name) + step) }]
  }

  async function send(campaignId: number, counter: string) {
    const answer = await doIncrementCampaignCounter(client, { options: { campaignId, counter } }, { silent: true })
    return readList(answer?.counters, COUNTER_SHAPE)
  }

  /** The point counts before this returns, and is taken back when the request fails. Several may be under way. */
  async function incrementCampaignCounter(counter: string) {
    const campaignId = siteConfig.festivalCampaignId
    if (!campaignId || !isLoggedIn.value) return
    add(counter, 1)
    try {
      campaignCounters.value = (await unlessLoggedOut(send(campaignId, counter))) ?? campaignCounters.value
    } catch (error) {
      add(counter, -1)
      logger.error('Something goes wrong with increment campaign counter', error)
    }
  }

  onLogout(() => (campaignCounters.value = []))

  return {
    campaignCounters,
    isCampaignCounterAvailable: computed(() => !!siteConfig.festivalCampaignId && isLoggedIn.value),
    getCampaignCounterValue,
    incrementCampaignCounter,
  }
}
