import { computed, toValue } from 'vue'
import type { SlipCaption } from '@/slip/core/entries/slipListItem'
import { reuseUnchanged } from '@/sportline/data/answers/reuseUnchanged'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import type { SportEvent } from '@/sportline/data/model/sportEvent'

type CaptionedEvent = Pick<SportEvent, 'name' | 'isOutright' | 'competitors'>

export function getSlipCaption(event?: CaptionedEvent | null): SlipCaption {
  if (!event) return {}
  if (event.isOutright) return { eventName: event.name }
  const [home, away] = event.competitors
  return { competitors: [home?.name ?? '', away?.name ?? ''] }
}

/** The caption stays the same record while the names do, or every change of an event would redraw all its runners. */
export function useSlipCaptionRef(event: OptionalSource<CaptionedEvent>) {
  return computed<SlipCaption>((previous) => reuseUnchanged(previous, getSlipCaption(toValue(event))))
}

export function useSlipCaption({ sportlineEvent }: { sportlineEvent: OptionalSource<CaptionedEvent> }) {
  return { slipCaption: useSlipCaptionRef(sportlineEvent) }
}
