import type { ProgressBar, WidgetType } from '@/api/enums/sportline'
import type { SportSegment } from './catalog'

export interface SportRepresentationSetting {
  useFullProgress: boolean
  /** The match tracker of a virtual sport whose events name none. */
  defaultWidgetType?: WidgetType
  progressBarType?: ProgressBar
}

/** By sport family. */
export type SportSegmentMapping = Readonly<Partial<Record<string, SportSegment>>>

/** Url names by sport id. */
export type SportFamilyMapping = Readonly<Record<string, string>>

/** By sport family or sport id. */
export type SportRepresentationSettings = Readonly<Record<string, SportRepresentationSetting>>

/** The settings that shape the model. Caches compare this record by identity, so make a new one only when it differs. */
export interface BuildSportOptions {
  sportSegmentMapping: SportSegmentMapping | null
  sportFamilyMapping: SportFamilyMapping | null
  sportRepresentationSettings: SportRepresentationSettings | null
  canUseZeroMargin: boolean
}

export type ParseSportlineSettings = Partial<BuildSportOptions>
