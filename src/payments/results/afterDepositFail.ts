import { RouteName } from '@/vocabulary/routes/routeNames'

/** The list of methods, told not to open the one that has just failed. */
export const AFTER_DEPOSIT_FAIL = { name: RouteName.DEPOSITS, query: { fromDepositFail: 'true', redirect: 'false' } }
