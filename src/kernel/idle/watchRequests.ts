interface RequestWatcher {
  listeners: Set<() => void>
  pendingCount: number
  uninstall(): void
}

export interface RequestWatch {
  /** Whether a request that began under watch is still unanswered. */
  hasPending(): boolean
  stop(): void
}

let sharedWatcher: RequestWatcher | undefined

function installWatcher(): RequestWatcher {
  const original = window.fetch
  const watcher: RequestWatcher = {
    listeners: new Set(),
    pendingCount: 0,
    uninstall() {
      // Another library may have wrapped `fetch` since; this wrapper then stays under it, with nobody to tell.
      if (window.fetch === watchedFetch) window.fetch = original
    },
  }

  function report(change: number) {
    watcher.pendingCount += change
    for (const listener of watcher.listeners) listener()
  }

  async function watchedFetch(...args: Parameters<typeof fetch>): Promise<Response> {
    report(1)
    try {
      return await original.apply(window, args)
    } finally {
      report(-1)
    }
  }

  window.fetch = watchedFetch
  return watcher
}

/** Calls back at the start and at the end of each `fetch`. Overlapping watches share one wrapper. */
export function watchRequests(onRequestEvent: () => void): RequestWatch {
  const watcher = (sharedWatcher ??= installWatcher())
  watcher.listeners.add(onRequestEvent)
  return {
    hasPending: () => watcher.pendingCount > 0,
    stop() {
      if (!watcher.listeners.delete(onRequestEvent) || watcher.listeners.size > 0) return
      watcher.uninstall()
      sharedWatcher = undefined
    },
  }
}
