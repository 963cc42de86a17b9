import { useGlobalSportlineEvents } from '@/sportline/data/broadcast/useSportlineGlobalEventsStore'
import type { SilentInput } from '@/sportline/data/wire/requestInputs'

interface SegmentPart {
  initialRequests: () => Promise<void>
  setBackgroundUpdateEnabled: (isEnabled: boolean) => unknown
}

interface ListPart extends SegmentPart {
  onInit: () => void
  syncBackgroundRequests: (options: SilentInput) => Promise<void>
}

interface SegmentParts extends Record<'live' | 'coming' | 'filters', ListPart> {
  favorites: SegmentPart & Pick<ListPart, 'onInit'>
  streams: SegmentPart
}

/** Starts, refreshes and switches all the parts of a segment page's store together. */
export function useSegmentStoreRequestsComposable({ live, coming, filters, favorites, streams }: SegmentParts) {
  const globalEvents = useGlobalSportlineEvents()
  const lists = [live, coming, filters]

  /** Call it once, in the store's set-up. */
  function onInit(): void {
    for (const part of [globalEvents, ...lists, favorites]) part.onInit()
  }

  /** Never fails, and does not wait for stars and stream marks. */
  async function initialRequests(): Promise<void> {
    const loads = lists.map((part) => part.initialRequests())
    void favorites.initialRequests()
    void streams.initialRequests()
    await Promise.allSettled(loads)
  }

  function syncBackgroundRequests(): void {
    for (const part of lists) void part.syncBackgroundRequests({ silent: true })
  }

  function setBackgroundUpdateEnabled(isEnabled: boolean): void {
    for (const part of [...lists, favorites, streams]) part.setBackgroundUpdateEnabled(isEnabled)
  }

  return { onInit, initialRequests, syncBackgroundRequests, setBackgroundUpdateEnabled }
}
