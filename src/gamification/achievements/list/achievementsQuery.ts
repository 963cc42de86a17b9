/*
 * Translates between the list's filter and the address, where each field is a comma-separated
 * string.
 */
import type { LocationQuery } from 'vue-router'

/** Stands for every category. */
export const ALL = 'all'

export interface AchievementsFilter {
  category: string[]
  status: string[]
}

export const getAchievementsQueryParams = ({ category, status }: LocationQuery) => ({ category, status })

/**
 * Without a query the result is category ['all'] and status []. Splitting an empty string gives
 * [''], which is why the status is filtered.
 */
export function parseQueryParams({ category, status }: LocationQuery): AchievementsFilter {
  return {
    category: String(category ?? ALL).split(','),
    status: String(status ?? '')
      .split(',')
      .filter(Boolean),
  }
}

/**
 * 'all' wins over other categories beside it. An undefined value keeps the key out of the address,
 * so the default filter leaves no trace there.
 */
export function updateQueryParams({ category, status }: AchievementsFilter) {
  return { category: category.includes(ALL) ? undefined : category.join(','), status: status.join(',') || undefined }
}
