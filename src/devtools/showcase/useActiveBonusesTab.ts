/*
 * Backs a bench on which a bonus is put together from form fields and then used to enter a game.
 * The fields feed a computed bonus, so each edit yields a new one. Resolving a group and game
 * address writes the found id back into those fields, which is what the route through the bonus
 * needs; the direct route uses the address alone. Each action leaves a line in the shared log.
 */
import { computed, ref } from 'vue'
import { AvailableBonusType, BonusCampaignType, BonusStep, CustomerBonusState } from '@/api/enums/bonuses'
import type { CustomerBonus } from '@/api/types/bonuses/bonuses'
import { useNavigationToGameDetails } from '@/bonuses/my-bonuses/useNavigationToGameDetails'
import { useEgsApi } from '@/casino/lobby/data/useEgsApi'
import { DAY_MS } from '@/kernel/time/durations'
import { useAppRouter } from '@/routing/useAppRouter'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'
import { useBenchLog } from './useBenchLog'

/**
 * Blank pieces are dropped, so "12, ,34" gives two ids and an empty field gives none.
 */
const splitIds = (text: string) =>
  text
    .split(',')
    .map((id) => id.trim())
    .filter(Boolean)

/** An invented bonus of free spins, and the two ways from a bonus into a game. */
export function useActiveBonusesTab() {
  const router = useAppRouter()
  const { isGameDetailsLoading, routeToGameDetails } = useNavigationToGameDetails()
  const { logProps, addLine } = useBenchLog()
  // Fixed once, so that editing other fields does not move the bonus's end; with 7 days left it is
  // this moment plus 7 * DAY_MS.
  const createdAt = Date.now()

  // Numbers are kept as texts, as a form edits them, and converted in the bonus. An emptied field
  // becomes 0, and one that is not numeric becomes NaN.
  const controls = ref({
    campaignName: '30 FS Treasure of Aztec (Pg Soft)',
    nominal: '12',
    usedCount: '0',
    count: '60',
    stepNumber: '2',
    stepCount: '2',
    daysLeft: '7',
    refuseAvailable: true,
    hasProvider: true,
    gameIds: '',
  })
  const target = ref({ groupUrl: 'microgaming-games', gameUrl: 'book-of-oz' })

  const bonus = computed((): CustomerBonus => {
    const { campaignName, refuseAvailable, hasProvider, gameIds, ...numbers } = controls.value
    return {
      campaignId: 14517,
      campaignType: BonusCampaignType.EGS,
      campaignName,
      currency: 'RUB',
      bonusId: 370014,
      bonusState: CustomerBonusState.ACTIVE,
      availableBonusType: AvailableBonusType.FREESPIN,
      bonusAmount: 0,
      maxBonusAmount: null,
      transferAmount: null,
      refuseAvailable,
      pendingRefuse: false,
      step: BonusStep.FREESPIN,
      stepNumber: Number(numbers.stepNumber),
      stepCount: Number(numbers.stepCount),
      availableBefore: createdAt + Number(numbers.daysLeft) * DAY_MS,
      bonusNumber: 0,
      maxBonusCount: 1,
      actionUrl: 'CbcQaSmplFrSp',
      categoryId: 'cbc',
      requirements: [],
      freebet: null,
      freespin: {
        count: Number(numbers.count),
        usedCount: Number(numbers.usedCount),
        nominal: Number(numbers.nominal),
        totalCount: 1,
        provider: hasProvider ? '123' : '',
        gameIds: splitIds(gameIds),
      },
      campaignSubtype: 'ZERADURO',
      bonusCount: 0,
    }
  })

  const describeTarget = () => `${target.value.groupUrl}/${target.value.gameUrl}`

  // Reads the ids from the computed bonus and not from the field, so they are already split and
  // trimmed. With the initial empty field it logs the skip and goes nowhere.
  function onRouteToGameDetails() {
    const gameIds = bonus.value.freespin?.gameIds ?? []
    if (gameIds.length === 0) return addLine('[route-to-game-details] skipped - no game ids configured')
    addLine(`[route-to-game-details] gameIds=${gameIds.join(',')}`)
    void routeToGameDetails(bonus.value)
  }

  async function resolveGameId() {
    // Noted before the request, so that the log names the address asked for even if the fields
    // change meanwhile.
    const place = describeTarget()
    try {
      const { id } = await useEgsApi().getGameByUrl({ ...target.value })
      // Replaces the whole list with the one id found. A failed request skips this and leaves the
      // earlier ids in place.
      controls.value.gameIds = id
      addLine(`[resolve] ${place} -> ${id}`)
    } catch {
      addLine(`[resolve] failed for ${place}`)
    }
  }

  function goToGame() {
    addLine(`[push] ${CasinoRouteName.CASINO_GAME} ${describeTarget()}`)
    // A copy of the target, so that later edits of the fields cannot reach the parameters already
    // handed to the router.
    return router.push({ name: CasinoRouteName.CASINO_GAME, params: { ...target.value } })
  }

  return {
    controls,
    target,
    bonus,
    isGameDetailsLoading,
    onRouteToGameDetails,
    resolveGameId,
    goToGame,
    logProps,
    addLine,
  }
}
