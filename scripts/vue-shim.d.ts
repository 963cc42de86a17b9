/* oxlint-disable typescript/no-explicit-any -- only the full type check can see a component's real type */
declare module '*.vue' {
  const component: new () => {
    $props: any
    $slots: { [name: string]: (props: any) => unknown }
    [exposed: string]: any
  }
  export default component
}
