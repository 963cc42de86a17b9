// Runs in each test worker, ahead of Vitest, and so in plain JavaScript. A test file has a context of its own, for which
// its worker asks the main process for some 700 modules, one by one. Most were asked for by an earlier file, and are
// answered here: otherwise all workers wait for that one process. An unknown message just passes.
import { readFileSync } from 'node:fs'

const answers = new Map()
const openRequests = new Map()
const send = process.send?.bind(process)

/** Only an address from the project's root means the same to every importer. */
const keyOf = ([url, importer, environment]) => [environment, url, url.startsWith('/') ? '' : importer].join('\n')

function remember({ i: id, r: module }) {
  const key = openRequests.get(id)
  if (!openRequests.delete(id) || !module) return
  // The text of a module comes in a file, which need not be read for each context.
  const { cached, tmp, ...rest } = module
  answers.set(key, cached ? { ...rest, code: readFileSync(tmp, 'utf8'), invalidate: false } : module)
}

function sendUnlessKnown(message, ...rest) {
  if (message?.m !== 'fetch' || message.a[3]?.cached) return send(message, ...rest)
  // A listener from the start would take the messages that came before Vitest listens.
  if (!process.listeners('message').includes(remember)) process.prependListener('message', remember)

  const key = keyOf(message.a)
  const answer = answers.get(key)
  if (answer) return process.emit('message', { t: 's', i: message.i, r: { ...answer } })
  openRequests.set(message.i, key)
  return send(message, ...rest)
}

if (send) process.send = sendUnlessKnown
