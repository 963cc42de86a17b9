/*
 * Joins the parts of the catching game for a component: the flight, the catch effects, the
 * campaign score and the analytics. Once mounted, a watcher on the halted state drives the flight,
 * launching when it clears and halting when it sets. A catch goes the other way, from the flight
 * to the score, and the new score then goes to the effects and analytics. The assets are read once
 * at setup, so a later change of that prop is not followed.
 */
import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { useAdventStore } from '@/gamification/games/advent/store/useAdventStore'
import { useAdventMapAnalytics } from '@/gamification/games/advent/view/useAdventMapAnalytics'
import { type AdventMapGameAssets, AdventMapGameCatchEffect, AdventMapGameTiming } from './gameSettings'
import { isReducedMotionPreferred } from './targetRules'
import { getAdventMapGameArena } from './trajectories'
import { useAdventMapGameEffects } from './useAdventMapGameEffects'
import { useAdventMapGameFlight } from './useAdventMapGameFlight'

export interface AdventMapGameProps {
  /** The targets, and the rules of their flights. */
  assets: AdventMapGameAssets
  /** Nothing flies meanwhile. */
  isPaused?: boolean
  /** Half a second between two flights. */
  isFast?: boolean
  /** Targets fly below it. */
  topBoundary?: HTMLElement | null
  /** Targets fly above it. */
  bottomBoundary?: HTMLElement | null
}

const FAST_TIMINGS = { firstLaunchDelayMs: AdventMapGameTiming.FAST, launchDelayMs: AdventMapGameTiming.FAST }

function useAdventMapGameScore(counter: string) {
  const store = useAdventStore()
  const score = computed(() => store.getCampaignCounterValue(counter))

  /** Gives the score with this catch in it. */
  function increaseScore(): number {
    // The call is not awaited, yet the score is read on the next line. This relies on the store
    // raising its counter before it waits for anything.
    void store.incrementCampaignCounter(counter)
    return score.value
  }

  return { score, isScoreAvailable: computed(() => store.isCampaignCounterAvailable), increaseScore }
}

export function useAdventMapGame(props: AdventMapGameProps) {
  const { assets } = props
  const { pushAnimationClick } = useAdventMapAnalytics()
  const { score, isScoreAvailable, increaseScore } = useAdventMapGameScore(assets.counter)
  const { playCatchEffects, ...effects } = useAdventMapGameEffects({
    isPoofEnabled: assets.catchEffect === AdventMapGameCatchEffect.POOF,
  })
  const isPageHidden = ref(false)
  // Any one of the three reasons stops the game; all must clear before a launch is scheduled.
  const isHalted = computed(() => !!props.isPaused || isPageHidden.value || !isScoreAvailable.value)

  const { scheduleLaunch, halt, catchTarget, ...flight } = useAdventMapGameFlight({
    assets,
    // A getter, so a change of speed counts from the next scheduled launch and leaves a running
    // delay alone.
    timings: () => (props.isFast ? FAST_TIMINGS : assets),
    isHalted,
    // Measured at each launch, since the boundary elements exist only after mounting and may have
    // moved since the last flight.
    getArena: () => getAdventMapGameArena(assets, props.topBoundary, props.bottomBoundary),
    onCatch(position) {
      const newScore = increaseScore()
      playCatchEffects(position, newScore)
      pushAnimationClick(newScore)
    },
  })

  const readVisibility = () => (isPageHidden.value = document.hidden)

  onMounted(() => {
    // With reduced motion there is no watcher, so nothing is ever launched.
    if (isReducedMotionPreferred()) return
    // The event reports changes only, so a page that is already hidden at mounting has to be read
    // here.
    readVisibility()
    document.addEventListener('visibilitychange', readVisibility)
    // The immediate run schedules the first launch, or halts if the game starts out paused.
    watch(isHalted, (isNowHalted) => (isNowHalted ? halt() : scheduleLaunch()), { immediate: true })
  })
  onBeforeUnmount(() => document.removeEventListener('visibilitychange', readVisibility))

  return {
    ...flight,
    ...effects,
    score,
    targetSize: computed(() => (flight.isDesktopLayer.value ? assets.targetSize : assets.mobileTargetSize)),
    onTargetHit: catchTarget,
  }
}
