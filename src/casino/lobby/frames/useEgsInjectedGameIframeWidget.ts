/*
 * Shows a game's markup through the widget page and repeats the game's messages on this window.
 * There the listener for ordinary game frames hears them, so both ways of showing a game share one
 * handler. `onIframeMounted` must run once the frame exists, since it opens the bus.
 */
import type { EmitFn } from 'vue'
import { isRecord } from '@/kernel/guards/guards'
import type { GameFrameEvents } from './gameFrameProps'
import { egsGameIframeWidgetName } from './gameFrames'
import { useGameWidgetBus } from './useGameWidgetBus'
import { usePreventTitleChange } from './usePreventTitleChange'
import { EgsGameWidgetPostMessageBusInitiator, EgsGameWidgetPostMessageEvent } from './widgetProtocols'

function relay(payload: unknown): void {
  // A dispatched event has no source and is untrusted, a pair that `isMessageFromGame` accepts.
  if (isRecord(payload)) window.dispatchEvent(new MessageEvent('message', { data: payload.data }))
}

export function useEgsInjectedGameIframeWidget(props: { gameHtml: string }, emit: EmitFn<GameFrameEvents>) {
  const { widgetUrl, connect } = useGameWidgetBus({
    name: egsGameIframeWidgetName,
    initiator: EgsGameWidgetPostMessageBusInitiator,
    events: EgsGameWidgetPostMessageEvent,
    getGameHtml: () => props.gameHtml,
    listen: (bus) => bus.on(EgsGameWidgetPostMessageEvent.providerMessage, relay),
  })
  usePreventTitleChange()

  return {
    iframeName: egsGameIframeWidgetName,
    gameUrl: widgetUrl,
    onIframeMounted: connect,
    onIframeLoaded: () => emit('load'),
  }
}
