import { Deferred } from '@/kernel/async/Deferred'
import { promiseTimeout } from '@/kernel/async/promiseTimeout'
import { getNativeAppConfig } from '@/kernel/config/nativeAppConfig'
import { isRecord, isString } from '@/kernel/guards/guards'
import { getDebugLogger } from '@/kernel/logging/getDebugLogger'
import { logger } from '@/kernel/logging/logger'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { readStored, writeStored } from '@/kernel/storage/storedRecords'
import { isFirstAppLaunch } from '@/native/identity/firstLaunch'
import { answerInTime } from '@/platform/answerInTime'
import { findPlugin, getPlugin } from '@/platform/shellPlugins'
import { useCookies } from '@/stores/cookies/useCookies'

const LATEST_ANSWER_KEY = 'appsflyerInitData'
const FIRST_ANSWER_KEY = 'firstAppsflyerInitData'
const COOKIE_NAMES = ['qtag', 'formtag', 'wm']
const READINESS_WAIT_MS = 5000
const CAMPAIGN_PARTNER_TAG = /qtag_(a\d+_t\d+_c\d+_s\S*)/

/** How the install came about: `campaign`, `qtag`, `formtag`, `is_first_launch` and whatever else the SDK knows. */
export type ConversionData = Record<string, unknown>

const signalsKey = defineScoped('attribution/signals', () => ({
  readiness: new Deferred<boolean>(),
  cookies: new Deferred<boolean>(),
}))

const debug = getDebugLogger('appsflyer')

export const getNativePluginAppsFlyer = () => getPlugin('appsFlyer')

function waitAtMost({ promise }: Deferred<boolean>, timeout: number): Promise<boolean> {
  return promiseTimeout({ promise, timeout }).catch(() => false)
}

function startSdk(): Promise<string> {
  const { appId, appsFlyer, debugLogging } = getNativeAppConfig()
  const isDebug = /(^|\.)(rc|dev)$/.test(appId) || Boolean(debugLogging)
  return new Promise((resolve, reject) => {
    const options = { devKey: appsFlyer.developerKey, isDebug, onInstallConversionDataListener: true }
    getNativePluginAppsFlyer().initSdk(options, resolve, reject)
  })
}

function keepAnswer(text: string): ConversionData {
  const answer: unknown = JSON.parse(text)
  if (!isRecord(answer)) throw new TypeError('The conversion answer is not a record')
  const data = isRecord(answer.data) ? answer.data : {}
  const partnerTag = isString(data.campaign) && CAMPAIGN_PARTNER_TAG.exec(data.campaign)?.[1]
  if (!data.qtag && partnerTag) data.qtag = partnerTag

  writeStored(LATEST_ANSWER_KEY, answer)
  if (!getFirstAppsflyerInitData()) writeStored(FIRST_ANSWER_KEY, answer)
  return data
}

/** Starts the attribution SDK and keeps its answer. An unreadable answer rejects, but the SDK then still takes events. */
export async function initAppsflyer(): Promise<ConversionData> {
  const { readiness } = useScoped(signalsKey)
  debug('init started')
  const text = await startSdk().catch((error: unknown) => {
    debug('failed to initialize with error:', error)
    readiness.resolve(false)
    throw error
  })
  readiness.resolve(true)
  debug('initialized with data:', text)
  return keepAnswer(text)
}

/** Never fails. An event is dropped when the SDK is not ready within five seconds. */
export async function trackAppsflyerEvent(name: string, values: object): Promise<void> {
  debug(`tracking triggered for event=${name}`, values)
  if (!(await waitAtMost(useScoped(signalsKey).readiness, READINESS_WAIT_MS))) {
    return debug(`failed to track event=${name}, Appsflyer is not initialized`)
  }
  const onError = (error: unknown) => debug(`failed to track event=${name}`, error)
  try {
    getNativePluginAppsFlyer().logEvent(
      name,
      values,
      (result) => debug(`tracked event=${name}, result=${result}`),
      onError,
    )
  } catch (error) {
    onError(error)
  }
}

/** The SDK's latest answer; the conversion fields are its `data`. */
export const getAppsflyerInitData = () => readStored(LATEST_ANSWER_KEY, isRecord)

/** The first answer that this installation ever got. */
export const getFirstAppsflyerInitData = () => readStored(FIRST_ANSWER_KEY, isRecord)

/** The SDK's own id for this device; empty when it cannot be had. */
export function getAppsFlyerUID(): Promise<string> {
  const id = new Promise<string>((resolve, reject) => getNativePluginAppsFlyer().getAppsFlyerUID(resolve, reject))
  return answerInTime('start', id).catch(() => '')
}

/** The device's advertising id, as the shell describes it. */
export async function getAppsFlyerOAID(): Promise<Record<string, unknown>> {
  try {
    return (await findPlugin('advertisingId')?.get()) ?? {}
  } catch (error) {
    return { error }
  }
}

/** The server reads the partner of a registration from these cookies. */
export async function writeAttributionCookies(data: ConversionData): Promise<void> {
  // In turn, since the first may open the visitor's session.
  for (const name of COOKIE_NAMES) {
    const value = data[name]
    if (isString(value) && value) await useCookies().set({ name, value })
  }
}

/** Tells the server which partner this package was built for. Never fails. */
export async function writeBuildCookies(): Promise<void> {
  const { wm, qtag } = getNativeAppConfig()
  try {
    if (/^\d+$/.test(wm)) await useCookies().set({ name: 'wm', value: wm })
    if (qtag && (await isFirstAppLaunch())) await useCookies().set({ name: 'qtag', value: qtag })
  } catch (error) {
    logger.warn("Unable to set the build's partner cookies", error)
  }
}

export function resolveAppsflyerCookies(isReady: boolean): void {
  useScoped(signalsKey).cookies.resolve(isReady)
}

export function isAppsflyerCookiesResolved(): boolean {
  return useScoped(signalsKey).cookies.finished
}

/** Whether the attribution cookies have been written; false when the time limit, in ms, passes first. */
export function awaitAppsflyerCookies(timeout = Infinity): Promise<boolean> {
  return waitAtMost(useScoped(signalsKey).cookies, timeout)
}
