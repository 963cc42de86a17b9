import { onBeforeUnmount } from 'vue'
import { requireContentWindowByIFrameName } from './frameLookup'
import { PostMessageBus } from './PostMessageBus'

/** A component's one bus to a frame that it shows. It hears that frame's window alone. */
export function useFrameMessageBus() {
  let bus: PostMessageBus | undefined

  function releaseMessageBus(): void {
    bus?.dispose()
    bus = undefined
  }

  /** Call it whenever the frame has been mounted. */
  function openMessageBus(frameName: string, initiator: string, targetOrigin = '*'): PostMessageBus {
    releaseMessageBus()
    return (bus = new PostMessageBus({
      target: requireContentWindowByIFrameName(frameName),
      targetOrigin,
      initiator,
    }))
  }

  onBeforeUnmount(releaseMessageBus)

  return { openMessageBus, releaseMessageBus }
}
