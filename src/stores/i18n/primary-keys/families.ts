/*
 * Lists the keys composed at run time: month names and grouped members.
 */
import { getGroupedKeys, getMonthKeys } from '@/stores/i18n/translationKeys'

export default [...getMonthKeys('GENITIVE'), ...getMonthKeys('SHORT'), ...getGroupedKeys()]
