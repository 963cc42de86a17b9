/*
 * Asks the GraphQL API for affiliate figures, operations, codes and customers, and checks the
 * shape of each answer before it reaches the store. Requests are sent as silent. Where the store
 * has to know which question an answer belongs to, the range or the options are returned along
 * with it.
 */
import { useGraphqlClient } from '@/api/connection/apiClients'
import { getAffiliatedCustomers, getBonusCodes, getGeneralStats } from '@/api/operations/gamification/affiliate'
import type { AffiliatedCustomersInput, AffiliateStatsInput } from '@/api/types/gamification/affiliate'
import { isNumber, isString } from '@/kernel/guards/guards'
import { optional, readNullableList, readRecord } from '@/kernel/guards/readAnswer'

/**
 * For numbers that an answer may leave out.
 */
const FIGURE = optional(isNumber)
// The pages show a failed load by themselves.
const SILENT = { silent: true }

export async function requestStats(options: AffiliateStatsInput) {
  const answer = await getGeneralStats(useGraphqlClient(), { options }, SILENT)
  return readRecord(answer?.stats, {
    pendingBalance: FIGURE,
    percent: FIGURE,
    affiliatedCustomersCount: FIGURE,
    profit: FIGURE,
  })
}

export async function requestOperations(options: AffiliateStatsInput) {
  const { operations, totalCount } = readRecord(await getGeneralStats(useGraphqlClient(), { options }, SILENT))
  // Date and balance are required because the list formats them directly; the other amounts may be
  // absent.
  const shape = {
    date: isNumber,
    balance: isNumber,
    credit: FIGURE,
    pendingDebit: FIGURE,
    pendingCredit: FIGURE,
    pendingBalance: FIGURE,
  }
  // The range lets the store see whether the rows it holds fit the chosen filter.
  return { operations: readNullableList(operations, shape), totalCount, range: options.range }
}

export async function requestBonusCodes() {
  const { bonusCodes, maxCount } = readRecord(await getBonusCodes(useGraphqlClient(), {}, SILENT), { maxCount: FIGURE })
  return { bonusCodes: readNullableList(bonusCodes, { bonusCode: isString, link: isString }), maxCount }
}

export async function requestCustomers(options: AffiliatedCustomersInput) {
  const answer = await getAffiliatedCustomers(useGraphqlClient(), { options }, SILENT)
  const list = readNullableList(answer?.affiliatedCustomers, { bonusCode: optional(isString), createdAt: FIGURE })
  // The store compares these options with the next request to choose between refreshing and
  // loading anew.
  return { list, options }
}
