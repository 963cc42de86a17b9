import { randomUUID } from 'node:crypto'
import { parse } from 'hono/utils/cookie'
import { defineState, type OriginName, type World } from './world'

export const SESSION_COOKIE = 'JSESSIONID'

export interface Session {
  readonly id: string
  /** The account number of the customer who is logged in. */
  customerLogin?: string
}

/** The world as one request sees it. It can be handed to whatever takes a `World`. */
export interface Call extends World {
  readonly session: Session
  /** The address under which the client reached the back end. */
  readonly origin: string
  /** Names are in lower case. */
  readonly headers: Readonly<Record<string, string | undefined>>
}

export const useSessions = defineState(() => new Map<string, Session>())

/** A browser sends one cookie to all ports of a host, so the origin is part of the key: a login holds on one origin. */
export function openSession(world: World, origin: OriginName, cookieHeader = ''): Session {
  const id = parse(cookieHeader)[SESSION_COOKIE]
  const session = useSessions(world).get(`${origin} ${id}`) ?? { id: id || randomUUID() }
  if (id) keepSession(world, origin, session)
  return session
}

export function keepSession(world: World, origin: OriginName, session: Session): void {
  useSessions(world).set(`${origin} ${session.id}`, session)
}

/** Declares state that each visitor has, logged in or not. */
export function defineSessionState<State>(create: () => State): (call: Call) => State {
  const states = new WeakMap<Session, State>()
  return ({ session }) => {
    const state = states.get(session) ?? create()
    states.set(session, state)
    return state
  }
}
