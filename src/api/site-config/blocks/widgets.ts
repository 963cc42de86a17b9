import { flag, number, text } from '@/api/site-config/shape'

/** Outside widgets. */
export const widgetsShape = {
  /** Base address of the framed widget pages. */
  widgetIframeUrl: text,
  sportradarLiveMatchTrackerEnabled: flag,
  isSportradarLiveScoreEnabled: flag,
  isSportradarStatisticsEnabled: flag,
  slotsenseWidget: {
    isEnabled: flag,
    scriptUrl: text,
    widgetStyle: text,
    widgetHideStyle: text,
    restrictedRoutes: [text],
    isEnabledV2: flag,
    widgetV2Id: text,
    scriptV2Url: text,
    isChatmodeEnabled: flag,
  },
  smarticoWidget: {
    isEnabled: flag,
    script: text,
    /** Seconds. */
    loadingTimeout: number,
    iframeId: text,
  },
}
