import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getOnboarding as requestOnboarding } from '@/api/operations/gamification/onboarding'
import type { OnboardingItem } from '@/api/types/gamification/onboarding'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { isString } from '@/kernel/guards/guards'
import { keepReadable, readNullableList } from '@/kernel/guards/readAnswer'
import { getHistoryPosition, getHistoryState } from '@/routing/history/historyState'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import type { VSwiperRef } from '@/ui-kit/swiper/swiperContext'

export interface OnboardingRequest {
  /** Without it, every onboarding that the visitor can get. */
  onboardingId?: string
  withSlides?: boolean
}

export const useOnboardingStore = defineStore('onboarding', () => {
  const onboardingItems = shallowRef<Partial<Record<string, OnboardingItem>>>({})
  const onboardingLength = computed(() => Object.keys(onboardingItems.value).length)
  /** The slides on screen, which their top bar also drives. */
  const swiper = shallowRef<VSwiperRef | null>(null)
  /** A change of slide is not reported while this is set. */
  const isPreventOtherpushDL = ref(false)
  /** How many copies of the shown page the exits of onboardings have left in the history. */
  const extraBackSteps = ref(0)
  let newestCopyPosition = 0
  // The saved flags reach the guards late or never, so they alone would open an onboarding again and again.
  const openedIds = new Set<string>()
  let listLoad: Promise<void> | undefined

  // An id may come from the address, and "constructor" is no onboarding.
  const getOnboardingById = (id: string) =>
    Object.hasOwn(onboardingItems.value, id) ? onboardingItems.value[id] : undefined
  const getOnboardingSlides = (id: string) => keepReadable(getOnboardingById(id)?.slides, { content: isString })

  async function load({ onboardingId, withSlides = false }: OnboardingRequest, silent: boolean): Promise<void> {
    const options = { ...(onboardingId && { id: onboardingId }), withSlides }
    const answer = await requestOnboarding(useGraphqlClient(), { options }, { silent })
    const news = readNullableList(answer?.items, { id: isString }).filter(({ id }) => !getOnboardingSlides(id).length)
    onboardingItems.value = { ...onboardingItems.value, ...Object.fromEntries(news.map((item) => [item.id, item])) }
  }

  /** Tells guards and info buttons which onboardings exist. They can do without, so it never rejects. */
  async function loadListOnce(): Promise<void> {
    // An onboarding that is held says nothing of the others: it may have been opened by itself.
    listLoad ??= load({}, true).catch((error) => {
      listLoad = undefined
      reportQuietly(error)
    })
    await listLoad
  }

  /** Marks the onboarding as opened in this login. True when it was not yet. */
  function markOpened(id: string): boolean {
    const isFirst = !openedIds.has(id)
    openedIds.add(id)
    return isFirst
  }

  function addExtraBackStep(): void {
    extraBackSteps.value += 1
    newestCopyPosition = getHistoryPosition()
  }

  /** The phone's own Back passes the copies one by one, unseen. Leaves those that lie below the current entry. */
  function recountExtraBackSteps(): void {
    const entry = getHistoryState()
    // A page may also lie twice, and further up, without an onboarding: after a login, or by a link to itself.
    const passed = Math.max(newestCopyPosition - getHistoryPosition(), 0)
    extraBackSteps.value = entry?.back === entry?.current ? Math.max(extraBackSteps.value - passed, 0) : 0
  }

  function consumeExtraBackSteps(): number {
    const steps = extraBackSteps.value
    extraBackSteps.value = 0
    return steps
  }

  function forgetVisitor(): void {
    openedIds.clear()
    listLoad = undefined
    extraBackSteps.value = 0
  }

  onLogin(forgetVisitor)
  onLogout(forgetVisitor)

  return {
    onboardingItems,
    onboardingLength,
    swiper,
    isPreventOtherpushDL,
    extraBackSteps,
    getOnboarding: (request: OnboardingRequest = {}) => load(request, false),
    loadListOnce,
    getOnboardingById,
    getOnboardingSlides,
    markOpened,
    addExtraBackStep,
    recountExtraBackSteps,
    consumeExtraBackSteps,
  }
})
