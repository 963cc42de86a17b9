/*
 * Runs a withdrawal as a small state machine: `withdrawBonus` stores the action and opens the
 * confirmation, `onConfirmClick` starts the press, and the outcome either moves on to the bonus
 * modal or ends the flow. `currentModal` is the state that the dialog, the back handler and the
 * settling step share. The parent hears of the end through `end`, so a dismissed confirmation
 * closes without telling it.
 */
import { computed, ref } from 'vue'
import { isString } from '@/kernel/guards/guards'
import { useCloseOnBack } from '@/routing/history/useCloseOnBack'
import { DialogAction, ModalWidth, PresetName } from '@/stores/dialogs/dialogEnums'
import type { DialogOptions } from '@/stores/dialogs/dialogRecord'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import type { ModalButtonClick } from '@/ui-kit/modals/dialogs/useBaseModalActions'
import { ButtonKind } from '@/vocabulary/ButtonKind'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'

export enum CurrentModal {
  NONE = 'none',
  CONFIRM = 'confirm',
  BONUS = 'bonus',
}

/**
 * Makes the one request, and answers whether the money has moved: false when it has shown a refusal by itself, and the
 * amount when it knows that better than what was confirmed.
 */
export type WithdrawalAction = () => boolean | string | Promise<boolean | string>

export function useWithdrawalContainer(getMoney: () => string | undefined, onEnd: () => void) {
  const { $t } = useI18n()
  const { showDialog } = useDialogs()

  const currentModal = ref(CurrentModal.NONE)
  /** As it was confirmed: the wallet is empty by the time of the success. */
  const withdrawnMoney = ref('')
  let action: WithdrawalAction | undefined

  const dismiss = () => void (currentModal.value = CurrentModal.NONE)

  function end() {
    dismiss()
    onEnd()
  }

  const { press: withdraw, isPending } = usePress(
    async () => {
      withdrawnMoney.value = getMoney() ?? ''
      return action?.()
    },
    {
      onDone(moved) {
        // `true` keeps the confirmed text and a string such as '$ 30' replaces it. False, an empty
        // string or a missing action leaves the state for `onSettled` to end.
        if (!moved) return
        if (isString(moved)) withdrawnMoney.value = moved
        currentModal.value = CurrentModal.BONUS
      },
      onRefused({ message }) {
        dismiss()
        return showDialog({ presetName: PresetName.ALERT_ERROR, options: { confirmMessage: message } }).promise
      },
      // After a success the state is BONUS, and the flow ends when that modal is closed. After a
      // refusal or a false answer, this step calls `onEnd`.
      onSettled: () => currentModal.value !== CurrentModal.BONUS && end(),
    },
  )

  function withdrawBonus(newAction: WithdrawalAction) {
    // A new action must not take the place of one whose request is under way.
    if (isPending.value) return
    action = newAction
    currentModal.value = CurrentModal.CONFIRM
  }

  // While the request runs, the question keeps the confirmed amount, even if `getMoney` changes
  // underneath.
  const confirmModal = computed((): DialogOptions => ({
    iconName: CommonIconName.INFO_OUTLINE,
    width: ModalWidth.SMALL,
    title: $t('TOVU_BONUS_OUTPUT'),
    confirmMessage: $t('TOVU_BONUS_OUTPUT_QUESTION', {
      AMOUNT: isPending.value ? withdrawnMoney.value : (getMoney() ?? ''),
    }),
    buttons: [
      {
        action: DialogAction.CONFIRM,
        kind: ButtonKind.PRIMARY,
        label: $t('TOVU_MODAL_CONFIRM'),
        isLoading: isPending.value,
      },
    ],
  }))

  function onConfirmClick(click: ModalButtonClick) {
    if (click.action === DialogAction.CONFIRM) void withdraw()
    else dismiss()
  }

  // Back does what closing the visible modal does: from BONUS it also tells the parent, from
  // CONFIRM it just dismisses.
  useCloseOnBack(
    () => (currentModal.value === CurrentModal.BONUS ? end() : dismiss()),
    () => currentModal.value !== CurrentModal.NONE,
  )

  return { currentModal, confirmModal, withdrawnMoney, withdrawBonus, onConfirmClick, dismiss, end }
}
