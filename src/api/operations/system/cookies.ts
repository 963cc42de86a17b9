import { defineMutation, defineQuery, type EmptyInput } from '@/api/documents/defineOperation'

export interface ServerCookie {
  name: string
  value: string
  version?: number | null
  /** Seconds. */
  maxAge?: number | null
  path?: string | null
  secure?: boolean | null
  httpOnly?: boolean | null
}

/** The visitor's cookies as the server sees them. */
export const getCookie = defineQuery<EmptyInput, { cookies: Pick<ServerCookie, 'name' | 'value'>[] }>({
  name: 'getCookie',
  path: 'cookies.getCookies',
  input: 'InitInput!',
  select: 'cookies { name value }',
})

/** Has the server set a cookie. The three o's are part of the name that travels. */
export const setCoookie = defineMutation<{ cookie: ServerCookie }, { cookies: ServerCookie[] }>({
  name: 'setCoookie',
  path: 'cookies.setCookie',
  input: 'SetCookieRequest!',
  select: 'cookies { name value version maxAge path secure httpOnly }',
  sendOnce: false,
})

/** Has the server clear its cookies. */
export const clearCookies = defineMutation<EmptyInput, { result: string }>({
  name: 'clearCookies',
  path: 'cookies.clearCookies',
  input: 'ClearCookieRequest!',
  select: 'result',
  sendOnce: false,
})

/** Records that the downtime notice has been shown. */
export const setDowntimeShown = defineMutation<unknown, unknown>({
  name: 'setDowntimeShown',
  path: 'cookies.setDowntimeShown',
  input: 'SetDowntimeShownRequest!',
  select: 'result',
  sendOnce: false,
})
