import { readFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { getMimeType } from 'hono/utils/mime'
import { useFaults } from './faults'
import { isLoopback } from './isLoopback'
import type { World } from './world'

/** A new build gives these files new names. */
export const isNamedByContent = (path: string) => path.startsWith('/assets/')

export const KEEP_FOR_EVER = 'public, max-age=31536000, immutable'

interface Asset {
  headers: Record<string, string | number>
  body: Buffer
}

function readAsset(distDir: string, path: string): Asset | undefined {
  // No dot at the front of a name, so the path cannot lead out of the folder.
  if (!isNamedByContent(path) || !/^(\/[\w-][\w.-]*)+$/.test(path)) return undefined
  try {
    const body = readFileSync(join(distDir, path))
    const headers = {
      'access-control-allow-credentials': 'true',
      'cache-control': KEEP_FOR_EVER,
      'content-length': body.length,
      'content-type': getMimeType(path) ?? 'application/octet-stream',
      vary: 'Origin',
    }
    return { headers, body }
  } catch {
    return undefined
  }
}

/**
 * Answers plain requests for the files that are named by their content from memory, ahead of the routes and outside the
 * journal: a start of the app fetches hundreds. It refuses what the routes must see, such as a request that a fault hits.
 */
export function createAssetServer(distDir: string) {
  const assets = new Map<string, Asset>()
  return (world: World, { method, url = '', headers }: IncomingMessage, response: ServerResponse): boolean => {
    if (method !== 'GET' || headers.range) return false
    if (useFaults(world).active.some(({ path }) => path && url.startsWith(path))) return false
    const asset = assets.get(url) ?? readAsset(distDir, url)
    if (!asset) return false
    assets.set(url, asset)
    if (headers.origin && isLoopback(headers.origin)) response.setHeader('access-control-allow-origin', headers.origin)
    response.writeHead(200, asset.headers).end(asset.body)
    return true
  }
}
