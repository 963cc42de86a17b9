/*
 * Translates between a history item, the request for its details and the address of the details
 * page. An item becomes a request in getItemRequest, getDetailsLocation writes that request into
 * route parameters in lower case, and readItemRequest reads them back in upper case. The two must
 * stay in step, or a link would not lead back to the same request.
 */
import type { RouteLocationRaw, RouteParamsGeneric } from 'vue-router'
import { TransactionGroup } from '@/api/enums/history'
import { UiAccountType } from '@/api/enums/payments'
import type { HistoryFields } from '@/api/types/finance/history'
import { RouteName } from '@/vocabulary/routes/routeNames'

export interface CustomerHistoryItemRequest {
  id: string
  group: TransactionGroup
  accountType?: UiAccountType
}

/**
 * Without an account type the key is missing altogether, rather than present with the value
 * undefined.
 */
function createRequest(id: string, group: TransactionGroup, accountType?: UiAccountType | null) {
  return accountType ? { id, group, accountType } : { id, group }
}

/**
 * An item without an id or a type has no details to ask for and gives undefined.
 */
export function getItemRequest(item: HistoryFields): CustomerHistoryItemRequest | undefined {
  const { objectId, objectType, accountType } = item
  return objectId && objectType ? createRequest(String(objectId), objectType, accountType) : undefined
}

/** Nothing for an address without an id or with an unknown group. An unknown account type is left out. */
export function readItemRequest(params: RouteParamsGeneric): CustomerHistoryItemRequest | undefined {
  // Looks through the enum's values and not its keys, so a word such as "constructor" finds
  // nothing. The text is put in upper case first: "sbc" finds "SBC".
  const findIn = <Name extends string>(names: Record<string, Name>, text: unknown) =>
    Object.values(names).find((name) => name === String(text).toUpperCase())
  const group = findIn(TransactionGroup, params.group)
  if (!group || !params.id) return undefined
  return createRequest(String(params.id), group, findIn(UiAccountType, params.accountType))
}

export function getDetailsLocation({ id, group, accountType }: CustomerHistoryItemRequest): RouteLocationRaw {
  return {
    name: RouteName.CUSTOMER_HISTORY_TRANSACTION_DETAILS,
    // An absent parameter would be inherited from the details that are open.
    params: { id, group: group.toLowerCase(), accountType: accountType?.toLowerCase() ?? '' },
  }
}
