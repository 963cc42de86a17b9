import { computed, type EmitFn } from 'vue'
import { leaveModal } from '@/routing/history/leaveModal'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'
import { useDialogsStore } from '@/stores/dialogs/useDialogsStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { fillTranslations } from '@/ui-kit/html/prepareHtml'
import type { BadgeKind } from '@/vocabulary/BadgeKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import type { IconName } from '@/vocabulary/icons/IconName'

export interface DefaultTopBarProps {
  /** The title, as HTML; it may come from `translatedTitle`. */
  title?: string
  /** Names the screen to tests. */
  titleTestId?: string
  /** No button on the left. */
  hidePrefix?: boolean
  /** Leaves out the `suffix` slot. */
  hideSuffix?: boolean
  /** Replaces the cross or the arrow. */
  customPrefixIconName?: IconName
  /** A badge after the title. */
  badge?: string
  /** The look of the badge. */
  badgeKind?: BadgeKind
  /** The badge is a count. */
  isBadgeCounter?: boolean
  /** Makes room for an avatar in the title. */
  isAvatar?: boolean
  /** The owner navigates, on `back` and `close`. */
  onlyEmitEvents?: boolean
  /** The style of the bar. */
  type?: string
  /** The left button closes the whole stack of modal pages: there is no step to go back to. */
  isRestoreByEmailSent?: boolean
}

export type DefaultTopBarEvents = { back: []; close: [] }

export function useDefaultTopBarRouteComponent(props: DefaultTopBarProps, emit: EmitFn<DefaultTopBarEvents>) {
  const router = useAppRouter()
  const routerStore = useRouterStore()
  const dialogs = useDialogsStore()
  const { $t } = useI18n()

  const prefixIconName = computed(() => {
    if (props.hidePrefix) return undefined
    if (props.customPrefixIconName) return props.customPrefixIconName
    return routerStore.isBackButtonInTopBar ? CommonIconName.ARROW_LEFT : CommonIconName.CROSS
  })

  function goBackOrClose() {
    if (dialogs.isDisabledCloseButton) return
    emit('back')
    if (!props.onlyEmitEvents) router.back()
  }

  function close() {
    if (dialogs.isDisabledCloseButton) return
    emit('close')
    if (!props.onlyEmitEvents || props.isRestoreByEmailSent) void leaveModal(router)
  }

  return {
    titleHtml: computed(() => props.title && fillTranslations(props.title, (key) => $t(key))),
    prefixIconName,
    goBackOrClose,
    close,
    onPrefixClick: () => (props.isRestoreByEmailSent ? close() : goBackOrClose()),
  }
}
