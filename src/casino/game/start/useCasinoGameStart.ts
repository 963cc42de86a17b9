import { EgsProviderGroupId } from '@/casino/lobby/data/groups'
import type { EgsGame } from '@/api/types/casino/games'
import { StartCodeType } from '@/api/enums/casino'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useUnlockOrientationOnce } from '@/native/screen/orientation'
import { computed, onBeforeUnmount, onMounted, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { SECOND_MS } from '@/kernel/time/durations'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import { reportRealGame } from '@/casino/game/state/gameAnalytics'
import { setterOf } from '@/kernel/values/setterOf'

const BETGAMES_PROVIDER_IDS = ['EGS_MS_SOFTGAMINGS_BETGAMES', 'EGS_MS_SOFTGAMINGS_BETGAMES2']
const DEFAULT_PERMISSIONS = 'autoplay; fullscreen; camera; microphone'
const PERMISSIONS = new Map<string, string>([
  [EgsProviderGroupId.ABSOLUTE_LIVE_GAMING, 'fullscreen *; autoplay *'],
  [EgsProviderGroupId.EGT_DIGITAL, 'autoplay *; screen-wake-lock *; fullscreen *'],
])

export interface CasinoGameStartProps {
  activeGame: EgsGame
  /** Until then the loader covers the frame. */
  isFrameLoaded?: boolean
  /** How `gameUrl` is used. */
  startCodeType?: StartCodeType
  /** Shows the demo bar. */
  isDemo?: boolean
  /** The game's address, or its markup. */
  gameUrl?: string
  /** There is nothing to frame yet. */
  isLoading?: boolean
  /** For the attribution. */
  userLogin?: string
  /** Milliseconds that the frame may take to load. A VPN game may take any time. */
  timeout?: number
}

/** The device may turn while a game is shown, until it leaves full screen. */
function useGameOrientation(): void {
  const fullscreen = useAppFullscreenStore()
  const unlock = useUnlockOrientationOnce('egs-game')
  let lockAgain: (() => void) | undefined

  onMounted(() => (lockAgain = unlock()))
  watch(
    () => fullscreen.isAppInFullscreenMode,
    (isOn) => (isOn ? (lockAgain = unlock()) : lockAgain?.()),
  )
  onBeforeUnmount(() => lockAgain?.())
}

/** Reports how long the customer has waited at the VPN loader. */
function useVpnLoaderTiming() {
  const analytics = useAnalyticsService()
  let startedAt: number | undefined

  function finish(send: (seconds: string) => void): void {
    if (startedAt !== undefined) send(String(Math.ceil((Date.now() - startedAt) / SECOND_MS)))
    startedAt = undefined
  }

  onBeforeUnmount(() =>
    finish((closeTime) => analytics.push(YandexEvent.Z_LOADER_CLOSE, { loaderDetails: { closeTime } })),
  )

  return {
    onLoaderMounted: () => void (startedAt = Date.now()),
    onIFrameLoaded: () => finish((loadingTime) => analytics.push(YandexEvent.Z_LOADER_LOADING, { loadingTime })),
  }
}

export function useCasinoGameStart(props: CasinoGameStartProps) {
  /** Only a game that reports its height has one. */
  const customHeight = ref<number>()

  useGameOrientation()
  onMounted(() => props.isDemo || reportRealGame(props.activeGame, props.userLogin ?? ''))

  return {
    ...useVpnLoaderTiming(),
    isVpnGame: computed(() => !!props.activeGame.isVpnAllowed),
    isBetgamesFlow: computed(() => BETGAMES_PROVIDER_IDS.includes(props.activeGame.providerId ?? '')),
    allow: computed(() => PERMISSIONS.get(props.activeGame.group.id) ?? DEFAULT_PERMISSIONS),
    customHeightStyles: computed(() =>
      customHeight.value ? { maxHeight: `${customHeight.value}px`, overflowY: 'auto' as const } : undefined,
    ),
    setCustomHeight: setterOf(customHeight),
  }
}
