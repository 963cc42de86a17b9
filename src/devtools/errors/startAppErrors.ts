import { ApiConnectionError, ApiIpBlockedError } from '@/api/errors/transportErrors'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'
import { addDevToolsTimestamp } from './addDevToolsTimestamp'

/** The failures of a start, each of which has an error screen of its own or shares one. */
export const START_APP_ERRORS: readonly { label: string; createError: () => Error }[] = [
  {
    label: 'Service Unavailable',
    createError: () => new Error(addDevToolsTimestamp('DevTools forced startApp error')),
  },
  {
    label: 'Connection Error',
    createError: () =>
      new ApiConnectionError({
        message: addDevToolsTimestamp('DevTools forced startApp ApiConnectionError'),
        operationName: 'DevToolsStartAppError',
      }),
  },
  {
    label: 'Chunk Load Error',
    createError: () =>
      new ChunkLoadError({
        message: addDevToolsTimestamp('DevTools forced startApp ChunkLoadError'),
        chunkPath: '/assets/devtools-forced-start-app.js',
        componentName: 'DevToolsForcedStartApp',
      }),
  },
  {
    label: 'IP Blocked Error',
    createError: () =>
      new ApiIpBlockedError({ message: addDevToolsTimestamp('DevTools forced startApp ApiIpBlockedError') }),
  },
]
