import { computed } from 'vue'
import type { EgsMoney } from '@/api/types/casino/games'
import type { LobbyAllTopWinnersItem } from '@/api/types/casino/lobby'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'

export interface WinnersRow {
  /** Of the game, or of the bet's events. */
  name: string
  userName: string
  win: string
  iconSrc?: string
}

/** The rows of both tables. They stay the same records until the winners change: the section reports a change. */
export function useWinnersRows(getItem: () => Partial<LobbyAllTopWinnersItem> | undefined) {
  const { $t } = useI18n()
  const formatMoney = useFormatMoney()
  const format = ({ value, currency }: EgsMoney) => formatMoney(value, { currency })

  return computed(() => {
    const { sportTopWinners, egsTopWinners } = getItem() ?? {}
    const topSports = (sportTopWinners?.winners ?? []).map(({ sportBetEvents, player, winAmount }): WinnersRow => ({
      name: sportBetEvents?.map(({ eventName }) => eventName).join(', ') || $t('TOVU_SPORT_TOP_WINNERS_COMBI_NAME'),
      userName: player?.name ?? '',
      win: format(winAmount),
    }))
    const topGames = (egsTopWinners?.winners ?? []).map(({ egsGame, player, winAmount }): WinnersRow => ({
      name: egsGame.name,
      userName: player?.name ?? '',
      win: format(winAmount),
      iconSrc: egsGame.categories?.[0]?.iconUrl ?? undefined,
    }))
    return { topSports, topGames }
  })
}
