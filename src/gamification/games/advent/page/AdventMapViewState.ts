/**
 * The page's view state is one of these three values.
 */
export enum AdventMapViewState {
  LOADING = 'loading',
  INTRO = 'intro',
  MAP = 'map',
}
