/*
 * Tracks the current registration stage and the stages to step back through.
 */
import { ref, shallowRef } from 'vue'
import { RegistrationStage } from '@/auth/registration/RegistrationStage'

export function useRegistrationStage() {
  const stage = ref(RegistrationStage.Main)
  const previousStages = shallowRef<readonly RegistrationStage[]>([])

  function goToStage(target: { stage: RegistrationStage; clearHistory?: boolean }) {
    // Each stage is remembered once: Main, PhoneCheck, then ChangePhone leaves [Main, PhoneCheck].
    if (target.clearHistory) previousStages.value = []
    else if (!previousStages.value.includes(stage.value)) previousStages.value = [...previousStages.value, stage.value]
    stage.value = target.stage
  }

  function goToPreviousStage() {
    // A stage that is visited twice is in the history itself.
    const earlier = previousStages.value.filter((visited) => visited !== stage.value)
    // From that ChangePhone it gives PhoneCheck and leaves [Main]. With nothing earlier, the stage
    // stays as it is.
    stage.value = earlier.pop() ?? stage.value
    previousStages.value = earlier
  }

  return {
    stage,
    previousStages,
    goToStage,
    goToPreviousStage,
    resetStages: () => goToStage({ stage: RegistrationStage.Main, clearHistory: true }),
  }
}
