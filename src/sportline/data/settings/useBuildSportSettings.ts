/*
 * Derives from the sportLine block the record that the parsers work with. Small readers each turn
 * one part of the block into a lookup by family or sport id, and a computed joins their results
 * into a single record. That record is replaced only when its content differs, and
 * sportFamilyMapping is read from it, not worked out a second time.
 */
import { computed, toValue } from 'vue'
import { TimerMode } from '@/api/enums/settings'
import type { SiteConfigBlock } from '@/api/site-config/siteConfig'
import { computedByContent } from '@/sportline/data/answers/computedByContent'
import type {
  BuildSportOptions,
  SportFamilyMapping,
  SportRepresentationSettings,
  SportSegmentMapping,
} from '@/sportline/data/model/BuildSportOptions'
import { type SportSegment, sportSegments } from '@/sportline/data/model/catalog'
import { SportFamily } from '@/sportline/data/model/SportFamily'
import { mapToBetlineWidgetType } from '@/sportline/data/parsing/parseWidget'
import { type SportlineBlockSource, switchesOf } from './settingSources'

type Block = SiteConfigBlock<'sportLine'>

const virtualFamilies = [
  SportFamily.VirtualSoccer,
  SportFamily.VirtualSoccerV2,
  SportFamily.VirtualBasketball,
  SportFamily.VirtualTennis,
  SportFamily.VirtualTennisInplay,
  SportFamily.VirtualCricket,
]

/**
 * The two switches are independent, and a family that neither covers is simply absent from the
 * mapping.
 */
function readSegmentMapping({ cybersportV2Enabled, virtualSportLiveEventsEnabled }: Block): SportSegmentMapping {
  const mapping: Record<string, SportSegment> = {}
  if (cybersportV2Enabled) mapping[SportFamily.ESport] = sportSegments.cyberSport
  if (virtualSportLiveEventsEnabled) {
    for (const family of virtualFamilies) mapping[family] = sportSegments.virtual
  }
  return mapping
}

/**
 * An entry needs an id and a non-empty URL name, and an id of 0 is kept. { sportId: 2, sportUrl:
 * 'Tennis' } becomes 2: 'tennis'; if an id occurs twice, the later entry wins.
 */
function readFamilyMapping({ sportUrlMapping = [] }: Block): SportFamilyMapping {
  return Object.fromEntries(
    sportUrlMapping.flatMap(({ sportId, sportUrl }) =>
      sportId !== undefined && sportUrl ? [[sportId, sportUrl.toLowerCase()]] : [],
    ),
  )
}

function readRepresentationSettings({ sportConfigurationV2 = [] }: Block): SportRepresentationSettings {
  return Object.fromEntries(
    sportConfigurationV2.flatMap(({ sportFamily, config }) => {
      // A sport without a config still gets a setting, with useFullProgress false, since only
      // SECONDS turns it on.
      const setting = {
        useFullProgress: config?.timerMode === TimerMode.SECONDS,
        defaultWidgetType: mapToBetlineWidgetType(config?.widgetType),
        progressBarType: config?.progressBar,
      }
      // Without a family there is no key to file the setting under, so the entry is dropped.
      return sportFamily ? [[sportFamily, setting]] : []
    }),
  )
}

/** The settings that the parsers need. */
export function useBuildSportSettings({ sportlineBlock }: SportlineBlockSource) {
  const isOn = switchesOf(sportlineBlock)

  // A new record here rebuilds and redraws every event of the line.
  const parseSportlineSettings = computedByContent(() => {
    // An empty block lets the readers fall back on their own defaults, giving empty mappings until
    // the configuration arrives.
    const block = toValue(sportlineBlock) ?? {}
    return {
      sportSegmentMapping: readSegmentMapping(block),
      sportFamilyMapping: readFamilyMapping(block),
      sportRepresentationSettings: readRepresentationSettings(block),
      canUseZeroMargin: block.zeroMarginEnabled ?? false,
    } satisfies BuildSportOptions
  })

  return {
    isZeroMarginEnabled: isOn('zeroMarginEnabled'),
    isCybersportV2Enabled: isOn('cybersportV2Enabled'),
    sportFamilyMapping: computed(() => parseSportlineSettings.value.sportFamilyMapping),
    parseSportlineSettings,
  }
}
