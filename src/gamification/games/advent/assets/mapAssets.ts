/*
 * Assembles the data from which the map is drawn: the strips of the background, the road, the
 * gifts' pictures by state and the settings of the catching game. Sizes and rectangles come from
 * the map's geometry and are joined here with images and placeholders. The builder makes new
 * objects on each call, so sharing one set is left to its caller.
 */
import {
  type AdventMapGameAssets,
  AdventMapGameCatchEffect,
  AdventMapGameFlight,
  AdventMapGameFlightPath,
  AdventMapGameTargetFacing,
  AdventMapGameTargetPick,
  AdventMapGameTiming,
} from '@/gamification/games/advent/game/gameSettings'
import { AdventMapGiftState } from '@/gamification/games/advent/store/dayStates'
import { type DensityList, drawingAtAllDensities } from './densityImages'
import { getAdventPicture } from './getAdventPicture'
import {
  DEFAULT_MOBILE_GIFT_BOX,
  getMobileStripRects,
  type GiftBox,
  mapMobileRoadPath,
  MOBILE_MAP_HEIGHT,
  MOBILE_MAP_WIDTH,
  MOBILE_STRIP_SEAM_OVERLAP,
  type Point,
  type Rect,
} from './mapGeometry'
import { mapMobilePlaceholders } from './previews'

export interface AdventMapStrip extends Rect {
  images: DensityList
  placeholder: string
}

export interface AdventMapLayout {
  width: number
  height: number
  strips: AdventMapStrip[]
  /**
   * In map units: how far a strip is drawn over the one that follows it.
   */
  stripSeamOverlap: number
  roadPath: string
  giftBox: GiftBox
  /** Without them the gifts are spread along the road. */
  giftPoints?: Point[]
}

export interface AdventMapAssets {
  mobile: AdventMapLayout
  /**
   * When it is absent, the canvas draws the mobile layout in desktop mode too.
   */
  desktop?: AdventMapLayout
  giftIcon: DensityList
  gifts: Record<AdventMapGiftState, DensityList>
  game: AdventMapGameAssets | null
  palette: { background: string; mapBackground: string } | null
}

const MIRK_GAME_TARGET_SIZE = 120
const MIRK_GAME_HIT_SIZE = 80
/**
 * Both ends are the same constant, so the range holds a single value.
 */
const DEFAULT_GAME_FLIGHT_DURATION = { min: AdventMapGameFlight.DURATION_MS, max: AdventMapGameFlight.DURATION_MS }

/**
 * File names count from 1, rectangles and placeholders from 0: the first strip takes "strip_1" and
 * placeholder 0. A map 9700 high cut into strips of 1617 gives six rectangles, the last one 1615
 * high, and there are six placeholders to match. A seventh strip would need its own drawing and
 * would get an empty placeholder.
 */
function buildMobileStrips(): AdventMapStrip[] {
  return getMobileStripRects().map((rect, index) => ({
    ...rect,
    images: drawingAtAllDensities(`strip_${index + 1}`),
    placeholder: mapMobilePlaceholders[index] ?? '',
  }))
}

const buildGameTargets = (...names: string[]) =>
  names.map((name) => ({ image: getAdventPicture(name), explosion: null }))

/**
 * Sets no `giftPoints`, so the gifts' places are measured on `roadPath`; changing that path moves
 * the gifts as well as the road.
 */
export function buildMirkMapAssets(): AdventMapAssets {
  return {
    mobile: {
      width: MOBILE_MAP_WIDTH,
      height: MOBILE_MAP_HEIGHT,
      strips: buildMobileStrips(),
      stripSeamOverlap: MOBILE_STRIP_SEAM_OVERLAP,
      roadPath: mapMobileRoadPath,
      giftBox: DEFAULT_MOBILE_GIFT_BOX,
    },
    giftIcon: drawingAtAllDensities('panel-gift'),
    gifts: {
      [AdventMapGiftState.TODAY]: drawingAtAllDensities('today'),
      [AdventMapGiftState.COLLECTED]: drawingAtAllDensities('open'),
      [AdventMapGiftState.MISSED]: drawingAtAllDensities('missed'),
      [AdventMapGiftState.UPCOMING]: drawingAtAllDensities('upcoming'),
    },
    game: {
      targets: buildGameTargets('cow', 'cow-fart'),
      targetPick: AdventMapGameTargetPick.VARIANT,
      targetFacing: AdventMapGameTargetFacing.LEFT,
      targetSize: MIRK_GAME_TARGET_SIZE,
      mobileTargetSize: MIRK_GAME_TARGET_SIZE,
      hitSize: MIRK_GAME_HIT_SIZE,
      isMobileExitOffscreen: false,
      fadeMs: 0,
      flightPath: AdventMapGameFlightPath.HORIZONTAL,
      flightDurationMs: DEFAULT_GAME_FLIGHT_DURATION,
      firstLaunchDelayMs: AdventMapGameTiming.DEFAULT,
      launchDelayMs: AdventMapGameTiming.DEFAULT,
      scaleGrowth: AdventMapGameFlight.SCALE_GROWTH,
      catchEffect: AdventMapGameCatchEffect.POOF,
      achievementImages: drawingAtAllDensities('smile'),
      counter: 'COW',
      counterIcon: getAdventPicture('icons/cow'),
    },
    palette: null,
  }
}
