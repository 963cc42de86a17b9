import { once } from 'node:events'
import { createServer } from 'node:net'
import { DEMO_CUSTOMER } from '@backend/accounts/demoCustomers'
import { type Backend, LOOPBACK, startBackend } from '@backend/startBackend'
import { outputFolders } from '../../build/outputFolders'

const DEFAULT_PORT = 3000

export function quit(message: string): never {
  console.error(message)
  process.exit(1)
}

/** The port of the PORT setting. Ends the process with one line when it cannot be had. */
export async function requireFreePort(): Promise<number> {
  const port = Number(process.env.PORT || DEFAULT_PORT)
  if (!Number.isInteger(port) || port < 0 || port > 65_535)
    quit(`PORT must be a port number, not "${process.env.PORT}".`)
  const probe = createServer()
  try {
    await once(probe.listen(port, LOOPBACK), 'listening')
  } catch (error) {
    const reason = Object(error).code === 'EADDRINUSE' ? 'is in use' : 'cannot be opened'
    quit(`Port ${port} ${reason}. Choose another with the PORT setting.`)
  }
  await once(probe.close(), 'close')
  return port
}

export function announce(address: string, backend: Backend): void {
  console.log(`\nMirk is running at ${address}`)
  console.log(`Demo login: ${DEMO_CUSTOMER.email} / ${DEMO_CUSTOMER.password}`)
  console.log('Press Ctrl+C to stop.\n')

  let shown = new Set<string>()
  setInterval(() => {
    const problems = backend.problems()
    for (const problem of problems) if (!shown.has(problem)) console.warn(`Local back end: ${problem}`)
    shown = new Set(problems)
  }, 1000)
}

export async function serveBuild(port: number): Promise<void> {
  const backend = await startBackend({ port, distDir: outputFolders.app })
  announce(`${backend.origin}/`, backend)
}
