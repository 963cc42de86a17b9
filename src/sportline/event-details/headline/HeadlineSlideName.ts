/** The top bar measures the headline by it. */
export const HEADLINE_ELEMENT_ID = 'eventHeaderChangeBlock'

export enum HeadlineSlideName {
  Info = 'info',
  LiveStream = 'live-stream',
  LiveWidget = 'live-widget',
}

export interface HeadlineSlide {
  id: HeadlineSlideName
}

/** The chosen slide while it is on offer, else the information. */
export function resolveActiveSlideId(slides: readonly HeadlineSlide[], chosen?: HeadlineSlideName | null) {
  return slides.find(({ id }) => id === chosen)?.id ?? HeadlineSlideName.Info
}
