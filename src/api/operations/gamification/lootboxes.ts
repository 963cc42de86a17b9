import { defineMutation } from '@/api/documents/defineOperation'
import type { OpenLootboxInput, OpenLootboxResult } from '@/api/types/gamification/lootboxes'

/** Opens a lootbox and answers its prize. A box that is open already answers the same prize again. */
export const doOpenLootbox = defineMutation<OpenLootboxInput, OpenLootboxResult>({
  name: 'doOpenLootbox',
  path: 'bonusGame.openLootbox',
  input: 'OpenLootboxRequest!',
  select: `
    lootboxId lootboxType rewardType
    rewardDetails { pointsNumber currency bonusAmount bonusAmountPercent freespinValue freespinCount freespinGameIds }
  `,
  sendOnce: true,
})
