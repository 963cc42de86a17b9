import type { App } from 'vue'
import type { BaseClient } from '@/api/http/BaseClient'
import type { HeaderRecord } from '@/api/http/headers'
import { isPwaActivated } from '@/kernel/device/embedding'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import type { ApplicationGraphqlClient } from './ApplicationGraphqlClient'
import type { ApplicationRestClient } from './ApplicationRestClient'

interface ApiClients {
  graphqlClient?: ApplicationGraphqlClient
  restClient?: ApplicationRestClient
}

const apiClients = defineScoped('api-clients/clients', (): ApiClients => ({}))

function useApiClients(app?: App): ApiClients {
  return app ? app.runWithContext(() => useScoped(apiClients)) : useScoped(apiClients)
}

function markInstalledWebApp<Client extends BaseClient>(client: Client): Client {
  if (isPwaActivated()) client.setHeaders({ 'X-APP-PLATFORM': 'pwa' })
  return client
}

/** The application's batched query client. The first call with a factory makes it; until then there is none. */
export function useGraphqlClient(factory: () => ApplicationGraphqlClient, app?: App): ApplicationGraphqlClient
export function useGraphqlClient(factory?: undefined, app?: App): ApplicationGraphqlClient | undefined
export function useGraphqlClient(factory?: () => ApplicationGraphqlClient, app?: App) {
  const clients = useApiClients(app)
  if (factory) clients.graphqlClient ??= markInstalledWebApp(factory())
  return clients.graphqlClient
}

/** The application's REST client. The first call with a factory makes it; until then there is none. */
export function useRestClient(factory: () => ApplicationRestClient, app?: App): ApplicationRestClient
export function useRestClient(factory?: undefined, app?: App): ApplicationRestClient | undefined
export function useRestClient(factory?: () => ApplicationRestClient, app?: App) {
  const clients = useApiClients(app)
  if (factory) clients.restClient ??= markInstalledWebApp(factory())
  return clients.restClient
}

/** For code that runs after start-up, where a missing client is a defect. */
export function requireRestClient(): ApplicationRestClient {
  const client = useRestClient()
  if (!client) throw new Error('Unexpected state')
  return client
}

/** Adds run-time headers, such as the language and the theme, to both clients. */
export function setApiClientsCustomHeaders(headers: HeaderRecord): void {
  const { graphqlClient, restClient } = useApiClients()
  graphqlClient?.setCustomHeaders(headers)
  restClient?.setCustomHeaders(headers)
}
