/*
 * Connects a Betgames frame to its widget page and turns the page's reports into component events.
 * A reported height is both kept for the frame and emitted, while a scroll position is only
 * emitted. The component must call `iframeMounted` once the frame exists, for that opens the bus,
 * adds the listeners and sends the markup.
 */
import { type EmitFn, ref } from 'vue'
import { isNumberFinite, isRecord } from '@/kernel/guards/guards'
import type { BetgamesWidgetEvents } from './gameFrameProps'
import { betGamesIframeWidgetName } from './gameFrames'
import { useGameWidgetBus } from './useGameWidgetBus'
import { BetgamesWidgetPostMessageBusInitiator, BetgamesWidgetPostMessageEvent } from './widgetProtocols'

/**
 * Stands until the widget reports its own height.
 */
const INITIAL_HEIGHT = 500

export function useEgsBetgamesIframeWidget(props: { gameHtml: string }, emit: EmitFn<BetgamesWidgetEvents>) {
  const iframeHeight = ref(INITIAL_HEIGHT)

  function onChangeHeight(payload: unknown) {
    // An unreadable height leaves the last good one in place and emits nothing.
    if (!isRecord(payload) || !isNumberFinite(payload.height)) return
    iframeHeight.value = payload.height
    emit('change-height', payload.height)
  }

  function onScrollTop(payload: unknown) {
    if (isRecord(payload) && isNumberFinite(payload.scrollTop)) emit('scroll-top', payload.scrollTop)
  }

  const { widgetUrl, connect } = useGameWidgetBus({
    name: betGamesIframeWidgetName,
    initiator: BetgamesWidgetPostMessageBusInitiator,
    events: BetgamesWidgetPostMessageEvent,
    // Read through a function, so a later send takes the markup current at that time.
    getGameHtml: () => props.gameHtml,
    listen(bus) {
      bus.on(BetgamesWidgetPostMessageEvent.changeHeight, onChangeHeight)
      bus.on(BetgamesWidgetPostMessageEvent.scrollTop, onScrollTop)
    },
  })

  return {
    iframeName: betGamesIframeWidgetName,
    iframeHeight,
    gameUrl: widgetUrl,
    iframeMounted: connect,
    emitLoad: () => emit('load'),
  }
}
