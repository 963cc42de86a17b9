import { accounts } from './accounts/subject'
import { analytics } from './analytics/subject'
import { auth } from './auth/subject'
import { backupDomains } from './backup-domains/subject'
import { wire } from './core/subject'
import { line } from './line/subject'
import { forms } from './forms/subject'
import { formLookups } from './forms/lookups'
import { pictures } from './pictures/subject'
import { errorPages } from './error-pages/subject'
import { bets } from './bets/subject'
import { frame } from './frame/subject'
import { system } from './system/subject'
import { widgets } from './widgets/subject'

/** One line a subject. Where site-configuration defaults overlap, the later subject wins. */
export const subjects = [
  // The wire comes first: its controls serve all the others.
  wire,
  system,
  pictures,
  widgets,
  accounts,
  auth,
  forms,
  backupDomains,
  line,
  bets,
  analytics,
  errorPages,
  frame,
  formLookups,
] as const
