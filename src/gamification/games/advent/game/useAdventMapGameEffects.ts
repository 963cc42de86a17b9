/*
 * Keeps the short-lived visuals of a catch: puffs, "plus one" labels, a bounce of the score and a
 * toast at certain scores. One call adds the records and starts the timers. The view then removes
 * each record by its id, while the bounce ends by its own timer.
 */
import { onBeforeUnmount, ref, shallowRef } from 'vue'
import type { Point } from '@/gamification/games/advent/assets/mapGeometry'
import { Timer } from '@/kernel/time/Timer'
import { useI18n } from '@/stores/i18n/useI18n'
import { AdventMapGameAchievement, AdventMapGameEffect } from './gameSettings'

export interface PlusOne extends Point {
  id: number
}

export interface Poof extends PlusOne {
  size: number
}

export interface AchievementToast {
  id: number
  text: string
}

/**
 * Looks a text up by the exact score, so 10 finds one and 11 does not.
 */
const ACHIEVEMENT_TEXTS = new Map(Object.values(AdventMapGameAchievement).map(({ score, text }) => [score, text]))

/** What a catch shows. Each record lives until its view reports the end of its animation. */
export function useAdventMapGameEffects({ isPoofEnabled }: { isPoofEnabled: boolean }) {
  const { $t } = useI18n()
  const poofs = shallowRef<Poof[]>([])
  const plusOnes = shallowRef<PlusOne[]>([])
  const achievement = shallowRef<AchievementToast>()
  const isScoreBouncing = ref(false)
  // Shared by all records, so an id is not reused within a component's life. A puff and the label
  // of the same catch have the same id, but live in separate lists.
  let lastId = 0
  let bounceTimer = 0
  let achievementTimer = 0

  function playCatchEffects({ x, y }: Point, score: number) {
    const { ACHIEVEMENT_DELAY_MS, POOF_MIN_SIZE, POOF_SIZE_SPREAD, SCORE_BOUNCE_MS } = AdventMapGameEffect
    const spot = { id: ++lastId, x, y }
    // The list is replaced and not pushed to, because a shallowRef does not notice changes inside
    // its array. Sizes run from 110 up to 140.
    if (isPoofEnabled)
      poofs.value = [...poofs.value, { ...spot, size: POOF_MIN_SIZE + Math.random() * POOF_SIZE_SPREAD }]
    plusOnes.value = [...plusOnes.value, spot]

    // Without this, the timer of an earlier catch would end the new bounce before its 180 ms are
    // over.
    Timer.clearTimeout(bounceTimer)
    isScoreBouncing.value = true
    bounceTimer = Timer.setTimeout(() => (isScoreBouncing.value = false), SCORE_BOUNCE_MS)

    const key = ACHIEVEMENT_TEXTS.get(score)
    if (!key) return
    // A newer achievement replaces one that is still waiting out its delay.
    Timer.clearTimeout(achievementTimer)
    achievementTimer = Timer.setTimeout(
      () => (achievement.value = { id: ++lastId, text: $t(key) }),
      ACHIEVEMENT_DELAY_MS,
    )
  }

  onBeforeUnmount(() => {
    Timer.clearTimeout(bounceTimer)
    Timer.clearTimeout(achievementTimer)
  })

  return {
    poofs,
    plusOnes,
    achievement,
    isScoreBouncing,
    playCatchEffects,
    onPoofEnd: (id: number) => void (poofs.value = poofs.value.filter((poof) => poof.id !== id)),
    onPlusOneEnd: (id: number) => void (plusOnes.value = plusOnes.value.filter((label) => label.id !== id)),
    onAchievementEnd: () => void (achievement.value = undefined),
  }
}
