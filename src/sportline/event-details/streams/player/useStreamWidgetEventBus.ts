/*
 * Keeps the page and the player in its frame agreed on full screen and safe-area insets.
 * initPostMessageBus opens the channel, listens and sends the current state, since earlier changes
 * reached nobody; watchers send the later ones. Before opening and after disposal bus is
 * undefined, and the sends do nothing.
 */
import { type MaybeRefOrGetter, onBeforeUnmount, toValue, watch } from 'vue'
import { insets } from '@/native/screen/safeAreaInsets'
import type { SafeAreaInsets } from '@/platform/plugins/screenPlugins'
import type { PostMessageBus } from '@/ui-kit/frames/PostMessageBus'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'
import { useFrameMessageBus } from '@/ui-kit/frames/useFrameMessageBus'

class StreamPlayerEvent extends PostMessageEvent {
  /** To the player: the state. From the player: its own control was used. */
  static readonly fullscreen = new PostMessageEvent<{ isFullscreen: boolean }>('stream-player-fullscreen')
  static readonly safeAreaChanged = new PostMessageEvent<SafeAreaInsets>('stream-player-safe-area-changed')
}

interface StreamBusOptions {
  iframeName: MaybeRefOrGetter<string>
  isFullscreen: MaybeRefOrGetter<boolean>
  onFullscreenChanged: () => void
}

export function useStreamWidgetEventBus({ iframeName, isFullscreen, onFullscreenChanged }: StreamBusOptions) {
  const { openMessageBus, releaseMessageBus } = useFrameMessageBus()
  let bus: PostMessageBus | undefined

  const sendFullscreen = () => bus?.emit(StreamPlayerEvent.fullscreen, { isFullscreen: toValue(isFullscreen) })
  // Copied into a plain object, because a reactive proxy cannot be structured-cloned into a window
  // message.
  const sendSafeArea = () => bus?.emit(StreamPlayerEvent.safeAreaChanged, { ...insets })

  function initPostMessageBus(): void {
    bus = openMessageBus(toValue(iframeName), 'StreamFramedWidget')
    // The payload is not read: the message serves as a request to switch, and the player learns
    // the new state from the isFullscreen watcher.
    bus.on(StreamPlayerEvent.fullscreen, () => {
      onFullscreenChanged()
      sendSafeArea()
    })
    sendFullscreen()
    sendSafeArea()
  }

  function disposePostMessageBus(): void {
    releaseMessageBus()
    bus = undefined
  }

  watch(() => toValue(isFullscreen), sendFullscreen)
  watch(insets, sendSafeArea)
  onBeforeUnmount(disposePostMessageBus)

  return { initPostMessageBus, disposePostMessageBus }
}
