import type { ActivityEventBuffers } from '@/analytics/activity/collectActivityEvents'
import { scheduleActivityReporterHandover } from '@/analytics/activity/handover'
import { startAttribution } from '@/analytics/attribution/startAttribution'

/** The last steps of the start, which load after the first content. */
export default function startLaterServices(activityEvents: ActivityEventBuffers | undefined): void {
  void startAttribution()
  scheduleActivityReporterHandover(activityEvents)
}
