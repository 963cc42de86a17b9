import { defineQuery } from '@/api/documents/defineOperation'
import type { GetVirtualSportMappingResult, VirtualSportBetKey } from '@/api/types/bet-line/virtualSport'

/** The runner of the line for a bet that was picked in the virtual sports' widget. */
export const getVirtualSportMapping = defineQuery<VirtualSportBetKey, GetVirtualSportMappingResult>({
  name: 'getVirtualSportMapping',
  path: 'virtualSport.getMapping',
  input: 'VirtualSportMappingInput!',
  select: 'mapping { event market runner }',
})
