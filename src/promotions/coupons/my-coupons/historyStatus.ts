import type { CampaignCouponsStage } from '@/api/types/promotions/coupons'
import { ServerDate } from '@/kernel/time/ServerDate'

export type PromoCouponHistoryCardStatus = 'current' | 'soon' | 'default'

export interface HistoryStage {
  /** The customer's figures for it. */
  stage: CampaignCouponsStage
  /** The stage before it, unless it is the first. */
  previous?: CampaignCouponsStage
  /** It is the final. */
  isLastStage: boolean
}

/** The server's current stage ends with its collection, but the final stays current through its draw. */
export function checkIsLastStageCurrent({ stage, previous, isLastStage }: HistoryStage, now: number): boolean {
  return (
    isLastStage && now >= (previous?.couponGenerationEnd ?? stage.stageStart ?? 0) && now <= (stage.translationEnd ?? 0)
  )
}

export function getHistoryStatus(card: HistoryStage, now = ServerDate.now()): PromoCouponHistoryCardStatus {
  if (card.stage.currentStage || checkIsLastStageCurrent(card, now)) return 'current'
  const activationDate = card.previous ? card.previous.couponGenerationEnd : card.stage.stageStart
  return now < (activationDate ?? 0) ? 'soon' : 'default'
}
