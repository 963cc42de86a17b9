import { nextTick } from 'vue'
import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'

/** Resolves when the changes made so far have reached the screen. */
export async function awaitPaint(): Promise<void> {
  await nextTick()
  await nextAnimationFrame()
}
