import { useAppRoute } from '@/routing/useAppRouter'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCasinoActiveGame } from '@/casino/game/state/useCasinoActiveGame'
import { useLoad } from '@/kernel/load/useLoad'
import type { EgsGame } from '@/api/types/casino/games'
import { isString } from '@/kernel/guards/guards'
import { getPromoDetailsUrlForGame } from '@/casino/lobby/data/gamePromotions'
import { useOpenedPromotionAddressStore } from '@/promotions/store/useOpenedPromotionAddressStore'
import { watch } from 'vue'

/** Each look-up gives a record of its own, on which the block loads again. */
export interface FoundPromotion {
  actionUrl: string
}

/** The one promotion that belongs to the active game. */
export function useGamePromotionLookup() {
  const route = useAppRoute()
  const { isLoggedIn } = useIsLoggedIn()
  const { activeGame } = useCasinoActiveGame()

  const lookup = useLoad(async (game?: EgsGame): Promise<FoundPromotion | undefined> => {
    const named = route.params.actionUrl
    const actionUrl = isString(named) ? named : game && (await getPromoDetailsUrlForGame(game))
    return actionUrl ? { actionUrl } : undefined
  })

  // A favourite mark copies the record but keeps its group, so a new group means a record that was loaded anew.
  watch(
    [() => activeGame.value?.id, () => activeGame.value?.group, isLoggedIn],
    ([id], [earlierId]) => (id === earlierId ? lookup.refresh : lookup.load)(activeGame.value),
    { immediate: true },
  )

  // Unless the customer has gone on to a promotion's own page.
  watch(
    () => lookup.status.value === 'ready' && !lookup.data.value && !route.params.actionUrl,
    (hasNone) => hasNone && (useOpenedPromotionAddressStore().actionUrl = ''),
  )

  return { found: lookup.data }
}
