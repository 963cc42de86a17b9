import { toRef } from 'vue'
import { useGraphqlClient } from '@/api/connection/apiClients'
import { doAddLoginDevice } from '@/api/operations/customer/devices'
import { useAppEmitter } from '@/kernel/bus/useAppEmitter'
import { useRef } from '@/kernel/lifecycle/useRef'
import { logger } from '@/kernel/logging/logger'
import { getUniqueDeviceID } from '@/native/identity/deviceIdentity'
import { useCustomerDataStore } from '@/stores/customer/useCustomerDataStore'
import { getDeferredDeviceIDStorage } from '@/stores/storage/Storage'

/** On the application's emitter: this phone is still to be registered for the customer. */
export const DEFERRED_DEVICE_EVENT = 0

/** Registers this phone as one that the customer logs in from. Never fails. */
export async function runDeviceIdRoutine(): Promise<void> {
  try {
    const options = { fingerprint: await getUniqueDeviceID(), fpjsVisitorId: '' }
    await doAddLoginDevice(useGraphqlClient(), { options }, { silent: true })
  } catch (error) {
    logger.error('Unable to add login device', error)
  }
}

/** Picks up a registration that an earlier run put off. It waits for a login, so do not await it. */
export async function onAppMounted(): Promise<void> {
  const customer = useCustomerDataStore()
  const login = toRef(() => customer.login ?? '')
  await useRef(login)
  const deferred = getDeferredDeviceIDStorage(login.value)
  if (!deferred.getItem().value) return
  await deferred.clear()
  useAppEmitter().emit(DEFERRED_DEVICE_EVENT)
}
