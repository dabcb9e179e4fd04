import { expect, test, type App, type Sandbox } from '.'

interface Write {
  /** Opens the form as a user does, and fills it in. */
  fill(app: App, sandbox: Sandbox): Promise<unknown>
  request: string
  /** The button that sends it, or the way there. */
  send: string | ((app: App) => Promise<unknown>)
  /** The page in which the user is asked to check. */
  place: string
  /** What the record, read again, says of the write whose answer was lost. */
  news?: RegExp
}

/** One journey for each write: its answer is lost, the user is told, and nothing is sent twice unasked. */
export function testLostAnswers(writes: Record<string, Write>) {
  for (const [name, { fill, request, send, place, news }] of Object.entries(writes))
    test(`a lost answer is told, and nothing is sent twice unasked: ${name}`, async ({ app, sandbox }) => {
      const press = () => (typeof send === 'string' ? app.tap(send) : send(app))
      await fill(app, sandbox)
      sandbox.faults.loseAnswer(request)
      await press()
      await expect(app.dialog).toContainText('未收到处理结果')
      await expect(app.dialog).toContainText(`“${place}”`)
      await app.answerDialog('知道了')

      if (news) {
        await press()
        await expect(app.dialog).toContainText(news)
        await app.answerDialog()
      }
      await press()
      await expect(app.dialog).toContainText('确定要再次提交吗')
      await app.answerDialog('取消')
      expect(sandbox.requests(request)).toHaveLength(1)
      await press()
      await app.answerDialog('再次提交')
      await expect.poll(() => sandbox.requests(request).length).toBe(2)
    })
}
