/*
 * Talks to the single-sign-on server, whose address the caller passes with each request. One
 * `send` builds the URL, chooses the method by whether there is a form, and has a guard check the
 * answer's shape. The client is kept under a scoped key, while `getCasApi` wraps it in new
 * functions on each call. Failures are passed on to the caller.
 */
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { getBaseHeaders, type HeaderRecord } from '@/api/http/headers'
import { isBoolean, isString } from '@/kernel/guards/guards'
import { bindIsArrayOf } from '@/kernel/guards/listGuards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

export interface CasUserResponse {
  /** The server's cookies work in this web view. */
  cookiesOk: boolean
  usernames: string[]
}

export interface CasLoginResponse {
  username: string
  ticket: string
}

const isCasUserResponse = bindIsValidInterface<CasUserResponse>({
  cookiesOk: isBoolean,
  usernames: bindIsArrayOf(isString),
})
const isLoginResponse = bindIsValidInterface<CasLoginResponse>({ username: isString, ticket: isString })

/**
 * Only these four of the base headers go along; others, such as the app version, stay behind.
 */
function getCasHeaders(): HeaderRecord {
  const base = getBaseHeaders()
  const names = ['X-APP-PLATFORM', 'X-APP-LAYOUT', 'X-APP-OS', 'X-APP-STORE']
  return Object.fromEntries(names.map((name) => [name, base[name]]))
}

/** Takes whole addresses: the single-sign-on server is not on the API origin, and does not move with it. */
class CasRestApiClient extends ApplicationRestClient {
  protected override readonly className = 'CasRestApiClient'

  constructor() {
    super({ origin: '', baseUrl: '', method: 'GET', headers: getCasHeaders() })
  }
}

const clientKey = defineScoped('cas/api-client', () => new CasRestApiClient())

function createCasApi(client: CasRestApiClient) {
  /** With a form, the request is a POST. */
  function send<Answer>(
    path: string,
    serverUrl: string,
    guard: (answer: unknown) => answer is Answer,
    form?: Record<string, string>,
  ) {
    // Without a form this is undefined and spreads to nothing, so the client's own GET stands.
    const body = form && { method: 'POST', data: new URLSearchParams(form) }
    // The path is resolved as a relative one, so a `serverUrl` with a path must end in a slash:
    // `/sso/` gives `/sso/rest/auth/login/`, but `/sso` gives `/rest/auth/login/`. An empty
    // address throws, so callers check for one first.
    return client.request({ endpoint: new URL(path, serverUrl).href, guard, silent: true, ...body })
  }

  return {
    /** Without a password the server uses the saved one; with one, it saves it. */
    loginCas: (username: string, password: string | undefined, serverUrl: string) =>
      send('rest/auth/login/', serverUrl, isLoginResponse, {
        username,
        ...(password ? { password } : { 'saved-password': 'true' }),
      }),
    getSavedLogins: (serverUrl: string) => send('rest/auth/saved-passwords/', serverUrl, isCasUserResponse),
    checkCookie: (serverUrl: string) => send('rest/auth/cookie-check', serverUrl, isString),
    // Answers in the same shape as the reading of the logins.
    deleteSavedLogins: (username: string, serverUrl: string) =>
      send('rest/auth/saved-passwords/delete', serverUrl, isCasUserResponse, { username }),
  }
}

export function getCasApi() {
  return createCasApi(useScoped(clientKey))
}
