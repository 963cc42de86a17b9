import { accounts } from './accounts/subject'
import { backupDomains } from './backup-domains/subject'
import { wire } from './core/subject'
import { system } from './system/subject'

/** One line a subject. Where site-configuration defaults overlap, the later subject wins. */
export const subjects = [
  // The wire comes first: its controls serve all the others.
  wire,
  system,
  accounts,
  backupDomains,
]
