/*
 * Takes a card deposit through two submissions of one form. The first has no card step yet and is
 * answered with a second form, for a new card or for the CVC of a known one; the second is checked
 * and charged. Nothing is kept in between: amount, bonus and card travel as hidden fields.
 */
import type { SubmitDepositResult } from '@/api/types/finance/payments'
import { NEW_CARD_TOKEN } from '@/payments/core/cards/cardBrands'
import { PaymentsFormStep } from '@/payments/core/paymentsEnums'
import { OperationError } from '@backend/core/OperationError'
import type { Call } from '@backend/core/sessions'
import { type Card, requireCard, saveCard } from './cards'
import { creditDeposit, declineDeposit, type DepositOrder } from './creditDeposit'
import { checkFields, describeForm, fields, type FormValues, hiddenFields } from './paymentForms'
import { openOrder } from './providerOrders'
import { TEST_CARD_HINTS } from './testCards'

const NEW_CARD_FIELDS = [
  { ...fields.cardNumber, hintMessage: TEST_CARD_HINTS.deposit },
  fields.cardHolder,
  fields.expiration,
  fields.cvc,
]
const DECLINED = 'Your bank declined this payment.'

function askForCard(call: Call, { amount, cust_bcodes, card: chosen }: FormValues): SubmitDepositResult {
  const card = chosen || NEW_CARD_TOKEN
  // doSubmitDeposit reads the amount and the bonus afresh on each submission, so the next form has
  // to bring them back.
  const earlier = hiddenFields({ amount, cust_bcodes, card })
  if (card === NEW_CARD_TOKEN) return describeForm([...NEW_CARD_FIELDS, ...earlier], PaymentsFormStep.NEW_CARD)

  const { pan } = requireCard(call, card)
  // For display only: its own id keeps the masked number out of cardnumber, and isOptional keeps
  // it out of the required fields.
  const shown = { ...fields.cardNumber, id: 'cardnumber_show', defaultValue: pan, disabled: true, isOptional: true }
  return describeForm([shown, fields.cvc, ...earlier], PaymentsFormStep.CVC)
}

function readNewCard(call: Call, values: FormValues): Card {
  checkFields(NEW_CARD_FIELDS, values)
  const [month = 0, year = 0] = (values.expiration ?? '').split('/').map(Number)
  // The month counts from 1 but Date.UTC counts from 0, so this is the start of the month after:
  // 12/29 gives 1 January 2030, and the card works through December.
  if (month < 1 || month > 12 || Date.UTC(2000 + year, month) <= call.now()) {
    throw new OperationError('PAYMENT_ERROR_DATE_EXPIRED', 'This card has expired')
  }
  return requireCard(call, values.cardnumber)
}

function charge(call: Call, order: DepositOrder, card: Card): SubmitDepositResult {
  if (card.behaviour === 'withBankPage')
    return { redirectUrl: openOrder(call, order, card).pageUrl, tovuOpenIn: 'iframe' }
  if (card.behaviour === 'declined') {
    declineDeposit(call, order, DECLINED)
    throw new OperationError('CARD_DECLINED', DECLINED)
  }
  // Reached by a paid card alone; the other two behaviours have left by now, without saving the
  // card here.
  saveCard(order.customer, card)
  creditDeposit(call, order)
  return { result: 'OK' }
}

export function depositByCard(call: Call, order: DepositOrder, values: FormValues): SubmitDepositResult {
  if (values.step === PaymentsFormStep.NEW_CARD) return charge(call, order, readNewCard(call, values))
  if (values.step !== PaymentsFormStep.CVC) return askForCard(call, values)
  checkFields([fields.cvc], values)
  return charge(call, order, requireCard(call, values.card))
}
