import { type PromoActionType, PromotionActionButtonState, PromotionActionButtonType } from '@/api/enums/promotions'
import type { Promotion, PromotionActionButton } from '@/api/types/promotions/promotions'
import type { Customer } from '@backend/accounts/customers'
import type { World } from '@backend/core/world'
import type { Art } from './pictures'

export type Standing = 'out' | 'in' | 'finished'

/** How one kind of promotion is joined, and what it shows. */
export interface Rules {
  standingOf(world: World, customer: Customer): Standing
  /** Absent where a button cannot join. It runs only for a customer who is out. */
  join?(world: World, customer: Customer): void
  /** Acts on a press of any button but the one that joins. */
  press?(world: World, customer: Customer): void
  /** For a customer, while the promotion is not archived and no participation is being processed. */
  buttonOf(world: World, customer: Customer): PromotionActionButton
  /** Further fields of its record; they win over the usual ones. */
  describe?(world: World, customer: Customer | undefined): Promotion
}

/** An entry of the catalogue. */
export interface Promo {
  /** Also the id of its campaign. */
  id: number
  actionUrl: string
  categoryId: string
  type: PromoActionType
  name: string
  summary: string
  /** HTML, like each step. */
  description: string
  steps?: string[]
  art: Art
  /** Its start and its end, in days from the back end's start. One that has ended is archived. */
  days: [start: number, end: number]
  /** Also on the home page. */
  isOffer?: boolean
  /** In no list, and its details are refused. */
  isUnavailable?: boolean
  fields?: Promotion
  /** Without them there is nothing to join. */
  rules?: Rules
}

export const JOIN_BUTTON: PromotionActionButton = {
  buttonType: PromotionActionButtonType.PARTICIPATE,
  title: 'Take part',
}

export function statusButton(
  buttonType: PromotionActionButtonType,
  title: string,
  value?: number,
): PromotionActionButton {
  return { buttonType, title, value, state: PromotionActionButtonState.INFO }
}

export const hintOnly = (hintMessage: string): PromotionActionButton => ({
  buttonType: PromotionActionButtonType.NONE,
  hintMessage,
})
