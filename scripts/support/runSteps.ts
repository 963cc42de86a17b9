import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { stripVTControlCharacters } from 'node:util'

/** Of a step that passed, only so many closing lines are shown. */
const CLOSING_LINES = 6
const PROGRESS_PERIOD = 20_000

/** The test runners print one mark a test, and this one for a test that passed. */
const PASSED_MARK = '·'
const ONLY_MARKS = /^[·x×FT°±*-]*·[·x×FT°±*-]*$/

export interface Step {
  name: string
  /** Arguments of `node`. */
  node: string[]
  env?: Record<string, string>
  /** Steps that must pass first. */
  needs?: Step[]
  /** Steps that must have ended first, passed or not, because they would starve each other side by side. */
  after?: Step[]
}

interface RunningStep {
  name: string
  child: ChildProcess
  output: string
}

function describeProgress({ name, output }: RunningStep): string {
  const passed = output.split(PASSED_MARK).length - 1
  return passed > 0 ? `${name} (${passed} passed)` : name
}

async function runStep({ name, node, env }: Step, running: Set<RunningStep>): Promise<boolean> {
  const startedAt = performance.now()
  const child = spawn(process.execPath, node, { env: { ...process.env, ...env }, stdio: ['ignore', 'pipe', 'pipe'] })
  const step = { name, child, output: '' }
  running.add(step)
  for (const stream of [child.stdout, child.stderr])
    stream.setEncoding('utf8').on('data', (text) => (step.output += text))
  const [code, signal] = await once(child, 'close')
  running.delete(step)

  const hasPassed = code === 0
  const lines = stripVTControlCharacters(step.output)
    .trimEnd()
    .split('\n')
    .filter((line) => !ONLY_MARKS.test(line))
  const shown = hasPassed ? lines.filter((line) => line.trim()).slice(-CLOSING_LINES) : lines
  const seconds = ((performance.now() - startedAt) / 1000).toFixed(1)
  const heading = `${hasPassed ? '✓' : '✗'} ${name} (${seconds} s${signal ? `, ended by ${signal}` : ''})`
  console.log([heading, ...shown].join('\n'))
  return hasPassed
}

/** Runs steps side by side, prints each one's output in one piece when it ends, and tells whether all passed. */
export async function runSteps(steps: Step[]): Promise<boolean> {
  const running = new Set<RunningStep>()
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => {
      for (const { child } of running) child.kill(signal)
      process.exit(1)
    })
  }

  const outcomes = new Map<Step, Promise<boolean>>()
  async function runWhenReady(step: Step): Promise<boolean> {
    const needs = await Promise.all((step.needs ?? []).map(outcomeOf))
    await Promise.all((step.after ?? []).map(outcomeOf))
    if (needs.every(Boolean)) return runStep(step, running)
    console.log(`✗ ${step.name} (not run: a step that it needs failed)`)
    return false
  }
  function outcomeOf(step: Step): Promise<boolean> {
    const outcome = outcomes.get(step) ?? runWhenReady(step)
    outcomes.set(step, outcome)
    return outcome
  }

  console.log(`Running ${steps.map(({ name }) => name).join(', ')}…`)
  const progress = setInterval(() => console.log(`… ${[...running].map(describeProgress).join(', ')}`), PROGRESS_PERIOD)
  const passed = await Promise.all(steps.map(outcomeOf))
  clearInterval(progress)
  const failed = steps.filter((_, index) => !passed[index]).map(({ name }) => name)
  console.log(failed.length > 0 ? `\nFailed: ${failed.join(', ')}` : '\nAll steps passed')
  return failed.length === 0
}
