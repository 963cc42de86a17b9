/*
 * Records what the client reports about its visitors and serves the experiments and head texts
 * that controls have set. Operations read the state that `useAnalytics` keeps for a world, the
 * collect route adds to it, and controls fill it or hand out its contents. The routes and controls
 * of the outside services are merged in here, so both sets belong to one subject.
 */
import type { CollectorRecord } from '@/analytics/touchpoints/WebAnalyticsService'
import type { AssignmentResult, Experiment } from '@/api/operations/system/abTest'
import type { SpintaxMetaDataInput, SpintaxMetaDataResult } from '@/api/operations/support/cms'
import { customerNamed } from '@backend/accounts/customers'
import { defineSubject } from '@backend/core/defineSubject'
import { remember } from '@backend/core/journal'
import { publish, useSockets } from '@backend/core/sockets'
import { defineState } from '@backend/core/world'
import { useSiteConfigPatches } from '@backend/system/siteConfigPatch'
import { addOutsideServiceRoutes, outsideServiceControls } from './outsideServices'
import { routeMeta } from './routeMeta'

const useAnalytics = defineState(() => ({
  touchpoints: [] as CollectorRecord[],
  experiments: [] as Experiment[],
  /** By route name. */
  spintax: new Map<string, unknown>(),
}))

export const analytics = defineSubject({
  name: 'analytics',

  operations: {
    getAssignment: (_, call): AssignmentResult => ({ experiments: useAnalytics(call).experiments }),
    // A route without stored metadata still answers OK, with `metadata` null.
    getSpintaxMetaData: ({ routeName }: SpintaxMetaDataInput, call): SpintaxMetaDataResult => ({
      result: 'OK',
      metadata: useAnalytics(call).spintax.get(routeName) ?? null,
    }),
  },

  routes(app) {
    app.post('/api-2/wa/collect', async (c) => {
      remember(useAnalytics(c.var.call).touchpoints, await c.req.json())
      return c.json({})
    })
    addOutsideServiceRoutes(app)
  },

  controls: {
    ...outsideServiceControls,
    // Hands out a copy, so that a caller who sorts or empties the result leaves the recorded list
    // alone.
    touchpoints: (world) => [...useAnalytics(world).touchpoints],
    activityFrames: (world) => useSockets(world).received.filter(({ type }) => type.endsWith('_activity')),
    /** Puts every visitor into these experiments, and tells the customer's sockets. */
    setExperiments(world, experiments: Experiment[], username?: string) {
      // Replaces the whole list instead of adding to it. It is stored before the publish, so a
      // client that answers the message by calling `getAssignment` already gets the new
      // experiments.
      useAnalytics(world).experiments = experiments
      publish(world, customerNamed(world, username), 'onExperimentStateChanged', { experiments })
    },
    /** Also switches the generated head texts on. */
    setSpintaxMetaData(world, routeName: string, metadata: unknown) {
      // A second call for the same route name overwrites the first.
      useAnalytics(world).spintax.set(routeName, metadata)
      useSiteConfigPatches(world).push({ settings: { isMetaBetCmsSpintaxEnabled: true } })
    },
  },

  siteConfig: {
    analytics: { touchpointVisitEnabled: true, isActivityReporterEnabled: true },
  },
  routeConfigs: routeMeta,
})
