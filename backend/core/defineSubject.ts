import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import type { NavigationItem as SentNavigationItem } from '@/stores/navigation/navigationItem'
import type { SiteConfigPatch } from '@backend/system/siteConfigPatch'
import type { Checks } from './checks'
import type { Listeners } from './events'
import type { Handlers, OperationName } from './operationHandlers'
import type { Call } from './sessions'
import type { OriginName, World } from './world'

export interface RouteEnv {
  Bindings: HttpBindings & { originName: OriginName }
  Variables: { call: Call }
}

export type Routes = Hono<RouteEnv>

export interface NavigationItem extends SentNavigationItem {
  children?: NavigationItem[]
  /** Place in its menu among the items of all subjects, lowest first; 0 when absent. Not sent. */
  order?: number
  /** Puts the item just before the one with this id, at any depth of the group and of any subject. Not sent. */
  before?: string
  /** Like `before`. Items that follow the same one stand in the order of their subjects. */
  after?: string
  /** Like `before`, but the item becomes the last child. */
  under?: string
  /** Who sees the item; everybody when absent. Not sent. */
  audience?: 'guest' | 'customer'
}

/** Menu items, by navigation group. */
export type Navigation = Record<string, NavigationItem[]>

export interface RouteConfig {
  name: string
  path?: string
  metaInfo?: unknown
  seoKey?: string
  seoData?: unknown
}

/** Any handler. `defineSubject` holds each to the types of the client's operation. */
type OperationHandler = (input: never, call: Call) => unknown

/** Something that a test can do to, or ask of, the back end. Arguments and result are plain JSON. */
export type Control = (world: World, ...args: never[]) => unknown

export interface Subject<Controls = unknown> {
  name: string
  /** Handlers of "/api-1", by operation name. */
  operations?: Record<string, OperationHandler>
  /** Adds plain HTTP routes, with their whole paths. `c.var.call` is the request's `Call`. */
  routes?(app: Routes): void
  controls?: Controls & Record<string, Control>
  /** Merged deeply with the defaults of the other subjects. */
  siteConfig?: SiteConfigPatch | ((call: Call) => SiteConfigPatch)
  navigation?: Navigation | ((call: Call) => Navigation)
  /** What it does when something happens in another subject. */
  on?: Listeners
  /** Its say before another subject takes a stake or a deposit. */
  checks?: Checks
  routeConfigs?: RouteConfig[]
  /** Packaging settings (MIRK_…) for the start-up record that the back end serves. */
  startupSettings?(call: Call): Record<string, string>
  /** Runs at the start and after each reset: the place for `world.every`. */
  start?(world: World): void
}

/** The second half refuses an unknown name also where it comes out of a spread. */
type KnownHandlers<Names extends string> = Handlers & { [Name in Names]: Name extends OperationName ? unknown : never }

export function defineSubject<Controls = object, Names extends string = never>(
  subject: Omit<Subject, 'operations' | 'controls'> &
    Pick<Subject<Controls>, 'controls'> & { operations?: KnownHandlers<Names> },
): Subject<Controls> {
  return subject
}

/** One table from the tables of all subjects. A name that two of them claim is a mistake. */
export function joinTables<Entry>(tables: readonly (Record<string, Entry> | undefined)[]): Map<string, Entry> {
  const joined = new Map<string, Entry>()
  for (const [name, entry] of tables.flatMap((table) => Object.entries(table ?? {}))) {
    if (joined.has(name)) throw new Error(`"${name}" is defined twice in the local back end`)
    joined.set(name, entry)
  }
  return joined
}
