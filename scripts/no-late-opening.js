const READS = /^(?!.*\breadToOpen\().*(\b(withLoading|import)\(|\bfarmApi\.get)/s
const OPENS = /^(openPopup|navigateTo|redirectTo|switchTab|pick[A-Z]\w*)$/

/** After a wait the page in front may be another, so what a read decides to open must go through `readToOpen`. */
export const noLateOpening = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    /** Whether each function around the present place has awaited a read. */
    const hasRead = [false]
    return {
      ':function': () => hasRead.push(false),
      ':function:exit': () => hasRead.pop(),
      'AwaitExpression:exit'(node) {
        if (READS.test(context.sourceCode.getText(node))) hasRead[hasRead.length - 1] = true
      },
      CallExpression(node) {
        if (hasRead.at(-1) && OPENS.test(node.callee.name))
          context.report({ node, message: 'The user may have left meanwhile: await the read in readToOpen' })
      },
    }
  },
}
