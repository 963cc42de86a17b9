import { whenUncovered } from '@/stores/navigation/useIsFirstContentShown'

/** Holds an import back until what is being drawn now is on screen. */
export function afterPaint<Loaded>(load: () => Promise<Loaded>): () => Promise<Loaded> {
  return () => whenUncovered().then(load)
}
