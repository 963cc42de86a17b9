import { computed, ref, type Ref } from 'vue'
import type { SavedCard } from '@/api/types/finance/payments'
import { setterOf } from '@/kernel/values/setterOf'
import { isPaymentsCardTypes, NEW_CARD_TOKEN } from './cardBrands'
import { CARD_HOLDER_PATTERN } from './cardChecks'

/** What the checks of a payment form need to know of its card fields. */
export function usePaymentCard(creditCards: Readonly<Ref<readonly SavedCard[]>>) {
  const cardHolder = ref('')
  /** The token of the chosen saved card, the mark of a new card, or a number as it is typed. */
  const creditCardToken = ref('')
  const cardExpirationDate = ref('')

  const creditCardType = computed(() => {
    const chosen = creditCardToken.value
    if (!chosen || chosen === NEW_CARD_TOKEN) return null
    const type = creditCards.value.find(({ token }) => token === chosen)?.type
    return isPaymentsCardTypes(type) ? type : null
  })

  function clearCardFields() {
    cardHolder.value = creditCardToken.value = cardExpirationDate.value = ''
  }

  return {
    cardHolder,
    creditCardToken,
    cardExpirationDate,
    creditCardType,
    isInvalidCardHolder: computed(() => !!cardHolder.value && !CARD_HOLDER_PATTERN.test(cardHolder.value)),
    setCardHolder: setterOf(cardHolder),
    setCardExpirationDate: setterOf(cardExpirationDate),
    clearCardFields,
  }
}
