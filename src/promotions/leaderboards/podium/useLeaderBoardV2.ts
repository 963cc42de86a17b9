import { computed, ref, watch } from 'vue'
import { useAnalyticsService } from '@/analytics/service/useAnalyticsService'
import type { LeaderBoardLineV2 } from '@/api/types/promotions/leaderboards'
import { getViewportDimension } from '@/kernel/dom/measurements'
import { useWindowResize } from '@/kernel/observers/useWindowResize'
import { isRouteRegistered, useAppRouter } from '@/routing/useAppRouter'
import { useSiteConfigStore } from '@/stores/site-config/useSiteConfigStore'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { RouteName } from '@/vocabulary/routes/routeNames'
import { FIRST_LINE_POSITION, getBoardPages } from './boardPages'

/** Up to this width three cards do not fit side by side. */
const COMPACT_WIDTH = 375

export interface LeaderBoardV2Props {
  /** The whole board. */
  list: readonly LeaderBoardLineV2[]
  /** The customer's line, be it on the board or not. */
  customerPosition?: LeaderBoardLineV2
  /** The places on the board. */
  totalItems?: number
  /** How many take part. */
  participantCount?: number
  /** Lines on a page, below the podium. */
  itemsPerPage: number
  /** The board is on its way. */
  isLoading?: boolean
  /** It did not come. Stays set while it is asked for again. */
  isFailed?: boolean
  /** It has come, and nobody is on it. */
  isEmpty?: boolean
  /** Room above and below. */
  isYPadding?: boolean
  /** A loader takes the board's place while it loads. */
  isShowLoader?: boolean
  /** A past tournament. */
  isArchive?: boolean
}

function useLeaderBoardV2Pagination(props: LeaderBoardV2Props) {
  const currentPage = ref(1)
  const pages = computed(() => getBoardPages(props.list, props.itemsPerPage, props.customerPosition?.position))
  const pageCount = computed(() => pages.value.length)

  function goToPage(page: number) {
    if (page < 1 || page > pageCount.value) return
    useAnalyticsService().pushDL(CommonEvent.ACTION_BUTTON, {
      event: CommonEvent.ACTION_BUTTON,
      click_text: page > currentPage.value ? 'Next' : 'Previous',
      event_action: 'Leaderboard swiper click',
      event_label: 'Promotions modal',
    })
    currentPage.value = page
  }

  watch(pageCount, (count) => {
    if (count > 0 && count < currentPage.value) currentPage.value = count
  })

  const lines = computed(() => {
    const { isPinned = false, lines: own = [] } = pages.value[currentPage.value - 1] ?? {}
    return isPinned && props.customerPosition ? [props.customerPosition, ...own] : own
  })

  return { currentPage, pageCount, lines, goToPage }
}

export function useLeaderBoardV2(props: LeaderBoardV2Props) {
  const siteConfig = useSiteConfigStore()
  const pagination = useLeaderBoardV2Pagination(props)

  const width = ref(getViewportDimension().viewportWidth)
  useWindowResize(({ viewportWidth }) => (width.value = viewportWidth))

  function isPublic({ publicId }: LeaderBoardLineV2): boolean {
    return !!publicId && !!siteConfig.isAchievementEnabled && isRouteRegistered(RouteName.ACHIEVEMENTS_PUBLIC_PROFILE)
  }

  async function openParticipant(item: LeaderBoardLineV2) {
    const { avatar, position, publicId } = item
    useAnalyticsService().pushDL(CommonEvent.CTA_BUTTON, {
      event: CommonEvent.CTA_BUTTON,
      reward_description: avatar?.name ?? 'AnonymousUser',
      status: avatar?.isDefault ? 'Default' : 'Custom',
      level: position,
      event_action: `Leaderboard avatar click | ${isPublic(item) ? 'Open' : 'Private'} profile`,
      event_label: `Leaderboard modal | ${position}`,
    })
    if (!isPublic(item)) return
    await useAppRouter().push({
      name: RouteName.ACHIEVEMENTS_PUBLIC_PROFILE,
      params: { id: publicId },
      query: { hideButton: '1' },
    })
  }

  return {
    ...pagination,
    isCompact: computed(() => width.value <= COMPACT_WIDTH),
    podium: computed(() => props.list.filter(({ position }) => position < FIRST_LINE_POSITION)),
    hasFreePlacesNote: computed(() => {
      const isLastPage = pagination.currentPage.value === pagination.pageCount.value
      return isLastPage && !props.isArchive && Number(props.participantCount) < Number(props.totalItems)
    }),
    /** What a card or a line takes. */
    describe: (item: LeaderBoardLineV2) => ({
      item,
      isSelected: item.position === props.customerPosition?.position,
      isPublic: isPublic(item),
    }),
    openParticipant,
  }
}

export interface ParticipantProps {
  /** The participant. */
  item: LeaderBoardLineV2
  /** It is the customer. */
  isSelected?: boolean
  /** A tap opens their profile. */
  isPublic?: boolean
}
