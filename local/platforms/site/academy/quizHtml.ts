import { type Html, html } from '../../../../shared/html.ts'
import type { QuizQuestion } from './quiz.ts'

/** Questions to answer in a form. Those that were answered before say how it went. */
export function questionsHtml(questions: QuizQuestion[], given: number[] = []): Html[] {
  return questions.map(({ text, options, right }, number) => {
    const answer = given[number] ?? -1
    const mark =
      answer === right ? html`<span class="done">Right</span>` : html`<span class="again">Try again</span>`
    const choices = options.map(
      (option, place) =>
        html`<label><input type="radio" name="${number}" value="${place}" required${place === answer && html` checked`}>
          ${option}</label>`,
    )
    return html`<fieldset><legend>${text} ${answer >= 0 && mark}</legend>${choices}</fieldset>`
  })
}

/** The chosen option of each question; -1 where none is. */
export const answersIn = (form: URLSearchParams, questions: QuizQuestion[]): number[] =>
  questions.map(({ options }, number) =>
    options.findIndex((_, place) => form.get(`${number}`) === `${place}`),
  )
