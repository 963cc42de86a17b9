/*
 * Supplies the page that explains the programme: a table of rewards by tier, a line of nominal
 * values and the load status. The details and the availability are loaded together into the shared
 * store on mount, and the table and the line are computed from the details there. A customer
 * without access is sent to the forbidden page after a successful load.
 */
import { computed, onMounted, onUnmounted } from 'vue'
import type { ReferralRewardAmount } from '@/api/types/gamification/referral'
import { getRewardTitle, getTierTitle } from '@/gamification/referral/rewards/rewardTexts'
import { useReferralProgramStore } from '@/gamification/referral/useReferralProgramStore'
import { useLoad } from '@/kernel/load/useLoad'
import { useAppRouter } from '@/routing/useAppRouter'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nStore } from '@/stores/i18n/useI18nStore'
import { useFormatMoney } from '@/stores/money/useFormatMoney'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { RouteName } from '@/vocabulary/routes/routeNames'

export function useReferralProgramInfoPage() {
  const { $t } = useI18n()
  const i18n = useI18nStore()
  const router = useAppRouter()
  const formatMoney = useFormatMoney()
  const siteConfig = useSiteConfigStore()
  const store = useReferralProgramStore()
  const options = computed(() => store.programDetails?.rewardOptions)
  // Promise.all rejects as soon as one of the two requests fails, so the load succeeds only with
  // both.
  const load = useLoad(() => Promise.all([store.getRefDetails(), store.getAvailability()]))

  const titlesOf = (rewards?: ReferralRewardAmount[] | null) =>
    (rewards ?? []).map((reward) => getRewardTitle($t, i18n.locale, reward))

  const rewardMatrix = computed(() =>
    (options.value?.rewards ?? []).map((tier) => ({
      col1: getTierTitle(tier, $t, formatMoney),
      col2: titlesOf(tier.rewardAmount?.playerReward),
      col3: titlesOf(tier.rewardAmount?.referralReward),
    })),
  )

  // A value that is missing or 0 is dropped together with its label, so no stray comma is left.
  // The no-break spaces hold label, dash and amount on one line, as in 'A - 10, B - 50'.
  const nominals = computed(() =>
    [
      { title: $t('REFERRAL_PROGRAM_INFO_LABEL_FREESPIN'), value: options.value?.freespinValue },
      { title: $t('REFERRAL_PROGRAM_INFO_LABEL_FREEBET'), value: options.value?.freebetValue },
    ]
      .flatMap(({ title, value }) => (value ? `${title}\u00A0-\u00A0${formatMoney(value)}` : []))
      .join(', '),
  )

  async function runOnMounted() {
    const isLoaded = await load.load()
    // Access is judged only after a successful load, or a failed request would look like a
    // refusal. It takes both the server's availability and the switch in the site settings.
    if (isLoaded && !(store.availability?.available && siteConfig.isProfileReferralProgramEnabled))
      await router.push({ name: RouteName.ERROR_FORBIDDEN_403 })
  }

  onMounted(runOnMounted)
  onUnmounted(load.cancel)

  return {
    // What the prefetcher has brought stays, whatever becomes of this load.
    status: computed(() => (store.programDetails ? 'ready' : load.status.value)),
    rewardMatrix,
    nominals,
    runOnMounted,
  }
}
