/** The file can't be read, or it asks for more time or memory than any honest one does. */
export type TaskProblem = 'unreadable' | 'tooMuch'

/** Why a task can't be done with its file. Any other error is a fault of ours. */
export class TaskError extends Error {
  readonly problem: TaskProblem

  constructor(problem: TaskProblem, message: string) {
    super(message)
    this.problem = problem
  }
}

/** For what opens a stranger's file: whatever fails in it is the file's fault. */
export function opening<Result>(open: () => Result): Result {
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
  throw new TaskError(message.includes('exceeds pixel limit') ? 'tooMuch' : 'unreadable', message)
}
