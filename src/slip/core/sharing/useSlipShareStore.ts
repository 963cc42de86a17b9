/*
 * Saves a slip or a placed bet on the server and holds what comes back for the share screen. Both
 * kinds of save pass through followSave, which lets only the latest wanted one change what is
 * shown. Answers for placed bets are kept until the share ends, so that switching the amount back
 * and forth asks once per setting. cancelShare resets the share, and a logout does the same.
 */
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { UiAccountType } from '@/api/enums/payments'
import { ApiTechnicalError } from '@/api/errors/transportErrors'
import type { SaveBetSlipInput, SavedBetSlip } from '@/api/types/bets/slipSharing'
import { toAbstractError } from '@/kernel/errors/UnexpectedError'
import { logger } from '@/kernel/logging/logger'
import { getOddsStringForLog } from '@/slip/core/analytics/logTexts'
import { type ShareLogRecord, useSlipEventLogging } from '@/slip/core/analytics/useSlipEventLogging'
import { getSlipEntryInput } from '@/slip/core/entries/entryConversions'
import { usePlaceBetStore } from '@/slip/core/placing/usePlaceBetStore'
import { useSlipSiteConfigSettings } from '@/slip/core/settings/useSlipSiteConfigSettings'
import { useSlipInfoStore } from '@/slip/core/slip-info/useSlipInfoStore'
import { onLogout } from '@/stores/auth/logoutHooks'
import { useIsLoggedIn } from '@/stores/auth/useIsLoggedIn'
import {
  getLastPlacedSinglesSharePayload,
  getWebIntent,
  type PlacedBetShareRequest,
  requestSaveBetSlip,
  requestSavePlacedBet,
  type SharedBetDescription,
  ShareEventSource,
} from './shareRequests'
import { useShareButtonClickedLog } from './useShareButtonClickedLog'

/**
 * Logged in place of a booking code when a calculated bet comes back without one.
 */
const SETTLED_BET_CODE = 'BET_CLOSED'

