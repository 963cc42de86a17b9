import { useLoad } from '@/kernel/load/useLoad'
import { onLogout } from './logoutHooks'

/** `useLoad` for a customer's data: a logout drops what is held and what is under way. */
export const useCustomerLoad: typeof useLoad = (request, options) => {
  const load = useLoad(request, options)
  onLogout(load.reset)
  return load
}
