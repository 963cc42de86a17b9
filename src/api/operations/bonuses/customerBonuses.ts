import { defineMutation, defineQuery } from '@/api/documents/defineOperation'
import { egsCustomerBonusFragment, sportCustomerBonusFragment } from '@/api/fragments/bonuses'
import type {
  BonusCodeInput,
  BonusCodeResult,
  BonusMatrixInput,
  BonusMatrixResult,
  CustomerBonusesInput,
  CustomerBonusesResult,
  RefuseBonusInput,
  RefuseBonusResult,
} from '@/api/types/bonuses/bonuses'

/** The customer's sport and casino bonuses. */
export const getCustomerBonuses = defineQuery<CustomerBonusesInput, CustomerBonusesResult>({
  name: 'getCustomerBonuses',
  path: 'bonuses.getCustomerBonuses',
  input: 'CustomerBonusesRequest!',
  select: `
    sport { ...SportCustomerBonus }
    egs { ...EgsCustomerBonus }
    hideOnBoardingPage
  `,
  fragments: [sportCustomerBonusFragment, egsCustomerBonusFragment],
})

/** The requirement rows of a bonus and what each grants. */
export const getBonusMatrix = defineQuery<BonusMatrixInput, BonusMatrixResult>({
  name: 'getBonusMatrix',
  path: 'bonuses.getBonusMatrix',
  input: 'BonusMatrixRequest!',
  select: `
    data {
      requirementType name requiredValue currentValue valueType satisfied bonusAmount
      freespin { count nominal }
    }
  `,
})

/** Refuses a bonus and answers what the refusal costs. */
export const doRefuseBonus = defineMutation<RefuseBonusInput, RefuseBonusResult>({
  name: 'doRefuseBonus',
  path: 'bonuses.refuseBonus',
  input: 'RefuseBonusRequest!',
  select: 'result refuseType writeOffAmount returnDepositAmount freebetAmount freespinCount currency',
  sendOnce: true,
})

/** Joins the campaign behind a bonus code. */
export const doActivateBonusCode = defineMutation<BonusCodeInput, BonusCodeResult>({
  name: 'doActivateBonusCode',
  path: 'bonuses.joinByBonusCode',
  input: 'JoinByBonusCodeRequest!',
  select: 'result campaign { actionUrl name categoryId }',
  sendOnce: true,
})
