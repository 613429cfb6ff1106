/**
 * Throttles questions: one is asked at a time. Those that come meanwhile wait, and of them only the newest is asked:
 * its answer goes to everybody who was waiting.
 */
export function newestOnly<Question, Answer>(ask: (question: Question) => Promise<Answer>) {
  let newest: Question
  let answering: Promise<Answer> | undefined

  async function answerNewest(): Promise<Answer> {
    try {
      for (;;) {
        const asked = newest
        const answer = await ask(asked)
        if (asked === newest) return answer
      }
    } finally {
      answering = undefined
    }
  }

  return (question: Question): Promise<Answer> => {
    newest = question
    answering ??= answerNewest()
    return answering
  }
}
