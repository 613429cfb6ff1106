import { escapeHtml } from '../../../http.ts'
import type { QuizQuestion } from './quiz.ts'

/** Questions to answer in a form. Those that were answered before say how it went. */
export function questionsHtml(questions: QuizQuestion[], given: number[] = []): string {
  return questions
    .map(({ text, options, right }, number) => {
      const answer = given[number] ?? -1
      const mark =
        answer === right ? '<span class="done">Right</span>' : '<span class="again">Try again</span>'
      const choices = options.map(
        (option, place) =>
          `<label><input type="radio" name="${number}" value="${place}" required${place === answer ? ' checked' : ''}>
          ${escapeHtml(option)}</label>`,
      )
      return `<fieldset><legend>${escapeHtml(text)} ${answer < 0 ? '' : mark}</legend>${choices.join('')}</fieldset>`
    })
    .join('')
}

/** The chosen option of each question; -1 where none is. */
export const answersIn = (form: URLSearchParams, questions: QuizQuestion[]): number[] =>
  questions.map(({ options }, number) =>
    options.findIndex((_, place) => form.get(`${number}`) === `${place}`),
  )
