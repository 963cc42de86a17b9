/*
 * Keeps one sport banner at a time supplied with fresh data. activateSlide records the banner's
 * ids, asks for it at once and then again on an interval, and each usable answer is written back
 * into the groups held by the banners store. The freshness tracker reads the same active ids, so
 * it follows whichever slide was activated last. deactivateSlide ends both, and has to be called
 * when the slide goes, as nothing here stops the interval by itself.
 */
import { defineStore } from 'pinia'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { ApiBannerType } from '@/api/enums/banners'
import { getBanner } from '@/api/operations/banners'
import type { Banner, BannerGroup, BannerSportEvent } from '@/api/types/banners'
import { readBanner } from '@/home/banners/model/readBannerGroups'
import { useBannersStore } from '@/home/banners/model/useBannersStore'
import { Timer } from '@/kernel/time/Timer'
import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { useListFreshness } from '@/sportline/data/freshness/lineFreshness'
import { useSportlineSettingsStore } from '@/sportline/data/settings/useSportlineSettingsStore'

export interface BannerIds {
  groupId: string
  bannerId: string
}

/** Puts `fresh` in the banner's place, or drops the banner for null. The same list if it holds no such banner. */
export function replaceBannerInGroups(
  groups: readonly BannerGroup[],
  { groupId, bannerId }: BannerIds,
  fresh: Banner | null,
): readonly BannerGroup[] {
  const owner = groups.find(({ id }) => id === groupId)
  const held = owner?.banners.find((banner) => banner.bannerId === bannerId)
  if (!owner || !held) return groups

  // Null becomes an empty list, which flatMap removes: [a, b] with b dropped gives [a]. Only the
  // owning group is copied; the others keep their identity.
  const banners = owner.banners.flatMap((banner) => (banner === held ? (fresh ?? []) : banner))
  return groups.map((group) => (group === owner ? { ...group, banners } : group))
}

/** Keeps the odds and the score of the one sport banner that is shown as fresh as those of the line. */
export const useSportBannersStore = defineStore('sport-banners', () => {
  const banners = useBannersStore()
  const settings = useSportlineSettingsStore()
  // A plain variable, not reactive state: getActiveEvent reads it anew at each call.
  let active: BannerIds | undefined
  let timer = 0

  function findBannerEvent({ groupId, bannerId }: BannerIds): BannerSportEvent | undefined {
    const banner = banners.bannerGroups
      .find(({ id }) => id === groupId)
      ?.banners.find((held) => held.bannerId === bannerId)
    return (banner?.bannerType === ApiBannerType.SPORT && banner.event) || undefined
  }

  const getActiveEvent = () => active && findBannerEvent(active)
  const freshness = useListFreshness({
    period: () => settings.sportLineUpdateInterval,
    isPolled: () => !!getActiveEvent()?.id,
    getEvents() {
      const event = getActiveEvent()
      return event && [event]
    },
  })

  function activateSlide(bannerId: string, groupId: string): void {
    const ids = { bannerId, groupId }
    // Made once per activation, outside refresh, so that all of its ticks share one guard.
    const unlessOvertaken = createOvertakingGuard()

    async function refresh(): Promise<void> {
      // After the banner has been dropped the interval still ticks, but sends no request.
      if (!findBannerEvent(ids)?.id) return
      const answer = await unlessOvertaken(
        getBanner(useGraphqlClient(), { options: { groupId, id: bannerId } }, { silent: true }),
      )
      freshness.noteAnswer()
      const fresh = readBanner(answer?.banner)
      // Only null says that the banner has gone. With anything else that cannot be shown, the held one stays.
      if (!fresh && answer?.banner !== null) return
      // The groups are read after the wait, so changes made meanwhile are kept. The ids are this
      // activation's own, so a late answer cannot land on another banner.
      banners.setBannerGroups(replaceBannerInGroups(banners.bannerGroups, ids, fresh ?? null))
    }

    active = ids
    void refresh()
    // Without this, moving from one slide to the next would leave two intervals running.
    Timer.clearInterval(timer)
    timer = Timer.setInterval(refresh, settings.sportLineUpdateInterval)
  }

  function deactivateSlide(bannerId: string): void {
    // A late call for a slide that has already been replaced must not stop its successor.
    if (bannerId !== active?.bannerId) return
    active = undefined
    Timer.clearInterval(timer)
  }

  return { findBannerEvent, activateSlide, deactivateSlide }
})
