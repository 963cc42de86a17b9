/*
 * Sends a card number to the tokenization endpoint and returns the token that stands for it. The
 * client is held in a scope and shared by its callers, while the thin API object around it is
 * built anew on each call. That object takes any RestClient, so the request itself doesn't depend
 * on how the client is set up.
 */
import { ApplicationRestClient } from '@/api/connection/ApplicationRestClient'
import { resolveApi3Url, resolveOrigin, trimTrailingSlashes } from '@/api/http/apiUrls'
import { getBaseHeaders, mergeHeaders } from '@/api/http/headers'
import type { RestClient } from '@/api/rest/RestClient'
import { isString } from '@/kernel/guards/guards'
import { bindIsValidInterface } from '@/kernel/guards/recordGuards'
import { defineScoped, useScoped } from '@/kernel/scoped/scoped'
import { readStoredBaseUrl } from '@/stores/root/apiBaseUrls'

/** Follows the API origin, but never looks for another one itself: a card is sent once, to one address. */
export class CreditCardTokenizationApiClient extends ApplicationRestClient {
  protected override readonly className = 'CreditCardTokenizationApiClient'

  constructor() {
    super({
      method: 'POST',
      origin: resolveOrigin(),
      baseUrl: resolveApi3Url(),
      isConnectionRecoveryEnabled: true,
      headers: mergeHeaders(getBaseHeaders(), { 'Content-Type': 'application/json;charset=UTF-8' }),
    })
  }

  override getBaseUrl(): string {
    // Read at each call, so a base URL stored after the client was built still counts. An empty
    // result falls through to the configured address.
    return trimTrailingSlashes(readStoredBaseUrl('api3Url')) || super.getBaseUrl()
  }
}

const clientKey = defineScoped('payments/tokenization-api-client', () => new CreditCardTokenizationApiClient())

export function useCreditCardTokenizationApiClient(): CreditCardTokenizationApiClient {
  return useScoped(clientKey)
}

/**
 * An answer without a string token doesn't pass this guard, so callers can rely on the token's
 * type.
 */
export const isCreditCardTokenizationData = bindIsValidInterface<{ token: string }>({ token: isString })

export function createCreditCardTokenizationApi(client: RestClient) {
  return {
    tokenize: ({ pan }: { pan: string }) =>
      client.request({ endpoint: '/v1/cards/tokenize', data: { pan }, guard: isCreditCardTokenizationData }),
  }
}

export function getCreditCardTokenizationApi() {
  return createCreditCardTokenizationApi(useCreditCardTokenizationApiClient())
}
