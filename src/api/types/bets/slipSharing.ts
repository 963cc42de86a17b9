import type { UiAccountType } from '@/api/enums/payments'
import type { Sparse } from '@/api/types/common'
import type { SharedSlip, SlipEntryInput } from './slip'

interface ShareSource {
  /** The web origin for the link. */
  domain: string
  /** Where in the app the sharing was started. */
  eventSource: string
}

export interface SaveBetSlipInput extends ShareSource {
  slipType: string
  slipEntries: readonly SlipEntryInput[]
  comboDaySettingId?: number | null
}

export interface SavePlacedBetInput extends ShareSource {
  betId: number
  accountType: UiAccountType
  /** The picture shows the stake. */
  showAmount: boolean
}

/** A settled bet has a picture but no code. */
export type SavedBetSlip = Sparse<{
  bookingCode: string
  sharedLink: string
  /** PNG data in base64. */
  imgSrc: string
}>

export interface BookedSlip extends SharedSlip {
  /** The daily combo that the slip was built from. */
  comboDaySettingId?: number | null
}
