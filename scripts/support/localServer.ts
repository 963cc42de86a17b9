/*
 * Checks the port setting, serves the built app through the local back end and prints the demo
 * logins. After start-up, timers poll the back end once a second and print new problems and sent
 * messages. Nothing here stops those timers, so they run until the process ends.
 */
import { once } from 'node:events'
import { createServer } from 'node:net'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { CAPTCHA_CUSTOMER, INCOMPLETE_CUSTOMER, PIN_CUSTOMER, TWO_FACTOR_CUSTOMER } from '@backend/auth/seededAccounts'
import { type Backend, LOOPBACK, startBackend } from '@backend/startBackend'
import { outputFolders } from '../../build/outputFolders'

const DEFAULT_PORT = 3000

export function quit(message: string): never {
  console.error(message)
  process.exit(1)
}

/** The port of the PORT setting. Ends the process with one line when it cannot be had. */
export async function requireFreePort(): Promise<number> {
  // An unset or empty PORT gives 3000, while "0" is a non-empty string and stays 0. Text such as
  // "abc" becomes NaN, which the integer test refuses.
  const port = Number(process.env.PORT || DEFAULT_PORT)
  if (!Number.isInteger(port) || port < 0 || port > 65_535)
    quit(`PORT must be a port number, not "${process.env.PORT}".`)
  // The port is tested by opening it for a moment: a failure to listen emits an error event, which
  // makes once reject and leads to the catch.
  const probe = createServer()
  try {
    await once(probe.listen(port, LOOPBACK), 'listening')
  } catch (error) {
    const reason = Object(error).code === 'EADDRINUSE' ? 'is in use' : 'cannot be opened'
    quit(`Port ${port} ${reason}. Choose another with the PORT setting.`)
  }
  // The port must be let go before it is returned, or the caller could not listen on it.
  await once(probe.close(), 'close')
  return port
}

export function announce(address: string, backend: Backend): void {
  console.log(`\nMirk is running at ${address}`)
  console.log(`Demo login: ${DEMO_CUSTOMER.email} / ${DEMO_CUSTOMER.password}`)
  console.log('With the same password:')
  console.log(`  ${PIN_CUSTOMER.email} (PIN ${PIN_CUSTOMER.pinCode})`)
  console.log(`  ${TWO_FACTOR_CUSTOMER.email} (two-factor code ${TWO_FACTOR_CUSTOMER.tfaCode})`)
  console.log(`  ${CAPTCHA_CUSTOMER.email} (captcha)`)
  console.log(`  ${INCOMPLETE_CUSTOMER.email} (unfinished registration)`)
  console.log('The codes and links that the back end sends appear here.')
  console.log('Press Ctrl+C to stop.\n')

  printNewLines(() => backend.problems().map((problem) => `Local back end: ${problem}`), console.warn)
  printNewLines(
    () => backend.outbox().map(({ to, purpose, secret, link }) => `To ${to}, ${purpose}: ${link ?? secret}`),
    console.log,
  )
}

function printNewLines(readLines: () => string[], print: (line: string) => void): void {
  let shown = new Set<string>()
  setInterval(() => {
    const lines = readLines()
    for (const line of lines) if (!shown.has(line)) print(line)
    // Only the lines of the latest poll are remembered, so a line that disappears and later
    // returns is printed again.
    shown = new Set(lines)
  }, 1000)
}

/** What a person meets and a test does not: a line that moves, and the developer tools if MIRK_DEV_IP asks for them. */
export function bringToLife(backend: Backend): void {
  backend.runLine()
  if (process.env.MIRK_DEV_IP === '1') backend.patchRootSettings({ isNT: true })
}

export async function serveBuild(port: number): Promise<void> {
  const backend = await startBackend({ port, distDir: outputFolders.app, isCompressing: true })
  bringToLife(backend)
  announce(`${backend.origin}/`, backend)
}
