import { EnvironmentKey, environmentLocator } from './environmentLocator'
import type { TypedKey } from './ServiceLocator'

const read = <Value>(key: TypedKey<Value>) => environmentLocator.getProvider(key)()

export const getBuiltinConfig = () => read(EnvironmentKey.BUILTIN_CONFIG)
export const getEnvironmentCookies = () => read(EnvironmentKey.COOKIES)
export const getEnvironmentOnlineStatus = () => read(EnvironmentKey.ONLINE_STATUS)
export const getNativeAppHeaders = () => read(EnvironmentKey.NATIVE_APP_HEADERS)
export const getUserAgent = () => read(EnvironmentKey.USER_AGENT)

// The location is that of the API origin in use, not that of the page's files.
export const isEnvironmentHttps = () => read(EnvironmentKey.HTTPS)
export const getLocationHost = () => read(EnvironmentKey.LOCATION_HOST)
export const getLocationHref = () => read(EnvironmentKey.LOCATION_HREF)
export const getLocationOrigin = () => read(EnvironmentKey.LOCATION_ORIGIN)

/** The address without scheme and host: path, query and hash. */
export const getLocationPath = () => read(EnvironmentKey.LOCATION_PATHNAME)

/** The query that the app was started with; later navigation does not change it. */
export const getLocationSearch = () => read(EnvironmentKey.LOCATION_SEARCH)

/** The parameters that the app was started with. */
export const getQueryParams = () => read(EnvironmentKey.QUERY_PARAMS)
export const getLocationQueryParams = getQueryParams
