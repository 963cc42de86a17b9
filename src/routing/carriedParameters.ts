import { useQueryManager } from '@/api/query-parameters/queryManager'
import { QueryParameterGroupName } from '@/api/query-parameters/queryParameterNames'

const GROUPS = [QueryParameterGroupName.APP, QueryParameterGroupName.TESTING, QueryParameterGroupName.BONUS]

/** The testing switches and the bonus code that the visit started with. Every address has them. */
export const getCarriedParameters = () => useQueryManager().getParameters({ group: GROUPS, booleanAsString: true })
