import type { SlipEntry } from '@/api/types/bets/slip'
import type { CompetitorsTuple } from './competitors'

/** How the slip names an event: by its two competitors, or else by its own name. */
export interface SlipCaption {
  competitors?: readonly string[] | null
  eventName?: string | null
}

/** What a runner hands to the slip: an entry together with the names to show for it. */
export interface SlipListItem extends SlipEntry {
  competitors?: CompetitorsTuple
  eventName: string
  marketName: string
  runnerName: string
}
