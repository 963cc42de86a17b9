import { expect, test } from 'vitest'
import { useFreebetStore } from '@/slip/core/freebets/useFreebetStore'
import { LeaveSlipResultChoice } from '@/slip/core/placing/resultEnums'
import { DOUBLE_TAP_MS } from '@/slip/core/root/useMainButtonFlow'
import { SELECTIONS } from '@backend/line/fixtures'
import { setUpSlip } from '@testing/slip/setUpSlip'
import { addSampleRoutes } from '@testing/routing/sampleRoutes'
import { setUpRouter } from '@testing/routing/setUpRouter'
import { useSlipMainButton } from './useSlipMainButton'

type Bed = Awaited<ReturnType<typeof setUpSlip>>

test.each<{ button: string; firstTap(bed: Bed): Promise<void> }>([
  {
    button: 'a price',
    async firstTap({ slip, add }) {
      slip.removeBetEvents()
      await add(SELECTIONS.liveHome)
    },
  },
  {
    button: 'Adjust stake',
    async firstTap({ stake, root }) {
      stake.handleStakeInput('0.5')
      await root.handleMainButtonClick()
    },
  },
  {
    button: 'Accept changes',
    async firstTap({ backend, resync, root }) {
      backend.setPrice(SELECTIONS.liveHome, 1.2)
      await resync()
      await root.handleMainButtonClick()
    },
  },
  {
    button: 'Freebet',
    async firstTap() {
      useFreebetStore().activateFreebetMode()
      useFreebetStore().clearFreeBet()
    },
  },
  {
    button: 'Keep selections',
    async firstTap({ root, placing }) {
      await root.handleMainButtonClick()
      placing.handleSlipResultLeave(LeaveSlipResultChoice.SAVE_ALL)
    },
  },
])('a double tap on "$button" places nothing, and a later tap does', async ({ firstTap }) => {
  const bed = await setUpSlip({
    isLongWait: (delay) => delay === DOUBLE_TAP_MS,
    prepare: (backend) => backend.grantFreeBet(),
  })
  await setUpRouter(bed.app, addSampleRoutes)
  const { mainButtonProps, mainButtonClick } = useSlipMainButton()
  await bed.add(SELECTIONS.liveHome)
  await bed.endLongWaits()
  await firstTap(bed)
  await bed.roundTrip()

  expect(mainButtonProps.value).toMatchObject({ mode: 'ready_to_place_bet', disabled: true })
  await mainButtonClick()
  expect(mainButtonProps.value.mode).toBe('ready_to_place_bet')
  await bed.endLongWaits()
  await mainButtonClick()
  expect(mainButtonProps.value.mode).toBe('pending_place_bet')
  await bed.roundTrip()
})
