/*
 * Connects the framed virtual sport widget to the page and the slip. Mounting the iframe builds a
 * message bus, over which the frame asks for its configuration, reports its load state and height,
 * and names the bets that were added or removed. Those bets go to the store, and the slip's
 * mappings go back to the frame, so the slip decides which bets stay marked. The functions share
 * the `bus` variable: it is unset before the first mount and after a release, and whatever is sent
 * then is dropped.
 */
import { computed, nextTick, onBeforeUnmount, useTemplateRef, watch } from 'vue'
import type { VirtualSportBetKey } from '@/api/types/bet-line/virtualSport'
import { logger } from '@/kernel/logging/logger'
import { useAppRoute } from '@/routing/useAppRouter'
import { useOpenInCatalog } from '@/sportline/data/catalog-links/useOpenInCatalog'
import { useFrameKey } from '@/ui-kit/frames/useFrameKey'
import { useFrameLoadState } from '@/ui-kit/frames/useFrameLoadState'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useTheme } from '@/stores/theme/useTheme'
import { requireContentWindowByIFrameName } from '@/ui-kit/frames/frameLookup'
import type { VIframeOperations } from '@/ui-kit/frames/iframeProps'
import { PostMessageBus } from '@/ui-kit/frames/PostMessageBus'
import { useFramedWidgetUrl } from '@/ui-kit/frames/useFramedWidgetUrl'
import { getVirtualSportBetName } from './useMappedBets'
import { useVirtualSportStore } from './useVirtualSportStore'
import {
  type BetsChangedMessage,
  isVirtualSportBet,
  type VirtualSportBet,
  VirtualSportFramedWidgetProperties as Property,
  virtualSportIframeWidgetName,
  VirtualSportWidgetPostMessageBusInitiator,
  VirtualSportWidgetPostMessageEvent as WidgetEvent,
} from './widgetProtocol'

export interface VirtualSportWidgetProps {
  /** The provider's client id. */
  clientId: string
  providerUrl: string
  /** The widget's code of the sport to show. */
  selectedVirtualSport: string
  /** The frame's bets that are in the slip. */
  selectedBetsMappings?: readonly VirtualSportBetKey[]
  /** The "style" parameter of the page's address reaches the widget. */
  stylable?: boolean
  /** The frame has said that it is ready. */
  internalWidgetLoaded?: boolean
}

