/*
 * Derives what the loyalty screens show from the status ref that the caller passes in. The level's
 * index comes first, the current and next level follow from it, and the progress, card and text
 * values build on those. For a logged-in customer a snapshot of a few of these values is written
 * to the device whenever the level list changes. A guest is shown that snapshot where there is
 * one, and the values of the status otherwise.
 */
import { computed, type Ref, shallowRef, watch } from 'vue'
import type { CasinoLoyaltyLevel } from '@/api/types/casino/loyalty'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { readCachedProgress, writeCachedProgress } from './cachedProgress'
import {
  getCurrentPointsToString,
  getLevelProgress,
  getLevelsWithStatus,
  getProgressProps,
  getRemainingPoints,
  levelSettingsById,
} from './loyaltyLevels'
import type { LoyaltyStatus } from './loyaltyStatus'

/** Never rounds up to a level that has not been reached. 0.29 * 100 falls just short of 29, hence the first rounding. */
export const cutToCents = (points: number) => Math.floor(Number((points * 100).toFixed(6))) / 100

/** What screens show of the programme. A guest sees the last progress that was made on this device. */
export function useLoyaltyProgress(status: Readonly<Ref<LoyaltyStatus>>) {
  const { isLoggedIn } = useIsLoggedIn()
  const formatMoney = useFormatMoney()
  // Read from the device just for a visitor who starts as a guest. For a customer the watcher
  // below fills it, so it is at hand after a logout.
  const cached = shallowRef(isLoggedIn.value ? undefined : readCachedProgress())
  // Undefined for a customer, and also for a guest with nothing stored. The values below then fall
  // back to the status.
  const guestView = computed(() => (isLoggedIn.value ? undefined : cached.value))

  const levelSettings = computed(() => status.value.levelSettings)
  const currentPoints = computed(() => status.value.currentPoints)
  // -1 when no level has the current id. `currentLevelData` is then undefined, and
  // `nextLevelData`, at index -1 + 1 = 0, is the first level.
  const currentIndex = computed(() => levelSettings.value.findIndex(({ id }) => id === status.value.currentLevelId))
  const currentLevelData = computed((): Partial<CasinoLoyaltyLevel> | undefined =>
    guestView.value ? { background: guestView.value.background } : levelSettings.value[currentIndex.value],
  )
  const nextLevelData = computed((): CasinoLoyaltyLevel | undefined => levelSettings.value[currentIndex.value + 1])
  const progress = computed(() =>
    getLevelProgress(currentPoints.value, currentIndex.value === 0, currentLevelData.value, nextLevelData.value),
  )

  const levelSettingsWithStatus = computed(() => {
    // A guest's snapshot has a background but no order, so the list is empty for it. An order of 0
    // counts as missing too.
    const order = currentLevelData.value?.order
    return order ? getLevelsWithStatus(levelSettings.value, order, currentPoints.value, progress.value) : []
  })

  const progressProperties = computed(() => {
    // On the last level there is no next one, so the current level supplies the total and the
    // second picture.
    const goal = nextLevelData.value ?? currentLevelData.value
    return {
      isInactive: !!nextLevelData.value,
      progress: progress.value,
      currentValue: currentPoints.value,
      total: goal?.requiredPoints ?? undefined,
      imageSrc: currentLevelData.value?.imageUrl ?? undefined,
      imageSrcNextLevel: goal?.imageUrl ?? undefined,
      image: currentLevelData.value?.image ?? undefined,
    }
  })

  const levelGameProperties = computed(() => ({
    ...progressProperties.value,
    backgroundColor: currentLevelData.value?.background ?? undefined,
    levelTitle: currentLevelData.value?.name ?? undefined,
    multiplier: `${currentLevelData.value?.multiplier ?? 0}x`,
  }))

  // The card shows the multiplier of the status, which replaces the level's own one from the
  // spread. From a guest's snapshot it gets the next level's title and nothing else.
  const currentLevelCardProperties = computed(
    (): Partial<typeof levelGameProperties.value> & { initLevel?: boolean; nextLevelTitle?: string } =>
      guestView.value
        ? { nextLevelTitle: guestView.value.nextLevelTitle }
        : {
            ...levelGameProperties.value,
            multiplier: `${status.value.multiplier}x`,
            initLevel: currentIndex.value === 0,
            nextLevelTitle: nextLevelData.value?.name ?? undefined,
          },
  )

  const nextLevelProgressProps = computed(() => {
    // Looked up by id in the list with statuses, because the plain level lacks the progress and
    // status that are read from it here.
    const level = levelSettingsById(nextLevelData.value?.id, levelSettingsWithStatus.value)
    return getProgressProps(level?.progress, level?.imageUrl, level?.status)
  })
  const progressProps = computed(() => guestView.value?.progressProps ?? nextLevelProgressProps.value)

  const currentPointsToString = computed(() => getCurrentPointsToString(cutToCents(currentPoints.value), formatMoney))
  // Receives the whole requirement of the next level, without the current points being taken off.
  // `secondaryText` therefore sets the points held against the points required.
  const remainingPoints = computed(() => getRemainingPoints(nextLevelData.value?.requiredPoints, formatMoney))
  const secondaryText = computed(
    () => guestView.value?.secondaryText ?? `${currentPointsToString.value} / ${remainingPoints.value}`,
  )

  // Follows the level list and not the points. The immediate first run reads the constants above,
  // so the watcher has to stay below them.
  watch(
    levelSettings,
    () => {
      // Without this a guest's empty status would overwrite the snapshot of the last customer.
      if (!isLoggedIn.value) return
      // `guestView` is undefined at this point, so `progressProps` and `secondaryText` give the
      // live values and not the old snapshot.
      cached.value = {
        progressProps: progressProps.value,
        background: currentLevelData.value?.background ?? '',
        nextLevelTitle: currentLevelCardProperties.value.nextLevelTitle ?? '',
        secondaryText: secondaryText.value,
      }
      writeCachedProgress(cached.value)
    },
    { immediate: true },
  )

  return {
    currentIndex,
    currentLevelData,
    nextLevelData,
    levelSettingsWithStatus,
    progressProperties,
    levelGameProperties,
    currentLevelCardProperties,
    nextLevelProgressProps,
    progressProps,
    currentPointsToString,
    remainingPoints,
    secondaryText,
  }
}
