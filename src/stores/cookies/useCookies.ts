/*
 * Reads and changes cookies through GraphQL operations, not through document.cookie. Nothing is
 * kept between calls, so looking up one name fetches the whole list again.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { clearCookies, getCookie, setCoookie, type ServerCookie } from '@/api/operations/system/cookies'

const SILENT = { silent: true }

async function getAll() {
  const { cookies } = await getCookie(useGraphqlClient(), { options: {} }, SILENT)
  return cookies
}

async function get(name: string): Promise<string | undefined> {
  return (await getAll()).find((cookie) => cookie.name === name)?.value
}

async function set(cookie: ServerCookie): Promise<void> {
  // httpOnly comes after the spread, so it wins over whatever value the caller's cookie carries.
  await setCoookie(useGraphqlClient(), { options: { cookie: { ...cookie, httpOnly: true } } }, SILENT)
}

async function clear(): Promise<void> {
  await clearCookies(useGraphqlClient(), { options: {} }, SILENT)
}

/** The cookies that the server keeps for the visitor. A failure rejects, and shows no dialog. */
export function useCookies() {
  return { get, getAll, set, clear }
}
