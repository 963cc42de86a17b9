import type { Browser } from '@playwright/test'
import type { Backend } from '@backend/startBackend'
import type { Row } from './table'

export interface Bench {
  browser: Browser
  /** Fresh for each measurement. */
  backend: Backend
  /** The bundle that the back end serves. */
  distDir: string
  /** How often a page is loaded for one figure. What is cheap to repeat is repeated a multiple of this. */
  runs: number
  /** How many times the processor is slowed: see `findSlowdown`. */
  slowdown: number
  /** When given, "script" and "trips" open only the pages whose names match. */
  pages?: RegExp
}

export type Measurement = (bench: Bench) => Promise<Row[]>

/** One after another, so that no sample disturbs the next. */
export async function repeat<Sample>(times: number, take: (index: number) => Promise<Sample>): Promise<Sample[]> {
  const samples: Sample[] = []
  for (let index = 0; index < times; index++) samples.push(await take(index))
  return samples
}

export function median(samples: readonly number[]): number {
  const sorted = [...samples].sort((first, second) => first - second)
  const middle = (sorted.length - 1) / 2
  return ((sorted[Math.floor(middle)] ?? NaN) + (sorted[Math.ceil(middle)] ?? NaN)) / 2
}
