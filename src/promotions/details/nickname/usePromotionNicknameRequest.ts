import { computed, ref, type Ref, watch } from 'vue'
import { PromotionActionButtonType } from '@/api/enums/promotions'
import { usePromotionsStore } from '@/promotions/store/usePromotionsStore'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { importForAction } from '@/stores/snackbars/importForAction'

interface PromotionOnPage {
  actionUrl: Readonly<Ref<string>>
  isLeaderBoardPromo: Readonly<Ref<boolean>>
}

/** Boards show nicknames, so a customer without one is offered one before joining. */
export function usePromotionNicknameRequest({ actionUrl, isLeaderBoardPromo }: PromotionOnPage) {
  const { isLoggedIn } = useIsLoggedIn()
  const customer = useCustomerDataStore()
  const siteConfig = useSiteConfigStore()
  const modalState = ref<'closed' | 'loading' | 'open'>('closed')

  const closeNicknameModal = () => void (modalState.value = 'closed')

  /** Opens the modal once its code is there; a failed load says so, and leaves the button for another try. */
  async function requestNickname(): Promise<void> {
    modalState.value = 'loading'
    try {
      await importForAction(() => import('./PromotionNicknameModal.vue'))
      if (modalState.value === 'loading') modalState.value = 'open'
    } finally {
      if (modalState.value === 'loading') closeNicknameModal()
    }
  }

  /** Joins whatever the button says by now: a reload may have emptied the promotion, or brought it another press. */
  async function joinAfterRequest(): Promise<void> {
    closeNicknameModal()
    const buttonType = PromotionActionButtonType.PARTICIPATE
    await usePromotionsStore().doButtonPress({ actionUrl: actionUrl.value, buttonType })
  }

  // Not on each reload, which would take the form from a customer who is writing.
  watch([actionUrl, isLoggedIn], closeNicknameModal)

  return {
    // A record that has not arrived says nothing, and the form would replace the nickname that it holds.
    isNicknameRequestNeeded: computed(
      () =>
        customer.isLoaded &&
        !customer.nickname &&
        isLeaderBoardPromo.value &&
        !!siteConfig.isPromotionsRequestNicknameEnabled,
    ),
    isNicknameModal: computed(() => modalState.value === 'open'),
    isNicknameModalLoading: computed(() => modalState.value === 'loading'),
    requestNickname,
    joinAfterRequest,
    closeNicknameModal,
  }
}
