/*
 * Runs the page of the loyalty programme: it loads the status on mount and keeps the open
 * description in step with the address. Both handlers set `selectedId` first and then replace the
 * route, so the description reacts without waiting for the navigation.
 */
import { computed, onMounted, ref, watch } from 'vue'
import { useCasinoLoyaltyStore } from '@/casino/lobby/loyalty/useCasinoLoyaltyStore'
import { type LoadStatus, useLoad } from '@/kernel/load/useLoad'
import { useAppRouter } from '@/routing/useAppRouter'
import { CasinoRouteName } from '@/vocabulary/routes/routeNames'

export interface CasinoLoyaltyProgramRoutePageProps {
  /** The level whose description the address opens. */
  id?: string
}

export function useCasinoLoyaltyProgramRoutePage(props: CasinoLoyaltyProgramRoutePageProps) {
  const router = useAppRouter()
  const store = useCasinoLoyaltyStore()
  const request = useLoad(() => store.fetchCasinoLoyaltyStatus())
  /** 0 while no description is open. */
  const selectedId = ref(0)

  // The store swallows a technical error, which leaves it without levels.
  const status = computed((): LoadStatus => {
    // Levels already held keep the page ready, even while another request runs or after it has
    // failed.
    if (store.levelSettings.length > 0) return 'ready'
    return request.status.value === 'ready' ? 'failed' : request.status.value
  })

  function followAddress(): void {
    // "12" gives 12, while a missing id, or one that does not begin with a number, gives NaN and
    // so 0.
    selectedId.value = Number.parseInt(props.id ?? '', 10) || 0
  }

  async function load(): Promise<void> {
    await request.load()
    // The request is checked as well, because levels from an earlier load are enough to make
    // `status` ready.
    if (request.status.value === 'ready' && status.value === 'ready') followAddress()
  }

  async function showLevelDescription(id: number, name?: string): Promise<void> {
    selectedId.value = id
    store.sendAnalyticsLoyaltyProgramLevelCard('Egs level modal', name)
    await router.replace({ name: CasinoRouteName.CASINO_LOYALTY_PROGRAM_ID, params: { id: String(id) } })
  }

  async function closeLevelDescription(): Promise<void> {
    selectedId.value = 0
    await router.replace({ name: CasinoRouteName.CASINO_LOYALTY_PROGRAM })
  }

  onMounted(load)
  watch(() => props.id, followAddress)

  return { store, status, selectedId, load, showLevelDescription, closeLevelDescription }
}
