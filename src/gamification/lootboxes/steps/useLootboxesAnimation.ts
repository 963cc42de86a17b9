/*
 * Accompanies the opening animation: it reports the purchase on mount, and offers to skip the rest
 * if the prize arrives early enough.
 */
import { onMounted, ref, watch } from 'vue'
import type { OpenLootboxResult } from '@/api/types/gamification/lootboxes'
import { useLootboxesStore } from '@/gamification/lootboxes/store/useLootboxesStore'
import { useLootboxReports } from '@/gamification/lootboxes/useLootboxReports'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

export interface LootboxesAnimationProps {
  /** The kind of box. */
  type: string | null
  /** The prize, once it is known. */
  data: OpenLootboxResult | null
}

export function useLootboxesAnimation(props: LootboxesAnimationProps, emit: (event: 'skip') => void) {
  const { $t } = useI18n()
  const store = useLootboxesStore()
  const { reportPurchase, reportClick } = useLootboxReports()
  const startedAt = performance.now()
  const showSkipButton = ref(false)

  onMounted(reportPurchase)
  watch(
    () => props.data,
    (data) => {
      // With a duration of 5000 ms and a threshold of 2000 ms, an answer after 1000 ms leaves 4000
      // ms and shows the button; after 3500 ms it does not. Without a threshold, Infinity keeps it
      // hidden.
      const timeLeft = (store.openingAnimationDurationMs ?? 0) - (performance.now() - startedAt)
      if (data && timeLeft > (store.openingAnimationSkipThresholdMs ?? Infinity)) showSkipButton.value = true
    },
  )

  function skip() {
    reportClick(CommonEvent.ACTION_BUTTON, $t('TOVU_LOOTBOX_ANIMATION_BUTTON_SKIP'))
    emit('skip')
  }

  return { showSkipButton, skip }
}
