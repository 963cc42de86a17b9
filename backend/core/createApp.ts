/*
 * Builds the HTTP application of the local back end. Requests pass CORS, then either the control
 * routes, which answer by themselves, or handleRequest, which wraps whatever is registered after
 * it. handleRequest journals the request, takes the faults that hit it, and chooses between a
 * canned answer, a batch answer, an error and the next handler, which finds its Call in
 * c.var.call. Hono matches in order of registration, so moving a call within createApp can change
 * which handler answers.
 */
import { serveStatic } from '@hono/node-server/serve-static'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { type Context, Hono, type Next } from 'hono'
import { compress } from 'hono/compress'
import { getCookie, setCookie } from 'hono/cookie'
import { cors } from 'hono/cors'
import { html } from 'hono/html'
import { outsidePage } from '@backend/pages/outsidePage'
import { isNamedByContent, KEEP_FOR_EVER } from './assets'
import { answerBatch, findDocument, isBatch } from './batch'
import type { RouteEnv, Routes, Subject } from './defineSubject'
import { type Fault, isApiPath, keepBack, takeFaults } from './faults'
import { isLoopback } from './isLoopback'
import { type RecordedRequest, remember, reportProblem, useJournal } from './journal'
import { OperationError } from './OperationError'
import { keepSession, openSession, SESSION_COOKIE } from './sessions'
import type { World } from './world'

type RequestContext = Context<RouteEnv>

interface AppOptions {
  subjects: readonly Subject[]
  currentWorld(): World
  controls: ReadonlyMap<string, (...args: never[]) => unknown>
  distDir?: string
  pagesDir?: string
  isCompressing?: boolean
}

// A browser quietly repeats a request whose connection closes without a byte. It gives up on this.
const BROKEN_ANSWER = 'HTTP/1.1 200 OK\r\nContent-Length: 1\r\nContent-Length: 2\r\n\r\n'

/**
 * Writes straight to the socket, past Hono. The two Content-Length values contradict each other,
 * so the client meets a broken answer and not an empty close. RESPONSE_ALREADY_SENT keeps the Node
 * adapter from writing a second answer.
 */
function dropConnection(c: RequestContext): Response {
  c.env.incoming.socket.end(BROKEN_ANSWER)
  return RESPONSE_ALREADY_SENT
}

function cannedAnswer({ status = 200, body }: Fault): Response {
  const type = body === undefined ? 'text/html' : 'application/json'
  return new Response(body ?? `<html><body><h1>${status}</h1></body></html>`, {
    status,
    headers: { 'content-type': type },
  })
}

/**
 * Gives undefined for all but a POST to /api-1 that holds a batch. Malformed JSON counts as no
 * batch.
 */
async function readBatch(c: RequestContext) {
  if (c.req.method !== 'POST' || c.req.path !== '/api-1') return undefined
  const body: unknown = await c.req.json().catch(() => undefined)
  return isBatch(body) ? body : undefined
}

/** Records a request, gives it its session, answers it if it is a batch, and lets the faults act on it. */
async function handleRequest(world: World, c: RequestContext, next: Next): Promise<Response> {
  const origin = c.env.originName
  const headers = c.req.header()
  const session = openSession(world, origin, headers.cookie)
  // The development server passes requests on under its own port, so only the host name is the client's.
  const url = new URL(world.origins[origin])
  url.hostname = new URL(c.req.url).hostname
  const call = { ...world, session, headers, origin: url.origin }
  c.set('call', call)

  const batch = await readBatch(c)
  const operations = (batch ?? []).map((entry) => ({
    id: entry.id,
    name: entry.operationName ?? '',
    input: entry.variables?.options,
  }))
  const { method, path } = c.req
  const request: RecordedRequest = { origin, method, path, query: c.req.query(), headers, operations }
  remember(useJournal(world).requests, request)

  // A batch with an unknown hash comes again in full, and only then can it be carried out.
  const isReadable = !!batch?.every((entry) => findDocument(call, entry) !== undefined)
  // The filter runs before a turn is used up. With {status: 502, times: 1, isHandled: true}, a
  // batch with an unknown hash passes and times stays 1; the full repeat gets the 502 and times
  // becomes 0. Without a batch isReadable is false, so isHandled faults skip such requests.
  const faults = takeFaults(world, request, ({ isHandled }) => !isHandled || isReadable)
  if (faults.some(({ drop }) => drop === 'before')) return dropConnection(c)
  // `!==` binds tighter than `??`: a status counts, and without one any given body does. The first
  // such fault wins.
  const canned = faults.find(({ status, body }) => status ?? body !== undefined)
  const error = faults.find((fault) => fault.error)?.error
  if (batch && canned?.isHandled) await answerBatch(call, batch, faults)
  if (canned) c.res = cannedAnswer(canned)
  else if (batch) c.res = c.json(await answerBatch(call, batch, faults))
  else if (error) c.res = c.json({ message: error.errorCode, ...error })
  else await next()

  const rewrites = faults.flatMap(({ rewrite }) => rewrite ?? [])
  // Rewrites chain in the order of the faults, each getting what the one before returned. Canned
  // JSON passes through here too, while failed and non-JSON answers stay as they are.
  if (rewrites.length > 0 && c.res.ok && c.res.headers.get('content-type')?.includes('json')) {
    c.res = c.json(rewrites.reduce((answer, rewrite) => rewrite(answer, request), await c.res.json()))
  }

  // Only a change opens a session: the first queries travel side by side, and each would bring a cookie of its own.
  const isChange = batch
    ? batch.some((entry) => /\bmutations\b/.test(findDocument(call, entry) ?? ''))
    : method !== 'GET'
  // An invitation is remembered until the guest registers.
  const isInvited = !!c.req.header('x_reftag')
  // openSession keeps only sessions whose id came in a cookie. A new one is kept here, after the
  // handler, so what the handler wrote to it stays.
  if ((isChange || isInvited) && !getCookie(c, SESSION_COOKIE)) {
    keepSession(world, origin, session)
    setCookie(c, SESSION_COOKIE, session.id, { sameSite: 'Lax', maxAge: 30 * 24 * 3600 })
  }
  c.header('cache-control', c.res.headers.get('cache-control') ?? 'no-cache')

  // The request has had its effects by now, so a held answer delays only what the client learns.
  await keepBack(world, faults)
  return faults.some(({ drop }) => drop === 'after') ? dropConnection(c) : c.res
}

