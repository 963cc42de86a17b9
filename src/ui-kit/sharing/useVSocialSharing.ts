import type { EmitFn } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useI18n } from '@/stores/i18n/useI18n'
import type { DefaultModalProps } from '@/ui-kit/modals/window/modalProps'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { YandexEvent } from '@/vocabulary/analytics/YandexEvent'
import type { ShareTarget } from './shareTarget'

export interface VSocialSharingProps {
  /** The window is open. */
  shown?: boolean
  /** The messengers and social networks. */
  networks?: readonly ShareTarget[]
  /** The link to share. */
  url: string
  /** Properties for the window. */
  modalProperties?: DefaultModalProps
  /** A close button below the link; on by default. */
  showCloseButton?: boolean
  /** The action under which a tap on a target goes to the data layer. */
  eventAction?: string
}

export type VSocialSharingEvents = { copy: [url: string]; close: [label: string] }

function reportGoal(shareLinkForm: string | { icons: string }) {
  useAnalyticsService().push(YandexEvent.Z_REFER_FRIEND, { referFriendProgram: { mainPage: { shareLinkForm } } })
}

export function useVSocialSharing(props: VSocialSharingProps, emit: EmitFn<VSocialSharingEvents>) {
  const { $t } = useI18n()

  function closeByCross() {
    emit('close', 'Close')
    reportGoal('cross')
  }

  function close() {
    emit('close', $t('JSP_PCL_FBOT_CLOSE'))
    reportGoal('close')
  }

  function copy() {
    emit('copy', props.url)
    reportGoal('copyLink')
  }

  function reportTarget({ name, isGTM }: ShareTarget) {
    if (!isGTM) return reportGoal({ icons: name })
    useAnalyticsService().pushDL(CommonEvent.SHARE, {
      event: CommonEvent.SHARE,
      click_text: name,
      event_action: props.eventAction,
      event_label: 'Social sharing modal',
    })
  }

  return { closeByCross, close, copy, reportTarget }
}
