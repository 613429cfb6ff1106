import { TaskError } from './taskError.ts'

process.on('message', async ({ name, argument }: { name: string; argument: unknown }) => {
  try {
    const task = await import(`./${name}.ts`)
    process.send?.({ result: await task[name](argument) })
  } catch (error) {
    const problem = error instanceof TaskError ? error.problem : undefined
    process.send?.({ error: String((error as Error)?.stack ?? error), problem })
  }
})
process.on('disconnect', () => process.exit())
// The server may have ended before the listener above was added.
if (!process.connected) process.exit()
