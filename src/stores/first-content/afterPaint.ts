import { whenUncovered } from './useIsFirstContentShown'

/** Holds an import back until what is being drawn now is on screen, and nothing covers it. */
export function afterPaint<Loaded>(load: () => Promise<Loaded>): () => Promise<Loaded> {
  return () => whenUncovered().then(load)
}
