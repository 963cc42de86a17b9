/*
 * Serves the build that is already there, and quits with a hint when its index.html is missing.
 */
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { outputFolders } from '../build/outputFolders'
import { quit, requireFreePort, serveBuild } from './support/localServer'

if (!existsSync(join(outputFolders.app, 'index.html'))) quit('There is no build yet. Run "npm run build" first.')
await serveBuild(await requireFreePort())
