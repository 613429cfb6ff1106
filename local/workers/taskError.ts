/** `tooMuch`: the file has too many pixels or takes too long. */
export type TaskProblem = 'unreadable' | 'tooMuch'

/** A worker process can't use a file, for example because it is damaged. */
export class TaskError extends Error {
  readonly problem: TaskProblem

  constructor(problem: TaskProblem, message: string) {
    super(message)
    this.problem = problem
  }
}

/** Wrap code that opens an uploaded file in this. Any error that the code throws becomes a `TaskError`. */
export function withFileErrors<Result>(open: () => Result): Result {
  try {
    const result = open()
    return result instanceof Promise ? (result.catch(blameFile) as Result) : result
  } catch (error) {
    return blameFile(error)
  }
}

function blameFile(error: unknown): never {
  if (error instanceof TaskError) throw error
  const message = String(error)
  // This is the message of `sharp` for a picture with more pixels than `limitInputPixels`.
  throw new TaskError(message.includes('exceeds pixel limit') ? 'tooMuch' : 'unreadable', message)
}
