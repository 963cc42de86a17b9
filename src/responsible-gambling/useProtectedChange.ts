import { onMounted, ref } from 'vue'
import { PinCodePlace } from '@/api/enums/auth'
import { PinCodeStep } from '@/auth/pin-code/PinCodeStep'
import { usePinCodeStore } from '@/auth/pin-code/usePinCodeStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useStillHere } from '@/routing/useStillHere'
import { useI18n } from '@/stores/i18n/useI18n'
import { type PressHandlers, usePress } from '@/stores/press/usePress'
import { isPinNeeded } from '@/stores/user/loginErrors'
import { PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { type Changes, useResponsibleGamblingStore } from './useResponsibleGamblingStore'

interface ChangeHandlers<Change, Result> extends Pick<PressHandlers<[Change], Result>, 'onDone' | 'onUnknown'> {
  /** Brings the page up. `resumed` is the change that has just been sent again, if there was one. */
  onOpened?(resumed: { change: Change; isRefused: boolean } | undefined): unknown
}

/**
 * A page's save, which the server may want a PIN for. The page then gives way to the PIN screens, and sends the change
 * once more when they lead back to it.
 */
export function useProtectedChange<Kind extends keyof Changes, Result>(
  kind: Kind,
  send: (change: Changes[Kind]) => Promise<Result>,
  { onOpened, ...handlers }: ChangeHandlers<Changes[Kind], Result>,
) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const store = useResponsibleGamblingStore()
  const pin = usePinCodeStore()
  const isStillHere = useStillHere()
  /** The server's reason for refusing the last change. */
  const refusal = ref('')
  /** The change that waited for the PIN is on its way. */
  const isResuming = ref(false)

  async function askForPin(change: Changes[Kind]) {
    store.holdChange(kind, change)
    pin.setRouteFrom({ name: router.getName() ?? undefined })
    pin.setPinCodePlace(kind === 'playTime' ? PinCodePlace.PLAY_TIME_CONTROL : PinCodePlace.SELF_EXCLUSION)
    pin.setStepWithLS(PinCodeStep.VERIFY)
    await router.replace({ name: RouteName.PIN_CODE_PROFILE })
  }

  async function onRefused(error: Error, change: Changes[Kind]) {
    if (!(await isStillHere())) {
      // The customer has left, in the belief that it is saved.
      useDialogs().showDialog({
        presetName: PresetName.ALERT_ERROR,
        options: { confirmMessage: $t('TOVU_RG_NOT_SAVED') },
      })
    } else if (isPinNeeded(error)) {
      await askForPin(change)
    } else {
      refusal.value = error.message || $t('TOVU_RG_NOT_SAVED')
    }
  }

  const { press, isPending } = usePress<[Changes[Kind]], Result>(send, { ...handlers, onRefused })

  function save(change: Changes[Kind]) {
    refusal.value = ''
    return press(change)
  }

  // Not earlier: the PIN screens drop an unverified change only as they unmount.
  onMounted(async () => {
    const change = store.takeChange(kind)
    if (!change) return onOpened?.(undefined)
    isResuming.value = true
    const outcome = await save(change)
    if (await isStillHere()) await onOpened?.({ change, isRefused: outcome?.status === 'refused' })
    isResuming.value = false
  })

  return { save, isSaving: isPending, isResuming, refusal }
}
