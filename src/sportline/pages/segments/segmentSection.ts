import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import type { SportElement } from '@/sportline/data/model/elements'

/** One block of a segment page's list. */
export interface SegmentSection {
  /** Unique among all pages: folded blocks are remembered under it. */
  key: string
  sportElement: SportElement
  /** Makes it the block of a discipline, under this name. */
  regionTitle?: string
  /** Its events have not started. */
  isComing?: boolean
  /** It is titled as coming, not by its sport or discipline. */
  showComingName?: boolean
  /** A tab's own block stays open. */
  isFoldable?: boolean
}

/** The cards of the bet-swipe layout load only where that layout is on. */
export const SegmentCardSection = /* @__PURE__ */ getAsyncComponent(() => import('./SegmentCardSection.vue'))
