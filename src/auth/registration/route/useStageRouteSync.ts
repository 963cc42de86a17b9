import { watch } from 'vue'
import {
  isEntryStage,
  isPhoneCheckStage,
  RegistrationStage,
  registrationStageRouteMap,
} from '@/auth/registration/RegistrationStage'
import { useSimplifiedRegistrationStore } from '@/auth/registration/store/useSimplifiedRegistrationStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useRouterStore } from '@/routing/useRouterStore'

/** The side steps, and the stage that each is opened from. */
const OPENED_FROM: Partial<Record<RegistrationStage, RegistrationStage>> = {
  [RegistrationStage.ChangePhone]: RegistrationStage.PhoneCheck,
  [RegistrationStage.ChangePassword]: RegistrationStage.Success,
}

/** Keeps the address in step with the store's stage, and the stage with the phone's back button. */
export function useStageRouteSync(getRouteStage: () => RegistrationStage) {
  const store = useSimplifiedRegistrationStore()
  const router = useAppRouter()
  const routerStore = useRouterStore()
  let isCollapsing = false

  const isAddressOf = (stage: RegistrationStage) =>
    registrationStageRouteMap[stage] === registrationStageRouteMap[getRouteStage()]

  /** Back must not lead to a step that is done for good. */
  async function collapseHistoryInto(name: string) {
    isCollapsing = true
    try {
      await router.replaceModal({ name })
    } finally {
      isCollapsing = false
    }
  }

  async function showStage(stage: RegistrationStage, previous?: RegistrationStage) {
    if (isAddressOf(stage)) return
    if (stage === RegistrationStage.Main) store.setInitialAvailableForm()

    const name = registrationStageRouteMap[stage]
    const isFinal =
      stage === RegistrationStage.ChangePasswordSuccess || (isEntryStage(previous) && !isEntryStage(stage))
    // A step back adds no entry to the history, or the visitor would have to walk through each of them to get out.
    if (isFinal) await collapseHistoryInto(name)
    else if (routerStore.previousRouteName === name) router.back()
    else if (stage === RegistrationStage.Main) await router.replace({ name })
    else await router.push({ name }, { cancelOnPopstate: true })
  }

  async function followAddress(routeStage: RegistrationStage) {
    const { stage } = store
    if (isAddressOf(stage) || isCollapsing) return
    if (isPhoneCheckStage(stage)) store.returnToMainForm()
    else if (OPENED_FROM[stage] === routeStage) store.goToPreviousStage()
    else await showStage(stage)
  }

  watch(() => store.stage, showStage, { immediate: true })
  watch(getRouteStage, followAddress)

  return { isCollapsingHistory: () => isCollapsing }
}
