/*
 * Tells the customer about the free spins of a running game, from the greeting at the start to the
 * message that ends them. On mount the greeting goes either into firstModal, which the component
 * renders itself, or into the shared dialogs. Socket events then lead to one end message, and
 * closing that emits restart-game. Each step is also reported to analytics under the label of its
 * message.
 */
import type { EmitFn } from 'vue'
import { FreespinNotificationType } from '@/vocabulary/analytics/eventLabels'
import { type NoticeProps, useNoticeAnalytics } from './useNoticeAnalytics'
import type { EgsStartGameData } from '@/api/types/casino/start'
import { useFreespinWord } from '@/gamification/games/wheels/shared/useFreespinWord'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useAppFullscreenStore } from '@/ui-kit/fullscreen/useAppFullscreenStore'
import { useDesktopModalStore } from '@/stores/dialogs/useDesktopModalStore'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { onMounted, shallowRef } from 'vue'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { DialogAction, DialogPriority, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import { noop } from '@/kernel/values/functions'
import { useWebSocketsConfig } from '@/stores/site-config/useWebSocketsConfig'
import { useAuthorizedLifecycleWebSockets } from '@/stores/subscriptions/useWebSockets'
import { FreeSpinType } from '@/api/enums/accountEvents'
import firework from '@/assets/casino/firework.svg'

const BONUS_WALLET_TYPE = 1
const LABELS = {
  FIRST: FreespinNotificationType.FREESPINS_ADDED,
  CONTINUE: FreespinNotificationType.CONTINUE_BONUS_GAME,
  INTERRUPTED: FreespinNotificationType.FREESPINS_INTERRUPTED,
  COMPLETED: FreespinNotificationType.FREESPINS_FINISHED,
}

/**
 * These keys also become part of the translation keys and, in lower case, of the dialogs' test
 * ids, so renaming one changes the texts that are looked up.
 */
type Message = keyof typeof LABELS

export interface FreespinModalProps extends NoticeProps {
  /** As the game's start has told them. */
  freespinInfo: NonNullable<EgsStartGameData['freeSpinInfo']>
}

export type FreespinModalEvents = { 'restart-game': []; 'toggle-fullscreen': [] }

export function useCasinoGameFreespinModal(props: FreespinModalProps, emit: EmitFn<FreespinModalEvents>) {
  const { $t } = useI18n()
  const getFreespinWord = useFreespinWord()
  const formatMoney = useFormatMoney()
  const fullscreen = useAppFullscreenStore()
  const desktopModal = useDesktopModalStore()
  const { showDialog } = useDialogs()
  const { reportView, reportButton, reportClose } = useNoticeAnalytics(props)

  const firstModal = shallowRef<DialogOptions>()
  // A plain variable, since no template reads it; it only keeps a second end message from opening.
  let isEndMessageOpen = false

  const countSpins = (count: number) => `${count} ${getFreespinWord(count)}`

  // Builds the texts afresh from the current props at each call. The button's label is returned
  // apart from the options because analytics sends it as the click text.
  function describe(message: Message, isBonusWallet = true) {
    const { count, left, amount, currency } = props.freespinInfo
    const params = {
      freespin: countSpins(count),
      freespinLeft: countSpins(left),
      amount: formatMoney(amount ?? 0, { currency: currency || undefined }),
      wallet: isBonusWallet ? $t('TOVU_FREESPIN_WALLET_BONUS') : $t('TOVU_FREESPIN_WALLET_MAIN'),
    }
    const label = $t(`TOVU_GAME_FREESPIN_${message}_MODAL_BUTTON`, params)
    const options: DialogOptions = {
      title: $t(`TOVU_GAME_FREESPIN_${message}_MODAL_TITLE`, params),
      confirmMessage: $t(`TOVU_GAME_FREESPIN_${message}_MODAL_DESCRIPTION`, params),
      buttons: [{ label, kind: ButtonKind.PRIMARY, action: DialogAction.CONFIRM }],
      width: ModalWidth.SMALL,
    }
    return { label, options }
  }

  // Confirming and closing are reported differently but both run onEnd, so a caller's follow-up
  // does not depend on how the dialog was left.
  function queue(message: Message, isBonusWallet?: boolean, onEnd: () => void = noop): void {
    const { label, options } = describe(message, isBonusWallet)
    reportView(LABELS[message])
    showDialog({
      presetName: PresetName.ALERT_WARNING,
      options: { ...options, priority: DialogPriority.error, dataTestId: `freespin-${message.toLowerCase()}` },
    }).subscribe({
      [DialogAction.CONFIRM]() {
        reportButton(LABELS[message], label)
        onEnd()
      },
      [DialogAction.MODAL_CLOSE]() {
        reportClose(LABELS[message])
        onEnd()
      },
    })
  }

  function showEndMessage(message: Message, isBonusWallet?: boolean): void {
    // Three subscriptions can lead here. While one end message is open a further one is dropped,
    // so one dialog gives one restart.
    if (isEndMessageOpen) return
    isEndMessageOpen = true
    // Emitted only while fullscreen is on, because the event is a toggle and would otherwise ask
    // to enter it.
    if (fullscreen.isAppInFullscreenMode) emit('toggle-fullscreen')
    queue(message, isBonusWallet, () => {
      isEndMessageOpen = false
      emit('restart-game')
    })
  }

  function onCompleted(walletType: string | null, gameId?: string | null): void {
    // An event without a game id is taken to be about this game; one that names another game is
    // ignored.
    if (desktopModal.isProfileLayout || (gameId && gameId !== props.game.id)) return
    // The type arrives as a string or null: '1' becomes 1 and names the bonus wallet, while null
    // becomes 0 and names the main one.
    showEndMessage('COMPLETED', Number(walletType) === BONUS_WALLET_TYPE)
  }

  function followSpins(): void {
    const isEnabled = useWebSocketsConfig().isFlexibleFreeSpinBetLimitNotificationEnabled
    useAuthorizedLifecycleWebSockets({
      method: 'onFfsBetLimit',
      isEnabled,
      // No wallet is passed, so describe falls back to its default, the bonus wallet.
      onMessage: ({ onFfsBetLimit: event }) => event?.internalGameId === props.game.id && showEndMessage('INTERRUPTED'),
    })
    useAuthorizedLifecycleWebSockets({
      method: 'onFfsBetCountLimit',
      isEnabled,
      onMessage: ({ onFfsBetCountLimit: event }) =>
        event && onCompleted(event.freespinTargetWalletTypeId, event.internalGameId),
    })
    useAuthorizedLifecycleWebSockets({
      method: 'onFreeSpinResult',
      isEnabled,
      // Only flexible free spins count here. This call hands on no game id, so the comparison of
      // games in onCompleted does not apply.
      onMessage: ({ onFreeSpinResult: event }) =>
        event?.freespinType === FreeSpinType.FLEXIBLE && onCompleted(event.freespinTargetWalletType),
    })
  }

  function greet(): void {
    // With 10 spins granted and 10 left this is the first greeting; with 4 of 10 left it is the
    // message to continue.
    if (props.freespinInfo.left !== props.freespinInfo.count) return queue('CONTINUE')
    firstModal.value = { ...describe('FIRST').options, image: { src: firework } }
    reportView(LABELS.FIRST)
  }

  // Checked once, during setup. With no spins left there is neither a greeting nor a subscription,
  // and firstModal stays undefined.
  if (props.freespinInfo.left) {
    onMounted(greet)
    followSpins()
  }

  return {
    firstModal,
    onFirstButton() {
      reportButton(LABELS.FIRST, describe('FIRST').label)
      firstModal.value = undefined
    },
    onFirstClose() {
      reportClose(LABELS.FIRST)
      firstModal.value = undefined
    },
  }
}
