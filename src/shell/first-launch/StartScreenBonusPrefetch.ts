/*
 * Loads the bonus text ahead of its screen; a failed request still resolves.
 */
import { AbstractPrefetch } from '@/routing/AbstractPrefetch'
import { loadStartBonusText } from './startBonusText'

export default class StartScreenBonusPrefetch extends AbstractPrefetch {
  prefetch(): Promise<void> {
    return loadStartBonusText()
  }
}
