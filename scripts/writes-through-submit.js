const CATALOGUE = /^@\/network\/http\/(farm|mall)-api/

/** A write that a page waits for by itself would fail untold when its answer is lost, and be sent twice. */
export const writesThroughSubmit = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const operations = new Set()
    return {
      ImportDeclaration({ source, specifiers }) {
        if (CATALOGUE.test(source.value)) for (const { local } of specifiers) operations.add(local.name)
      },
      'CallExpression[callee.name="withWaiting"] Identifier'(node) {
        // An upload may well be sent twice.
        if (operations.has(node.name) && !/^upload/.test(node.parent.property?.name))
          context.report({
            node,
            message: 'Send a write through submit or useSave, and read under withLoading',
          })
      },
    }
  },
}
