/*
 * Provides the level status shown beside a game: a line of points, the progress ring and the
 * level's picture. Everything derives from the store, so a pushed change of points updates the
 * line and the ring. A watcher asks the server for the level again once the points reach the
 * target.
 */
import { computed, watch } from 'vue'
import { usePathToVipStore } from '@/gamification/vip/path/store/usePathToVipStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatLoyaltyPoints } from '@/stores/money/useFormatMoney'
import { getStatusParams } from './getStatusParams'

export function usePathToVipGroupGame() {
  const { $t } = useI18n()
  const store = usePathToVipStore()
  const formatPoints = useFormatLoyaltyPoints()

  const hasNextLevel = computed(() => !!store.fixedNextPoints)
  // With a next level the currency is left to the target after the slash, so it is not written
  // twice. Without one this text stands alone and carries it itself.
  const pointsText = computed(() => formatPoints(store.fixedPoints, { hideCurrency: hasNextLevel.value }))
  const description = computed(() => {
    if (!hasNextLevel.value) return pointsText.value
    const target = `${formatPoints(store.fixedNextPoints)} ${$t('TOVU_PATH_TO_VIP_TO')} ${store.levelSettingsNextItemName}`
    return `${pointsText.value} / ${target}`
  })
  const status = computed(() =>
    getStatusParams(
      description.value,
      store.currentPoints,
      store.pointsUntilNextLevel,
      store.levelSettingsCurrentItemName,
      store.levelSettingsCurrentItemImage?.src,
    ),
  )

  // Reaching the target exactly is enough, as with 500 of 500. The watcher reacts to changes of
  // the points, not to the value at setup, and a missing or zero target stops it before the
  // request.
  watch(
    () => store.fixedPoints,
    (points) => store.fixedNextPoints && points >= store.fixedNextPoints && store.fetchCustomerLevelV2(),
  )

  return { hasNextLevel, status, image: computed(() => store.levelSettingsCurrentItemImage) }
}
