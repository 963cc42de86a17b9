import { toRef } from 'vue'
import type { SlipCaption } from '@/slip/core/entries/slipListItem'
import type { Market, Runner } from '@/sportline/data/model/market'
import type { SportlineType } from '@/sportline/data/model/sportlineEnums'

/** The bet builder's tutorial draws sample runners, which have these two marks. */
export interface DisplayedRunner extends Runner {
  /** A tap does nothing. */
  isPreview?: boolean
  /** Drawn as selected on a card or in a group. */
  isPermanentSelected?: boolean
}

export interface RunnerProps {
  /** The outcome; without one the button is an empty place. */
  runner?: DisplayedRunner | null
  /** The runner's market. A tap needs it, the event id and the line type. */
  market?: Market | null
  /** What the slip calls the event. */
  slipCaption?: SlipCaption
  sportEventId?: string
  /** The event is an outright. */
  isOutrightEvent?: boolean
  /** Live or prematch. */
  sportlineType?: SportlineType | null
  /** The label is the runner's name instead of its handicap. */
  doDisplayName?: boolean
  /** The host has room for the bet builder badge. */
  canShowBetBuilderBadge?: boolean
  /** Keeps the rising look on. Card and list runners ignore it. */
  isPermanentBetUp?: boolean
  /** Keeps the falling look on. Card and list runners ignore it. */
  isPermanentBetDown?: boolean
  /** The event's start, which goes into the slip. */
  sportEventKickoff?: number | null
}

export type RunnerEvents = {
  'click-runner': [event: MouseEvent]
  'runner-select': []
  'runner-deselect': []
}

export function runnerComponentPropsToRefs(props: RunnerProps) {
  return {
    runner: toRef(() => props.runner),
    market: toRef(() => props.market),
    slipCaption: toRef(() => props.slipCaption),
    sportEventId: toRef(() => props.sportEventId),
    isOutrightEvent: toRef(() => !!props.isOutrightEvent),
    sportlineType: toRef(() => props.sportlineType ?? null),
    doDisplayName: toRef(() => !!props.doDisplayName),
    canShowBetBuilderBadge: toRef(() => !!props.canShowBetBuilderBadge),
    sportEventKickoff: toRef(() => props.sportEventKickoff ?? null),
  }
}

export type RunnerRefs = ReturnType<typeof runnerComponentPropsToRefs>