export function createApp(options: AppOptions): Routes {
  const { subjects, currentWorld, controls, distDir, pagesDir } = options
  const app: Routes = new Hono()
  if (options.isCompressing) app.use(compress())
  app.use(cors({ origin: (origin) => (isLoopback(origin) ? origin : null), credentials: true, maxAge: 600 }))

  // Any page in the developer's browser can post here, or point a name of its own at the loopback.
  app.use('/__control/*', async (c, next) => {
    const { host = '', origin = `http://${host}` } = c.req.header()
    if (!isLoopback(`http://${host}`) || !isLoopback(origin))
      return c.json({ message: 'The controls obey this machine only' }, 403)
    await next()
  })
  app.get('/__control/', (c) => c.json([...controls.keys()]))
  app.post('/__control/:name', async (c) => {
    const control = controls.get(c.req.param('name'))
    if (!control) return c.json({ message: 'No such control' }, 404)
    // An array is spread into arguments and other JSON becomes the single one: 5 and [5] both pass
    // 5, [5, 6] passes two, and [[5, 6]] passes one array. An empty body passes none.
    const args = [JSON.parse((await c.req.text()) || '[]')].flat()
    return c.json({ result: await control(...(args as never[])) })
  })

  // The world is looked up for each request, so a replaced one serves the next. The control routes
  // above answer without next(), so they are neither journalled nor hit by faults.
  app.use(async (c, next) => {
    c.res = await handleRequest(currentWorld(), c, next)
  })
  for (const subject of subjects) subject.routes?.(app)
  if (pagesDir)
    app.get('/__pages/*', serveStatic({ root: pagesDir, rewriteRequestPath: (path) => path.slice('/__pages'.length) }))
  if (distDir) {
    // Registered last because it matches every GET path; a missing file falls through to notFound.
    app.get(
      '*',
      serveStatic({
        root: distDir,
        onFound(_path, c) {
          if (isNamedByContent(c.req.path)) c.header('cache-control', KEEP_FOR_EVER)
        },
      }),
    )
  }

  app.notFound((c) => {
    if (isApiPath(c.req.path)) reportProblem(currentWorld(), `Unknown request ${c.req.method} ${c.req.path}`)
    if (c.req.header('accept')?.includes('text/html')) {
      const wayBack = html`<p>There is nothing at this address. <a href="/">Go to Mirk</a></p>`
      return c.html(outsidePage('Page not found', wayBack, ''), 404)
    }
    return c.json({ errorCode: 'NOT_FOUND', message: 'Not found', code: 404 }, 404)
  })
  // An OperationError becomes a 400 and leaves no entry among the problems. Its extensions are
  // spread first, so they cannot replace errorCode or message.
  app.onError((error, c) => {
    if (error instanceof OperationError)
      return c.json({ ...error.extensions, errorCode: error.errorCode, message: error.message }, 400)
    reportProblem(currentWorld(), `${c.req.path} failed: ${error.stack}`)
    return c.json({ errorCode: 'TECHNICAL_ERROR', message: error.message, code: 500 }, 500)
  })
  return app
}
