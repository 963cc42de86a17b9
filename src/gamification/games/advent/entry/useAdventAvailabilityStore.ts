import { defineStore } from 'pinia'
import { computed, ref, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { GqlApiBatchedSubRequestError } from '@/api/errors/subRequestErrors'
import { logger } from '@/kernel/logging/logger'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'

/** Whether the calendar is offered to this visitor. It is in the first script, so its query loads on use. */
export const useAdventAvailabilityStore = defineStore('advent-availability', () => {
  const client = useGraphqlClient()
  const siteConfig = useSiteConfigStore()
  const { isLoggedIn } = useIsLoggedIn()
  const packsAvailability = ref<boolean>()
  const isEnabled = computed(() => !!siteConfig.isAdventCalendarEnabled)

  /** Only the server can say no. Without an answer it stays open, and the page finds out by loading the days. */
  async function ask(campaignId: number): Promise<boolean | undefined> {
    try {
      const { getPacksAvailability } = await import('@/api/operations/gamification/packs')
      return (await getPacksAvailability(client, { options: { campaignId } }, { silent: true }))?.available === true
    } catch (error) {
      logger.error('Something goes wrong with fetch packs availability', error)
      return error instanceof GqlApiBatchedSubRequestError ? false : undefined
    }
  }

  watch(
    [isLoggedIn, isEnabled, () => siteConfig.festivalCampaignId],
    async ([isCustomer, isOn, campaignId], _, onCleanup) => {
      let isWanted = true
      onCleanup(() => (isWanted = false))
      const answer = isCustomer && isOn ? !!campaignId && (await ask(campaignId)) : undefined
      if (isWanted) packsAvailability.value = answer
    },
    { immediate: true },
  )

  return {
    isAdventCalendarAvailable: computed(() => isEnabled.value && (!isLoggedIn.value || !!packsAvailability.value)),
    isPacksUnavailable: computed(() => isEnabled.value && isLoggedIn.value && packsAvailability.value === false),
  }
})
