import { useEventsBus } from '@/kernel/bus/useEventsBus'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import type { Fault } from '@backend/core/faults'
import { useRootStore } from '@/stores/root/useRootStore'
import { setUpApp } from '@testing/setUpApp'

type SiteConfigAnswer = Parameters<ReturnType<typeof useSiteConfigStore>['handleSiteConfigSettings']>[0]

/** An application whose line says only what the test tells it to. Paths are those below the REST base. */
export async function setUpScriptedLine(siteConfig: SiteConfigAnswer = {}) {
  const app = await setUpApp()
  const { backend } = app
  const configure = useSiteConfigStore().handleSiteConfigSettings
  configure(siteConfig)
  useRootStore().setCTag('tag-1')
  useEventsBus().initialize()

  /** Of several answers for one path, the earliest that still has turns is given. */
  function answer(path: string, body: unknown, fault?: Fault): void {
    backend.addFault({ path: `/api-2${path}`, body: JSON.stringify(body), ...fault })
  }

  return {
    ...app,
    /** Replaces the whole site configuration. */
    configure,
    answer,
    answerOnce: (path: string, body: unknown, fault?: Fault) => answer(path, body, { times: 1, ...fault }),
    refuse: (path: string, errorCode: string, fault?: Fault) =>
      answer(path, { message: errorCode, errorCode, code: 1 }, { times: 1, ...fault }),
    /** The requests so far whose path begins like this, each as its path and its query. */
    sent: (path = '/') =>
      backend
        .requests()
        .filter((request) => request.path.startsWith(`/api-2${path}`))
        .map((request): Record<string, string> => ({ path: request.path.slice('/api-2'.length), ...request.query })),
  }
}
