import type { HistoryBetItem, HistoryScore } from '@/api/types/finance/history'

export function currentScore(text: string): HistoryScore {
  if (!text) return { home: '', away: '' }
  const [home, away] = text.split(':')
  return { home, away }
}

/** The server marks the side at bat with an asterisk. */
export function formatInnings(text: string): string {
  return text.replace('*', '•')
}

export function formatScore({ home, away }: HistoryScore, separator = ':'): string {
  return [home, away].map((side) => formatInnings(String(side ?? ''))).join(separator)
}

/** The result, or else the score of the match under way. */
export function getMainScore({ matchResult, liveStatus }: Pick<HistoryBetItem, 'matchResult' | 'liveStatus'>) {
  return matchResult?.score ?? (liveStatus?.score ? currentScore(liveStatus.score) : undefined)
}
