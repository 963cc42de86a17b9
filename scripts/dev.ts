/*
 * Settles the port first, then starts the local back end and the dev server that is handed it, and
 * prints where they answer.
 */
import { startBackend } from '@backend/startBackend'
import { announce, bringToLife, requireFreePort } from './support/localServer'
import { startDevServer } from './support/startDevServer'

const port = await requireFreePort()
const backend = await startBackend()
bringToLife(backend)
const server = await startDevServer(backend, { server: { port } })
announce(server.resolvedUrls?.local[0] ?? '', backend)
console.log(`The local back end answers at ${backend.origin}\n`)
