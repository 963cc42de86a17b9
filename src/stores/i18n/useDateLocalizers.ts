/*
 * Makes date formatters whose month names come from the translations. One set is built for each
 * locale and kept in a scoped map, so later calls share it. The names are held as refs and read
 * when a date is formatted, so texts that arrive afterwards show without a rebuild.
 */
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { createDateLocalizers, defaultLocaleDatePattern, type DateLocalizers } from '@/kernel/time/datePatterns'
import { getMonthKeys } from './monthKeys'
import type { ReactiveTranslationFunction } from './translator'
import { useI18n } from './useI18n'
import { useI18nStore } from './useI18nStore'

/** The months' names as they stand after a day's number, January first. */
export function monthNamesGenitive(translate: ReactiveTranslationFunction) {
  return getMonthKeys('GENITIVE').map((key) => translate(key))
}

export function monthNamesShort(translate: ReactiveTranslationFunction) {
  return getMonthKeys('SHORT').map((key) => translate(key))
}

function createTranslatedLocalizers(translate: ReactiveTranslationFunction): DateLocalizers {
  const names = { long: monthNamesGenitive(translate), short: monthNamesShort(translate) }
  return createDateLocalizers({
    pattern: defaultLocaleDatePattern,
    getMonth({ id, format }) {
      // `id` counts from zero, so 2 with "short" finds the ref for March; NaN or 12 finds none and
      // throws.
      const name = names[format][id]
      if (!name) throw new RangeError(`Missing month number: ${id}`)
      return name.value
    },
  })
}

const localizersKey = defineScoped('i18n/date-localizers', () => new Map<string, DateLocalizers>())

export function useDateLocalizers(): DateLocalizers {
  // This takes the locale as a plain string, so the returned set belongs to the locale of this
  // call.
  const { locale } = useI18nStore()
  const byLocale = useScoped(localizersKey)
  const localizers = byLocale.get(locale) ?? createTranslatedLocalizers(useI18n().$translate)
  byLocale.set(locale, localizers)
  return localizers
}
