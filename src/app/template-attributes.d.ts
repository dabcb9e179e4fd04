// Attributes that Vue accepts but its types leave out, which the check for unknown props would refuse.
declare module 'vue' {
  /** An icon's props are these alone. */
  interface SVGAttributes {
    key?: PropertyKey
  }

  interface ComponentCustomProps {
    role?: string
  }
}

export {}
