import { isString } from '@/kernel/guards/guards'
import { hashString } from '@/kernel/values/hashString'
import { getPlugin } from '@/platform/shellPlugins'

/** Enough to tell one session from the next, and too little to lead back to its id. */
const MARK_LENGTH = 8

/** Nothing while the shell's HTTP client has no session there. */
export function readMark(origin: string): string | undefined {
  try {
    const id = /(?:^|;\s*)JSESSIONID=([^;]+)/.exec(getPlugin('http').getCookieString(origin))?.[1]
    return id && hashString(id).slice(0, MARK_LENGTH)
  } catch {
    return undefined
  }
}

/** Names the session that the phone now has on an origin, without its id. */
export const markSession = (origin: string) => `${readMark(origin) ?? ''} ${origin}`

function readMarked(mark: unknown) {
  const [, session, origin] = (isString(mark) && /^(\w*) (.+)$/.exec(mark)) || []
  return { session, origin }
}

export const getMarkedOrigin = (mark: unknown) => readMarked(mark).origin

/** Another session has taken the place of the marked one: whoever opened it, the app has not seen them yet. */
export function isSessionReplaced(mark: unknown): boolean {
  const { session, origin } = readMarked(mark)
  const now = session && origin && readMark(origin)
  return !!now && now !== session
}
