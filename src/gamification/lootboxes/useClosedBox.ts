import { computed } from 'vue'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useSnackbarsStore } from '@/stores/snackbars/useSnackbarsStore'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { useLootboxesStore } from './store/useLootboxesStore'

const SNACKBAR_ID = 'closed-lootbox'

/** The way to a box that is paid for, and was left before its prize could be seen. */
export function useClosedBox() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const snackbars = useSnackbarsStore()
  const store = useLootboxesStore()
  const orderId = computed(() => store.closedBoxes.at(-1))

  const openBox = () => router.push({ name: RouteName.LOOTBOXES, params: { orderId: orderId.value } })

  function tellOfBox() {
    if (!orderId.value) return
    snackbars.show({
      id: SNACKBAR_ID,
      title: $t('TOVU_LOOTBOX_CLOSED_TITLE'),
      text: $t('TOVU_LOOTBOX_CLOSED_DESCRIPTION'),
      iconName: CommonIconName.GIFT,
      duration: 10,
      requiresAuth: true,
      accept: { label: $t('TOVU_LOOTBOX_CLOSED_BUTTON'), action: openBox },
      cancel: {},
    })
  }

  return {
    hasClosedBox: computed(() => !!orderId.value),
    openBox,
    tellOfBox,
    /** For a page that tells of it by itself. */
    hideSnackbar: () => void snackbars.hide(SNACKBAR_ID),
  }
}
