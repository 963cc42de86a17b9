/*
 * Supplies the pre-VIP landing with its translated cards and steps and with the handlers of its
 * buttons. Whether the customer takes part is read from the customer config, and this one flag
 * decides the reported status, the reported button text and what the main button does. Joining
 * saves the flag on the server and then writes it into the cached config, from which the page's
 * state follows.
 */
import { computed } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { CustomerConfig } from '@/api/enums/customer'
import { setAdditionalPropsUser } from '@/api/operations/customer/customerData'
import benefitActivity from '@/gamification/vip/landings/pictures/benefits-1.svg'
import benefitLoyalty from '@/gamification/vip/landings/pictures/benefits-2.svg'
import benefitNoBarriers from '@/gamification/vip/landings/pictures/benefits-3.svg'
import support from '@/gamification/vip/landings/pictures/support.svg'
import withdrawal from '@/gamification/vip/landings/pictures/withdrawals.svg'
import bonus from '@/gamification/vip/path/pictures/benefits/bonuses.svg'
import manager from '@/gamification/vip/path/pictures/benefits/manager.svg'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useI18n } from '@/stores/i18n/useI18n'
import { usePress } from '@/stores/press/usePress'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'

export interface PreVipCard {
  image: string
  title: string
  description: string
}

export interface PreVipStep {
  id: string
  /** Its number in words. */
  step: string
  title: string
  text: string
}

/**
 * The keys are part of the translation keys: BONUS becomes TOVU_PRE_VIP_PRIVILEGE_BONUS_TITLE and
 * its _DESC partner. Renaming one breaks its texts, and the order here is the order of the cards.
 */
const PRIVILEGES = { BONUS: bonus, WITHDRAWAL: withdrawal, MANAGER: manager, SUPPORT: support }
const BENEFITS = { ACTIVITY: benefitActivity, LOYALTY: benefitLoyalty, NO_BARRIERS: benefitNoBarriers }
/**
 * Each id serves as the step's identity, as the count for its number in words and as part of its
 * keys, so '2' reads TOVU_PRE_VIP_STEP_2_TITLE.
 */
const STEP_IDS = ['1', '2', '3']
const PARTICIPATION = CustomerConfig.IS_PREVIP_PARTICIPATED

export function usePreVipRoutePage() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const customer = useCustomerDataStore()
  const { pushDL } = useAnalyticsService()

  const privileges = computed(() =>
    Object.entries(PRIVILEGES).map(([name, image]): PreVipCard => ({
      image,
      title: $t(`TOVU_PRE_VIP_PRIVILEGE_${name}_TITLE`),
      description: $t(`TOVU_PRE_VIP_PRIVILEGE_${name}_DESC`),
    })),
  )
  const benefits = computed(() =>
    Object.entries(BENEFITS).map(([name, image]): PreVipCard => ({
      image,
      title: $t(`TOVU_PRE_VIP_BENEFIT_${name}_TITLE`),
      description: $t(`TOVU_PRE_VIP_BENEFIT_${name}_DESC`),
    })),
  )
  const steps = computed(() =>
    STEP_IDS.map((id): PreVipStep => ({
      id,
      step: $t('TOVU_PRE_VIP_STEP_NR', { count: id }),
      title: $t(`TOVU_PRE_VIP_STEP_${id}_TITLE`),
      text: $t(`TOVU_PRE_VIP_STEP_${id}_TEXT`),
    })),
  )

  // A config that is not loaded, or has no such entry, counts as not taking part.
  const isPreVipParticipated = computed(() => !!customer.customerConfig?.[PARTICIPATION])
  const getStatus = () => (isPreVipParticipated.value ? 'active' : 'inactive')

  const { press: join, isPending: isJoining } = usePress(
    () => setAdditionalPropsUser(useGraphqlClient(), { options: { config: PARTICIPATION, value: { value: true } } }),
    { onDone: () => customer.setCustomerConfigCache(PARTICIPATION, true) },
  )

  async function changePreVipStatus(label: string) {
    // Ignores clicks while a join is running, so they are neither reported nor sent again.
    if (isJoining.value) return
    // Reported before joining, so the status is the one the customer had at the click. A first
    // click gives 'inactive' with the get-access text and joins; a click after that gives 'active'
    // with the play text and opens the casino lobby.
    pushDL(CommonEvent.CTA_BUTTON, {
      event_action: 'PreVip landing click',
      event_label: label,
      status: getStatus(),
      click_text: $t(isPreVipParticipated.value ? 'TOVU_PRE_VIP_BTN_PLAY' : 'TOVU_PRE_VIP_BTN_GET_ACCESS'),
    })
    if (isPreVipParticipated.value) await router.push({ name: CasinoRouteName.CASINO_LOBBY })
    else await join()
  }

  // The status is sent here too, so that support clicks can be split by participation.
  function onSupportClick() {
    pushDL(CommonEvent.SUPPORT_INTERACTION, {
      event_action: 'PreVip landing support click',
      status: getStatus(),
      click_text: $t('TOVU_PRE_VIP_SUPPORT_BTN'),
    })
    return router.push({ name: RouteName.SUPPORT })
  }

  return { privileges, benefits, steps, isPreVipParticipated, isJoining, changePreVipStatus, onSupportClick }
}
