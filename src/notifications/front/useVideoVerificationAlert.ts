/*
 * Turns the first due video verification notice into the properties of a snackbar, or undefined
 * when none is due. The status of the notice decides the button, the colour and the icon, while
 * its text is the server's message. The properties are computed, so they follow the list of due
 * notices, and marking the alert dismisses the notices of this type from the shared store.
 */
import { computed } from 'vue'
import { FrontNotificationType } from '@/api/enums/notifications'
import { VideoVerificationStatus } from '@/api/enums/verification'
import { SnackBarType } from '@/kernel/enums/SnackBarType'
import { useI18n } from '@/stores/i18n/useI18n'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { useDueNotifications } from './useDueNotifications'
import { useFrontNotificationsStore } from './useFrontNotificationsStore'

/**
 * PENDING stands in both lists, so it shows the person icon but has no button.
 */
const NOTHING_TO_OPEN = [VideoVerificationStatus.NONE, VideoVerificationStatus.UNKNOWN, VideoVerificationStatus.PENDING]
const ABOUT_A_MEETING = [
  VideoVerificationStatus.SCHEDULED,
  VideoVerificationStatus.INVITED,
  VideoVerificationStatus.ON_REVIEW,
  VideoVerificationStatus.PENDING,
  VideoVerificationStatus.NOT_PASSED,
]

function getIcon(status: VideoVerificationStatus): CommonIconName {
  if (status === VideoVerificationStatus.PASSED) return CommonIconName.CHECK_OUTLINE
  return ABOUT_A_MEETING.includes(status) ? CommonIconName.PERSON : CommonIconName.ATTENTION_OUTLINE
}

export function useVideoVerificationAlert() {
  const { $t } = useI18n()
  const front = useFrontNotificationsStore()
  const due = useDueNotifications(FrontNotificationType.VIDEO_VERIFICATION)

  const snackbarProperties = computed(() => {
    const [notice] = due.value
    if (!notice) return undefined
    // A notice without a status counts as UNKNOWN, which gives the attention icon, the default
    // type and no button.
    const status = notice.status ?? VideoVerificationStatus.UNKNOWN
    return {
      title: $t('TOVU_ACCOUNT_VERIFICATION'),
      text: notice.message ?? undefined,
      buttonLabel: NOTHING_TO_OPEN.includes(status) ? undefined : $t('JSP_NEWS_MORE'),
      type: status === VideoVerificationStatus.PASSED ? SnackBarType.SUCCESS : SnackBarType.DEFAULT,
      iconName: getIcon(status),
      hasClose: true,
    }
  })

  return {
    snackbarProperties,
    /** The newest notice outdates the others, so all go with it. */
    markVideoVerificationAlert: () => front.dismiss(front.ofType(FrontNotificationType.VIDEO_VERIFICATION)),
  }
}
