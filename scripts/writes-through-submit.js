import { readdirSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'

const SOURCE = resolve(import.meta.dirname, '../src/network/http')
const CATALOGUE = /^@\/network\/http\/(farm|mall)-api/

/** How each catalogue defines an operation that writes. */
const WRITES = [
  /^ +(\w+): (?:post|postForm|postAt|put\w*|deleteAt|(?:adding|repeatable)\.\w+)\b/gm,
  /^export const (\w+)(?:(?!^export|mallRequest)[^])*mallRequest\.(?:post|repeatablePost|actingGet)\b/gm,
]

const writes = new Set(
  readdirSync(SOURCE, { recursive: true })
    .filter((file) => /^(farm|mall)-api.*\.ts$/.test(file))
    .map((file) => readFileSync(resolve(SOURCE, file), 'utf8'))
    .flatMap((source) => WRITES.flatMap((write) => [...source.matchAll(write)]))
    .map(([, name]) => name),
)

/** Whether a call's promise is what a function gives, so that whoever is handed the function does the sending. */
function isHandedOn(call) {
  const { parent } = call
  const isPart = /^(Conditional|Logical)/.test(parent.type) || [parent.object, parent.callee].includes(call)
  if (isPart) return isHandedOn(parent)
  return parent.type === 'ReturnStatement' || parent.type === 'ArrowFunctionExpression'
}

/** A write that a page waits for by itself would fail untold when its answer is lost, and be sent twice. */
export const writesThroughSubmit = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const imported = new Set()
    return {
      ImportDeclaration({ source, specifiers }) {
        if (CATALOGUE.test(source.value)) for (const { local } of specifiers) imported.add(local.name)
      },
      CallExpression(node) {
        const { object = node.callee, property = object } = node.callee
        if (!imported.has(object.name)) return
        const around = context.sourceCode.getAncestors(node).map(({ callee }) => callee?.name)
        const isWaitedFor = around.some((name) => /^(withWaiting|withLoading|readToOpen)$/.test(name))
        if (writes.has(property.name) && (isWaitedFor || !isHandedOn(node)))
          context.report({
            node,
            message: 'Send it through submit or useSave; if no user waits, inBackground',
          })
        // An upload may well be sent twice.
        else if (around.includes('withWaiting') && !/^upload/.test(property.name))
          context.report({ node, message: 'Read under withLoading, which the user may leave' })
      },
    }
  },
}
