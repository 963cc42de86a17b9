import type { BuildSportOptions } from '@/sportline/data/model/BuildSportOptions'
import type { CatalogResponses } from '@/sportline/data/wire/ResponseMappings'

/** What a parser needs besides the record that it parses. */
export type SportlineParseContext = CatalogResponses & BuildSportOptions
