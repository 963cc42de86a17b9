import { InlineChatHideCondition } from '@/api/enums/support'
import type { InlineChat } from '@/api/types/support/support'
import { removeTrailingSlashFromUrl } from '@/kernel/url/urlPaths'

const HIDE_TIMEOUTS = new Map<unknown, number>([
  [InlineChatHideCondition.SECONDS_3, 3000],
  [InlineChatHideCondition.SECONDS_5, 5000],
  [InlineChatHideCondition.SECONDS_10, 10_000],
])

/** 0 keeps the bubble until the customer dismisses it. */
export function getInlineChatHideTimeout(condition: InlineChat['hideCondition']): number {
  return HIDE_TIMEOUTS.get(condition) ?? 0
}

export function getPathFromUrl(url: string): string {
  return removeTrailingSlashFromUrl(url.replace(/[#?].*/s, '')).toLowerCase()
}

/** Apart from "*", the pattern is a regular expression of the operator's. A broken one matches nothing. */
function matches(pattern: string, path: string): boolean {
  if (pattern.includes('#')) return false
  try {
    return new RegExp(`^(?:${getPathFromUrl(pattern).replaceAll('*', '[a-z0-9/]+')})$`).test(path)
  } catch {
    return false
  }
}

export function getInlineChatByPathname(chats: readonly InlineChat[], fullPath: string): InlineChat | undefined {
  const path = getPathFromUrl(fullPath)
  return path ? chats.find(({ urls }) => urls.some((pattern) => matches(pattern, path))) : undefined
}
