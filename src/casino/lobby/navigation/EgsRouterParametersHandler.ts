import type { GameStartMethod } from '@/casino/lobby/data/GameStartMethod'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

interface RouterParameters {
  selectedGameMethod?: GameStartMethod
  /** The address name of the provider that the providers page marks. */
  selectedGroup?: string
  /** The game page skips its preview. */
  forceStartGame: boolean
}

const key = defineScoped('egs-navigation/router-parameters', (): RouterParameters => ({ forceStartGame: false }))

/** What a tap leaves for the next casino page. The page that reads a value clears it. */
export const EgsRouterParametersHandler = {
  getSelectedGameMethod: () => useScoped(key).selectedGameMethod,
  setSelectedGameMethod: (method?: GameStartMethod) => void (useScoped(key).selectedGameMethod = method),
  getSelectedGroup: () => useScoped(key).selectedGroup,
  setSelectedGroup: (groupUrl?: string) => void (useScoped(key).selectedGroup = groupUrl),
  getForceStartGame: () => useScoped(key).forceStartGame,
  setForceStartGame: (isForced: boolean) => void (useScoped(key).forceStartGame = isForced),
}
