const STYLE = /<style[^>]*>[^]*?<\/style>/g
const DECLARATION = /(?<=[{;]\s*|\*\/\s*)([a-z][\w-]*):([^;{}]*);/g

function objection(property, value) {
  if (/#[\da-f]{3,8}\b|rgba?\(/i.test(value))
    return 'Use a colour of tokens.css. Artwork names its own colours as custom properties.'
  if (property === 'font-size' && /\dpx/.test(value)) return 'Use one of the --text sizes of tokens.css.'
}

/** Keeps colours and type sizes out of the components' styles. */
export const useTokens = {
  meta: { type: 'suggestion', schema: [] },
  create: (context) => ({
    Program() {
      const { sourceCode } = context
      for (const style of sourceCode.text.matchAll(STYLE))
        for (const { 1: property, 2: value, index } of style[0].matchAll(DECLARATION)) {
          const message = objection(property, value)
          if (message) context.report({ loc: sourceCode.getLocFromIndex(style.index + index), message })
        }
    },
  }),
}

/** Keeps colours out of the scripts. Artwork in a template has its own. */
export const usePalette = {
  meta: { type: 'suggestion', schema: [] },
  create: (context) => ({
    Literal(node) {
      if (/^#[\da-f]{3,8}$/i.test(node.value))
        context.report({ node, message: 'Use a colour of common/palette.ts.' })
    },
  }),
}
