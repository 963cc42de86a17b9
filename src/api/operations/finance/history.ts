import { defineQuery } from '@/api/documents/defineOperation'
import type { HistoryItemResult, HistoryListInput, HistoryListResult } from '@/api/types/finance/history'
import type { HistoryItemInput, MinimalHistoryItemResult } from '@/api/types/finance/historyLog'

/** One page of the customer's history. */
export const getCustomerHistoryList = defineQuery<HistoryListInput, HistoryListResult | null>({
  name: 'getCustomerHistoryList',
  path: 'account.getHistory',
  input: 'CustomerHistoryRequest!',
  select: `
    count
    items {
      accountType credit date debit objectId objectType rootTxId status statusName txTypeKind txTypeName
      transactionTypeId itemStatusColor cardOrder
      ... on AccountBetHistoryItem {
        betEventParts betLine betType containsBetBuilder betClientPrice betClientPriceStr combiStatus cashoutAmount
        combiStatusText countItems betMarket betOutcome sportFamily outcomeState taxAmount bonusId campaignId
        bonusExpiredAt freebetId bonusPromoActionCategoryId bonusPromoActionUrl campaignTerms
      }
      ... on AccountPaymentHistoryItem { errorCode errorMessage withdrawCancellable }
      ... on AccountZeraDuroHistoryItem { placeholders { value type name currency } }
      ... on AccountBonusPointHistoryItem {
        bonusId campaignId bonusExpiredAt bonusPromoActionCategoryId bonusPromoActionUrl campaignTerms
      }
      ... on AccountLotteryTicketHistoryItem { merchantGoodsId productName ticketPrice winAmount eventTime createdAt }
      ... on AccountLotteryOperationHistoryItem {
        merchantGoodsId operationType operationTypeName operationAmount payoutOrRefundAmount countItems
        tickets {
          statusName createdAt merchantGoodsId productName ticketPrice status winAmount objectId objectType
          accountType cardOrder txTypeName
        }
      }
    }
  `,
})

/** One history item with all its details. */
export const getCustomerHistoryItem = defineQuery<HistoryItemInput, HistoryItemResult | null>({
  name: 'getCustomerHistoryItem',
  path: 'account.getHistoryItemV2',
  input: 'CustomerHistoryItemRequest!',
  select: `
    item {
      accountType credit date debit objectId objectType rootTxId status statusName txTypeKind txTypeName
      transactionTypeId itemStatusColor cardOrder
      ... on ExtendedAccountZeraDuroHistoryItem { placeholders { value type name currency } }
      ... on ExtendedAccountBetHistoryItem {
        betClientPriceWithoutAccumulatorBoost betClientPriceStrWithoutAccumulatorBoost betClientPriceAtCashout
        betClientPriceAtCashoutStr creditBeforeTax betEventParts accumulatorBoost accumulatorBoostUIPct
        accumulatorBoostValue betType betClientPrice betClientPriceStr combiStatus cashoutAmount combiStatusText
        competitorsWithLogo { id name logo }
        countItems betMarket betOutcome taxAmount taxPercent bonusPoints betSystemN betSystemM freebetId betEventId
        betLine betLeague potentialWin
        liveStatus {
          penaltyScore progress score setScores stage stageCode
          fullProgress { score time { minutes seconds } additionalTime { minutes seconds } timeDirection }
        }
        maxWin kickoff outcomeState outcomeStateText outcomeStateColor
        eventUrl { eventId event league region sport }
        sportFamily
        betItems {
          banker betLine betBuilder eventId event eventParts
          eventUrl { eventId event league region sport }
          kickoff league
          liveStatus { penaltyScore progress score setScores stage stageCode }
          matchResult { score { away home } }
          market sportFamily outcome outcomeState outcomeStateColor outcomeStateText price priceStr
        }
        matchResult {
          phaseScores { score { away home } }
          score { away home }
          placeBetMatchScore { away home }
          penaltyScore { away home }
          extraTimeMatchScore { away home }
          yellowCards { away home }
          redCards { away home }
          yellowRedCards { away home }
          cornersScore { away home }
        }
      }
      ... on ExtendedAccountPaymentHistoryItem {
        withdrawCancellable fromAccountType toAccountType taxType taxPercent taxAmount errorCode errorMessage
        ndflAmounts { origAmount taxedAmnt tax }
      }
      ... on ExtendedAccountEgsHistoryItem { odds egsGameName }
      ... on ExtendedAccountLotteryOperationHistoryItem {
        currency operationType operationTypeName operationAmount payoutOrRefundAmount operationCreatedAt
        merchantGoodsId countItems
        tickets {
          statusName createdAt merchantGoodsId productName ticketPrice status winAmount objectId objectType
          accountType cardOrder txTypeName
        }
      }
      ... on ExtendedAccountLotteryTicketHistoryItem {
        currency merchantGoodsId productName drawNum ticketPrice winAmount eventTime createdAt
      }
    }
  `,
})

/** The few fields of a bet that a log record needs. */
export const getMinimalCustomerHistoryItemForLog = defineQuery<HistoryItemInput, MinimalHistoryItemResult | null>({
  name: 'getMinimalCustomerHistoryItemForLog',
  path: 'account.getHistoryItemV2',
  input: 'CustomerHistoryItemRequest!',
  select: `
    item {
      accountType date objectId status
      ... on ExtendedAccountBetHistoryItem {
        betClientPriceStr combiStatusText betEventId betType betLine betEventParts betEvent betLeague betMarket
        betOutcome countItems debit
        eventUrl { eventId event league region sport }
        betItems {
          betLine event eventParts betBuilder
          eventUrl { eventId event league region sport }
          league market outcome priceStr
        }
      }
    }
  `,
})
