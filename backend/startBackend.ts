import { once } from 'node:events'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { createAssetServer } from './core/assets'
import { createApp } from './core/createApp'
import { joinTables, type Subject } from './core/defineSubject'
import { acceptSocket } from './core/sockets'
import { loadEnglishTexts } from './core/texts'
import { createWorld, type OriginName, type Origins, type World } from './core/world'
import { subjects } from './subjects'

export const LOOPBACK = '127.0.0.1'

export interface BackendOptions {
  /** A free one when absent. */
  port?: number
  /** Port of the backup origin; a free one when absent. */
  secondPort?: number
  /** A built bundle to serve at "/". */
  distDir?: string
  /** Built test pages to serve at "/__pages/". */
  pagesDir?: string
  /** As a real server does. It costs processor time, which only a slow network pays back. */
  isCompressing?: boolean
  /** Operations and routes that only one test needs. */
  extraSubjects?: Subject[]
}

type Intersect<Union> = (Union extends unknown ? (member: Union) => void : never) extends (all: infer All) => void
  ? All
  : never
type ControlsOf<Each> = Each extends Subject<infer Controls> ? Controls : never
type SubjectControls = Intersect<ControlsOf<(typeof subjects)[number]>>

/** The controls of all subjects. Each is also served as POST "/__control/<name>", with its arguments as a JSON list. */
export type Controls = {
  [Name in keyof SubjectControls]: SubjectControls[Name] extends (world: World, ...args: infer Args) => infer Result
    ? (...args: Args) => Result
    : never
} & {
  /** Back to the state of a fresh start. */
  reset(): void
}

export type Backend = Controls & {
  readonly origin: string
  readonly origins: Origins
  /** The present state, for what no control covers. */
  readonly world: World
  close(): Promise<void>
}

async function listen(server: Server, port = 0): Promise<string> {
  await once(server.listen(port, LOOPBACK), 'listening')
  return `http://${LOOPBACK}:${(server.address() as AddressInfo).port}`
}

async function stop(server: Server): Promise<void> {
  const closed = new Promise((resolve) => server.close(resolve))
  server.closeAllConnections()
  await closed
}

/** Starts the local back end on two loopback origins that share their data. */
export async function startBackend(options: BackendOptions = {}): Promise<Backend> {
  const allSubjects: Subject[] = [...subjects, ...(options.extraSubjects ?? [])]
  const subjectControls = joinTables(allSubjects.map(({ controls }) => controls))
  await loadEnglishTexts()

  // A client that reuses a connection just as the server retires it would see a failure that no test asked for.
  const servers = { first: createServer({ keepAliveTimeout: 0 }), second: createServer({ keepAliveTimeout: 0 }) }
  const stopServers = () => Promise.all(Object.values(servers).map(stop))
  let origins: Origins
  try {
    origins = {
      first: await listen(servers.first, options.port),
      second: await listen(servers.second, options.secondPort),
    }
  } catch (error) {
    await stopServers()
    throw error
  }

  let current = createWorld(origins, allSubjects)
  const controls = new Map<string, (...args: never[]) => unknown>()
  for (const [name, control] of subjectControls) controls.set(name, (...args) => control(current.world, ...args))
  controls.set('reset', () => {
    current.end()
    current = createWorld(origins, allSubjects)
  })

  const app = createApp({ ...options, subjects: allSubjects, currentWorld: () => current.world, controls })
  const serveAsset = options.distDir && !options.isCompressing ? createAssetServer(options.distDir) : () => false
  for (const originName of ['first', 'second'] satisfies OriginName[]) {
    const listener = getRequestListener((request, env) => app.fetch(request, { ...env, originName }), {
      overrideGlobalObjects: false,
    })
    servers[originName].on('request', (request, response) => {
      if (!serveAsset(current.world, request, response)) void listener(request, response)
    })
    servers[originName].on('upgrade', (...upgrade) => acceptSocket(current.world, originName, ...upgrade))
  }

  return {
    ...(Object.fromEntries(controls) as Controls),
    origin: origins.first,
    origins,
    get world() {
      return current.world
    },
    async close() {
      current.end()
      await stopServers()
    },
  }
}
