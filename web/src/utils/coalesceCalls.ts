/**
 * Limits an async function to one call at a time. If it is called again meanwhile, all callers get the answer to the
 * newest question. If the running call fails, all callers get its error, and newer questions aren't asked.
 */
export function coalesceCalls<Question, Answer>(ask: (question: Question) => Promise<Answer>) {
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
