import { onActivated } from 'vue'
import { getUrl } from '@/kernel/values/getUrl'
import type { PostMessageBus } from '@/ui-kit/frames/PostMessageBus'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'
import type { GameWidgetEvents } from './widgetProtocols'

interface GameWidget {
  name: string
  initiator: string
  events: GameWidgetEvents
  getGameHtml(): string
  /** Adds the widget's own listeners to each new bus. */
  listen(bus: PostMessageBus): void
}

/** Hands a game's markup to the widget page that shows it. */
export function useGameWidgetBus({ name, initiator, events, getGameHtml, listen }: GameWidget) {
  const widgetUrl = useFramedWidgetUrl(name)
  const { openMessageBus } = useFrameMessageBus()
  let wasConnected = false

  function connect(): void {
    // The markup holds the customer's session with the provider: no other origin may get it, wherever the frame has gone.
    const origin = getUrl(widgetUrl.value, window.location.href)?.origin
    if (!origin) return
    const bus = openMessageBus(name, initiator, origin)
    const sendGame = () => bus.emit(events.init, { gameHtml: getGameHtml() })
    bus.on(events.stateChanged, sendGame)
    listen(bus)
    sendGame()
    wasConnected = true
  }

  // A frame that comes back from the page cache has a new window.
  onActivated(() => wasConnected && connect())

  return { widgetUrl, connect }
}
