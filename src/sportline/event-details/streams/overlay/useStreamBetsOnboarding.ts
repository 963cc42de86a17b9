/*
 * Keeps the onboarding stage in a ref backed by local storage and derives from it whether the
 * onboarding has started, is running or is done. Storage is read once, when the ref is created; a
 * write goes to both.
 */
import { computed, ref } from 'vue'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { safeParseInt } from '@/kernel/values/numbers'

export enum FullscreenOverlayOnboardingStage {
  None = 0,
  QuickBets = 1,
  Done = 2,
}

const STAGE_KEY = 'sportline-stream-bets-onboarding-stage'

export function createOnboardingStageLocalStorageRef() {
  const storage = useLocalStorageManager()
  const stage = ref(safeParseInt(storage.getItem(STAGE_KEY)) ?? FullscreenOverlayOnboardingStage.None)

  return computed<FullscreenOverlayOnboardingStage>({
    get: () => stage.value,
    set(value) {
      stage.value = value
      storage.setItem(STAGE_KEY, String(value))
    },
  })
}

export function useStreamBetsOnboarding() {
  const currentOnboardingStage = createOnboardingStageLocalStorageRef()
  const isOnboardingStarted = computed(() => currentOnboardingStage.value > FullscreenOverlayOnboardingStage.None)
  // >= also takes a stage past 2 as done, since gotToNextStage adds one without an upper limit.
  const isOnboardingDone = computed(() => currentOnboardingStage.value >= FullscreenOverlayOnboardingStage.Done)

  return {
    currentOnboardingStage,
    isOnboardingStarted,
    isOnboardingDone,
    isOnboardingInProgress: computed(() => isOnboardingStarted.value && !isOnboardingDone.value),
    gotToNextStage: () => void (currentOnboardingStage.value += 1),
  }
}