export function useVirtualSportWidget(props: VirtualSportWidgetProps, onLoaded: (isLoaded: boolean) => void) {
  const route = useAppRoute()
  const store = useVirtualSportStore()
  const i18n = useI18nStore()
  const { theme } = useTheme()
  const { isCatalogClick, openInCatalogWhenResolved } = useOpenInCatalog()
  const frame = useTemplateRef<VIframeOperations>('frame')
  const load = useFrameLoadState()
  let bus: PostMessageBus | undefined

  const queryParameters = computed(() => [
    { [Property.IsDesktop]: '0' },
    { [Property.Lang]: i18n.lang },
    { [Property.Theme]: theme.value.toLowerCase() },
  ])
  const { frameKey, renewFrame } = useFrameKey(() => queryParameters.value)

  function sendMappings(): void {
    // A missing list is sent as an empty one, which tells the frame that nothing is selected.
    bus?.emit(WidgetEvent.slipSelectedMappingsChanged, { mappings: props.selectedBetsMappings ?? [] })
  }

  function sendConfig(): void {
    // The wait starts before the sport is checked, so an empty code also puts the load state into
    // waiting, though no message leaves.
    load.startWaiting()
    const { clientId, selectedVirtualSport: sport, providerUrl: url, stylable } = props
    if (!sport) return
    // Without `stylable` the message has no `style` key. A parameter that is repeated in the
    // address, such as `style=a&style=b`, is joined into "a,b" by `toString`.
    const style = stylable ? { style: route.query[Property.Style]?.toString() } : {}
    bus?.emit(WidgetEvent.syncConfig, { clientId, sport, url, ...style })
  }

  function openInCatalog(bet: VirtualSportBet): void {
    openInCatalogWhenResolved(() => store.getCatalogParameters(bet)).catch((error: unknown) =>
      logger.error('Virtual sport open in catalog error', error),
    )
  }

  /** The frame has changed its mark already, and must take that back if the slip has not followed. */
  async function checkMark(bet: VirtualSportBet, change: Promise<void>, isWanted: boolean): Promise<void> {
    // The order matters: the store must finish first, and the tick then lets watchers that react
    // to its change update the slip before the slip is read.
    await change
    await nextTick()
    const name = getVirtualSportBetName(bet)
    // An add wants true. If the slip refused the bet, `some` gives false, the two differ, and the
    // whole list is sent again so that the frame drops its mark. When they agree, nothing is sent
    // from here.
    if (store.selectedBetsMappings.some((key) => getVirtualSportBetName(key) === name) !== isWanted) sendMappings()
  }

  function onBetsChanged(message: BetsChangedMessage): void {
    // The lists come from another window as unknown values, so entries that fail the guard are
    // dropped before anything reads their fields.
    const added = message.added?.filter(isVirtualSportBet) ?? []
    const removed = message.removed?.filter(isVirtualSportBet) ?? []

    // A catalog click opens one bet, the first added or else the first removed, and leaves the
    // slip as it is.
    if (message.modifiers && isCatalogClick(message.modifiers)) {
      const bet = added[0] ?? removed[0]
      if (bet) openInCatalog(bet)
      // The click was no bet, so the frame must take its mark back.
      sendMappings()
      return
    }

    // A removed bet may carry its key alone, so a market name is asked of added bets only. The
    // changes are not awaited, and each bet is checked against the slip on its own.
    for (const bet of added) if (bet.marketName) void checkMark(bet, store.addToSlip(bet), true)
    for (const bet of removed) void checkMark(bet, store.removeFromSlip(bet), false)
  }

  function onIFrameMounted(): void {
    load.startWaiting()
    onLoaded(false)
    // A frame can be mounted more than once, for example after a retry. Without this the old bus
    // would go on handling messages beside the new one.
    bus?.dispose()
    bus = new PostMessageBus({
      target: requireContentWindowByIFrameName(virtualSportIframeWidgetName),
      targetOrigin: '*',
      initiator: VirtualSportWidgetPostMessageBusInitiator,
    })
    bus.on(WidgetEvent.stateChanged, ({ loaded, height }) => {
      if (loaded) load.markLoaded()
      else load.startWaiting()
      onLoaded(loaded)
      frame.value?.resizeIframe(height)
    })
    bus.on(WidgetEvent.betsChanged, onBetsChanged)
    // This event goes both ways: the frame sends it as a request, and `sendConfig` answers with
    // the same event and a payload.
    bus.on(WidgetEvent.syncConfig, () => {
      sendConfig()
      // A frame that has just started knows nothing of the bets that were made on an earlier visit.
      sendMappings()
    })
  }

  // Can be called repeatedly: a second call finds no bus and just reports again that nothing is
  // loaded.
  function releaseWidget(): void {
    bus?.dispose()
    bus = undefined
    onLoaded(false)
  }

  // Neither watcher runs at once, since the first configuration and mappings go out when the frame
  // asks for them. The mappings are compared by reference, so a list changed in place would not be
  // sent.
  watch(() => props.selectedVirtualSport, sendConfig)
  watch(() => props.selectedBetsMappings, sendMappings)
  onBeforeUnmount(releaseWidget)

  return {
    frameName: virtualSportIframeWidgetName,
    frameUrl: useFramedWidgetUrl(virtualSportIframeWidgetName),
    queryParameters,
    onIFrameMounted,
    releaseWidget,
    hasFailed: load.hasFailed,
    frameKey,
    retry: renewFrame,
  }
}
