import { defineScoped, useScoped } from '@/kernel/scoped/scoped'

const loginsKey = defineScoped('native/logins-under-way', () => ({ count: 0 }))

export const isLoginUnderWay = () => useScoped(loginsKey).count > 0

/** `logIn` may open a session. Until it has ended, what the server says of sessions is out of date. */
export async function whileLoggingIn<Answer>(logIn: () => Promise<Answer>): Promise<Answer> {
  const logins = useScoped(loginsKey)
  logins.count += 1
  try {
    return await logIn()
  } finally {
    logins.count -= 1
  }
}
