/** Where an outside identity provider sends the visitor back to. */
export const RouteNameOauth = {
  OAUTH_REGISTRATION_CALLBACK: 'oauth-registration-callback',
  OAUTH_LOGIN_CALLBACK: 'oauth-login-callback',
  OAUTH_LINK_CALLBACK: 'oauth-link-callback',
} as const
