import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const inputEmailKey = defineScoped('registration/input-email', (): { email?: string } => ({}))

/** Hands an e-mail address to the registration form without putting it into the route. */
export const RegistrationRouterParametersHolder = {
  setInputEmail: (email?: string): void => void (useScoped(inputEmailKey).email = email),
  getInputEmail: (): string | undefined => useScoped(inputEmailKey).email,
}
