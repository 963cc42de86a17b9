/** What the slip asks before it bets, when the bet has become another by itself. */
export interface BetQuestion {
  isOpen: () => boolean
  getText: () => string
  /** The customer's yes. It is none to another question, which they have not read. */
  agree: () => void
}
