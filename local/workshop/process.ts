// Runs the export that shares its module's name, and answers with `result` or `error`.
process.on('message', async ({ name, argument }: { name: string; argument: unknown }) => {
  try {
    const task = await import(`./${name}.ts`)
    process.send?.({ result: await task[name](argument) })
  } catch (error) {
    process.send?.({ error: String(error) })
  }
})
// Without its parent, nobody is left to answer.
process.on('disconnect', () => process.exit())
