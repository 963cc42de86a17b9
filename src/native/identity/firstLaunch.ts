import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { SecuredKeyStoreManager } from './SecuredKeyStoreManager'

const FIRST_LAUNCH_KEY = 'IS_FIRST_LAUNCH'

async function hasNoLaunchStored(): Promise<boolean> {
  try {
    return !(await SecuredKeyStoreManager.getInstance().get(FIRST_LAUNCH_KEY))
  } catch (error) {
    console.warn('Nobody knows whether this is the first launch', error)
    return false
  }
}

const firstLaunchKey = defineScoped('native/is-first-launch', hasNoLaunchStored)

/** Read once, so the answer holds for the whole run, also after `setAppWasLaunched`. */
export function isFirstAppLaunch(): Promise<boolean> {
  return useScoped(firstLaunchKey)
}

export function setAppWasLaunched(): Promise<void> {
  return SecuredKeyStoreManager.getInstance().set(FIRST_LAUNCH_KEY, 'false')
}

/** The next start counts as the first. */
export function clearFirstLaunch(): Promise<void> {
  return SecuredKeyStoreManager.getInstance().delete(FIRST_LAUNCH_KEY)
}
