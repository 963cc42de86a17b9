/*
 * Feeds the modal that announces a new level with its title, counter and picture. It shows only
 * while both the site's setting and the store's flag allow it. The timer and `close` use the same
 * toggle of the store.
 */
import { useTimeoutFn } from '@vueuse/core'
import { computed } from 'vue'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useCasinoLoyaltyStore } from './useCasinoLoyaltyStore'

const MODAL_MS = 3000

export function useCasinoLoyaltyProgramLevelDoneModal() {
  const { $t } = useI18n()
  const siteConfig = useSiteConfigStore()
  const store = useCasinoLoyaltyStore()
  // The time runs from setup, and is cleared with the scope of the caller, so a modal that is gone
  // no longer toggles the flag.
  useTimeoutFn(store.toggleShowLevelDoneModal, MODAL_MS)

  return {
    isShowLevelDoneModal: computed(
      () => !!siteConfig.isEgsLoyaltyProgramLvlUpModelEnabled && store.isShowLevelDoneModal,
    ),
    title: computed(() => {
      const currentCompletedLevel = store.currentLevelData?.name
      return currentCompletedLevel ? $t('TOVU_LOYALTY_PROGRAM_LEVEL_DONE_TITLE', { currentCompletedLevel }) : ''
    }),
    counterLevels: computed(() => {
      const levels = store.levelSettingsWithStatus
      // The second of five levels gives "2/5". A current level that is not in the list has the
      // index -1 and counts as 0.
      return `${levels.findIndex(({ id }) => id === store.currentLevelId) + 1}/${levels.length}`
    }),
    progressProperties: computed(() => ({
      isHideProgress: true,
      imageSrc: store.currentLevelData?.imageUrl ?? undefined,
    })),
    close: store.toggleShowLevelDoneModal,
  }
}
