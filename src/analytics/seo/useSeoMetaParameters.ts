/*
 * Ties a component's head parameters to its lifecycle, storing them under the instance's uid so
 * that components withdraw their own values and not each other's.
 */
import { computed, getCurrentInstance, onActivated, onBeforeMount, onBeforeUnmount, onDeactivated } from 'vue'
import { type MetaParameterSource, useSeoMetaStorage } from './useSeoMetaStorage'

/** Offers values to the placeholders of the page head while the component is shown. */
export function useSeoMetaParameters(parameters: MetaParameterSource) {
  const instance = getCurrentInstance()
  if (!instance) throw new Error('Component not initialized')
  const storage = useSeoMetaStorage()
  const publish = () => storage.setMetaParameter(instance.uid, parameters)
  const withdraw = () => storage.setMetaParameter(instance.uid)

  // Needed besides onActivated, which Vue calls only for components inside KeepAlive.
  onBeforeMount(publish)
  onActivated(publish)
  onDeactivated(withdraw)
  onBeforeUnmount(withdraw)

  return { metaParameters: computed(() => storage.metaParameters) }
}
