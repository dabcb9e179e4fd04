/** The props of a single-file component, with its listeners. A generic component is typed as a function. */
export type PropsOf<Sfc> = Sfc extends new () => { $props: infer Props }
  ? Props
  : Sfc extends (props: infer Props, ...rest: never[]) => unknown
    ? Props
    : never

/** Whether a component can be drawn without any props. */
export type NeedsNoProps<Sfc> = Partial<PropsOf<Sfc>> extends PropsOf<Sfc> ? true : false
