import { DefaultPageSeoController } from '@/analytics/seo/DefaultPageSeoController'

/** A casino address says all that the server needs. */
export default class EgsPageSeoController extends DefaultPageSeoController {}
