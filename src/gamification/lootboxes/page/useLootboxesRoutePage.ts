/*
 * Drives the visit of a lootbox page: each order id starts a fresh visit in the store, and the
 * store's step decides what follows. With a type announced by the shop, the animation runs beside
 * the request, and the prize shows when both have ended. Without one, the store goes to PRIZE by
 * itself once the answer is in. Reaching PRIZE starts a sound, and a step seen in the foreground
 * is noted, so that a finished box stops waiting.
 */
import { onBeforeUnmount, ref, useTemplateRef, watch } from 'vue'
import { RewardType } from '@/api/enums/loyalty'
import { takeAnnouncedType } from '@/gamification/lootboxes/announcedLootbox'
import { getPrizeRoute } from '@/gamification/lootboxes/prize/getPrizeRoute'
import { useClosedBox } from '@/gamification/lootboxes/useClosedBox'
import { LootboxesRouteStep } from '@/gamification/lootboxes/store/LootboxesRouteStep'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { useWindowVisibilityChanged } from '@/kernel/lifecycle/windowVisibility'
import { Timer } from '@/kernel/time/Timer'
import { noop } from '@/kernel/values/functions'
import { useAppRouter } from '@/routing/useAppRouter'
import { RouteName } from '@/vocabulary/routes/routeNames'

/** The shop's pages say by themselves that a box waits. */
const PAGES_WITH_NOTICE: unknown[] = [RouteName.LOYALTY_PROGRAM, RouteName.SHOP_ITEM_DETAILS]

/** Opens the box of one order after the other. The page carries two players, "audioPrize" and "audioEmpty". */
export function useLootboxesRoutePage(getOrderId: () => string) {
  const router = useAppRouter()
  const store = useLootboxesStore()
  const { tellOfBox } = useClosedBox()
  const audioPrize = useTemplateRef<HTMLAudioElement>('audioPrize')
  const audioEmpty = useTemplateRef<HTMLAudioElement>('audioEmpty')
  const hasAnimation = ref(false)
  const isAnimationFinished = ref(false)
  let animationTimer: number | undefined

  function start() {
    // A retry comes through here too, and a timer left from the attempt before would cut the new
    // animation short.
    Timer.clearTimeout(animationTimer)
    if (store.type) {
      hasAnimation.value = true
      store.setStep(LootboxesRouteStep.ANIMATION)
      const finish = () => void (isAnimationFinished.value = true)
      animationTimer = Timer.setTimeout(finish, store.openingAnimationDurationMs ?? 0)
    }
    void store.openLootbox(getOrderId())
  }

  function leave() {
    Timer.clearTimeout(animationTimer)
    store.leave()
  }

  function enter() {
    leave()
    hasAnimation.value = isAnimationFinished.value = false
    // Must come after leave(), which sets the type to null, and before start(), which animates
    // only with a known type.
    store.setType(takeAnnouncedType())
    start()
  }

  function playSound() {
    const player = store.data?.rewardType === RewardType.EMPTY ? audioEmpty : audioPrize
    // A browser may refuse to play; the prize then shows in silence.
    if (!store.isMuted) player.value?.play().catch(noop)
  }

  store.checkMusicState()
  watch(getOrderId, enter, { immediate: true })
  // With an animation of 3000 ms, an answer after 800 ms waits for the end or a skip, while one
  // after 4000 ms shows at once.
  watch(
    () => store.step === LootboxesRouteStep.ANIMATION && isAnimationFinished.value && !!store.data,
    (isDue) => isDue && store.setStep(LootboxesRouteStep.PRIZE),
  )
  watch(
    () => store.step,
    (step) => {
      if (step === LootboxesRouteStep.PRIZE) playSound()
      // Not only on leaving, for the app may be closed on this page. In the background nobody sees the step yet.
      if (!document.hidden) store.noteSeen()
    },
  )
  useWindowVisibilityChanged((isVisible) => isVisible && store.noteSeen())
  onBeforeUnmount(() => {
    // Goes first, because it takes a box whose prize was shown off the list; tellOfBox() then
    // speaks of one that still waits.
    leave()
    if (!PAGES_WITH_NOTICE.includes(router.getName())) tellOfBox()
  })

  return {
    hasAnimation,
    handleSkipAnimation: () => void (isAnimationFinished.value = true),
    handlePrizeClick: () => router.replace(getPrizeRoute(store.data?.rewardType)),
    handleRefresh: start,
    handleClose: () => router.back(),
    handleGoToZeraDuro: () => router.replace({ name: RouteName.LOYALTY_PROGRAM }),
  }
}
