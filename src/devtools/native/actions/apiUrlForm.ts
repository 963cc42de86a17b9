import { useGraphqlClient, useRestClient } from '@/api/connection/apiClients'
import { FormErrorKeyword } from '@/forms/schema/FormErrorKeyword'
import type { FormSchema } from '@/forms/schema/FormSchema'
import type { FormUiSchema } from '@/forms/schema/FormUiSchema'
import { useCreditCardTokenizationApiClient } from '@/payments/core/cards/tokenizationApi'
import { API_BASE_URL_PATTERN } from '@/stores/root/apiBaseUrls'

export function getSchema(): FormSchema {
  const path = { type: 'string', minLength: 1, pattern: API_BASE_URL_PATTERN.source }
  return {
    type: 'object',
    required: ['api1Url', 'api2Url', 'api3Url'],
    properties: { api1Url: path, api2Url: path, api3Url: path },
  }
}

/** Prefilled with the base URLs that the clients use now. */
export function getUiSchema(): FormUiSchema {
  return {
    submitButton: { label: 'Submit', disabled: false },
    fields: {
      api1Url: { title: 'GQL-API URL', default: useGraphqlClient()?.getBaseUrl() || '/' },
      api2Url: { title: 'REST-API URL', default: useRestClient()?.getBaseUrl() || '/' },
      api3Url: { title: 'CC-TOKEN-API URL', default: useCreditCardTokenizationApiClient().getBaseUrl() || '/' },
    },
    validatorErrorPatterns: { common: { [FormErrorKeyword.Pattern]: 'Enter a path that begins with one "/"' } },
  }
}
