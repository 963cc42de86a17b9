import { clearInterval, clearTimeout, setInterval, setTimeout } from 'node:timers'
import type { Subject } from './defineSubject'

export type OriginName = 'first' | 'second'
export type Origins = Record<OriginName, string>

/** Everything that one running back end knows. A reset ends it and begins a new one. */
export interface World {
  readonly origins: Origins
  readonly subjects: readonly Subject[]
  /** Filled by `defineState`. */
  readonly states: Map<unknown, unknown>
  /** The server's clock, which a test can move. */
  now(): number
  /** Runs a task once, unless the world ends first. */
  after(delay: number, task: () => void): void
  /** Runs a task again and again until the world ends. */
  every(period: number, task: () => void): void
  onEnd(cleanUp: () => void): void
}

/** Declares a piece of state. Each world gets its own, made on first use. */
export function defineState<State>(create: (world: World) => State): (world: World) => State {
  return (world) => {
    if (!world.states.has(create)) world.states.set(create, create(world))
    return world.states.get(create) as State
  }
}

export const useClock = defineState(() => ({ shift: 0 }))

export function createWorld(origins: Origins, subjects: readonly Subject[]): { world: World; end(): void } {
  const cleanUps: (() => void)[] = []
  const world: World = {
    origins,
    subjects,
    states: new Map(),
    now: () => Date.now() + useClock(world).shift,
    after(delay, task) {
      const timer = setTimeout(task, delay)
      cleanUps.push(() => clearTimeout(timer))
    },
    every(period, task) {
      const timer = setInterval(task, period)
      cleanUps.push(() => clearInterval(timer))
    },
    onEnd: (cleanUp) => void cleanUps.push(cleanUp),
  }
  for (const subject of subjects) subject.start?.(world)
  return { world, end: () => cleanUps.splice(0).forEach((cleanUp) => cleanUp()) }
}
