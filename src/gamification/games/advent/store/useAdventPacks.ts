import { computed } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { PackState } from '@/api/enums/bonusGames'
import { GqlApiBatchedSubRequestError, GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import { doCalculatePack, doCollectPackReward, getAllPacks, getPacks } from '@/api/operations/gamification/packs'
import type { CampaignCounter } from '@/api/types/gamification/packs'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isBoolean, isNumber, isString } from '@/kernel/guards/guards'
import { keepReadable, listOf, optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'
import { logger } from '@/kernel/logging/logger'
import { useCustomerLoad } from '@/stores/auth/useCustomerLoad'
import { sendAndCheck } from '@/stores/press/sendAndCheck'
import { usePress } from '@/stores/press/usePress'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { isActivePack } from './dayStates'
import { COUNTER_SHAPE } from './useCampaignCounters'

const SILENT = { silent: true }

// A day's place on the road is its place in the list, so one unreadable day spoils them all.
const isDayList = listOf({
  state: isString,
  dayNumber: isNumber,
  closedAt: optional(isNumber),
  rewards: optional(listOf()),
})

const REWARD_SHAPE = {
  rewardId: isNumber,
  collected: optional(isBoolean),
  visualDetails: optional({ title: optional(isString), image: optional({ src: isString }) }),
  bonusDetails: optional({ termsOfActions: optional(isString), campaignTerms: optional(isString) }),
}

/** Only the server's refusals are logged: a lost connection tells of itself. */
const logFailure = (request: string) => (error: unknown) => {
  if (error instanceof GqlApiSessionExpiredError) reportQuietly(error)
  else if (error instanceof GqlApiBatchedSubRequestError) logger.error(`Something goes wrong with ${request}`, error)
}

/** The campaign's days and today's prizes. None of the actions rejects. */
export function useAdventPacks(expectCounters: () => { hold(counters: CampaignCounter[]): void }) {
  const client = useGraphqlClient()
  const siteConfig = useSiteConfigStore()

  const requestDays = (campaignId: number) => getAllPacks(client, { options: { campaignId } }, SILENT)
  const requestToday = (campaignId: number) => getPacks(client, { options: { campaignId } }, SILENT)

  const days = useCustomerLoad(
    async (campaignId: number) => {
      const answer = readRecord(await requestDays(campaignId), { packs: isDayList })
      return { packs: answer.packs ?? [], counters: keepReadable(answer.counters, COUNTER_SHAPE) }
    },
    { rejects: true },
  )

  const today = useCustomerLoad(
    async (campaignId: number) => {
      const pack = readRecord(await requestToday(campaignId))
      return { ...pack, rewards: readNullableList(pack.rewards, REWARD_SHAPE) }
    },
    { rejects: true },
  )

  async function fetchAllPacks() {
    if (!siteConfig.festivalCampaignId) return
    const counters = expectCounters()
    const answer = await days.refresh(siteConfig.festivalCampaignId).catch(logFailure('fetch all packs'))
    if (answer) counters.hold(answer.counters)
  }

  async function fetchPack() {
    if (siteConfig.festivalCampaignId)
      await today.refresh(siteConfig.festivalCampaignId).catch(logFailure('fetch pack'))
  }

  /** For as long as the dates still have to tell whether there are any days. */
  function preloadPacks() {
    const { festivalCampaignId: id } = siteConfig
    if (id) client?.preload(() => [requestDays(id), requestToday(id)])
  }

  async function fetchPacks() {
    await Promise.all([fetchAllPacks(), fetchPack()])
  }

  const calculation = usePress(
    async (campaignId: number) => readRecord(await doCalculatePack(client, { options: { campaignId } })),
    {
      onDone: ({ state }) => state === PackState.CALCULATED && fetchPack(),
      onRefused: logFailure('calculate pack'),
      // A draw moves nothing yet, and the prizes that are loaded next show whether it took place.
      onUnknown: () => undefined,
    },
  )

  let drawing: Promise<unknown> | undefined

  const collection = usePress((campaignId: number, rewardId: number) =>
    sendAndCheck(
      async () => readRecord(await doCollectPackReward(client, { options: { campaignId, rewardId } })),
      async () => {
        const pack = await today.refresh(campaignId)
        return pack?.rewards.some((reward) => reward.rewardId === rewardId && reward.collected) || undefined
      },
    ),
  )

  async function calculatePack() {
    if (!siteConfig.festivalCampaignId) return
    // The gift may be closed and opened again meanwhile: there are no prizes before the draw has ended.
    if (!calculation.isPending.value) drawing = calculation.press(siteConfig.festivalCampaignId)
    await drawing
  }

  async function collectPackReward(rewardId: number) {
    if (!siteConfig.festivalCampaignId) return
    const outcome = await collection.press(siteConfig.festivalCampaignId, rewardId)
    // After a failure too: the prize may be collected all the same, by this request or by an earlier one.
    if (
      outcome &&
      (outcome.status !== 'done' || (outcome.result?.state ?? PackState.CALCULATED) === PackState.CALCULATED)
    )
      await fetchPacks()
  }

  const allPacks = computed(() => days.data.value?.packs ?? [])

  return {
    allPacks,
    activePack: computed(() => allPacks.value.find(isActivePack)),
    isPacksLoaded: computed(() => days.status.value === 'ready'),
    dayPack: today.data,
    rewards: computed(() => today.data.value?.rewards),
    forgetDays: days.reset,
    fetchAllPacks,
    fetchPack,
    fetchPacks,
    preloadPacks,
    calculatePack,
    collectPackReward,
  }
}
