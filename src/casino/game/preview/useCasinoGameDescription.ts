/*
 * Cuts a long game description short until it is opened, and supplies the label and the click
 * handler of the button that toggles it. The open state belongs to the caller: a click reports the
 * event and calls onToggle, and text and label follow when the prop changes.
 */
import type { EgsGame } from '@/api/types/casino/games'
import { useI18n } from '@/stores/i18n/useI18n'
import { computed } from 'vue'
import { getGameFields } from '@/casino/game/state/gameAnalytics'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'

/**
 * A text of exactly 300 characters is shown whole and has no button; one of 301 is cut to 300 and
 * gets three dots.
 */
export const maxDescriptionLength = 300

export interface GameDescriptionProps {
  /** The game to describe. */
  game: EgsGame
  /** A long description is shown whole. */
  isOpen?: boolean
  /** For analytics. */
  isDemo?: boolean
}

export function useCasinoGameDescription(props: GameDescriptionProps, onToggle: () => void) {
  const { $t } = useI18n()

  const description = computed(() => props.game.description ?? '')
  // The tags count, too.
  const isButtonVisible = computed(() => description.value.length > maxDescriptionLength)
  const getLabel = (isOpen?: boolean) => (isOpen ? $t('TOVU_LABEL_HIDE') : $t('TOVU_SHOW_MORE'))

  function handleToggleButtonClick(): void {
    // The flag is taken out of the other fields, so that it is sent under one spelling only.
    const { is_favourite: isFavorite, ...fields } = getGameFields(props.game, props.isDemo)
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event_action: 'Egs preview demo game click',
      click_text: getLabel(!props.isOpen),
      ...fields,
      // The reports of this event know the field by this spelling.
      is_favoirite: isFavorite,
      reward_type: undefined,
    })
    onToggle()
  }

  return {
    isButtonVisible,
    gameDescription: computed(() =>
      isButtonVisible.value && !props.isOpen
        ? `${description.value.slice(0, maxDescriptionLength)}...`
        : description.value,
    ),
    buttonLabel: computed(() => getLabel(props.isOpen)),
    handleToggleButtonClick,
  }
}
