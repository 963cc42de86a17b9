import { nextAnimationFrame } from '@/kernel/async/nextAnimationFrame'

/** Holds an import back until what is being drawn now is on screen. */
export function afterPaint<Loaded>(load: () => Promise<Loaded>): () => Promise<Loaded> {
  return () => nextAnimationFrame().then(load)
}
