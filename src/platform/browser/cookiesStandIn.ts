import type { CookiesPlugin } from '@/platform/plugins/networkPlugins'

// Cookies belong to a host, whatever the port.
const isPageHost = (url: string) => new URL(url).hostname === location.hostname

/** The cookies that a page may see: those of its own host that are not HTTP-only. The browser sends the rest itself. */
export function readPageCookies(url: string): string {
  return isPageHost(url) ? document.cookie : ''
}

export function createCookiesStandIn(): CookiesPlugin {
  return {
    getCookie: async (url) => readPageCookies(url),
    async setCookie(url, name, value) {
      if (!isPageHost(url)) throw new Error('A browser cannot set a cookie of another host')
      document.cookie = `${encodeURIComponent(name)}=${encodeURIComponent(value)}; path=/`
    },
    // A browser keeps its cookies on disk without being asked.
    async flush() {},
  }
}
