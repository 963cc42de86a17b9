import { onMounted } from 'vue'
import { reportQuietly } from '@/kernel/errors/reportQuietly'

interface PaymentStore {
  checkIfAppsInstalled(packageIds: readonly string[]): Promise<void>
}

/** Learns early which of the apps that payment systems need are on the phone. */
export function useCommonPaymentSystemDetailsPage(store: PaymentStore): void {
  onMounted(() => store.checkIfAppsInstalled([]).catch(reportQuietly))
}
