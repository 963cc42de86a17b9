/*
 * Runs the notice about the rake on winnings, which is visible from the start and reports its view
 * on mount. Confirming and closing differ only in the event they report; both end in finish, which
 * stores the customer's wish not to see it again.
 */
import { FreespinNotificationType } from '@/vocabulary/analytics/eventLabels'
import { type NoticeProps, useNoticeAnalytics } from './useNoticeAnalytics'
import { useI18n } from '@/stores/i18n/useI18n'
import { onMounted, ref } from 'vue'
import { markWinRakeModalAsShownForGame } from '@/api/operations/casino/game'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { reportQuietly } from '@/kernel/errors/reportQuietly'

const LABEL = FreespinNotificationType.RAKE_ON_WINNINGS

export function useCasinoGameWinRakeModal(props: NoticeProps) {
  const { $t } = useI18n()
  const { reportView, reportButton, reportClose } = useNoticeAnalytics(props)

  const isVisible = ref(true)
  const isDontShowAgain = ref(false)

  async function finish(): Promise<void> {
    if (isDontShowAgain.value) {
      // A failure is reported and swallowed here, so the notice closes even if the wish was not
      // saved.
      await markWinRakeModalAsShownForGame(useGraphqlClient(), { options: { gameId: props.game.id } }).catch(
        reportQuietly,
      )
    }
    // Reached only after the request has settled, so until then the notice stays visible.
    isVisible.value = isDontShowAgain.value = false
  }

  onMounted(() => reportView(LABEL))

  return {
    isVisible,
    isDontShowAgain,
    onConfirm() {
      reportButton(LABEL, $t('TOVU_WIN_RAKE_MODAL_CONFIRM_BTN'))
      return finish()
    },
    onClose() {
      reportClose(LABEL)
      return finish()
    },
  }
}
