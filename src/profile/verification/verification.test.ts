/*
 * Tests the verification code against a simulated backend, from pure helpers up to mounted pages.
 * A typical test patches the customer data or adds a fault, drives a store or composable, and then
 * reads the stores, the dialogs, the router or the requests that the backend has received. Faults
 * that hold a request let a test act while it is in flight, and `eventually` waits for what comes
 * of it.
 */
import { mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { nextTick } from 'vue'
import {
  CustomerVerificationStatus as Status,
  CustomerVerificationType,
  ProfileVerificationPlace,
  VideoVerificationStatus,
} from '@/api/enums/verification'
import { useVipFastTrackStore } from '@/gamification/vip/fast-track/useVipFastTrackStore'
import { HOUR_MS, MINUTE_MS } from '@/kernel/time/durations'
import { ServerDate } from '@/kernel/time/ServerDate'
import { startVerification } from '@/payments/deposits/startVerification'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { DialogAction } from '@/stores/dialogs/dialogEnums'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { eventually } from '@testing/eventually'
import { mountKeptAlive } from '@testing/mountKeptAlive'
import { setUpProfile } from '@testing/profile/setUpProfile'
import { dataLayerEntries } from '@testing/setUpAnalytics'
import CustomerVerificationTopBarRouteComponent from './CustomerVerificationTopBarRouteComponent.vue'
import { isDocumentReasonVisible } from './documents/documentReasons'
import { getFileSizeLimits } from './documents/fileSizeLimits'
import { useDocumentForm } from './documents/useDocumentForm'
import { useUploadDocumentsStore } from './documents/useUploadDocumentsStore'
import { isUploadResponse } from './documents/verificationApi'
import { useVerification } from './useVerification'
import { useVerificationRoutePage } from './useVerificationRoutePage'
import { nameDayWithDate } from './video/meetingDays'
import { useSelectTimeRoute } from './video/useSelectTimeRoute'
import { useVideoVerification } from './video/useVideoVerification'
import { useVideoVerificationStore } from './video/useVideoVerificationStore'

const UPLOAD = '/api-2/account/upload/doc'
/**
 * Used without a video status this already raises the hint, so the status that the test data
 * starts with is neither idle nor PASSED. The other cases override it.
 */
const BY_VIDEO = { latestRequestedVerificationType: CustomerVerificationType.VIDEO_VERIFICATION_SERVICE }
/**
 * Three files, so that a fault with `times: 1` hits the first and the others show what happens
 * after it.
 */
const upload = { files: ['a.pdf', 'b.pdf', 'c.pdf'].map((name) => new File(['x'], name)), reason: '1', comment: '' }

test.each([
  { data: { verificationStatus: Status.SUCCESS }, row: false, required: false, videoHint: false },
  { data: { verificationStatus: Status.RETRY }, row: true, required: true, videoHint: false },
  { data: { additionalVerificationNeeded: true }, row: true, required: true, videoHint: false },
  { data: BY_VIDEO, row: true, required: false, videoHint: true },
  {
    data: { ...BY_VIDEO, videoVerificationStatus: VideoVerificationStatus.PASSED },
    row: true,
    required: false,
    videoHint: false,
  },
  {
    data: { ...BY_VIDEO, videoVerificationStatus: VideoVerificationStatus.PENDING },
    row: false,
    required: false,
    videoHint: false,
  },
])('the flags of $data', async ({ data, ...expected }) => {
  // `showVerification` alone would turn the row on. With it off, the row can only come from a
  // required verification or an enabled video verification.
  await setUpProfile((backend) => backend.patchCustomerData({ showVerification: false, ...data }))
  const flags = useVerification()
  expect({
    row: flags.isVerificationNavigationItemEnabled.value,
    required: flags.isAccountVerificationRequired.value,
    videoHint: flags.isShowHintVideoVerificationProfile.value,
  }).toEqual(expected)
})

test('a contact is offered as a reason only while the personal data page does not change it', () => {
  // With this place alone, only '3' depends on the flag: '1' and '4' are offered either way, '12'
  // and '13' neither way.
  const places = [ProfileVerificationPlace.PROFILE_EMAIL_CHANGE]
  const offered = (isV2: boolean) =>
    ['1', '3', '4', '12', '13'].filter((id) => isDocumentReasonVisible(id, isV2, places))
  expect(offered(true)).toEqual(['1', '4'])
  expect(offered(false)).toEqual(['1', '3', '4'])
})

// The "*" entry gives the picture its '5', and without one the picture has no limit. The second
// case also holds 10 as a bare number, which must come out as the text '10'.
test.each([
  { sizes: '{"pdf": "10", "*": "5"}', jpg: '5' },
  { sizes: '{"pdf":10}', jpg: undefined },
])('the size limits $sizes give a picture $jpg', ({ sizes, jpg }) => {
  expect(getFileSizeLimits({ supportedFormats: ['jpg', 'pdf'], maxExtensionSize: sizes })).toEqual([
    { name: 'jpg', value: jpg },
    { name: 'pdf', value: '10' },
  ])
})

test('an upload answer needs a result, and texts for the rest', () => {
  // A null `msg` passes because falsy extras are not checked further. The number 1 fails, as do a
  // missing result and an answer that is no record.
  const answers = [{ result: 'OK' }, { result: 'FAIL', msg: null }, { result: 'OK', msg: 1 }, {}, 'OK']
  expect(answers.map(isUploadResponse)).toEqual([true, true, false, false, false])
})

test('a file whose answer is lost may have arrived, and the next is still sent', async () => {
  const { backend } = await setUpProfile()
  // This fault is used up by the first file, so the other two fall to the next fault, a plain
  // success.
  backend.addFault({ path: UPLOAD, drop: 'after', times: 1 })
  backend.addFault({ path: UPLOAD, body: '{"result":"OK"}' })
  const store = useUploadDocumentsStore()
  await store.uploadDocuments(upload)
  expect(store.result).toMatchObject([
    { result: 'FAIL', errorStatus: 'FETCH_ERROR', msg: expect.stringContaining('may have reached us') },
    { result: 'OK' },
    { result: 'OK' },
  ])
})

test('files that failed after their page was left are named on the next one', async () => {
  const { backend } = await setUpProfile()
  const page = mountKeptAlive(() => useDocumentForm(() => '1', vi.fn()))
  // The 500 is held back until `release`, so the failure arrives when the page is already gone.
  backend.addFault({ path: UPLOAD, hold: true, status: 500, times: 1 })
  backend.addFault({ path: UPLOAD, body: '{"result":"OK"}' })
  const sending = page.result.onSubmit({
    formData: { files: upload.files },
    errors: null,
    customErrors: null,
    field: '',
  })
  // The request must have reached the backend before the unmount, or the page would be left before
  // anything was under way.
  await eventually(() => expect(backend.heldCount()).toBe(1))
  page.unmount()
  backend.release()
  await sending
  // Only the first file got the 500, so only its name may appear.
  expect(useDialogsStore().currentDialog?.dialog.confirmMessage).toBe('a.pdf')
})

test.each([
  { minutes: 32, isSoon: false },
  { minutes: 30, isSoon: true },
  { minutes: -5, isSoon: true },
])('a meeting in $minutes minutes is soon: $isSoon', async ({ minutes, isSoon }) => {
  await setUpProfile()
  // The device's clock is slow.
  ServerDate.setServerTime(Date.now() + 2 * HOUR_MS)
  const video = useVideoVerificationStore()
  // The id is the server's current minute plus the offset, which places the meeting at the wanted
  // distance. Rounding down takes off less than a minute, so 32 still leaves more than 31 minutes
  // and stays clear of the limit of 30.
  await video.saveScheduleMeeting(Math.floor(ServerDate.now() / MINUTE_MS) + minutes)
  await video.syncUpcomingMeeting()
  // A meeting that began five minutes ago counts as soon, and its time as still available.
  expect([video.isTimeToMeetingLessThirtyMinutes, video.isMeetingTimeStillAvailable]).toEqual([isSoon, true])
})

test('a call whose booking was not answered counts as booked when the server has it', async () => {
  const { backend } = await setUpProfile()
  const page = mountKeptAlive(useSelectTimeRoute).result
  await eventually(() => expect(page.slots.value).not.toEqual([]))
  page.chosenSlotId.value = page.slots.value[0]?.id
  // The booking takes effect on the server and only its answer is lost.
  backend.addFault({ operation: 'doScheduleMeeting', drop: 'after', times: 1 })
  await page.confirm()
  expect(useVideoVerificationStore().getUpcomingMeeting?.id).toBe(page.chosenSlotId.value)
  // An empty queue shows that the lost answer led to no dialog.
  expect(useDialogsStore().queue).toEqual([])
})

test('the minutely check behind the notice of a failure does not show until it has its answer', async () => {
  const { backend } = await setUpProfile()
  // Only the interval is faked. Timeouts go on in real time, so that `eventually` can still wait
  // for the requests.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  onTestFinished(() => void vi.useRealTimers())
  backend.addFault({ operation: 'getUpcomingMeeting', error: { errorCode: 'BUSY' } })
  const { status } = mountKeptAlive(useVideoVerification).result
  await eventually(() => expect(status.value).toBe('failed'))

  backend.clearFaults()
  vi.advanceTimersByTime(MINUTE_MS)
  // Read straight after the tick, before an answer can have arrived: the notice must not give way
  // to a loading state.
  expect(status.value).toBe('failed')
  await eventually(() => expect(status.value).toBe('ready'))
})

test('days are named today and tomorrow before they are named by weekday', () => {
  // A day of 25 hours.
  vi.stubEnv('TZ', 'Europe/Berlin')
  // Summer time ends in Berlin on this day. 24 hours after 00:30 it is 23:30 on the same date, so
  // a "tomorrow" found by adding 24 hours would be wrong.
  vi.useFakeTimers({ now: new Date('2027-10-31T00:30') })
  // The days are compared with the server's clock, so it has to follow the faked time.
  ServerDate.setServerTime(Date.now())
  const name = (day: string) => nameDayWithDate(day, (key, params) => `${key} ${params?.date}`)
  expect(['2027-10-31', '2027-11-01', '2027-11-02'].map(name)).toEqual([
    'TOVU_VERIFICATION_DAY_TODAY 31.10',
    'TOVU_VERIFICATION_DAY_TOMORROW 01.11',
    'TOVU_VERIFICATION_DAY_TUESDAY 02.11',
  ])
  vi.useRealTimers().unstubAllEnvs()
})

test('the VIP verification returns to its landing when an active status ends, and not on opening', async () => {
  const { router } = await setUpProfile()
  const customer = useCustomerDataStore()
  const replace = vi.spyOn(router, 'replace')
  await router.push({ name: RouteName.CUSTOMER_VERIFICATION, params: { type: 'vip' } })
  mountKeptAlive(useVerificationRoutePage)
  // IN_PROCESS is an active status and SUCCESS is not, so only the second update ends one.
  customer.updateLocalCustomerData({ verificationStatus: Status.IN_PROCESS })
  // The watcher has run by the end of this tick, so a redirect on the first update would show up
  // in the next line.
  await nextTick()
  expect(replace).not.toHaveBeenCalled()

  customer.updateLocalCustomerData({ verificationStatus: Status.SUCCESS })
  await eventually(() => expect(router.getName()).toBe(RouteName.VIP))
})

// At STARTED only the secondary button leaves the page. At IN_PROCESS the customer leaves whatever
// the answer, and no click is reported.
test.each([
  { status: Status.STARTED, answer: DialogAction.MODAL_CLOSE, leaves: false, clicks: [] },
  { status: Status.STARTED, answer: DialogAction.CONFIRM, leaves: false, clicks: ['Continue verification'] },
  { status: Status.STARTED, answer: DialogAction.SECONDARY_CLICK, leaves: true, clicks: ['Leave the page'] },
  { status: Status.IN_PROCESS, answer: DialogAction.CONFIRM, leaves: true, clicks: [] },
])('Back in a VIP verification at $status, answered by $answer', async ({ status, answer, leaves, clicks }) => {
  const { router } = await setUpProfile((backend) => backend.patchCustomerData({ verificationStatus: status }))
  // Stubbed so that the calls can be counted without the route changing.
  const back = vi.spyOn(router, 'back').mockImplementation(() => undefined)
  useVipFastTrackStore().setIsVipVerificationStarted(true)
  await mount(CustomerVerificationTopBarRouteComponent).get('button').trigger('click')
  const dialogs = useDialogsStore()
  dialogs.callAction(dialogs.currentDialog?.dialog.id ?? '', answer)

  expect(back).toHaveBeenCalledTimes(leaves ? 1 : 0)
  expect(dataLayerEntries('actionButton')).toMatchObject(clicks.map((text) => ({ click_text: text })))
})

test('a logout stops the files that are still to be sent, and drops the booked meeting and a demanded kind', async () => {
  const { backend } = await setUpProfile()
  startVerification()
  const [documents, video] = [useUploadDocumentsStore(), useVideoVerificationStore()]
  // Books the first slot on offer, so that the logout has a meeting to drop.
  await video.saveScheduleMeeting((await video.syncSlots())?.[0]?.id ?? 0)
  await video.syncUpcomingMeeting()
  expect(video.getUpcomingMeeting).toBeDefined()

  // Without `times` the fault stays in place, so a further file sent after the logout would reach
  // the backend and be counted.
  backend.addFault({ path: UPLOAD, hold: true })
  const sending = documents.uploadDocuments(upload)
  await eventually(() => expect(backend.heldCount()).toBe(1))
  await useUserStore().logout()
  backend.release()
  await sending
  // One request for three files: the two that were still waiting are not sent.
  expect(backend.requests(UPLOAD)).toHaveLength(1)
  expect([documents.result, video.getUpcomingMeeting, video.isMeetingJustScheduled]).toEqual([[], undefined, false])
  expect(useCustomerDataStore().forcedVerificationType).toBeNull()
})
