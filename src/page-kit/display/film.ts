import type { Directive } from 'vue'

/**
 * Gives back what plays a film that goes. An iPhone plays some sixteen at a time, and one that has been taken off the
 * page counts for as long as it has a source.
 */
export function releaseFilm(film: HTMLMediaElement) {
  film.replaceChildren()
  film.removeAttribute('src')
  film.load()
}

/** For every `<video>` with a source. */
export const vFilm: Directive<HTMLVideoElement> = { beforeUnmount: releaseFilm }

/** What `@ended` does in place of `loop`, with which an iPhone locks itself in the middle of a film. */
export function playAgain({ target }: Event) {
  if (target instanceof HTMLVideoElement) target.play().catch(() => {})
}
