import { isNumberFinite, isRecord } from '@/kernel/guards/guards'
import { PostMessageEvent } from '@/ui-kit/frames/postMessageEvents'

/** The query keys of the framed pages, like the next two. */
export enum SportradarFramedWidgetProperties {
  MATCH_ID = 'matchId',
  TYPE = 'type',
  LANGUAGE = 'lang',
  ENCODED_URL = 'url',
  THEME = 'theme',
  NAME = 'name',
  SPORT_FAMILY = 'family',
  UI_VERSION = 'version',
  BACKGROUND_COLOR = 'bgColor',
}

export enum BetgeniusFramedWidgetProperties {
  EncodedUrl = 'url',
}

export enum LSportsFramedWidgetProperties {
  EncodedUrl = 'url',
}

export class BetgeniusWidgetEvent extends PostMessageEvent {
  static readonly resized = new PostMessageEvent('bg-widget-resized')
}

export class SportradarTrackerEvent extends PostMessageEvent {
  static readonly mounted = new PostMessageEvent('sir-widget-mounted')
  /** The only one that goes to the frame. */
  static readonly init = new PostMessageEvent<{ id: string; config: object }>('sir-widget-init')
  static readonly loaded = new PostMessageEvent('sir-widget-loaded')
  static readonly loadError = new PostMessageEvent('sir-widget-load-error')
  static readonly loadTimeout = new PostMessageEvent('sir-widget-load-timeout')
  static readonly resized = new PostMessageEvent('sir-widget-resized')
}

export class SportradarPageEvent extends PostMessageEvent {
  static readonly heightChanged = new PostMessageEvent('height-changed')
  static readonly loaded = new PostMessageEvent('on-load')
}

/** A listener for a message that carries a height, as a number or as "240px". Anything else is ignored. */
export function onHeight(callback: (height: number) => void) {
  return (payload: unknown): void => {
    const height = isRecord(payload) ? Number.parseFloat(String(payload.height)) : undefined
    if (isNumberFinite(height)) callback(height)
  }
}
