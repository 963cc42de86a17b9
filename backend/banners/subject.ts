/*
 * Serves the banner groups, single banners and their pictures. All reads go through groupsOf,
 * which joins the sports, small and casino groups unless a control has put a list of its own in
 * their place.
 */
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { BannerGroup, GetBannerInput, GetBannerResult, GetBannersResult } from '@/api/types/banners'
import { casinoBannerGroups } from '@backend/casino/banners'
import { defineSubject } from '@backend/core/defineSubject'
import { defineState, type World } from '@backend/core/world'
import { bannerGroupsOf, PICTURES_PATH, smallBannersOf } from './bannerGroups'

const FOLDER = join(import.meta.dirname, 'pictures')

/**
 * Without groups the usual ones are built on each read.
 */
const useChoice = defineState((): { groups?: BannerGroup[]; hasSmallBanners?: boolean } => ({}))

function groupsOf(world: World): BannerGroup[] {
  const { groups, hasSmallBanners } = useChoice(world)
  const small = hasSmallBanners ? [smallBannersOf(world)] : []
  // A list that was set replaces everything, the small tiles and casino groups too. An empty list
  // counts as set, and so shows no banners.
  return groups ?? [...bannerGroupsOf(world), ...small, ...casinoBannerGroups(world)]
}

export const banners = defineSubject({
  name: 'banners',

  operations: {
    getBanners: (_input: unknown, call): GetBannersResult => ({ bannerGroups: groupsOf(call) }),

    getBanner({ groupId, id }: GetBannerInput, call): GetBannerResult {
      const group = groupsOf(call).find((candidate) => candidate.id === groupId)
      // An unknown group and an unknown banner both give OK with a null banner, not an error.
      return { result: 'OK', banner: group?.banners.find(({ bannerId }) => bannerId === id) ?? null }
    },
  },

  routes(app) {
    app.get(`${PICTURES_PATH}/:file`, async (c) => {
      const file = c.req.param('file')
      // The name must appear in the folder's own listing, so a missing file gives a 404 instead of
      // a failed read.
      if (!(await readdir(FOLDER)).includes(file)) return c.text('No such picture', 404)
      const picture = await readFile(join(FOLDER, file), 'utf8')
      // Whatever lies in the folder is sent as SVG, and may be cached for an hour.
      return c.body(picture, 200, { 'Content-Type': 'image/svg+xml', 'Cache-Control': 'max-age=3600' })
    })
  },

  controls: {
    bannerGroups: (world) => groupsOf(world),
    /** In place of the usual groups. Their events no longer follow the line. */
    setBannerGroups(world, groups: BannerGroup[]) {
      useChoice(world).groups = groups
    },
    /** Adds the two tiles below the home page's banners. */
    showSmallBanners(world) {
      useChoice(world).hasSmallBanners = true
    },
  },

  siteConfig: { banners: { bannerSliderDotsCount: 4 } },
})
