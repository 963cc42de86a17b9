/*
 * Shows the success dialog of a purchase and, on "Play", goes to the place where the purchase can
 * be used. showSuccess starts a search for new bonuses at once and hands its promise to goToPlay,
 * which needs it only when the order was for sport or its category is unknown. The loot box, the
 * category and the game ids are read from the shop store at the click, not when the dialog opens.
 * Unmounting closes the dialog and sets isGone, which changes how the way back to the shop is
 * taken.
 */
import { onUnmounted } from 'vue'
import { BonusCampaignType } from '@/api/enums/bonuses'
import { BONUS_EXCHANGE, reportLoyalty, reportShopClick } from '@/bonuses/loyalty/loyaltyReports'
import { ProfileBonusesActiveTab } from '@/bonuses/my-bonuses/ProfileBonusesActiveTab'
import { useNewBonuses } from '@/bonuses/my-bonuses/useNewBonuses'
import { useEgsNavigation } from '@/casino/lobby/navigation/useEgsNavigation'
import { reportQuietly } from '@/kernel/errors/reportQuietly'
import { useAppRouter } from '@/routing/useAppRouter'
import { useSlipPayerStore } from '@/slip/core/wallet/useSlipPayerStore'
import { DialogAction, JumbotronIconKind, PresetName } from '@/stores/dialogs/dialogEnums'
import { useDialogs } from '@/stores/dialogs/useDialogs'
import { useI18n } from '@/stores/i18n/useI18n'
import { askFirst } from '@/stores/press/askFirst'
import { useHomePageType } from '@/stores/site-config/useHomePageType'
import { CommonEvent } from '@/vocabulary/analytics/dataLayerEvents'
import { CommonIconName } from '@/vocabulary/icons/CommonIconName'
import { CasinoRouteName, RouteName } from '@/vocabulary/routes/routeNames'
import { useLoyaltyShopStore } from './useLoyaltyShopStore'

const DIALOG_ID = 'loyalty-shop-success'

/** Confirms an order, and leads to where the bought thing is played. */
export function useShopSuccessDialog() {
  const { $t } = useI18n()
  const router = useAppRouter()
  const { showDialog, closeDialog } = useDialogs()
  const shop = useLoyaltyShopStore()
  const { routeNameToSportLine } = useHomePageType()
  const { navigateToGamePageById } = useEgsNavigation()
  const findNewBonuses = useNewBonuses()
  let isGone = false

  function report(event: CommonEvent, clickText: string) {
    const { name, id } = shop.lastActiveOffer ?? {}
    reportLoyalty(event, { ...BONUS_EXCHANGE, bonus_name: name, reward_id: id, click_text: clickText })
  }

  // A failed search is reported and resolves to undefined, which goToPlay treats like an empty
  // result. Without the catch, the early search could reject while nobody awaits it yet.
  const findBought = () => askFirst(findNewBonuses).catch((error: unknown) => void reportQuietly(error))

  // The first destination that fits wins: the loot box, the sport line with the bonus as payer,
  // the game of the free spins, then the lobby. A sport order never reaches the game part: it ends
  // either at the list of bonuses or at the sport line.
  async function goToPlay(early: ReturnType<typeof findBought>): Promise<unknown> {
    if (shop.lootboxLocation) return router.push(shop.lootboxLocation)
    const goToLobby = () => router.push({ name: CasinoRouteName.CASINO_LOBBY })
    let [gameId] = shop.freespinGameIds
    const isForSport = shop.orderCategory === BonusCampaignType.SPORT
    // An order whose answer was lost does not say what it was for.
    if (isForSport || !shop.orderCategory) {
      let bought = await early
      // The early search may have ended before the bonus existed, so an empty or failed one is
      // repeated once, at the click.
      if (!bought?.length) bought = await findBought()
      // From there it can be played once it is listed. Until then, the next bet would take the customer's own money.
      if (!bought?.length)
        return router.push({ name: RouteName.BONUSES, query: { category: ProfileBonusesActiveTab.SPORT } })
      // A sport order takes the first new bonus as it is. For an unknown order only a bonus with
      // free bets left counts; with totalAvailable 0 or missing, the search goes on to free spins.
      const bonus = bought.find(({ freebet }) => isForSport || freebet?.totalAvailable)
      if (bonus) {
        useSlipPayerStore().choosePayer(bonus)
        return router.push({ name: routeNameToSportLine.value })
      }
      // Bonuses without free spins add nothing to the list: game ids of none, then [7, 9], give 7.
      // If no bonus names a game, gameId is undefined and the lobby opens.
      gameId = bought.flatMap(({ freespin }) => freespin?.gameIds ?? [])[0]
    }
    if (!gameId) return goToLobby()
    // One after the other: started together, either would cancel the other.
    await router.push({ name: RouteName.HOME })
    return navigateToGamePageById(gameId).catch(goToLobby)
  }

  function showSuccess() {
    let playing: Promise<unknown> | undefined
    // Asked while the customer reads, so that "Play" need not wait.
    const bought = findBought()
    showDialog({
      id: DIALOG_ID,
      presetName: PresetName.CONFIRM,
      options: {
        fullHeight: true,
        isFullHeightCentered: true,
        iconName: CommonIconName.CHECK_OUTLINE,
        iconKind: JumbotronIconKind.SUCCESS,
        title: $t('TOVU_SHOP_CONFIRM_TITLE'),
        confirmMessage: $t(shop.lootboxLocation ? 'TOVU_LOOTBOX_ANIMATION_TITLE' : 'TOVU_ZERADURO_MSG'),
        buttons: [
          { label: $t('TOVU_BONUSES_PLAY_BUTTON') },
          { action: DialogAction.ADDITIONAL_BUTTON, label: $t('TOVU_BACK_TO_SHOP') },
        ],
      },
    }).subscribe({
      [DialogAction.CONFIRM]() {
        // Only the first click reports and navigates; later ones find the promise in playing. The
        // handler returns false and leaves the closing to finally, which runs once the navigation
        // has settled, whether it succeeded or failed.
        if (!playing) report(CommonEvent.CTA_BUTTON, 'Play')
        playing ??= goToPlay(bought).finally(() => closeDialog(DIALOG_ID))
        return false
      },
      [DialogAction.MODAL_CLOSE]() {
        reportShopClick('close_successScreen')
        report(CommonEvent.CTA_BUTTON, 'Back')
      },
      [DialogAction.ADDITIONAL_BUTTON]() {
        const programme = { name: RouteName.LOYALTY_PROGRAM }
        // The answer may have come after the customer left the offer.
        if (isGone) void router.push(programme)
        else router.back(programme)
        reportShopClick('returnToShop_successScreen')
        report(CommonEvent.ACTION_BUTTON, 'Back')
      },
    })
  }

  onUnmounted(() => {
    isGone = true
    closeDialog(DIALOG_ID)
  })

  return { showSuccess }
}
