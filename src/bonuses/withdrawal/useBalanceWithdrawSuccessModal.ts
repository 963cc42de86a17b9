import { computed, shallowRef } from 'vue'

/** The amount that the success modal shows after a bonus has moved to the balance. */
export function useBalanceWithdrawSuccessModal() {
  const withdrawn = shallowRef<{ text: string; amount: number }>()

  return {
    isSuccessModalShown: computed(() => !!withdrawn.value),
    withdrawnText: computed(() => withdrawn.value?.text ?? ''),
    withdrawnAmount: computed(() => withdrawn.value?.amount ?? 0),
    showSuccessModal: (text: string, amount: number) => void (withdrawn.value = { text, amount }),
    hideSuccessModal: () => void (withdrawn.value = undefined),
  }
}
