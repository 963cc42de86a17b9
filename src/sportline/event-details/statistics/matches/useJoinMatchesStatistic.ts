/*
 * Turns the joint statistics of two teams into numbers with matching labels for goals, wins, draws
 * and matches. The label factory can also be used alone, with any count. Counts may be refs, and
 * the labels are computed from them, so a label changes its form when its number, its keys or the
 * language does.
 */
import { computed, type MaybeRefOrGetter, toValue } from 'vue'
import type { OptionalSource } from '@/sportline/data/model/accessors/OptionalSource'
import { isSportFamiliesIncludes } from '@/sportline/data/model/catalogIdentity'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { DRAW_KEYS, GOAL_KEYS, MATCH_KEYS, POINT_KEYS, WIN_KEYS } from '@/sportline/presentation/statistics/countKeys'
import type { TeamPlayStatistic } from '@/sportline/presentation/statistics/parsing/teamPlayStatistic'
import { LanguageMicroSettings, type PluralForms } from '@/stores/i18n/plurals'
import { useI18n } from '@/stores/i18n/useI18n'
import { useI18nLocale } from '@/stores/i18n/useI18nLocale'

type Count = MaybeRefOrGetter<number>

/** The labels keep their "{count}", so that the view can set the number in an element of its own. */
export function useH2hStatisticLabelFactory() {
  const { $t } = useI18n()
  const { locale } = useI18nLocale()
  // Keys, count and locale are read inside the computed and not before it; read outside, the label
  // would stay in the form it had at setup.
  const createLabelRef = (keys: MaybeRefOrGetter<PluralForms<string>>, count: Count) =>
    computed(() => $t(LanguageMicroSettings.plural(toValue(keys), toValue(count), locale.value)))

  return {
    createGoalsLabelRef(count: Count, { sportFamily }: { sportFamily: OptionalSource<string> }) {
      // Basketball counts points, so the same number gets other words there. The family is read on
      // each evaluation, as it may arrive later than the label is created.
      const isBasketball = () => isSportFamiliesIncludes([SportFamily.Basketball], toValue(sportFamily))
      return createLabelRef(() => (isBasketball() ? POINT_KEYS : GOAL_KEYS), count)
    },
    createWinsLabelRef: (count: Count) => createLabelRef(WIN_KEYS, count),
    createTotalMatchesLabelRef: (count: Count) => createLabelRef(MATCH_KEYS, count),
    createDrawsLabelRef: (count: Count) => createLabelRef(DRAW_KEYS, count),
  }
}

export function useJoinMatchesStatistic({
  playStatistic,
  sportFamily,
}: {
  playStatistic: OptionalSource<TeamPlayStatistic>
  sportFamily: OptionalSource<string>
}) {
  const labels = useH2hStatisticLabelFactory()
  // Without a statistic each count is 0, so the labels always have a number to agree with. A
  // caller that must tell "no data" from "none" has to look at `playStatistic` itself.
  const hostGoals = computed(() => toValue(playStatistic)?.host.goals ?? 0)
  const guestGoals = computed(() => toValue(playStatistic)?.guest.goals ?? 0)
  const hostWins = computed(() => toValue(playStatistic)?.host.wins ?? 0)
  const guestWins = computed(() => toValue(playStatistic)?.guest.wins ?? 0)
  const totalMatches = computed(() => toValue(playStatistic)?.totalGames ?? 0)
  const totalDraws = computed(() => toValue(playStatistic)?.draws ?? 0)

  // Each label is built from the very ref returned beside it, so number and wording cannot drift
  // apart.
  return {
    hostGoals,
    hostGoalsLabel: labels.createGoalsLabelRef(hostGoals, { sportFamily }),
    guestGoals,
    guestGoalsLabel: labels.createGoalsLabelRef(guestGoals, { sportFamily }),
    hostWins,
    hostWinsLabel: labels.createWinsLabelRef(hostWins),
    guestWins,
    guestWinsLabel: labels.createWinsLabelRef(guestWins),
    totalMatches,
    totalMatchesLabel: labels.createTotalMatchesLabelRef(totalMatches),
    totalDraws,
    totalDrawsLabel: labels.createDrawsLabelRef(totalDraws),
  }
}
