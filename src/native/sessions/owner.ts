import { hashString } from '@/kernel/values/hashString'
import { changeSessions, getSessionOrigin, readSessions, type SessionRecord } from './sessions'

// The credentials, the biometric login and the features' entries in local storage belong to the customer who was here
// last, the phone's owner. They go when somebody else comes in.

/** What a customer may log in by. */
export interface CustomerNames {
  /** Known once the server has told whose session it is. */
  account?: string | null
  others?: readonly (string | null | undefined)[]
}

/** The server hides a part of some names, which then fit many customers, and writes "N/A" for none. */
const isWhole = (name?: string | null): name is string => !!name && /^(?!N\/A$)[\x20-\x7e]+$/.test(name)

/** The same for all ways of writing a name. */
function toHash(name: string): string {
  return hashString(name.includes('@') ? name.trim().toLowerCase() : name.replace(/[\s()+-]/g, ''))
}

const toHashes = ({ account, others = [] }: CustomerNames) => [account, ...others].filter(isWhole).map(toHash)

function isOwner({ owner, names }: SessionRecord, customer: CustomerNames): boolean {
  // An address can pass on to another customer.
  if (owner && customer.account) return owner === toHash(customer.account)
  return toHashes(customer).some((hash) => hash === owner || names.includes(hash))
}

export const isNameOf = (customer: CustomerNames, name: string) =>
  toHashes(customer).some((hash) => hash === toHash(name))

export const isOwnerOfPhone = (customer: CustomerNames) => isOwner(readSessions(), customer)

/** A hash; empty while nobody is known. */
export const getPhoneOwner = () => readSessions().owner

/** `here` is the origin on which the customer has been seen. */
export function setPhoneOwner(customer: CustomerNames, here = getSessionOrigin()): void {
  changeSessions((record) => {
    const { owner, names } = isOwner(record, customer) ? record : { owner: '', names: [] }
    return {
      owner: customer.account ? toHash(customer.account) : owner,
      names: [...new Set([...names, ...toHashes(customer)])],
      isOwnerIn: record.usedOrigin === here,
    }
  })
}
