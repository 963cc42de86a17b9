import {
  getNativeAppBridgeMethod,
  hasNativeAppBridge,
  isNativeAppBridgeAndroid,
  isNativeAppBridgeWebView,
  postToIosMessageHandler,
} from '@/kernel/device/hostBridge'
import { getBuiltinConfig } from '@/kernel/environment/environment'

/** A host that answers with the wrong type must not stop the page. */
export function readBridgeFlag(read: () => boolean | undefined): boolean {
  try {
    return read() ?? false
  } catch (error) {
    console.warn('Native app bridge flag is ignored:', error)
    return false
  }
}

/**
 * Whether another app shows this page in its web view, under bars of its own, and what can be asked of that app. The
 * flags do not change while the page runs. A call does nothing elsewhere, or when the host lacks it.
 */
export function useNativeAppInterface() {
  const isWebView = readBridgeFlag(() => isNativeAppBridgeWebView() ?? getBuiltinConfig().isOpenedInAppWebView)

  function callHost(name: string, ...args: string[]): void {
    if (!isWebView) return
    const method = getNativeAppBridgeMethod(name)
    if (method) method(...args)
    else postToIosMessageHandler(name, args[0] ?? true)
  }
  // A bridge picks its method by the number of arguments, so a click event must not slip through.
  const plain = (name: string) => () => callHost(name)
  const withAddress = (name: string) => (address: string) => callHost(name, address)

  return {
    isWebView,
    isAndroid: readBridgeFlag(() => isNativeAppBridgeAndroid() ?? hasNativeAppBridge()),
    openPromotion: withAddress('openPromotion'),
    openTerms: withAddress('openTerms'),
    openTelegram: withAddress('openTelegram'),
    openBonuses: plain('openBonuses'),
    openLogin: plain('openLogin'),
    openMain: plain('openMain'),
    openAllPromotions: plain('openAllPromotions'),
    openTop: plain('openTop'),
    openLive: plain('openLive'),
    confirmParticipation: plain('confirmParticipation'),
    openSupport: plain('openSupport'),
    openDeposits: plain('openDeposits'),
    openDepositLimits: plain('openDepositLimits'),
    goToBets: plain('goToBets'),
    goToSlots: plain('goToSlots'),
  }
}
