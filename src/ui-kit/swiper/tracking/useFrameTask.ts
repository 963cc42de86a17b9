import { onBeforeUnmount } from 'vue'

/** Gives a function that runs `task` in the next frame, once however often it is called until then. */
export function useFrameTask(task: () => void): () => void {
  let frame = 0
  onBeforeUnmount(() => cancelAnimationFrame(frame))

  return () => {
    frame ||= requestAnimationFrame(() => {
      frame = 0
      task()
    })
  }
}
