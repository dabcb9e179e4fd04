// Finds what the oldest engines lack and the build cannot rewrite for them, by MDN's tables.
import { readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import postcss from 'postcss'
import { OLDEST_ENGINES } from './oldest-engines.js'

const { api, css, javascript } = createRequire(import.meta.url)('@mdn/browser-compat-data')

/** Provided by src/app/polyfills.ts. */
const POLYFILLED = ['at', 'Object.hasOwn']
/** An engine that ignores these still shows a page that works. */
const DISPENSABLE =
  /^(-webkit-.*|contain|contain-intrinsic-size|content-visibility|overscroll-behavior.*|overflow-anchor|scrollbar-.*|scroll-behavior|text-wrap|accent-color|:focus-visible|::marker)$/
/** Newer methods of the browser's own objects, whose names nothing else here is likely to have. */
const DOM_METHODS = [
  'checkVisibility',
  'requestSubmit',
  'roundRect',
  'showModal',
  'showPicker',
  'showPopover',
  'throwIfAborted',
]
const NEWER_UNIT = /\d([dsl]v(h|w|i|b|min|max)|cq(h|w|i|b|min|max)|r?lh)\b/

/** A prefixed form counts, since the build adds prefixes. */
function isNewer(feature) {
  const support = feature?.__compat?.support
  const has = ([engine, oldest]) =>
    [support[engine]]
      .flat()
      .some((since) => !since.flags && parseFloat(String(since.version_added).replace('≤', '')) <= oldest)
  return !!support && !Object.entries(OLDEST_ENGINES).every(has)
}

const engines = Object.entries(OLDEST_ENGINES).map((entry) => entry.join(' '))
const objection = (name) =>
  `${name} is too new for ${engines.join(' or ')}: see "Old web views" in docs/architecture.md.`

const namesIn = (text, pattern) => [...text.matchAll(pattern)].map(([, name]) => name)
const isNewerProperty = (name) => !DISPENSABLE.test(name) && isNewer(css.properties[name])
const isNewerFunction = (name) =>
  [css.types, css.types.color, css.types.image, css.types.gradient].some((types) => isNewer(types?.[name]))

function newerInDeclaration(declaration) {
  const { prop, value } = declaration
  // The build rewrites `overflow-wrap`.
  if (DISPENSABLE.test(prop) || prop === 'overflow-wrap') return
  if (isNewerProperty(prop)) return prop
  // An engine falls back on the declaration before, unless a variable keeps it from judging this one at once.
  if (declaration.prev()?.prop === prop && !/var\(|rpx/.test(value)) return
  if (isNewer(css.properties[prop]?.[value])) return `${prop}: ${value}`
  return NEWER_UNIT.exec(value)?.[1] ?? namesIn(value, /([\w-]+)\(/g).find(isNewerFunction)
}

function newerInNode(node) {
  if (node.type === 'decl') return newerInDeclaration(node)
  if (node.type === 'atrule' && isNewer(css['at-rules'][node.name])) return `@${node.name}`
  if (node.type === 'rule')
    return namesIn(node.selector, /(::?[\w-]+)/g).find(
      (name) =>
        !DISPENSABLE.test(name) && !name.includes(':-') && isNewer(css.selectors[name.replace(/:+/, '')]),
    )
}

/** What stands inside `@supports` is the author's own affair. */
function newerInStyles(parent) {
  return (parent.nodes ?? []).flatMap((node) => {
    if (node.type === 'atrule' && node.name === 'supports') return []
    const name = newerInNode(node)
    return [...(name ? [{ name, ...node.source.start }] : []), ...newerInStyles(node)]
  })
}

/** The lint does not read `.css` files, so the build check asks for these. */
export const newerInStyleSheets = (folder) =>
  readdirSync(folder, { recursive: true })
    .filter((file) => file.endsWith('.css'))
    .flatMap((file) =>
      newerInStyles(postcss.parse(readFileSync(`${folder}/${file}`, 'utf8'))).map(
        ({ name, line }) => `${folder}/${file}:${line} ${objection(name)}`,
      ),
    )

const { builtins } = javascript
// The lint knows no types, so a method is known by its name alone.
const NEWER_METHODS = new Set([
  ...['Array', 'String', 'Set'].flatMap((owner) =>
    Object.keys(builtins[owner]).filter((name) => isNewer(builtins[owner][name])),
  ),
  ...DOM_METHODS,
])
const GLOBAL_OBJECTS = { navigator: 'Navigator', crypto: 'Crypto', document: 'Document', window: 'Window' }

const isNewerGlobal = (name) => [builtins[name], api[name], api.Window[name]].some(isNewer)
const isNewerMember = (owner, name) =>
  [builtins[owner]?.[name], api[owner]?.[`${name}_static`], api[GLOBAL_OBJECTS[owner]]?.[name]].some(isNewer)

export const noNewerFeatures = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const { sourceCode } = context
    const refuse = (name, where) =>
      POLYFILLED.includes(name) || context.report({ ...where, message: objection(name) })

    const inExpressions = {
      // `navigator.share?.()` has asked first.
      'CallExpression[optional=false] > MemberExpression.callee[computed=false]'(node) {
        const [owner, name] = [node.object.name, node.property.name]
        if (isNewerMember(owner, name)) refuse(`${owner}.${name}`, { node })
        else if (NEWER_METHODS.has(name)) refuse(name, { node })
      },
      'Literal[regex]'(node) {
        if (/\(\?<[=!]/.test(node.regex.pattern)) refuse('A lookbehind', { node })
      },
    }
    const inScript = {
      ...inExpressions,
      'Program:exit'() {
        for (const { identifier: node } of sourceCode.scopeManager.globalScope.through)
          if (node.parent.callee === node && isNewerGlobal(node.name)) refuse(node.name, { node })
        for (const { 1: styles, indices } of sourceCode.text.matchAll(/^<style[^>]*>([^]*?)^<\/style>/dgm))
          for (const { name, offset } of newerInStyles(postcss.parse(styles)))
            refuse(name, { loc: sourceCode.getLocFromIndex(indices[1][0] + offset) })
      },
    }
    const inTemplate = {
      ...inExpressions,
      'VAttribute[key.argument.name="style"] Property'(node) {
        if (isNewerProperty(node.key.name)) refuse(node.key.name, { node })
      },
    }
    return sourceCode.parserServices.defineTemplateBodyVisitor?.(inTemplate, inScript) ?? inScript
  },
}