/** The slip or bet that is being shared: its booking code, its link and its picture. */
export const useSlipShareStore = defineStore('slip-share-store', () => {
  const slip = useSlipInfoStore()
  const placing = usePlaceBetStore()
  const clickLog = useShareButtonClickedLog()
  const { isLoggedIn } = useIsLoggedIn()
  const { logUnableToShare } = useSlipEventLogging()
  const { sharedBetSlipBookingCodeEnabled, sharedBetSlipLinkEnabled, customerBetShareEnabled } =
    useSlipSiteConfigSettings()

  const bookingCode = ref<string | null>(null)
  /** PNG data in base64. */
  const imageUrl = ref<string | null>(null)
  // Null only before the first answer or cancel. After that an empty string stands for a missing
  // link.
  const shareLink = ref<string | null>(null)
  const shareModalShown = ref(false)
  const amountSwitcherIsVisible = ref(false)
  const showAmountEnabled = ref(false)
  const isSharingPlacedBet = ref(false)
  const isPending = ref(false)
  const errorMessage = ref<string | null>(null)
  // Also serves as the description when the picture is made anew, so it must outlive the first
  // answer.
  const shareSuccessLogData = shallowRef<ShareLogRecord | null>(null)

  // Repeated by regenerateSharePicture with another amount setting.
  let lastBetRequest: PlacedBetShareRequest | undefined
  // Placed bets only, looked up by bet id and amount setting. A slip can change between two
  // shares, so its answers are not kept.
  let received: { request: PlacedBetShareRequest; answer: SavedBetSlip }[] = []
  /** Only its answer is shown: another would give the code of an earlier share, or a stake that is to be hidden. */
  let wantedSave: Promise<unknown> | undefined

  const isSlipShareEnabled = computed(
    () => isLoggedIn.value && (sharedBetSlipBookingCodeEnabled.value || sharedBetSlipLinkEnabled.value),
  )
  const isShareOffered = () => isSlipShareEnabled.value && customerBetShareEnabled.value

  const currentSuccessData = computed((): SharedBetDescription => ({
    odds: getOddsStringForLog(slip.allOdds),
    betMode: slip.betMode,
    eventsCount: slip.slipEntries.length,
    isBetBuilder: slip.haveBetBuilderItems,
  }))

  // Writes all three fields each time, so nothing of an earlier answer stays behind. An empty
  // object therefore clears them, which cancelShare relies on.
  function showAnswer(answer: SavedBetSlip) {
    bookingCode.value = answer.bookingCode ?? null
    shareLink.value = answer.sharedLink ?? ''
    imageUrl.value = answer.imgSrc ?? null
  }

  function showFailure(failure: unknown, eventSource: string) {
    const error = toAbstractError(failure)
    logger.error(error)
    errorMessage.value = error.message
    logUnableToShare(error.message, { ...currentSuccessData.value, eventSource })
  }

  // Waits for a save and applies its result only while it is still the wanted one. A failed save
  // does not reject for the caller: it ends in showFailure, as does an error thrown by onAnswer,
  // and the failure of an outdated save is dropped.
  async function followSave(
    save: Promise<SavedBetSlip | null>,
    eventSource: string,
    onAnswer: (answer: SavedBetSlip | null) => void,
  ) {
    // Has to happen before the await. If save A is followed by save B, B takes the place of A
    // here, and A fails the comparison below however late it settles.
    wantedSave = save
    try {
      const answer = await save
      if (save === wantedSave) onAnswer(answer)
    } catch (error) {
      if (save === wantedSave) showFailure(error, eventSource)
    } finally {
      // An outdated save leaves the flag up, because the newer one is still running. When no save
      // is wanted, as after cancelShare, nobody else would lower it, so this one does.
      if (!wantedSave || save === wantedSave) isPending.value = false
    }
  }

  function saveSlip(input: Omit<SaveBetSlipInput, 'domain'>) {
    const { eventSource } = input
    isSharingPlacedBet.value = false
    isPending.value = true
    const save = requestSaveBetSlip({ ...input, domain: getWebIntent() }, useGraphqlClient())
    return followSave(save, eventSource, (answer) => {
      if (!answer) return
      showAnswer(answer)
      shareSuccessLogData.value = { ...currentSuccessData.value, shareCode: answer.bookingCode ?? '', eventSource }
    })
  }

  async function shareCurrentSlipData(): Promise<void> {
    // Returns before the click is logged, so a tap on an empty slip leaves no trace in the
    // analytics.
    if (!slip.slipType) return
    clickLog.logShareButtonClickedOnCurrentSlipData()
    await saveSlip({
      slipType: slip.slipType,
      slipEntries: slip.slipEntries.map(getSlipEntryInput),
      eventSource: ShareEventSource.CURRENT_SLIP,
      comboDaySettingId: slip.currentComboDaysId,
    })
  }

  async function shareLastPlacedSingles(): Promise<void> {
    if (placing.lastPlacedSingleEntries.length === 0) return
    clickLog.logShareButtonClickedOnLastPlacedSingles()
    const { slipEntries, slipType, eventSource } = getLastPlacedSinglesSharePayload(placing.lastPlacedSingleEntries)
    await saveSlip({ slipEntries, slipType, eventSource })
  }

  // Shows a placed bet from a kept answer if there is one, and otherwise logs the click, saves and
  // keeps the answer. The description goes only into the success record, not into the request.
  async function shareBetById(request: PlacedBetShareRequest, description: SharedBetDescription): Promise<void> {
    const { betId, accountType, showAmount, eventSource } = request
    lastBetRequest = request
    // A request without the setting leaves the switch where it was.
    showAmountEnabled.value = showAmount ?? showAmountEnabled.value
    isSharingPlacedBet.value = true
    errorMessage.value = null

    const known = received.find((each) => each.request.betId === betId && each.request.showAmount === showAmount)
    if (known) {
      // Disowns a save that is still open. If the picture with the amount is kept and the one
      // without is on its way, switching back shows the kept one, and the late answer is neither
      // shown nor kept.
      wantedSave = undefined
      return showAnswer(known.answer)
    }

    void clickLog.logShareButtonClickedOnPlacedBet(request)
    // A mere change of the picture asks not to be pending, so the booking code and link can stay
    // on screen meanwhile.
    if (!request.doNotSetPending) isPending.value = true
    const input = { betId, accountType: accountType ?? UiAccountType.MAIN, showAmount: !!showAmount, eventSource }
    const save = requestSavePlacedBet({ ...input, domain: getWebIntent() }, useGraphqlClient())
    await followSave(save, eventSource, (answer) => {
      // Unlike in saveSlip, an empty answer counts as a failure. The throw lands in the catch of
      // followSave, which shows and logs it.
      if (!answer) throw new ApiTechnicalError()
      received.push({ request, answer })
      // An empty code is treated like a missing one: a calculated bet is logged as BET_CLOSED,
      // another with an empty string.
      const shareCode = answer.bookingCode || (request.betIsCalculated ? SETTLED_BET_CODE : '')
      shareSuccessLogData.value = { ...description, shareCode, eventSource }
      showAnswer(answer)
    })
  }

  async function regenerateSharePicture(showAmount: boolean): Promise<void> {
    // Does nothing before the first successful answer or after cancelShare, when there is no bet
    // or no description to repeat.
    if (!lastBetRequest || !shareSuccessLogData.value) return
    // Cleared before the request, so that a picture with the stake is not left showing while one
    // without it is fetched.
    imageUrl.value = null
    // The record's old share code and event source are overwritten once the new answer arrives.
    await shareBetById({ ...lastBetRequest, showAmount, doNotSetPending: true }, shareSuccessLogData.value)
  }

  // Leaves isPending alone: a save that is still open lowers it on settling, since none is wanted
  // any more.
  function cancelShare() {
    showAnswer({})
    errorMessage.value = null
    shareSuccessLogData.value = null
    for (const flag of [shareModalShown, amountSwitcherIsVisible, showAmountEnabled]) flag.value = false
    lastBetRequest = undefined
    wantedSave = undefined
    received = []
  }

  // Keeps the code and picture of one customer from being shown to the next.
  onLogout(cancelShare)

  return {
    bookingCode,
    imageUrl,
    shareLink,
    shareModalShown,
    amountSwitcherIsVisible,
    showAmountEnabled,
    isSharingPlacedBet,
    isPending,
    errorMessage,
    shareSuccessLogData,
    isSlipShareEnabled,
    isCurrentSlipShareEnabled: computed(isShareOffered),
    isCustomerBetShareEnabled: computed(isShareOffered),
    currentSuccessData,
    shareCurrentSlipData,
    shareLastPlacedSingles,
    shareBetById,
    regenerateSharePicture,
    cancelShare,
    showSharedModal: () => void (shareModalShown.value = true),
    showAmountSwitcher: () => void (amountSwitcherIsVisible.value = true),
  }
})
