// Issues captchas and judges their answers, for whichever server asks.
import { createDecipheriv, randomBytes, randomInt, randomUUID } from 'node:crypto'
import type { CaptchaChallenge, CaptchaCheck } from '@/network/http/sign-on-api'
import { defineState, type World } from '../core/world'
import { drawPuzzle, drawWords, HEIGHT, WORDS, type Point } from './captcha-picture'

/** The captchas that have not been answered yet, oldest first. */
export const captchas = defineState(
  () => new Map<string, { secretKey: string; solution: Point[]; leeway: number }>(),
)

/**
 * Each item draws its random place once, so the comparisons agree with each other during the sort.
 * The given list keeps its order, which matters for the shared `WORDS`.
 */
const shuffled = <T>(items: T[]) =>
  items
    .map((item) => ({ item, place: Math.random() }))
    .sort((a, b) => a.place - b.place)
    .map(({ item }) => item)

function wordsCaptcha() {
  // Neighbours are at least 73 - 19 = 54 apart, more than the 50 of a word's box in the picture,
  // so no word hides another.
  const words = shuffled(WORDS)
    .slice(0, 4)
    .map((word, index) => ({ word, x: 45 + index * 73 + randomInt(-10, 10), y: randomInt(30, HEIGHT - 30) }))
  // Three of the four words, in the order in which they must be clicked; the fourth is a decoy.
  const solution = shuffled(words).slice(0, 3)
  return {
    solution,
    leeway: 24,
    shown: { originalImageBase64: drawWords(words), wordList: solution.map(({ word }) => word) },
  }
}

function puzzleCaptcha() {
  // At most 199, so the 47 wide strip ends well within the picture. The answer must carry a y near
  // 5 too, as the leeway applies to the distance in both directions.
  const x = randomInt(80, 200)
  return { solution: [{ x, y: 5 }], leeway: 6, shown: drawPuzzle(x) }
}

/**
 * Any type but "clickWord" gets a puzzle. The solution and leeway stay here, and only `shown` goes
 * out with the token and key.
 */
export function issueCaptcha(world: World, captchaType: string): CaptchaChallenge {
  const { shown, ...kept } = captchaType === 'clickWord' ? wordsCaptcha() : puzzleCaptcha()
  // Eight random bytes make 16 hex characters, and it is those characters that serve as the 16
  // byte key of AES-128.
  const [token, secretKey] = [randomUUID(), randomBytes(8).toString('hex')]
  captchas(world).set(token, { ...kept, secretKey })
  return { ...shown, token, secretKey }
}

/** A captcha takes one answer, right or wrong. */
export function solvesCaptcha(world: World, { token, pointJson }: CaptchaCheck): boolean {
  const captcha = captchas(world).get(token)
  if (!captcha) return false
  // Removed before decrypting, so an answer that can't be decrypted or parsed uses the captcha up
  // as well.
  captchas(world).delete(token)
  const decipher = createDecipheriv('aes-128-ecb', captcha.secretKey, null)
  // The answer may be one point or a list of them; wrapping and flattening makes a list of either.
  const given: Point[] = [
    JSON.parse(decipher.update(pointJson, 'base64', 'utf8') + decipher.final('utf8')),
  ].flat()
  // Points are compared by position, so the right words in the wrong order fail, and so does a
  // list that is too short.
  return captcha.solution.every(({ x, y }, index) => {
    const point = given[index]
    return point && Math.hypot(point.x - x, point.y - y) <= captcha.leeway
  })
}
