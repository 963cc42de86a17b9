/*
 * Takes uploaded identity documents and plays their review. An accepted upload is recorded, moves
 * the customer to IN_PROCESS and sets a timer, whose end brings the verdict through finishReview;
 * a control can bring the same verdict at once. The round counter in the review state ties the two
 * together, so that a timer which has been overtaken does nothing. A verdict also settles the
 * contacts queued in contactChanges.ts: success applies them, refusal drops them.
 */
import { randomUUID } from 'node:crypto'
import { CustomerVerificationStatus } from '@/api/enums/verification'
import type { UploadResponse } from '@/api/types/customer/verification'
import { SECOND_MS } from '@/kernel/time/durations'
import { type Customer, customerNamed, defineCustomerState, requireCustomer } from '@backend/accounts/customers'
import type { Routes } from '@backend/core/defineSubject'
import { announce } from '@backend/core/events'
import type { Handlers } from '@backend/core/operationHandlers'
import type { Call } from '@backend/core/sessions'
import { publish } from '@backend/core/sockets'
import type { World } from '@backend/core/world'
import { applyWaitingContacts, useContactChanges } from './contactChanges'

/**
 * Keyed by lower-case file extension. The keys double as the list of supported formats sent to the
 * client.
 */
const MEGABYTES: Partial<Record<string, number>> = { jpg: 5, jpeg: 5, png: 5, pdf: 10 }

const REASONS = [
  { id: '1', localizedName: 'Proof of identity' },
  { id: '2', localizedName: 'New payment method' },
  { id: '3', localizedName: 'New e-mail address' },
  { id: '4', localizedName: 'New phone number' },
  { id: '7', localizedName: 'Something else' },
  { id: '12', localizedName: 'Phone number changed in the profile' },
  { id: '13', localizedName: 'E-mail address changed in the profile' },
]

interface ReviewRules {
  /** Milliseconds from the last upload to the verdict. */
  delay: number
  isRefused: boolean
  /** The names of files whose next upload fails. */
  failingFiles: string[]
}

const useReview = defineCustomerState(() => ({
  rules: { delay: 8 * SECOND_MS, isRefused: false, failingFiles: [] } as ReviewRules,
  documents: [] as { name: string; reason: string; comment: string }[],
  round: 0,
}))

/**
 * The stored status changes first, so whoever reacts to the message or the event already reads the
 * new one.
 */
function setStatus(world: World, customer: Customer, state: CustomerVerificationStatus): void {
  customer.data.verificationStatus = state
  publish(world, customer, 'onProfileVerificationStatus', { state })
  announce(world, 'verificationMoved', { customer })
}

function finishReview(world: World, customer: Customer): void {
  const review = useReview(customer)
  // Outdates the pending timer, so a verdict given early by the control is not followed by a
  // second one.
  review.round += 1
  if (review.rules.isRefused) {
    // Without this, contacts from a refused round would be applied by a later successful one.
    useContactChanges(customer).waiting = []
    return setStatus(world, customer, CustomerVerificationStatus.RETRY)
  }
  // The flags and the waiting contacts are settled before the status goes out, so listeners to
  // SUCCESS find the customer complete.
  Object.assign(customer.data, { additionalVerificationNeeded: false, isWithdrawalBlockedByVerif: false })
  applyWaitingContacts(customer)
  setStatus(world, customer, CustomerVerificationStatus.SUCCESS)
  announce(world, 'customerVerified', { customer })
}

/** Each further document puts the verdict off. */
function startReview(world: World, customer: Customer): void {
  const review = useReview(customer)
  const round = (review.round += 1)
  setStatus(world, customer, CustomerVerificationStatus.IN_PROCESS)
  // With two uploads the timers hold rounds 1 and 2. When the first fires, the counter stands at 2
  // and it does nothing; the second gives the verdict. The delay is read at upload time, but
  // isRefused only when the verdict falls, so it can still be changed during the wait.
  world.after(review.rules.delay, () => review.round === round && finishReview(world, customer))
}

/**
 * The checks run from request to file to simulated failure, and a refusal at any of them leaves
 * the documents and the status untouched.
 */
function takeDocument(call: Call, { file, reason, comment }: Record<string, unknown>): UploadResponse {
  const customer = requireCustomer(call)
  const { rules, documents } = useReview(customer)
  const refuse = (errorStatus: string, msg: string) => ({ result: 'FAIL', errorStatus, msg })
  if (!(file instanceof File) || !REASONS.some(({ id }) => id === reason)) {
    return refuse('BAD_REQUEST', 'The file or its reason is missing')
  }
  // Scan.PDF gives pdf and a limit of 10, which is 10,485,760 bytes; a file of exactly that size
  // still passes. An extension outside the table has no limit and is refused.
  const limit = MEGABYTES[file.name.toLowerCase().split('.').at(-1) ?? '']
  if (!limit || file.size > limit * 1024 * 1024) return refuse('BAD_FILE', 'This type or size is not accepted')
  if (rules.failingFiles.includes(file.name)) {
    // The name is struck off once it has failed, so sending the same file again succeeds.
    rules.failingFiles = rules.failingFiles.filter((name) => name !== file.name)
    return refuse('STORAGE_ERROR', 'The file could not be stored')
  }
  documents.push({ name: file.name, reason: String(reason), comment: String(comment) })
  startReview(call, customer)
  return { result: 'OK', uploadResult: 'UPLOADED' }
}

export function addUploadRoute(app: Routes): void {
  // Refusals are returned rather than thrown, so they reach the client as JSON with the result
  // FAIL.
  app.post('/api-2/account/upload/doc', async (c) => c.json(takeDocument(c.var.call, await c.req.parseBody())))
}

/** The outside service is not played here, so its verdict comes by the control `finishReview`. */
function issueToken(_input: unknown, call: Call) {
  setStatus(call, requireCustomer(call), CustomerVerificationStatus.STARTED)
  return { __typename: 'VerificationGetTokenResponse', token: randomUUID() }
}

export const documentOperations = {
  // maxExtensionSize is a JSON string, not an object: {"pdf":10,"*":5}, where the star entry takes
  // its number from jpg. If the image limits ever differ, that single number no longer covers
  // them.
  getCustomerVerifyData: () => ({
    verifyData: {
      supportedFormats: Object.keys(MEGABYTES),
      maxExtensionSize: JSON.stringify({ pdf: MEGABYTES.pdf, '*': MEGABYTES.jpg }),
      maxFilesNumber: 5,
      documentReasons: REASONS,
    },
  }),
  getVerificationReasons: () => ({ reasons: REASONS }),
  makeCustomerVerification: issueToken,
  makeVipFastTrackVerification: issueToken,
} satisfies Handlers

export const documentControls = {
  /** The operator asks for documents. */
  requestVerification: (world: World, username?: string) =>
    setStatus(world, customerNamed(world, username), CustomerVerificationStatus.STARTED),
  // Merges into the current rules, so a rule that is left out keeps its value.
  setReviewRules: (world: World, rules: Partial<ReviewRules>, username?: string) =>
    void Object.assign(useReview(customerNamed(world, username)).rules, rules),
  /** Gives the verdict now. */
  finishReview: (world: World, username?: string) => finishReview(world, customerNamed(world, username)),
  // Hands out a copy of the list, so a caller who sorts or empties it does not disturb the review.
  documentsOf: (world: World, username?: string) => [...useReview(customerNamed(world, username)).documents],
}
