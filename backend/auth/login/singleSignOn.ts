/*
 * Remembers passwords for each device and issues login tickets. The cookie check comes first,
 * since it registers the device that the other routes look up by cookie. A login there stores a
 * ticket in the customer's login secrets, and `doLoginCas` then compares and removes it; the
 * session is opened by that operation, not by these routes.
 */
import { randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { getCookie, setCookie } from 'hono/cookie'
import { findCustomer } from '@backend/accounts/customers'
import type { RouteEnv, Routes } from '@backend/core/defineSubject'
import { defineState } from '@backend/core/world'
import { useLoginSecrets, wrongLogin } from './login'

export const SSO_PATH = '/sso/'
const DEVICE_COOKIE = 'SSO_DEVICE'

export const useSingleSignOn = defineState(() => ({
  isEnabled: false,
  /** For each device, its saved passwords by login. */
  devices: new Map<string, Map<string, string>>(),
}))

/** Nothing for a device that has not been through the cookie check. */
function findSavedPasswords(c: Context<RouteEnv>) {
  return useSingleSignOn(c.var.call).devices.get(getCookie(c, DEVICE_COOKIE) ?? '')
}

/**
 * `cookiesOk` tells an unregistered device from a registered one that has saved nothing, as both
 * give an empty list of names.
 */
function describeDevice(c: Context<RouteEnv>) {
  const saved = findSavedPasswords(c)
  return c.json({ cookiesOk: saved !== undefined, usernames: [...(saved?.keys() ?? [])] })
}

const readForm = async (c: Context<RouteEnv>) => new URLSearchParams(await c.req.text())

export function addSingleSignOnRoutes(app: Routes): void {
  const base = `${SSO_PATH}rest/auth`

  app.get(`${base}/cookie-check`, (c) => {
    // A known device keeps its cookie and saved passwords. One whose cookie matches no entry gets
    // a new id.
    if (!findSavedPasswords(c)) {
      const device = randomUUID()
      useSingleSignOn(c.var.call).devices.set(device, new Map())
      setCookie(c, DEVICE_COOKIE, device, { httpOnly: true, sameSite: 'Lax' })
    }
    return c.text('OK')
  })

  app.get(`${base}/saved-passwords/`, describeDevice)

  app.post(`${base}/saved-passwords/delete`, async (c) => {
    // An unknown device or name changes nothing, and the reply lists what is left either way.
    findSavedPasswords(c)?.delete((await readForm(c)).get('username') ?? '')
    return describeDevice(c)
  })

  app.post(`${base}/login/`, async (c) => {
    const form = await readForm(c)
    const username = form.get('username') ?? ''
    const saved = findSavedPasswords(c)
    // A name that was never saved gives undefined here, which fails the comparison below like a
    // wrong password.
    const password = form.get('saved-password') === 'true' ? saved?.get(username) : form.get('password')
    const customer = findCustomer(c.var.call, username)
    if (!customer || customer.password !== password) throw wrongLogin(username)

    // Saved under the name as typed, so the same customer can appear twice, by e-mail and by
    // phone. An unregistered device saves nothing but still gets its ticket.
    saved?.set(username, customer.password)
    const ticket = randomUUID()
    // Replaces an earlier ticket, so only the latest one works.
    useLoginSecrets(customer).ssoLoginTicket = ticket
    return c.json({ username, ticket })
  })
}
