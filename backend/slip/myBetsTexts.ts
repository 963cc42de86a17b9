/**
 * Names of the two bet types that combine several selections.
 */
export default {
  JAVA_ACCHITEM_COMBI: 'Accumulator',
  JAVA_ACCHITEM_SYSTEM: 'System',
}
