import { defineStore } from 'pinia'
import { computed, nextTick, ref, shallowRef, watch } from 'vue'
import type { ApiError } from '@/api/errors/ApiError'
import { Deferred } from '@/kernel/async/Deferred'
import { getBootstrapTranslations } from '@/kernel/bootstrap-texts/getBootstrapTranslations'
import { isDomainBackupEnabled } from '@/kernel/config/nativeAppConfig'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { AppIgnoredError } from '@/kernel/errors/app/AppError'
import { openInApp } from '@/native/links/openAddress'
import { useRouterStore } from '@/routing/useRouterStore'
import { onLogin, onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useI18n } from '@/stores/i18n/useI18n'
import { recordConnectionError } from './recordConnectionError'
import { CONNECTION_LOST_SNACKBAR_ID, type QueuedSnackbar, type Snackbar, type SnackbarAnswer } from './snackbar'
import { reportSnackbarAnswer, reportSnackbarShown } from './snackbarAnalytics'

interface ConnectionWait {
  /** None for code, which only a reload brings. */
  error?: ApiError
  /** The route on which it has failed. */
  routeName?: string
  answer: Deferred<{ mayReload: boolean }>
}

/** The queue of snack bars, which are shown one at a time. */
export const useSnackbarsStore = defineStore('snackbars', () => {
  const { isLoggedIn } = useIsLoggedIn()
  const { $t } = useI18n()
  const router = useRouterStore()
  const queue = shallowRef<readonly QueuedSnackbar[]>([])
  const isPostponedByNative = ref(false)
  let holderCount = 0
  let unnamedCount = 0
  /** The address of the navigation under way; empty when there is none. */
  let connectionLostRoute = ''
  const connectionWaits = shallowRef<readonly ConnectionWait[]>([])
  const isMutationWaiting = computed(() => connectionWaits.value.some(({ error }) => error?.isMutation))
  const pageKeepers = new Set<() => boolean>()

  /** A read, or a login or registration whose customer still waits on its page. Any other press may no longer be meant. */
  const isResumable = ({ error, routeName }: ConnectionWait) =>
    !!error &&
    (!error.isMutation || !!error.isSessionUpdate || (!!error.isForSession && routeName === router.currentRouteName))

  /** A login or logout has come in between. No guest is asked about a login that follows by itself. */
  const isCalledOff = (error?: ApiError) =>
    error?.isStillMeant?.() === false || (!!error?.isSessionUpdate && !isLoggedIn.value)

  const find = (id: string) => queue.value.find((snackbar) => snackbar.id === id)

  /** A lost connection goes first and is never held back: requests are waiting for the answer. */
  const currentSnackbar = computed(
    () => find(CONNECTION_LOST_SNACKBAR_ID) ?? (isPostponedByNative.value ? undefined : queue.value[0]),
  )

  /** Does nothing when one with the same id is queued. */
  function show({ id = `snackbar-${++unnamedCount}`, ...snackbar }: Snackbar) {
    if (find(id) || (snackbar.requiresAuth && !isLoggedIn.value)) return
    queue.value = [...queue.value, { ...snackbar, id }]
  }

  /** One that is queued keeps its place. */
  function showOrUpdate(snackbar: QueuedSnackbar) {
    if (find(snackbar.id)) queue.value = queue.value.map((queued) => (queued.id === snackbar.id ? snackbar : queued))
    else show(snackbar)
  }

  /** Takes effect at once; the promise is that of its `onHide`. */
  async function hide(id: string): Promise<void> {
    const hidden = find(id)
    queue.value = queue.value.filter((snackbar) => snackbar !== hidden)
    if (id === CONNECTION_LOST_SNACKBAR_ID) endConnectionWaits()
    await hidden?.onHide?.()
  }

  /** Answers those who wait, or turns them away. The connection notice goes with the last of them. */
  function endConnectionWaits(
    answer?: { mayReload: boolean },
    isMeant: (wait: ConnectionWait) => boolean = () => true,
  ) {
    const ended = connectionWaits.value.filter(isMeant)
    if (ended.length === 0) return
    connectionWaits.value = connectionWaits.value.filter((wait) => !ended.includes(wait))
    for (const wait of ended) {
      if (answer) wait.answer.resolve(answer)
      else wait.answer.reject(new AppIgnoredError('The connection notice was closed'))
    }
    if (connectionWaits.value.length === 0) void hide(CONNECTION_LOST_SNACKBAR_ID)
  }

  function retryConnection() {
    // Retry sends a waiting mutation again. A reload would lose its answer, and invite the customer to make it anew.
    const mayReload = !isMutationWaiting.value && ![...pageKeepers].some((isKeeping) => isKeeping())
    endConnectionWaits({ mayReload })
    if (isDomainBackupEnabled() && connectionLostRoute) openInApp(connectionLostRoute)
  }

  /** The customer's answer to a snack bar. */
  function respond(id: string, answer: SnackbarAnswer): unknown {
    const snackbar = find(id)
    reportSnackbarAnswer(snackbar, answer)
    if (id === CONNECTION_LOST_SNACKBAR_ID && answer === 'accept') return retryConnection()
    return Promise.all([hide(id), snackbar?.[answer]?.action?.()])
  }

  /**
   * Resolves when the customer retries, for a failed read or login also when the connection is back. Rejects when they close
   * the notice or no layout can show it. Without an error it is about code that could not be loaded.
   */
  function showConnectionError(error?: ApiError): Promise<{ mayReload: boolean }> {
    recordConnectionError(error)
    if (holderCount === 0 || isCalledOff(error))
      return Promise.reject(new AppIgnoredError('The connection notice cannot be shown'))
    // Built-in texts: a missing translation could not be fetched now.
    const texts = getBootstrapTranslations()
    // The notice lies over the slip, so it says what may have become of the bet, whatever else waits.
    const isBet = error?.operationName === 'makeBatchSlip'
    const place = isBet ? showOrUpdate : show
    place({
      id: CONNECTION_LOST_SNACKBAR_ID,
      type: SnackBarType.ERROR,
      title: texts.TOVU_CONNECTION_ERROR_CAPTION,
      text: isBet ? $t('TOVU_SLIP_RETRY_UNANSWERED') : texts.TOVU_CONNECTION_ERROR_DESCRIPTION,
      accept: { label: texts.TOVU_CONNECTION_ERROR_BTN_RETRY },
      cancel: { label: texts.JSP_PCL_FBOT_CLOSE },
      analyticsLabel: 'Connection error',
    })
    const answer = new Deferred<{ mayReload: boolean }>()
    connectionWaits.value = [...connectionWaits.value, { error, answer, routeName: router.currentRouteName }]
    return answer.promise
  }

  /** Retry does not reload the page before the outcome is known, or the customer would never hear of it. */
  function keepPageUntil(outcome: Promise<unknown>) {
    const isKeeping = () => true
    const letGo = () => void pageKeepers.delete(isKeeping)
    pageKeepers.add(isKeeping)
    outcome.then(letGo, letGo)
  }

  /** The component that shows the snack bars calls this when it is created, and the result when it goes. */
  function attachHolder(): () => void {
    holderCount += 1
    return () => {
      holderCount -= 1
      // A tick later, since the next layout may bring a holder of its own.
      void nextTick(() => (holderCount === 0 ? hide(CONNECTION_LOST_SNACKBAR_ID) : undefined))
    }
  }

  watch(
    () => currentSnackbar.value?.id,
    () => reportSnackbarShown(currentSnackbar.value),
  )
  // Nothing would come of it any more, and its notice would stay for good.
  const dropCalledOff = () => endConnectionWaits(undefined, ({ error }) => isCalledOff(error))
  onLogin(dropCalledOff)
  onLogout(() => {
    dropCalledOff()
    for (const { id, requiresAuth } of queue.value) if (requiresAuth) void hide(id)
  })

  return {
    currentSnackbar,
    show,
    showOrUpdate,
    hide,
    respond,
    showConnectionError,
    /** For when nobody wants any more what has failed. */
    dropConnectionError: (isMeant: (error?: ApiError) => boolean) =>
      endConnectionWaits(undefined, ({ error }) => isMeant(error)),
    /** Something that a customer sent is not under way: it waits for them to send it again. */
    isMutationWaiting,
    /** Something waits that goes on by itself once the connection is back. */
    isResumeDue: computed(() => connectionWaits.value.some(isResumable)),
    resume: () => endConnectionWaits({ mayReload: false }, isResumable),
    attachHolder,
    /** Retry does not reload the page while `isKeeping` holds: for an outcome that only this page knows or awaits. */
    keepPageWhile: (isKeeping: () => boolean) => void pageKeepers.add(isKeeping),
    keepPageUntil,
    setPostponedByNative: (value: boolean) => void (isPostponedByNative.value = value),
    setConnectionLostRoute: (fullPath: string) => void (connectionLostRoute = fullPath),
  }
})
