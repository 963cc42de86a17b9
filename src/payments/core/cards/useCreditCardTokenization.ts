/*
 * Prepares a payment for sending by replacing a newly typed card number with a token. doTokenize
 * looks for such a number among the form params, asks the tokenization API for its token and keeps
 * the resulting payload, which tokenizePayload exposes. Call doTokenize first, read
 * tokenizePayload next, and call resetToken once the submit is over. When doTokenize rejects, the
 * kept payload stays as it was before the call.
 */
import { computed, shallowRef } from 'vue'
import { GqlApiSessionExpiredError } from '@/api/errors/subRequestErrors'
import type { FormParam } from '@/api/types/forms'
import type { SavedCard } from '@/api/types/finance/payments'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { isString } from '@/kernel/guards/guards'
import { InvalidCreditCardTokenizeCode, PaymentsCardField } from '@/payments/core/paymentsEnums'
import type { PaymentPayload } from '@/payments/core/submit/submitRequest'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePaymentsConfig } from '@/stores/site-config/usePaymentsConfig'
import { NEW_CARD_TOKEN } from './cardBrands'
import { getCreditCardTokenizationApi } from './tokenizationApi'

type SavedCards = readonly SavedCard[] | null | undefined

/**
 * The state before the first exchange and after a reset. Its empty ids mark it as nothing to send.
 */
const NO_PAYLOAD: PaymentPayload = { ts: 0, paymentSystemId: '', schemaId: '', formParams: [] }

export function isTokenizedCardField({ key }: Pick<FormParam, 'key'>): boolean {
  return key === PaymentsCardField.CARD || key === PaymentsCardField.CARD_NUMBER
}

/** Only a new number is exchanged: a saved card already travels as its token. */
export function isValidCreditCardForTokenize({ pan, bankcards }: { pan?: string; bankcards?: SavedCards }): boolean {
  // The typed value is compared with both the token and the pan of each saved card, as either may
  // stand in the field. With no list of saved cards, any non-empty value but the new-card mark
  // counts as new.
  return !!pan && pan !== NEW_CARD_TOKEN && !bankcards?.some((card) => card.token === pan || card.pan === pan)
}

/** Exchanges a new card's number for a token, for the time of one submit. */
export function useCreditCardTokenization() {
  const { $t } = useI18n()
  const { isCcTokensEnabled } = usePaymentsConfig()
  const unlessLoggedOut = useUnlessLoggedOut()
  const prepared = shallowRef(NO_PAYLOAD)

  async function tokenize(pan: string): Promise<string | undefined> {
    try {
      return (await unlessLoggedOut(getCreditCardTokenizationApi().tokenize({ pan })))?.token
    } catch (failure) {
      const error = toAbstractError(failure)
      // The same error goes on with a translated message, so callers can still tell it by its
      // code.
      if (error.code.equals(InvalidCreditCardTokenizeCode.TOKENIZE_ERROR_INVALID_PAN)) {
        error.message = $t('TOVU_TOKENIZE_ERROR_INVALID_PAN')
      } else if (error.code.equals('SESSION')) {
        // The app forgets the session and offers the login, as when a payment itself is refused for that.
        const expired = new GqlApiSessionExpiredError({ extensions: { errorCode: 'SESSION' } })
        reportQuietly(expired)
        throw expired
      }
      throw error
    }
  }

  /** Afterwards `tokenizePayload` is what may be sent. */
  async function doTokenize(payload: PaymentPayload, bankcards: SavedCards): Promise<void> {
    const holdsNewNumber = (param: FormParam) =>
      isTokenizedCardField(param) &&
      isString(param.value) &&
      isValidCreditCardForTokenize({ pan: param.value, bankcards })

    // With tokens switched off, or no new number in the form, the payload is kept unchanged.
    const pan = isCcTokensEnabled.value ? payload.formParams.find(holdsNewNumber)?.value : undefined
    if (!isString(pan)) {
      prepared.value = payload
      return
    }
    const token = await tokenize(pan)
    // No token came back, as can happen when a logout overtakes the request. The kept payload is
    // left alone.
    if (token === undefined) return
    // The params are copied, so the caller's own payload still holds the number as typed.
    const formParams = payload.formParams.map((param) => (holdsNewNumber(param) ? { ...param, value: token } : param))
    prepared.value = { ...payload, formParams }
  }

  return {
    tokenizePayload: computed(() => prepared.value),
    doTokenize,
    /** Forgets the token, and the card's other fields with it. */
    resetToken: () => void (prepared.value = NO_PAYLOAD),
  }
}
