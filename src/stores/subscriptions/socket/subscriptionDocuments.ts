/*
 * Holds the fields to request for each subscription method and turns them into GraphQL documents
 * when the module loads. The selections are compact text with shared parts pasted in;
 * `printDocument` wraps each one in its operation and lays it out line by line. The resulting
 * table is looked up by method name.
 */
import type { SubscriptionMethod } from '@/api/types/subscriptions'

/**
 * This and the next two constants are plain text, pasted between braces or used as a whole
 * selection. They are not GraphQL fragments, so the server sees their fields written out.
 */
const IMAGE = 'src, x1, x2, x3, x1webp, x2webp, x3webp'
const REWARD = 'count, nominalValue, amount, rewardType'
const FREE_SPIN_LIMIT = 'amount, currency, channel, internalGameId, walletTypeId, freespinTargetWalletTypeId'

/**
 * The first line is requested for every kind of notification; the inline fragments add fields by
 * type. Receivers of the hybrid wager type find the campaign name under the alias
 * `bonusCampaignNameHybrid`.
 */
const FRONT_NOTIFICATION = `
  id, type, timestamp, isDelivered, delay, restrictedRoutes,
  ... on BonusActivationNotification {
    amount, depositAmount, depositTransferAmount, currency, actionUrl, categoryId, promoName
  }
  ... on AlcrNotification {
    title, message, ctaButtonLink, ctaButtonText, imageUrl, displayType, iconName, buttonAction, stackId, snackbarType,
    isAutoCloseEnabled, autoClosePeriod
  }
  ... on VideoVerificationNotification { status, message }
  ... on RefProgramNotification {
    payload {
      type,
      ... on ProgramAvailable { programId, referrerId }
      ... on BonusEligibilityRules {
        currency,
        rewards { depositAmount, rewardAmount { playerReward { ${REWARD} } referralReward { ${REWARD} } } }
        referralRequirements { type, satisfied, requiredValue, currency }
      }
      ... on ReferralRewardAssigned { referrerId, referralId, programId, reward { ${REWARD} } }
      ... on ReferrerRewardAssigned { referrerId, programId, reward { ${REWARD} } }
      ... on ReferralRewardAssignedReferrerNotificationDto { programId, reward { ${REWARD} } }
    }
  }
  ... on PlayTimeTimerEndedNotification { hours, minutes, overallProfit, currency }
  ... on CryptoDepositStatusNotification { amountStr, currency, initialTimestamp, delay }
  ... on DepositNotification { amount, currency, date, delay }
  ... on FomoBonusCreated {
    message, bonusCampaignName, bonusCampaignDomain, bonusCampaignId, bonusId, categoryId, actionUrl, terms,
    availableBefore, availableBeforeStr
  }
  ... on HybridWagerAvailableNotification {
    bonusCampaignNameHybrid: bonusCampaignName, bonusCampaignDomain, bonusCampaignId, categoryId, actionUrl, terms,
    bonusAmount, creditedToMainBalance, creditedToBonusBalance
  }
  ... on LoyaltyProgramCustomerNotification {
    stackId,
    payload {
      eventType, createdAt, levelName,
      benefits { name, order, valueType, value, currency }
      levelGroupViewSettings { image { ${IMAGE} } darkBackground, lightBackground }
      levelViewSettings { darkImageData { ${IMAGE} } lightImageData { ${IMAGE} } }
    }
  }
  ... on AppBonusCreatedNotification {
    payload {
      actionId, actionUrl, categoryId, title, lbType, triggerSource,
      cbcGameDetails { gameId, gameName, gameIds, provider }
    }
  }`

