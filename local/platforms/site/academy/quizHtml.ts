/*
 * Renders quiz questions as radio buttons and reads the choices back, with the question's index as
 * field name and the option's index as value.
 */
import { type Html, html } from '../../../../shared/html.ts'
import type { QuizQuestion } from './quiz.ts'

export function questionsHtml(questions: QuizQuestion[], earlierAnswers: number[] = []): Html[] {
  return questions.map(({ text, options, right }, number) => {
    // With -1 nothing is ticked and no mark appears.
    const answer = earlierAnswers[number] ?? -1
    const mark =
      answer === right ? html`<span class="done">Right</span>` : html`<span class="again">Try again</span>`
    const choices = options.map(
      (option, index) =>
        html`<label><input type="radio" name="${number}" value="${index}" required${index === answer && html` checked`}>
          ${option}</label>`,
    )
    return html`<fieldset><legend>${text} ${answer >= 0 && mark}</legend>${choices}</fieldset>`
  })
}

/**
 * Needs the same questions in the same order as the form. A missing or unknown value becomes -1.
 */
export const readAnswers = (form: URLSearchParams, questions: QuizQuestion[]): number[] =>
  questions.map(({ options }, number) =>
    options.findIndex((_, index) => form.get(`${number}`) === `${index}`),
  )
