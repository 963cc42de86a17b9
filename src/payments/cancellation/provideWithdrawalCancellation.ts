import type { App } from 'vue'
import { withdrawalCancellationConfirmKey } from '@/bonuses/balance/withdrawalCancellationConfirmKey'
import { importForAction } from '@/stores/snackbars/importForAction'

/** Part of the first script, so the cancellation itself loads when it is asked for. */
export function provideWithdrawalCancellation(app: App): void {
  app.provide(withdrawalCancellationConfirmKey, () => ({
    async showWithdrawalCancellationConfirmModal(data) {
      const { useWithdrawalCancellation } = await importForAction(() => import('./useWithdrawalCancellation'))
      void useWithdrawalCancellation().showWithdrawalCancellationConfirmModal(data)
    },
  }))
}
