import { defineMutation, defineQuery, type NoInput } from '@/api/documents/defineOperation'
import type {
  AffiliateBonusCode,
  AffiliatedCustomer,
  AffiliatedCustomersInput,
  AffiliateStatsInput,
  AffiliateStatsResult,
} from '@/api/types/gamification/affiliate'

/** Opens the customer's partner account. */
export const doActivateAffiliateProgram = defineMutation<{ termsAccepted: boolean }, { result: string | null }>({
  name: 'doActivateAffiliateProgram',
  path: 'affiliate.activateAffiliateProgram',
  input: 'ActivateAffiliateProgramRequest!',
  select: 'result',
  sendOnce: false,
})

/** The partner's totals and one page of account operations. */
export const getGeneralStats = defineQuery<AffiliateStatsInput, AffiliateStatsResult>({
  name: 'getGeneralStats',
  path: 'affiliate.getGeneralStats',
  input: 'AffiliateGeneralStatsRequest!',
  select: `
    operations { date debit credit pendingDebit pendingCredit balance pendingBalance typeId }
    stats { balance pendingBalance percent affiliatedCustomersCount profitForPeriod profit }
    totalCount
  `,
})

/** The customers whom the partner has brought. */
export const getAffiliatedCustomers = defineQuery<
  AffiliatedCustomersInput,
  { affiliatedCustomers: AffiliatedCustomer[] | null }
>({
  name: 'getAffiliatedCustomers',
  path: 'affiliate.getAffiliatedCustomers',
  input: 'AffiliatedLoginsRequest!',
  select: 'affiliatedCustomers { login bonusCode createdAt }',
})

/** The partner's bonus codes and how many there may be. */
export const getBonusCodes = defineQuery<NoInput, { bonusCodes: AffiliateBonusCode[] | null; maxCount: number | null }>(
  {
    name: 'getBonusCodes',
    path: 'affiliate.getBonusCodes',
    input: 'EmptyQueryRequest',
    select: 'bonusCodes { id bonusCode link } maxCount',
  },
)

/** Creates a bonus code for the partner to hand out. */
export const doCreateBonusCode = defineMutation<{ bonusCode: string }, { result: string | null }>({
  name: 'doCreateBonusCode',
  path: 'affiliate.createBonusCode',
  input: 'CreateBonusCodeRequest!',
  select: 'result',
  sendOnce: true,
})
