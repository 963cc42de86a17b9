/*
 * Reads the zero margin update interval from the sports tree.
 */
import { useTreeField } from '@/sportline/data/sports-tree/sportsTreeAccessors'

export const useZeroMarginUpdateIntervalRef = () => useTreeField('zeroMarginUpdateInterval')
