import type { SpintaxRoute } from './useSpintaxSeoMetaData'

/** A route's `seoController` derives from it, to tell the server more about the page than its address does. */
export class DefaultPageSeoController {
  /** The route for which the head texts are asked. */
  async getSeoConfig(route: SpintaxRoute): Promise<SpintaxRoute> {
    return route
  }
}
