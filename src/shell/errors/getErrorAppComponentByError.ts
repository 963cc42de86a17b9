import type { Component } from 'vue'
import { GqlApiIpBlockedError } from '@/api/errors/subRequestErrors'
import { ApiConnectionError, ApiIpBlockedError, ApiResponseSyntaxError } from '@/api/errors/transportErrors'
import { ChunkLoadError } from '@/routing/lazy/ChunkLoadError'
import ConnectionError from './screens/ConnectionError.vue'
import IpBlockedError from './screens/IpBlockedError.vue'
import ServiceUnavailableError from './screens/ServiceUnavailableError.vue'

/** A public network that wants a login first answers every request with its own page. */
const NO_CONNECTION = [ApiConnectionError, ApiResponseSyntaxError, ChunkLoadError]

/** The screens are part of the first script: they are needed just when nothing more can be loaded. */
export function getErrorAppComponentByError(error: unknown): Component {
  if (NO_CONNECTION.some((kind) => error instanceof kind)) return ConnectionError
  if (error instanceof ApiIpBlockedError || error instanceof GqlApiIpBlockedError) return IpBlockedError
  return ServiceUnavailableError
}
