/*
 * Decides whether an event gets a live widget and from which provider. The type sent with the
 * event comes first, and the sport's default is asked only when that type is empty. Whichever is
 * taken must be a known WidgetType, or the result is null.
 */
import { WidgetType } from '@/api/enums/sportline'
import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import {
  type LiveWidget,
  type LiveWidgetType,
  sportlineWidgetTypeBetgenius,
  sportlineWidgetTypeLsports,
  sportlineWidgetTypeSportradar,
} from '@/sportline/data/model/sportEvent'
import type { MinimalWorkingSportResponse } from '@/sportline/data/wire/catalogResponses'
import type { CoreSportlineEventWidgetResponse } from '@/sportline/data/wire/eventResponse'
import { findSportRepresentationSetting } from './parseCatalog'

type WidgetOptions = Pick<BuildSportOptions, 'sportRepresentationSettings'>

const NO_WIDGET = 'NONE'

/**
 * The Record type demands an entry for every provider, so one added to the enum does not compile
 * until it is mapped here.
 */
const widgetTypes: Readonly<Record<WidgetType, LiveWidgetType>> = {
  [WidgetType.BETRADAR]: sportlineWidgetTypeSportradar,
  [WidgetType.LSPORTS]: sportlineWidgetTypeLsports,
  [WidgetType.BETGENIUS]: sportlineWidgetTypeBetgenius,
}

export function getSportWidgetTypesMapping() {
  return widgetTypes
}

export function getAvailableWidgetTypes(): WidgetType[] {
  return Object.values(WidgetType)
}

/** Nothing for "NONE" and for a provider that this client cannot show. */
export function mapToBetlineWidgetType(type?: string | null): WidgetType | undefined {
  // The match is exact, letter case included, and returning the enum's own member narrows the text
  // without a cast.
  return getAvailableWidgetTypes().find((available) => available === type)
}

export function isEmptyWidgetType(type?: string | null): boolean {
  // A provider that is unknown is not empty. It therefore does not bring in the sport's default,
  // and the event stays without a widget.
  return !type || type === NO_WIDGET
}

/** Only a virtual sport has a tracker to fall back on. */
export function getWidgetTypeBySport(sport: MinimalWorkingSportResponse, options?: WidgetOptions): string {
  // The settings are not searched for other sports, which get "NONE" and so end without a widget,
  // as does a virtual sport that has no default set.
  const setting = sport.virtual ? findSportRepresentationSetting(options?.sportRepresentationSettings, sport) : null
  return setting?.defaultWidgetType ?? NO_WIDGET
}

export function createSportWidget(
  {
    response,
    sportResponse,
  }: { response: CoreSportlineEventWidgetResponse; sportResponse: MinimalWorkingSportResponse },
  options?: WidgetOptions,
): LiveWidget | null {
  const { widgetId, widgetType, widgetVirtual = false } = response
  // Without an id there is no widget, even when the type is known, so the type is not worked out.
  if (!widgetId) return null
  const type = mapToBetlineWidgetType(
    isEmptyWidgetType(widgetType) ? getWidgetTypeBySport(sportResponse, options) : widgetType,
  )
  if (!type) return null
  return {
    id: widgetId,
    type: getSportWidgetTypesMapping()[type],
    sportFamily: sportResponse.family,
    isVirtual: widgetVirtual,
  }
}
