/*
 * Prepares what the details of one invited friend show and handles the presses on them. The friend
 * is read through getFriend inside the computed values and the handlers, so they work with its
 * current copy and not with the one from the setup. The heading follows the friend's status, while
 * the conditions and the bonuses follow its lists. A chosen reward is reported and handed to
 * onChoose, which is left to make the request; the way to the bonuses is reported and then
 * navigated.
 */
import { computed } from 'vue'
import { ProgramParticipationStatus, ProgramRewardType } from '@/api/enums/referral'
import type { ReferralRewardInput } from '@/api/types/gamification/referral'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import { ReferralEventLabel, reportReferralCta } from '@/gamification/referral/referralAnalytics'
import { getRewardProps, getRewardTitle, type RewardProps } from '@/gamification/referral/rewards/rewardTexts'
import { getRequirementsTitle } from '@/gamification/referral/steps/requirements'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useAppRouter } from '@/routing/useAppRouter'
import { JumbotronIconKind } from '@/stores/dialogs/dialogEnums'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import type { VJumbotronProps } from '@/ui-kit/modals/jumbotron/jumbotronProps'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { RouteName } from '@/vocabulary/routes/routeNames'
import type { DisplayFriend } from './displayFriend'

const BONUS_CLICK = "Promo referral program friend's bonus click"

export function useFriendDetails(getFriend: () => DisplayFriend, onChoose: (reward: ReferralRewardInput) => void) {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const store = useReferralProgramStore()

  const requirements = computed(() =>
    (getFriend().requirements ?? []).map((requirement) => ({
      label: getRequirementsTitle(requirement, $t, formatMoney),
      satisfied: !!requirement.satisfied,
    })),
  )
  // Options for which getRewardProps gives no type are left out, since clickOnReward does nothing
  // without one.
  const bonuses = computed(() =>
    (getFriend().playerRewardOptions ?? [])
      .map((option) => getRewardProps(option, $t, formatMoney, false))
      .filter(({ type }) => type),
  )

  const jumbotronProps = computed((): VJumbotronProps => {
    const { status, playerReward, referralReward, playerRewardOptions } = getFriend()
    // A missing reward is written as '0', so the completed text can be built without one.
    const titleOf = (reward: typeof playerReward) => (reward ? getRewardTitle($t, i18n.locale, reward) : '0')
    if (status === ProgramParticipationStatus.COMPLETED) {
      return {
        icon: CommonIconName.PROMOS,
        iconKind: JumbotronIconKind.SUCCESS,
        heading: $t('TOVU_REFERRAL_COMPLETED_HEADING', {
          count: titleOf(playerReward),
          amount: formatMoney(playerReward?.nominalValue ?? 0),
        }),
        text: $t('TOVU_REFERRAL_COMPLETED_TEXT', { count: titleOf(referralReward) }),
      }
    }
    // Takes in each remaining status, an undefined one included, so a friend about whom nothing
    // more is known is shown as pending.
    if (status !== ProgramParticipationStatus.AVAILABLE)
      return { heading: $t('TOVU_REFERRAL_PENDING_HEADING'), text: $t('TOVU_REFERRAL_PENDING_TEXT') }
    // The first option alone sets the amount in the text; without options it is a formatted 0.
    const value = formatMoney(playerRewardOptions?.[0]?.amount ?? 0)
    return { heading: $t('TOVU_REFFERAL_PROGRAM_BONUS'), text: $t('TOVU_REFERRAL_AVAILABLE_TEXT', { value }) }
  })

  function clickOnReward({ type, title }: RewardProps) {
    // While the store is still busy with a choice, a further press is dropped before it is
    // reported or passed on.
    if (!type || store.isChoosingReward) return
    reportReferralCta(BONUS_CLICK, ReferralEventLabel.FRIENDS, {
      click_text: $t('TOVU_REFERRAL_PROGRAM_CHOOSE_BONUS_2'),
      status: ProgramParticipationStatus.AVAILABLE,
      reward_type: type,
      reward_description: title,
    })
    // The friend's customerId tells which referral the reward is chosen for.
    onChoose({ type, referralId: getFriend().customerId })
  }

  function goToBonuses() {
    const { playerReward } = getFriend()
    const type = playerReward?.rewardType
    reportReferralCta(BONUS_CLICK, ReferralEventLabel.FRIENDS, {
      click_text: $t('TOVU_BONUSES_TITLE'),
      status: ProgramParticipationStatus.COMPLETED,
      reward_type: type,
      reward_description: jumbotronProps.value.heading,
    })
    // A freebet opens the sport tab. Any other type falls to the game tab.
    const category = type === ProgramRewardType.FREEBET ? ProfileBonusesActiveTab.SPORT : ProfileBonusesActiveTab.GAME
    // Without a reward the query stays empty, and the category worked out above is not used.
    void router.push({ name: RouteName.BONUSES, query: playerReward ? { category } : {} })
  }

  return {
    requirements,
    isConditionsSatisfied: computed(() => requirements.value.every(({ satisfied }) => satisfied)),
    bonuses,
    jumbotronProps,
    clickOnReward,
    goToBonuses,
  }
}
