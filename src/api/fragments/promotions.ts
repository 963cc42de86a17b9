/*
 * Selects a promotion's action button: its state, texts, link and key-value settings.
 */
import type { Fragment } from '@/api/documents/buildDocument'

export const promotionActionButtonFields: Fragment = {
  name: 'PromotionActionButtonFields',
  on: 'PromotionActionButton',
  select: 'buttonType currencyCode state title value customLink hintMessage settings { key value }',
}
