import type { MaybeRefOrGetter } from 'vue'
import type { RouteLocationRaw } from 'vue-router'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useDebounce } from '@/kernel/async/useDebounce'
import { isObject, isString } from '@/kernel/guards/guards'
import { useCustomMessageListener } from '@/kernel/lifecycle/useCustomMessageListener'
import { removeQueryParameters } from '@/kernel/url/urlPaths'
import { isExecutableUrl } from '@/kernel/values/getUrl'
import { openDocument } from '@/native/links/openDocument'
import { useAppRouter } from '@/routing/useAppRouter'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { isMessageFromGame } from './gameFrames'
import {
  AmusnetProviderPostMessageEvent,
  BitvilleProviderMessageEvent,
  DigitainProviderPostMessageEvent,
  EgsPostMessageEvent,
  PlayNGoPostMessageEvent,
} from './gameMessages'
import { useEgsGameExitUrls } from './useEgsGameExitUrls'

const BURST_MS = 100
const WEB_ADDRESS = /^(https?:)?\/\//
const APP_ADDRESS = /^[a-z]+:\/\//

export interface GameMessageOptions {
  backToLobbyLocation: MaybeRefOrGetter<RouteLocationRaw>
  /** Leaves the game's page. */
  onClose(): unknown
  restartGame(): unknown
}

/** Does what the running game asks for, while the calling component is active. */
export function useEgsGameStartPostMessage({ backToLobbyLocation, onClose, restartGame }: GameMessageOptions): void {
  const router = useAppRouter()
  const { bankingLocation, getExitHref, getBankingHref } = useEgsGameExitUrls({ backToLobbyLocation })
  const leave = useDebounce(() => onClose(), BURST_MS)
  const restart = useDebounce(() => restartGame(), BURST_MS)
  const openDeposits = useDebounce(() => router.push(bankingLocation), BURST_MS)
  const openLogin = useDebounce(() => router.push({ name: RouteName.LOGIN }), BURST_MS)
  let isExiting = false
  let otherAppUrl: string | undefined

  /** A web page never takes the application's place, where it would have the shell's plugins: it opens like other links. */
  function openWebPage(url: string): unknown {
    let inside: unknown
    openDocument(url, undefined, (ownUrl) => (inside = router.replace(ownUrl)))
    return inside ?? onClose()
  }

  /** Nothing tells when such a way has ended: this page lives, and hears the repeats, until the other app shows. */
  function openOtherApp(url: string): void {
    if (url === otherAppUrl) return
    otherAppUrl = url
    window.location.assign(url)
  }

  function followExit(url: string): unknown {
    // The exit address was given to the game without its query.
    if (!url || removeQueryParameters(url) === removeQueryParameters(getExitHref())) return onClose()
    if (WEB_ADDRESS.test(url)) return openWebPage(url)
    if (APP_ADDRESS.test(url)) return openOtherApp(url)
    return url.includes(getBankingHref()) ? router.push(bankingLocation) : router.replace(url)
  }

  // The exit page repeats its message, and a repeat would cancel the navigation that is under way.
  async function exit(url: unknown): Promise<void> {
    if (isExiting || !isString(url) || isExecutableUrl(url)) return
    isExiting = true
    try {
      await followExit(url)
    } finally {
      isExiting = false
    }
  }

  useCustomMessageListener((event) => {
    if (!isObject(event.data) || !isMessageFromGame(event)) return
    const { type, command, messageType, url, message } = event.data

    if (type === EgsPostMessageEvent.gameExit) void exit(url ?? '')
    if (type === EgsPostMessageEvent.gameError)
      useAnalyticsService().push(YandexEvent.MODAL_ERROR_MESSAGES, { warningEGS: message })
    if (
      type === EgsPostMessageEvent.backToLobby ||
      type === DigitainProviderPostMessageEvent.backToHome ||
      command === AmusnetProviderPostMessageEvent.backToHome ||
      messageType === PlayNGoPostMessageEvent.backToLobby
    )
      leave()
    if (type === DigitainProviderPostMessageEvent.deposit) void openDeposits()
    if (command === AmusnetProviderPostMessageEvent.gameReload || messageType === PlayNGoPostMessageEvent.reloadGame)
      restart()
    if (command === BitvilleProviderMessageEvent.login) void openLogin()
  })
}
