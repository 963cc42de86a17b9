/*
 * Moves bets between the virtual sports frame and the slip. A bet is first resolved to the line's
 * ids, from the remembered mappings or from the server, and then handed to the slip through a
 * queue that lets one change through per tick. Adds wait in a map while they are being resolved,
 * so a remove that arrives meanwhile can cancel them. Which bets the frame should mark is derived
 * from the mappings and the slip's entries.
 */
import { computed, nextTick } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { BetLine } from '@/api/enums/sportline'
import { getVirtualSportMapping } from '@/api/operations/bet-line/virtualSport'
import type { VirtualSportBetKey, VirtualSportMapping } from '@/api/types/bet-line/virtualSport'
import { logger } from '@/kernel/logging/logger'
import { BetAddLabel } from '@/slip/core/analytics/addSource'
import { getSafeCompetitorsValue } from '@/slip/core/entries/competitors'
import { findSlipEntryById, getSlipEntryId } from '@/slip/core/entries/slipEntryId'
import type { SlipListItem } from '@/slip/core/entries/slipListItem'
import {
  useAddRunnersToSlip,
  useRemoveRunnersFromSlip,
  useSlipSelectedEntries,
} from '@/slip/core/entries/selectionAccessors'
import type { CatalogParameters } from '@/sportline/data/catalog-links/catalogParameters'
import { getVirtualSportBetName, useMappedBets } from './useMappedBets'
import { useVirtualSportDebugStore } from './useVirtualSportDebugStore'
import { getVirtualSportBetKey, type VirtualSportBet } from './widgetProtocol'

/**
 * The ids come from the server's mapping, while odds and names come from the frame. Names the
 * frame leaves out become empty strings.
 */
function toSlipItem(bet: VirtualSportBet, { event, market, runner }: VirtualSportMapping): SlipListItem {
  return {
    event,
    market,
    runner,
    odds: Number(bet.odds),
    oddsStr: String(bet.odds),
    betline: BetLine.VSPORTS,
    ts: Date.now(),
    competitors: getSafeCompetitorsValue(bet.competitors),
    eventName: bet.eventName ?? '',
    marketName: bet.marketName ?? '',
    runnerName: bet.outcomeName ?? '',
  }
}

/** Carries the frame's bets to the slip. The server tells which runner of the line a bet is. */
export function useVirtualSportBets() {
  const { addRunnerToSlip } = useAddRunnersToSlip()
  const { removeRunnerFromSlip } = useRemoveRunnersFromSlip()
  const selectedEntries = useSlipSelectedEntries()
  const debug = useVirtualSportDebugStore()

  const { mappedBets, findMappedBet, findFreshIds, remember } = useMappedBets()
  /** The adds that wait for the server. A remove takes its bet out, which calls the add off. */
  const pendingAdds = new Map<string, VirtualSportBet>()
  // Tail of the queue: each hand-over chains onto it and replaces it.
  let handOvers = Promise.resolve()

  const isInSlip = (ids: VirtualSportMapping) => !!findSlipEntryById(getSlipEntryId(ids), selectedEntries.value)

  /** The slip takes one runner in a tick, and the answers of a batch all arrive in one. */
  function handOver(act: () => void): Promise<void> {
    // The caller gets this promise, including any error from act. The tail swallows the error, so
    // one failed change does not block those behind it.
    const turn = handOvers.then(act)
    handOvers = turn.then(() => nextTick()).catch(() => {})
    return turn
  }

  // Gives undefined if the server knows no runner for the bet; a failed request rejects instead.
  // An unknown bet is not remembered, so the next call asks again.
  async function resolveIds(bet: VirtualSportBetKey): Promise<VirtualSportMapping | undefined> {
    await debug.runDebugDelay()
    const known = findFreshIds(bet)
    if (known) return known

    const key = getVirtualSportBetKey(bet)
    const { mapping } = await getVirtualSportMapping(useGraphqlClient(), { options: key }, { silent: true })
    if (!mapping) return undefined
    // Stored under the reduced key, not the whole bet, so names and odds do not end up in storage.
    remember(key, mapping)
    return mapping
  }

  async function addToSlip(bet: VirtualSportBet): Promise<void> {
    const name = getVirtualSportBetName(bet)
    // Compares the object, not just the name. If the same bet is added again while the first add
    // waits, the newer object takes the place and the older add gives up.
    const isWanted = () => pendingAdds.get(name) === bet
    pendingAdds.set(name, bet)
    try {
      const ids = await resolveIds(bet)
      if (!ids) throw new Error(`The line has no runner for the bet ${name}`)
      await handOver(() => {
        // Checked inside the queued turn, because a remove or another add may have run while this
        // one was waiting.
        if (isWanted() && !isInSlip(ids))
          addRunnerToSlip(toSlipItem(bet, ids), { gtmAddSourceLabel: BetAddLabel.VIRTUAL_SPORT_PAGE })
      })
    } catch (error) {
      logger.error('Virtual sport add to slip error', error)
    } finally {
      // The check keeps an older add from deleting the entry of a newer one with the same name.
      if (isWanted()) pendingAdds.delete(name)
    }
  }

  async function removeFromSlip(bet: VirtualSportBet): Promise<void> {
    // Done before anything is awaited, so an add still waiting for the server is called off at
    // once.
    pendingAdds.delete(getVirtualSportBetName(bet))
    try {
      // A bet without a mapping was never marked in the frame, and there is nothing to take out.
      const ids = findMappedBet(bet)?.ids
      if (ids) await handOver(() => removeRunnerFromSlip(getSlipEntryId(ids)))
    } catch (error) {
      logger.error('Virtual sport remove from slip error', error)
    }
  }

  // Errors are not caught here, unlike in the two slip methods; the caller has to handle a failed
  // request.
  async function getCatalogParameters(bet: VirtualSportBetKey): Promise<CatalogParameters | undefined> {
    const ids = await resolveIds(bet)
    return ids && { eventId: ids.event, marketId: ids.market }
  }

  // A bet counts as selected if its remembered ids match a slip entry, so it follows both the
  // mappings and the slip.
  const selectedBetsMappings = computed(() => mappedBets.value.filter(({ ids }) => isInSlip(ids)).map(({ key }) => key))

  return { selectedBetsMappings, addToSlip, removeFromSlip, getCatalogParameters }
}