/** Commas and braces separate the fields; line breaks mean nothing. */
const selections: Record<SubscriptionMethod, string> = {
  onAchievementEvent: 'eventType, ... on AchievementRewardEvent { rewardId }',
  onBalanceChange: 'date, walletTypeId, availableBalance',
  onBonusActivated: 'id, campaignId, createdAt',
  onBonusBalanceChange: 'date, availableBalance, remainingAmountNumber, progress, progressPercentString',
  onBonusClosed: 'campaignId, closeReason, createdAt, currencyCode, id, withdrawalAmount, withdrawalAmountSystem',
  onBonusCreated: `
    id, campaignId, walletTypeId, currencyCode, bonusType, bonusNumber, bonusCount, betOperationType, bonusFormula,
    maxBonusAmount, createdAt, bonusRequirements { requiredValue, satisfyBefore, type }`,
  onBonusGameRoundEvent: 'startDate, endDate, id, additional',
  onCalculatedCashback: 'campaignId, currency, amount, roundId',
  onCustomerSessionClosed: 'closeReason',
  onDeposit: 'firstDeposit, operationType, paymentId, paymentSystemAbbrev, systemAmount',
  onExperimentStateChanged: 'experiments { id, name, split { id, name } }',
  onFfsBetCountLimit: FREE_SPIN_LIMIT,
  onFfsBetLimit: FREE_SPIN_LIMIT,
  onFreeSpinResult: 'id, campaignId, result, amount, createdAt, freespinType, freespinId, freespinTargetWalletType',
  onFrontNotification: FRONT_NOTIFICATION,
  onLoyaltyCustomerLevel: 'type, currentLevelId, currentPoints, multiplier, pointsUntilNextLevel',
  onLoyaltyCustomerLevelRu:
    'type, currentLevelId, currentTurnover, timestamp, calculationPeriodId, parentLevelId, previousPeriodResult',
  onProfileVerificationStatus: 'state',
  onRefusedCashback: 'campaignId, roundId',
  onSportBonusActivated: 'id, campaignId, createdAt',
  onSportBonusClosed:
    'id, campaignId, withdrawalAmount, withdrawalAmountSystem, currencyCode, closeReason, createdAt, wasActivated',
  onSportBonusWagerCreated:
    'campaignId, requiredWagerBetCount, requiredWagerDepositSum, requiredWagerAmount, currencyCode',
  onSportBonusWagerUpdated:
    'currentWagerBetCount, currentWagerDepositSum, currentWagerAmount, currentWagerAmountSystem, currencyCode',
  onTicketChatEvent: 'eventType, date',
  onUpdatedCashback: 'campaignId, amount, currency, roundId',
  onVipFastTrackStateChangeEvent: 'state { verificationStatus, depositStatus, depositCurrency, status, depositAmount }',
  onWagerCreated: 'wagerSourceWalletType',
  onWagerResult: 'resultType',
  onWagerUpdated: 'currentWagerAmount, currencyCode, campaignId, resultWagerAfter',
}

/** The text as the server expects it: one field a line, indented by two spaces a level. */
function printDocument(method: string, selection: string): string {
  // Commas are consumed while braces are kept: the text is cut after either brace and before a
  // closing one. `{ rewardId }` gives `{`, `rewardId` and `}`. Two plain fields without a comma
  // between them would stay on one line, and an argument list with a comma would be cut in two.
  const pieces = `subscription ${method} { ${method} { ${selection} } }`.split(/,|(?<=[{}])|(?=})/)
  // Carried from line to line by the last `map`, so the pieces must be visited in their order.
  let depth = 0
  // Trimming removes the line breaks of the templates. Neighbouring braces, as in `} }`, leave a
  // blank piece between them, which the filter drops before it could become an empty line.
  return pieces
    .map((piece) => piece.trim())
    .filter(Boolean)
    .map((line) => {
      // A closing brace steps back before it is written and an opening one steps in afterwards, so
      // the pair lines up. For `onAchievementEvent`, the method is at depth 1, `eventType` at 2
      // with four spaces, and `rewardId` at 3 with six.
      if (line === '}') depth -= 1
      const indented = '  '.repeat(depth) + line
      if (line.endsWith('{')) depth += 1
      return indented
    })
    .join('\n')
}

/** The document of each subscription. A connection loads this table when it opens, so a guest never does. */
export const subscriptionDocuments: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(selections).map(([method, selection]) => [method, printDocument(method, selection)]),
)
