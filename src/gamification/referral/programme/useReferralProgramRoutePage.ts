/*
 * Drives the main page of the referral programme: the friends prepared for display, the friend
 * that is open, the switching between views, the choice of a reward and the reports. The programme
 * data and the view mode live in the shared store, while the selection and the mark of a chosen
 * reward belong to one visit. After mounting, the page waits for the programme to be ready, sends
 * the referral request and, if the customer is still here, marks the onboarding and reports the
 * section that was opened.
 */
import { until } from '@vueuse/core'
import { computed, onMounted, onUnmounted, ref, shallowRef } from 'vue'
import { CustomerConfig } from '@/api/enums/customer'
import { ProgramParticipationStatus } from '@/api/enums/referral'
import type { InvitedFriend, ReferralRewardInput } from '@/api/types/gamification/referral'
import { type DisplayFriend, toDisplayFriend } from '@/gamification/referral/friends/displayFriend'
import {
  ReferralEventLabel,
  reportInfoClick,
  reportReferralAction,
  reportReferralCta,
  reportReferralGoal,
} from '@/gamification/referral/referralAnalytics'
import { ReferralProgramViewMode } from '@/gamification/referral/referralViews'
import { splitRequirements } from '@/gamification/referral/steps/requirements'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { useDateLocalizers } from '@/stores/i18n/useDateLocalizers'
import { useI18n } from '@/stores/i18n/useI18n'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { useUserStore } from '@/stores/user/useUserStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

const BUTTON_CLICK = 'Promo referral program button click'

export function useReferralProgramRoutePage(share: () => void) {
  const { $t } = useI18n()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const dates = useDateLocalizers()
  const siteConfig = useSiteConfigStore()
  const customer = useCustomerDataStore()
  const store = useReferralProgramStore()

  const selection = shallowRef<{ friend: DisplayFriend; colorId: number }>()
  /** A reward has been chosen during this visit. */
  const isBonusSelected = ref(false)
  // Set on unmount and read after the awaits in onMounted, which go on running when the page is
  // gone.
  let hasLeft = false

  const toDisplay = (friend: InvitedFriend) =>
    toDisplayFriend(friend, $t, formatMoney, (time) => dates.toFullLocaleDate(time))
  const referrals = computed(() => (store.programDetails?.referrals ?? []).map(toDisplay))
  /** A friend whom the programme no longer holds has no name and no status, but keeps the view and the conditions. */
  const selectedReferral = computed(() => {
    // The selection is a copy from the moment of the press. It gives the id and the conditions,
    // while the friend is looked up in the current list, so a new status shows without another
    // press.
    const opened = selection.value?.friend
    if (!opened) return undefined
    const { customerId, requirements } = opened
    const held = referrals.value.find((friend) => friend.customerId === customerId)
    // Without a first name toDisplay would give the incognito label, hence the empty name on top.
    return held ?? { ...toDisplay({ customerId, requirements }), name: '' }
  })
  const countOf = (status: ProgramParticipationStatus) =>
    referrals.value.filter((friend) => friend.status === status).length

  function handleBlockClick(mode: ReferralProgramViewMode, title: string) {
    const hasFriends = referrals.value.length > 0
    // The requested view needs at least one available friend. With two friends who are both
    // pending, either block opens the plain list. Without friends there is nothing to list, so the
    // share callback runs instead.
    if (hasFriends)
      store.setViewMode(countOf(ProgramParticipationStatus.AVAILABLE) ? mode : ReferralProgramViewMode.LIST)
    else share()
    const block = mode === ReferralProgramViewMode.LIST_BONUSES ? 'myBonus' : 'friends'
    reportReferralGoal({ mainPage: { [block]: hasFriends ? 'friendsList' : 'shareLink' } })
    reportReferralAction(BUTTON_CLICK, ReferralEventLabel.PROFILE, { click_text: title })
  }

  function handleShowAll() {
    store.setViewMode(ReferralProgramViewMode.LIST)
    reportReferralAction(BUTTON_CLICK, ReferralEventLabel.PROFILE, { click_text: $t('TOVU_REFFERAL_SHOW_ALL') })
  }

  function openFriend(friend: DisplayFriend, colorId: number) {
    // Set before the view mode, so the details view has its friend from the start.
    selection.value = { friend, colorId }
    store.setViewMode(ReferralProgramViewMode.DETAILS)
  }

  function onAvatarClick(friend: DisplayFriend, colorId: number) {
    openFriend(friend, colorId)
    reportReferralCta('Promo referral program friends list button click', ReferralEventLabel.PROFILE, {
      click_text: friend.customerId,
    })
  }

  /** The page's, since the customer may leave the friend before the answer comes. */
  async function chooseReward(reward: ReferralRewardInput) {
    const outcome = await store.chooseReward(reward)
    // The outcome may be undefined, and nothing but 'done' counts as a chosen reward.
    if (outcome?.status === 'done') isBonusSelected.value = true
  }

  function goToTerms(origin: 'banner' | 'rules') {
    void router.push({ name: RouteName.REFERRAL_PROGRAM_INFO })
    // The unmount sets the view mode back to MAIN, so the mode has to be read while the page is
    // still there.
    reportInfoClick(store.viewMode === ReferralProgramViewMode.MAIN ? 'mainPage' : 'noAccessPage', origin)
  }

  onMounted(async () => {
    // Goes on at once if the prefetch has filled the store. After a failure it keeps waiting, so a
    // later successful load continues from here.
    await until(() => store.programStatus).toBe('ready')
    await store.setProgramReferral()
    // After a logout the mark would go to the next customer.
    if (hasLeft) return
    // Applies to a customer who has not joined and has no config yet. Until there is a config,
    // isContentLoading stays true.
    if (!store.isConfirmed && !customer.customerConfig) {
      await useUserStore().setAdditionalPropsUser({
        config: CustomerConfig.IS_REFERRAL_PROGRAM_ONBOARDING_SHOWN,
        value: { value: true },
      })
    }
    // Granted access is reported as 'main'. Without it, a customer who has joined gives
    // 'noAccessPage' and one who has not gives 'accept'.
    const closedSection = store.isConfirmed ? 'noAccessPage' : 'accept'
    reportReferralGoal({ openSection: store.isAccessGranted ? 'main' : closedSection })
  })
  onUnmounted(() => {
    hasLeft = true
    // The store outlives the page, so the next visit would otherwise open in the view that was
    // left.
    store.setViewMode(ReferralProgramViewMode.MAIN)
  })

  return {
    hasFailed: computed(() => store.programStatus === 'failed'),
    isContentLoading: computed(() => store.programStatus !== 'ready' || !customer.customerConfig),
    // The prefetcher also decides whether the customer belongs here, so it runs again.
    retry: () => router.replace({ name: RouteName.REFERRAL_PROGRAM, force: true }),
    referrals,
    referralsWithoutExpired: computed(() =>
      referrals.value.filter(({ status }) => status !== ProgramParticipationStatus.EXPIRED),
    ),
    pendingReferralCount: computed(() => countOf(ProgramParticipationStatus.PENDING)),
    playerRequirements: computed(() =>
      splitRequirements(store.programDetails?.playerRequirements, $t, formatMoney, siteConfig.homePageType),
    ),
    selectedReferral,
    selectedColorId: computed(() => selection.value?.colorId ?? 0),
    isBonusSelected,
    handleBlockClick,
    handleShowAll,
    openFriend,
    onAvatarClick,
    chooseReward,
    goToTerms,
  }
}
