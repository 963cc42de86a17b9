import { createOvertakingGuard } from '@/kernel/load/createOvertakingGuard'
import { useUnlessLoggedOut } from '@/stores/auth/logoutHooks'

/** Gives a function that waits for a load of one customer's list: `undefined` when a logout or a newer answer came first. */
export function useCustomerAnswerGuard() {
  const unlessLoggedOut = useUnlessLoggedOut()
  const unlessOvertaken = createOvertakingGuard()
  return <Answer>(request: Promise<Answer>) => unlessLoggedOut(unlessOvertaken(request))
}
