import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'

/** Either answer to the dialog leads to the list. While it is open, a second call does nothing. */
export function usePromotionDetailsNotFound() {
  const { showDialogWithError, showErrorNotFound } = usePromotionsStore()
  return { showDialogWithError, showErrorNotFound }
}
