/*
 * Defines the calendar's time line and its entry among the promotions. The only state is the
 * moment at which day 1 begins, held per world; the current day, the limits of each day and the
 * end all follow from it. They are worked out on each call, because a control in subject.ts can
 * move the start.
 */
import { PromoActionType, PromotionActionButtonType } from '@/api/enums/promotions'
import { DAY_MS } from '@/kernel/time/durations'
import { defineState, type World } from '@backend/core/world'
import type { Promo } from '@backend/promotions/promo'

/**
 * With firstToday at 9, day 1 began 8 days before today's midnight, and todayOf gives 9. The
 * promotion's days follow the same sum: from 1 - 9 = -8 to 25 - 9 = 16.
 */
export const FESTIVAL = { campaignId: 290, actionUrl: 'winter-road', days: 24, firstToday: 9 }

/** It begins so that the day on which the back end starts is `firstToday`. */
export const useFestival = defineState((world) => ({
  start: new Date(world.now()).setHours(0, 0, 0, 0) - (FESTIVAL.firstToday - 1) * DAY_MS,
}))

/**
 * Day 1 begins at the start itself. The start of day + 1 serves as the end of a day.
 */
export const startOfDay = (world: World, day: number) => useFestival(world).start + (day - 1) * DAY_MS

/**
 * The first moment after the last day, which is the start of day 25.
 */
export const endOfFestival = (world: World) => startOfDay(world, FESTIVAL.days + 1)

/** Below 1 before the festival, and above its number of days after it. */
export const todayOf = (world: World) => Math.floor((world.now() - useFestival(world).start) / DAY_MS) + 1

/**
 * Callers have to ask this before they use todayOf as a day of the calendar, since that number
 * runs on past both ends.
 */
export const isFestivalDay = (day: number) => day >= 1 && day <= FESTIVAL.days

/** Its entry in the catalogue of promotions. */
export const FESTIVAL_PROMO: Promo = {
  id: FESTIVAL.campaignId,
  actionUrl: FESTIVAL.actionUrl,
  categoryId: 'bonuses',
  type: PromoActionType.STATIC,
  name: 'Winter road',
  summary: 'Two gifts a day, for 24 days',
  description: '<p>Follow the road through the snow: every day holds a free bet and free spins.</p>',
  art: ['gift', 'star', 4],
  days: [1 - FESTIVAL.firstToday, FESTIVAL.days + 1 - FESTIVAL.firstToday],
  fields: { termsOfActions: 'ADVENT_FESTIVAL_TERMS' },
  rules: {
    // The same for every customer; progress is kept by the calendar itself.
    standingOf: () => 'out',
    buttonOf: () => ({
      buttonType: PromotionActionButtonType.CUSTOM,
      title: 'Open the calendar',
      customLink: '/bonus-calendar',
    }),
    describe: (world) => ({
      startDateNumber: startOfDay(world, 1),
      startDateCountdown: startOfDay(world, 1),
      endDateNumber: endOfFestival(world),
      isShowEndDateCountdown: todayOf(world) >= 1,
    }),
  },
}
