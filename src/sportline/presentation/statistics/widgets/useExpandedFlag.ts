import { ref } from 'vue'
import { isPrerendering } from '@/kernel/environment/environmentRecord'

/** A long list starts closed, except for crawlers, which cannot open it. */
export const useExpandedFlag = () => ref(isPrerendering())
