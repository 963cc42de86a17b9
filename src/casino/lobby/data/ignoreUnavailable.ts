import { ApiError } from '@/api/errors/ApiError'

/** For `catch`: a game that the server does not offer is no game, and no failure. */
export function ignoreUnavailable(error: unknown): undefined {
  if (error instanceof ApiError && error.code.equals('EGS_GAME_UNAVAILABLE')) return undefined
  throw error
}
