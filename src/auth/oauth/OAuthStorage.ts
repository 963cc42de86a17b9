import type { OAuthProvider } from '@/api/enums/auth'
import { useLocalStorageManager } from '@/kernel/storage/storageManagers'
import { parseOAuthProvider } from '@/stores/auth/oauthProviders'

export enum OAuthStorageKeys {
  RETURN_URL = 'oauthReturnUrl',
  FORM_NAME = 'oauth_form_name',
  PROVIDER = 'oauth_provider',
  USERNAME = 'oauth_username',
  ORIGIN_ROUTE = 'oauth_origin_route',
}

/** A login through an outside provider that a two-factor code must complete. */
export interface PendingOAuthTfa {
  provider: OAuthProvider | null
  returnUrl: string | null
}

const read = (key: OAuthStorageKeys) => useLocalStorageManager().getItem(key)
const write = (key: OAuthStorageKeys, value: string) => useLocalStorageManager().setItem(key, value)

function clearExcept(kept?: OAuthStorageKeys): void {
  for (const key of Object.values(OAuthStorageKeys)) if (key !== kept) useLocalStorageManager().removeItem(key)
}

/** What must survive the trip to an outside identity provider and back. */
export const OAuthStorage = {
  getReturnUrl: () => read(OAuthStorageKeys.RETURN_URL),
  setReturnUrl: (url: string) => write(OAuthStorageKeys.RETURN_URL, url),
  getFormName: () => read(OAuthStorageKeys.FORM_NAME),
  setFormName: (name: string) => write(OAuthStorageKeys.FORM_NAME, name),
  getProvider: () => parseOAuthProvider(read(OAuthStorageKeys.PROVIDER)),
  setProvider: (provider: OAuthProvider) => write(OAuthStorageKeys.PROVIDER, provider),
  getUsername: () => read(OAuthStorageKeys.USERNAME),
  setUsername: (login: string) => write(OAuthStorageKeys.USERNAME, login),
  getOriginRoute: () => read(OAuthStorageKeys.ORIGIN_ROUTE),
  setOriginRoute: (name: string) => write(OAuthStorageKeys.ORIGIN_ROUTE, name),
  clearAll: () => clearExcept(),
  /** Keeps the username. */
  clearTemporary: () => clearExcept(OAuthStorageKeys.USERNAME),
}
