/*
 * A lint rule for the imports of files under src/: they may point only down the list of layers,
 * and into another module only through its index. Both ends become paths relative to src/, whose
 * first folders are compared.
 */
import { dirname, relative, resolve, sep } from 'node:path'

const SOURCE = resolve(import.meta.dirname, '../src')

/** From the top down: a layer may import only itself and those after it. */
const LAYERS = [
  'app',
  'modules',
  'record-kit',
  'device-kit',
  'page-kit',
  'store',
  'network',
  'platform',
  'runtime',
  'common',
]

const placeOf = (file) => relative(SOURCE, file).split(sep)

function objection(importer, specifier) {
  const [fromLayer, fromModule] = placeOf(importer)
  // Files outside src/ and imports of packages are not judged.
  if (fromLayer === '..' || !/^(\.|@\/)/.test(specifier)) return
  const target = specifier.startsWith('@/')
    ? resolve(SOURCE, specifier.slice(2))
    : resolve(dirname(importer), specifier)
  const [toLayer, toModule, ...inside] = placeOf(target)
  if (toLayer === '..') return 'The app imports nothing from outside src/.'
  // A name that is not in LAYERS has index -1 and so counts as above them all: it may import any
  // layer, but no layer may import it.
  if (LAYERS.indexOf(toLayer) < LAYERS.indexOf(fromLayer))
    return `${fromLayer}/ may not import ${toLayer}/, which lies above it.`
  if (toLayer === 'modules' && inside.length && !(fromLayer === 'modules' && fromModule === toModule))
    return `Use the ${toModule} module through its index.ts.`
}

export const importDirection = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const check = ({ source }) => {
      // An export without a source and an import() of a computed path have no string here and
      // pass.
      const message = typeof source?.value === 'string' && objection(context.filename, source.value)
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}
