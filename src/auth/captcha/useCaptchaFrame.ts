import { onBeforeUnmount } from 'vue'
import { requireContentWindowByIFrameName } from '@/ui-kit/frames/frameLookup'
import { PostMessageBus } from '@/ui-kit/frames/PostMessageBus'

function createPostMessageBusForIframeParent(frameName: string, initiator: string): PostMessageBus {
  return new PostMessageBus({ target: requireContentWindowByIFrameName(frameName), targetOrigin: '*', initiator })
}

/** The messages of a framed captcha page, for as long as the component lives. */
export function useCaptchaFrame(frameName: string, initiator: string, addListeners: (bus: PostMessageBus) => void) {
  let bus: PostMessageBus | undefined
  let isListening = false

  onBeforeUnmount(() => bus?.dispose())

  return {
    /** For when the frame element is mounted. */
    createPostMessage() {
      bus?.dispose()
      bus = createPostMessageBusForIframeParent(frameName, initiator)
      isListening = false
    },
    /** For when the page in the frame is ready; one that reloads says so again. */
    listenPostMessage() {
      if (!bus || isListening) return
      isListening = true
      addListeners(bus)
    },
  }
}
