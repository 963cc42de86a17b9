/*
 * Gives the game notices one common shape for their view, button and close events. Each reporter
 * adds its own action and text, and send joins them with the label and the fields of the game.
 */
import type { EgsGame } from '@/api/types/casino/games'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { FreespinNotificationType } from '@/vocabulary/analytics/eventLabels'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { getGameFields } from '@/casino/game/state/gameAnalytics'

export interface NoticeProps {
  /** The game that the notice is about. */
  game: EgsGame
  /** For analytics. */
  isDemo?: boolean
}

const CLICK_ACTION = 'Egs notification message button click'

/** The data-layer events of a notice over a game. */
export function useNoticeAnalytics(props: NoticeProps) {
  // The props are read at each call, so an event describes the game of that moment. The label and
  // game fields are spread last and win over equal keys in fields.
  const send = (event: CommonEvent, label: FreespinNotificationType, fields: object) =>
    useAnalyticsService().pushDL(event, { ...fields, event_label: label, ...getGameFields(props.game, props.isDemo) })

  return {
    reportView: (label: FreespinNotificationType) =>
      send(CommonEvent.SYSTEM_POPUP, label, { event_action: 'Egs game popup view' }),
    reportButton: (label: FreespinNotificationType, text: string) =>
      send(CommonEvent.CTA_BUTTON, label, { event_action: CLICK_ACTION, click_text: text }),
    reportClose: (label: FreespinNotificationType) =>
      send(CommonEvent.ACTION_BUTTON, label, { event_action: CLICK_ACTION, click_text: 'Close' }),
  }
}
