import { defineMutation } from '@/api/documents/defineOperation'

/** Opens a lootbox and answers its prize. */
export const doOpenLootbox = defineMutation<unknown, unknown>({
  name: 'doOpenLootbox',
  path: 'bonusGame.openLootbox',
  input: 'OpenLootboxRequest!',
  select: `
    lootboxId lootboxType rewardType
    rewardDetails { pointsNumber currency bonusAmount bonusAmountPercent freespinValue freespinCount freespinGameIds }
  `,
  sendOnce: true,
})
