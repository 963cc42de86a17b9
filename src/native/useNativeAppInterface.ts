import { getBuiltinConfig } from '@/kernel/environment/environment'
import { hasNativeAppBridge, isNativeAppBridgeAndroid, isNativeAppBridgeWebView } from '@/kernel/device/hostBridge'

/** Whether another app shows this page in its web view, under bars of its own. Neither changes while the page runs. */
export function useNativeAppInterface(): { isWebView: boolean; isAndroid: boolean } {
  return {
    isWebView: isNativeAppBridgeWebView() ?? getBuiltinConfig().isOpenedInAppWebView,
    isAndroid: isNativeAppBridgeAndroid() ?? hasNativeAppBridge(),
  }
}
