// @vitest-environment node
import { expect, test } from 'vitest'
import { findFault } from './layers.mjs'

// The pair useDepositStore.ts and DepositPage.vue shows that the kind of importer counts: both sit
// in payments, yet only the page may import the card of bonuses. A source may be an alias path, a
// relative path or a folder that no layer lists.
test.each([
  ['ui-kit/VButton.vue', '@/kernel/guards', true],
  ['kernel/guards.ts', '@/ui-kit/VButton.vue', false],
  ['stores/user.ts', '@/payments/core', false],
  ['payments/core.ts', '@/shell/header', false],
  ['payments/core.ts', '@/unlisted/thing', false],
  ['payments/core.ts', '../casino/lobby', false],
  ['payments/core.ts', '@backend/core/world', false],
  ['home/page.ts', '@/sportline/data/store', true],
  ['sportline/pages/page.ts', '@/home/banners', false],
  ['sportline/data/store.ts', '@/sportline/pages/page', false],
  ['payments/useDepositStore.ts', '@/bonuses/useBonusStore', true],
  ['payments/useDepositStore.ts', '@/bonuses/BonusCard.vue', false],
  ['payments/useDepositStore.ts', '@/payments/DepositDialog.vue', true],
  ['payments/DepositPage.vue', '@/bonuses/BonusCard.vue', true],
])('%s may import %s: %s', (file, source, isAllowed) => {
  // An allowed import gives undefined, so only the presence of a fault is compared here, not its
  // wording.
  expect(findFault(file, source) === undefined).toBe(isAllowed)
})
