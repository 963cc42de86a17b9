/*
 * Works out what the overlay on a game's picture says about seats and stakes. The seat count is
 * made first and then weighed against the table's status, and the composable keeps the result in
 * step with the props.
 */
import { computed } from 'vue'
import { EgsAvailabilityStatus } from '@/api/enums/casino'
import type { EgsAvailability, EgsGame, EgsLimits } from '@/api/types/casino/games'
import { geEgstBetRange } from '@/casino/lobby/data/games'
import { useI18n } from '@/stores/i18n/useI18n'

export interface GameInfoOverlayProps {
  /** The seats of a live table. */
  availability?: EgsAvailability | null
  /** The smallest and the largest stake. */
  limits?: EgsLimits | null
  /** The larger look of a game's preview. */
  isTopPosition?: boolean
  /** Carries the exclusive label. */
  isExclusive?: boolean
  /** Marks test content. */
  badge?: string | null
}

type Translate = (key: string) => string

/**
 * Nothing without player numbers. A count at or above the total is full, so 8 of 7 reads as no
 * seats and 0 of 7 as "0/7".
 */
export function getSeats({ availability }: Pick<EgsGame, 'availability'>, translate: Translate): string {
  if (!availability?.players) return ''
  const { current, total } = availability.players
  return current >= total ? translate('TOVU_EGS_GAME_NO_SEATS') : `${current}/${total}`
}

export function getSeatsText(status: EgsAvailabilityStatus | undefined, seats: string, translate: Translate): string {
  // The reason from the seats comes first, and the general text fills in when there is none.
  if (status === EgsAvailabilityStatus.NOT_AVAILABLE) return seats || translate('TOVU_EGS_GAME_NOT_AVAILABLE')
  if (status === EgsAvailabilityStatus.BET_BEHIND) return translate('TOVU_EGS_GAME_BET_BEHIND')
  return status === EgsAvailabilityStatus.AVAILABLE ? seats : ''
}

export function useEgsGameInfoOverlay(props: GameInfoOverlayProps) {
  const { $t } = useI18n()
  const status = computed(() => props.availability?.status)
  const seatsText = computed(() => getSeatsText(status.value, getSeats(props, $t), $t))

  // The seats are hidden without availability, and for an available table without player numbers,
  // where the text would be blank.
  return {
    status,
    seatsText,
    isSeatsHidden: computed(
      () => !props.availability || (status.value === EgsAvailabilityStatus.AVAILABLE && !seatsText.value),
    ),
    betRange: computed(() => geEgstBetRange(props.limits)),
  }
}
