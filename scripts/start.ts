/*
 * Builds the app afresh and serves it, settling the port before the build.
 */
import { build } from 'vite'
import { requireFreePort, serveBuild } from './support/localServer'

const port = await requireFreePort()
console.log('Building…')
await build({ logLevel: 'warn' })
await serveBuild(port)
