declare module '*.vue' {
  // oxlint-disable-next-line typescript/no-explicit-any -- only the full type check can see a component's real type
  const component: any
  export default component
}
