/*
 * Turns lists of experiments into flat texts and writes them to the customer data store. Two
 * sources feed it: a request, made when the site config switches the tests on and again by
 * polling, and a socket message. Both use the same conversion, and a shared guard decides whether
 * a request's answer may still be written.
 */
import { onScopeDispose, watch } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import type { RequestOptions } from '@/api/graphql/requestOptions'
import { type Experiment, getAssignment } from '@/api/operations/system/abTest'
import { createLatestGuard } from '@/kernel/load/createLatestGuard'
import { logger } from '@/kernel/logging/logger'
import type { AbTestExperimentData } from '@/stores/analytics/useAnalyticsCommonDataStore'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useWebSockets } from '@/stores/subscriptions/useWebSockets'

const POLLING_PERIOD_MS = 5000
/** The reports that are built on the data layer filter by this text. */
const MISSING = 'undefined'

/**
 * The four texts line up by position: [{ id: '1', split: { name: 'A' } }, { id: '2' }] gives '1 |
 * 2' and 'A | undefined'. A null, missing or empty list gives the placeholder in all four, which
 * overwrites what an earlier list left.
 */
export function toAbTestExperimentData(experiments?: readonly Experiment[] | null): AbTestExperimentData {
  const list = (read: (experiment: Experiment) => string | null | undefined) =>
    experiments?.length ? experiments.map((experiment) => read(experiment) ?? MISSING).join(' | ') : MISSING

  return {
    experiment_id: list(({ id }) => id),
    experiment_split: list(({ split }) => split?.name),
    experiment_name: list(({ name }) => name),
    experiment_status: list(({ status }) => status),
  }
}

/** Keeps the visitor's experiments in the context of every analytics event. */
export function useAbTestExperiments() {
  const siteConfig = useSiteConfigStore()
  const { setUserAbTestExperimentData } = useCustomerDataStore()
  const latest = createLatestGuard()

  async function getUserAbTestAssignment(options: RequestOptions | boolean = {}): Promise<void> {
    // Taken before the request, so that a later call or a socket message makes this answer stale.
    const isLatest = latest.start()
    try {
      const requestOptions = typeof options === 'boolean' ? { silent: options } : options
      const { experiments } = await getAssignment(useGraphqlClient(), { options: {} }, requestOptions)
      if (isLatest()) setUserAbTestExperimentData(toAbTestExperimentData(experiments))
    } catch (error) {
      // The error ends here, so callers need no catch, and the stored data stays as it was.
      logger.warn('getUserAbTest Error:', error)
    }
  }

  /** Follows a customer's changes for as long as the calling component lives. */
  function onExperimentsDataUpdated(): void {
    const { unsubscribe } = useWebSockets().subscribeAuthorized({
      method: 'onExperimentStateChanged',
      isEnabled: true,
      polling: { timeout: POLLING_PERIOD_MS, callback: () => getUserAbTestAssignment(true), callOnLogin: true },
      onMessage({ onExperimentStateChanged: change }) {
        // A message without a list is passed over, while an empty list goes on and resets the
        // data.
        if (!change?.experiments) return
        // An answer that is still on its way knows less.
        latest.cancel()
        setUserAbTestExperimentData(toAbTestExperimentData(change.experiments))
      },
    })
    // The flag keeps Vue from warning when no scope is active, in which case nothing unsubscribes
    // by itself.
    onScopeDispose(unsubscribe, true)
  }

  // Switching the tests off sends no request and leaves the stored data in place.
  watch(
    () => siteConfig.abTestEnabled,
    (isEnabled) => isEnabled && getUserAbTestAssignment(),
    { immediate: true },
  )

  return { onExperimentsDataUpdated, getUserAbTestAssignment }
}
