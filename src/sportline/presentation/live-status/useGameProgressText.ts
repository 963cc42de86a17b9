import { computed } from 'vue'
import type { MatchProgress } from '@/sportline/data/model/matchProgress'
import { useLiveProgressTimer } from './useLiveProgressTimer'
import { useLiveStatus } from './useLiveStatus'

export interface GameProgressOptions {
  /** The progress to show. */
  matchProgress?: MatchProgress | null
  /** A countdown that stands still reads as the time left. */
  isTimeReversedIndicatorAvailable?: boolean
  /** Shows the time even when there is a game score. */
  hideGameProgress?: boolean
}

/** The score of the game under way, else the match clock. */
export function useGameProgressText(options: GameProgressOptions) {
  const status = useLiveStatus(() => options.matchProgress)
  const getGameScore = () => (options.hideGameProgress ? undefined : status.gameScoreProgress.value)

  // Of the main and the additional clock only one runs at a time.
  const { timer } = useLiveProgressTimer({
    matchProgressTimeDirection: () => (getGameScore() ? undefined : options.matchProgress?.timeDirection),
    initialSecondsTime: () => status.additionalTimeTotalSeconds.value ?? status.mainTimeTotalSeconds.value,
    isHeld: () => options.matchProgress?.isClockHeld,
  })

  return computed(() => {
    const gameScore = getGameScore()
    if (gameScore) return gameScore
    if (status.isStaticLiveProgress.value) {
      return options.isTimeReversedIndicatorAvailable && status.isTimeReversed.value
        ? status.staticReversedTimeProgressLabel.value
        : status.staticDirectTimeProgressLabel.value
    }
    return status.additionalTime.value
      ? `${status.mainTimeProgressShortFormat.value ?? ''}+${timer.value}`
      : timer.value
  })
}
